/*
 * Lists request names and gives those without a handler an answer: NotOffered refuses each call
 * with Code.NotOffered, and looks its name up in WithoutSession to tell whether a session is
 * needed.
 */
namespace Petalwheel.Server.Requests;

/// <summary>The names that the game may send. Those without a handler are answered "not offered".</summary>
static class Catalogue
{
    /// <summary>
    /// The lookup is exact, so a name has to be spelt here as in Names.
    /// </summary>
    public static readonly string[] WithoutSession = ["QLogin", "QGiaLogin", "QCheckVersion", "QGetConst", "QWordSearch"];

    public static readonly string[] Names =
    [
        "QCheckVersion", "QGetConst", "QLogin", "QGiaLogin", "QDebugSwitch", "QBindUser", "QSyncPlayData", "QHeartBeat", "QSignIn",
        "QMailList", "QDeleteMails", "QActivities", "QActivitiesCheck", "QWordSearch", "QSensitiveWord",
        "QActivitySyncScore", "QActivityRank", "QActivityVipSyncScore", "QActivityVipRank",
        "QActivityBigSyncScore", "QActivityBigRank", "QActivityBigRank2", "QUploadDressupData", "QGetDressupData",
        "QGetLimitedRank", "QGetLimitedLevelRank", "QLimitedRankSyncScore",
        "QUploadDressupRankData", "QGetDressupRankData", "QActivityDressupRank", "QGetRandDressupData", "QLikeDressupData",
    ];

    public sealed class NotOffered(string name) : IHandler
    {
        public string Request => name;
        /// <summary>
        /// A name that is not listed needs a session: "QLogin" gives false, "QMailList" true.
        /// </summary>
        public bool NeedsSession => !WithoutSession.Contains(name);
        public ValueTask<Reply> Answer(Call call) => new(Reply.Refused(Code.NotOffered));
    }
}
