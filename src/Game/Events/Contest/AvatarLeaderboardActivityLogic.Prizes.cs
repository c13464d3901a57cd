/*
 * Keeps the books on who is owed a prize and pays it by mail. UploadAvatar calls
 * UpdateJoinActivityData, which stores the contest's end time in Ends and an unpaid mark in Paid,
 * both in the user's storage under the contest's ID. Once the map scene has loaded with no contest
 * open, ReIssueMailReward asks the server for the player's row in each ended, unpaid contest, and
 * Pay turns the rank into a mail.
 */
namespace Petalwheel.Events;

// The prizes. They come by mail, for every contest that the player took part in and that is over.
public sealed partial class AvatarLeaderboardActivityLogic
{
    const int WithoutPrize = -1;

    static StorageDictionary<int, int> Ends => StorageManager.User.ReIssueMailRewardActivityEndTime;
    static StorageDictionary<int, bool> Paid => StorageManager.User.ReIssueMailRewardID;

    public void UpdateJoinActivityData()
    {
        if (ID == 0)
            DebugUtil.LogError("ActivityId.AvatarLeaderboard activityId == null ");
        else if (!TryGetActivity(out var run))
            DebugUtil.LogError("ActivityId.AvatarLeaderboard TryGetActivity == false ");
        else
        {
            // A second upload in the same contest finds both entries and changes neither, so a
            // paid contest is not opened again.
            if (!Ends.ContainsKey(ID))
                Ends.Add(ID, run.activity_end);

            if (!Paid.ContainsKey(ID))
                Paid.Add(ID, false);
        }
    }

    public void ReIssueMailReward()
    {
        if (Ends.Count == 0 || Paid.Count == 0)
            return;

        if (!SystemClock.Instance.CheckNetworkReachability())
        {
            DebugUtil.Log(" can not connect server can not send mail reward");
            return;
        }

        // A contest is asked about again on a later call for as long as Paid holds false, so a
        // failed request loses nothing.
        foreach (var (contest, _) in Ends.Where(static end => end.Value <= SystemClock.ServerTime && Paid.TryGetValue(end.Key, out var isPaid) && !isPaid).ToArray())
            Ask(new C2S_AvatarLeaderboard_Self_Data($"{contest}"), reply => Pay(contest, reply), static () => DebugUtil.LogError("get AvatarLeaderboard activity self data error"));
    }

    /// <summary>The player may have asked twice before the first answer came.</summary>
    static void Pay(int contest, JsonTree reply)
    {
        if (Paid[contest] || ParseS2CUserInfoToAvatarLeaderboardData(Card(reply["ownrank"])).PlayerRank is not (> 0 and var rank))
            return;

        if (GMManager.ReadAvatarLeaderboardByActivityId(contest) is not { } bands)
        {
            DebugUtil.LogError("GMManager.ReadAvatarLeaderboardByActivityId is null");
            return;
        }

        // The first band that holds the rank decides: with RankStart 11 and RankEnd 0, rank 250
        // fits.
        if (bands.GetAll().Find(band => band.RankStart <= rank && (band.RankEnd == 0 || rank <= band.RankEnd)) is not { Id: not WithoutPrize, RewardInfo.Count: > 0 } prize)
            return;

        // Set before the mail is added, so a second answer for the same contest stops at the check
        // above.
        Paid[contest] = true;
        ActivityManager.Instance.MailLogic.AddNewMail(new MailData(contest, "Rank_Avatar_Mail_Title", "Rank_Avatar_Mail_Content", "Rank_Mail_Sender", prize.RewardInfo)
        {
            Values = [$"{rank}"],
        });
    }
}
