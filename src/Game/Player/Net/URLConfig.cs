/*
 * Keeps the request names in one place, as constants that can also stand in attributes and case
 * labels. A constant may be renamed freely, but its value has to stay what the server expects; the
 * compiler notices no misspelling there.
 */
namespace Petalwheel.Player;

/// <summary>The names of the requests that the game server knows.</summary>
public static class URLConfig
{
    public const string Login = "QLogin";
    /// <summary>
    /// The value cannot be worked out from the constant's name: a "Q" before it would give
    /// "QAppleLogin", which is another request name.
    /// </summary>
    public const string AppleLogin = "QGiaLogin";
    public const string SyncPlayData = "QSyncPlayData";
    public const string AppVersion = "QCheckVersion";
    public const string Signin = "QSignIn";
    public const string HeartBeat = "QHeartBeat";
    public const string GetActivityList = "QActivities";
    public const string ActivitySyncScore = "QActivitySyncScore";
    public const string ActivityRank = "QActivityRank";
    public const string DebugSwitch = "QDebugSwitch";
    public const string MailList = "QMailList";
    public const string DeleteMails = "QDeleteMails";
    public const string BindUser = "QBindUser";
    public const string ActivitiesCheck = "QActivitiesCheck";
    public const string GetConst = "QGetConst";
    public const string ActivityVipRank = "QActivityVipRank";
    public const string ActivityVipSyncScore = "QActivityVipSyncScore";
    public const string ActivityBigSyncScore = "QActivityBigSyncScore";
    public const string ActivityBigRank = "QActivityBigRank";
    public const string UploadDressupData = "QUploadDressupData";
    /// <summary>
    /// Only "Rank" tells this value from that of AVATAR_LEADERBOARD_GET_SELF_RANK_DATA, and both
    /// are plain strings, so a mix-up compiles.
    /// </summary>
    public const string GetDressupData = "QGetDressupData";
    public const string ActivityBigRank2 = "QActivityBigRank2";
    public const string SensitiveWord = "QSensitiveWord";

    /// <summary>
    /// In this group the names and values differ widely, AVATAR_LEADERBOARD_VOTE being
    /// "QLikeDressupData", so a search for a request seen in traffic has to go by the value.
    /// </summary>
    public const string AVATAR_LEADERBOARD_GET_SELF_RANK_DATA = "QGetDressupRankData";
    public const string AVATAR_LEADERBOARD_UPDATE_SELF_RANK_DATA = "QUploadDressupRankData";
    public const string AVATAR_LEADERBOARD_BILLBOARD_LIST = "QActivityDressupRank";
    public const string AVATAR_LEADERBOARD_GET_RANDOM_PLAYER = "QGetRandDressupData";
    public const string AVATAR_LEADERBOARD_VOTE = "QLikeDressupData";
    public const string TIMELIMITEDLEVEL_GET_RANK_LIST = "QGetLimitedRank";
    public const string TIMELIMITEDLEVEL_GET_LEVEL_RANK = "QGetLimitedLevelRank";
    public const string TIMELIMITEDLEVEL_Send_My_Rank = "QLimitedRankSyncScore";
}
