namespace Petalwheel.Events;

// What the player has done today. A new day is noticed by whoever asks first.
public sealed partial class AvatarLeaderboardActivityLogic
{
    public const string DAILY_FIRST_PASS_LEVEL_TIMESTAMP = nameof(DAILY_FIRST_PASS_LEVEL_TIMESTAMP), DAILY_PASS_LEVEL_COUNT = nameof(DAILY_PASS_LEVEL_COUNT);
    public const string DAILY_EXCHANGE_TICKET_COUNT = nameof(DAILY_EXCHANGE_TICKET_COUNT), DAILY_FIRST_VOTE_TIME = nameof(DAILY_FIRST_VOTE_TIME);

    /// <summary>The last step of the voting rewards that was taken; -1 for none.</summary>
    public const string DAILY_REWARDED_LEVEL = nameof(DAILY_REWARDED_LEVEL);

    public const string FREE_TICKET_TIME = nameof(FREE_TICKET_TIME);

    static StorageDictionary<string, int> Record => StorageManager.User.CDRecord;

    public static int GetDailyPassLevelCount()
    {
        if (!IsToday(DAILY_FIRST_PASS_LEVEL_TIMESTAMP))
            (Record[DAILY_PASS_LEVEL_COUNT], Record[DAILY_EXCHANGE_TICKET_COUNT]) = (0, 0);

        return Record.GetValueOrDefault(DAILY_PASS_LEVEL_COUNT);
    }

    public static int GetDailyVoteTimes()
    {
        if (!IsToday(DAILY_FIRST_VOTE_TIME))
            (StorageManager.User.AvatarLeaderboardDailyVoteCount, Record[DAILY_REWARDED_LEVEL]) = (0, -1);

        return StorageManager.User.AvatarLeaderboardDailyVoteCount;
    }

    public static void DailyVote()
    {
        var votes = GetDailyVoteTimes();
        if (!IsToday(DAILY_FIRST_VOTE_TIME))
            Record[DAILY_FIRST_VOTE_TIME] = SystemClock.ServerTime;

        StorageManager.User.AvatarLeaderboardDailyVoteCount = votes + 1;
    }

    public void OnLevelSuccessed()
    {
        var levels = GetDailyPassLevelCount();
        if (!IsToday(DAILY_FIRST_PASS_LEVEL_TIMESTAMP))
            Record[DAILY_FIRST_PASS_LEVEL_TIMESTAMP] = SystemClock.ServerTime;

        Record[DAILY_PASS_LEVEL_COUNT] = levels + 1;
    }

    /// <summary>Today's tickets are still to be given. After the end there are none. Without a server nobody knows what day it is.</summary>
    public bool CheckCanRefillDailyFreeTickets() => IsOpen && SystemClock.Instance.CheckNetworkReachability() && !IsToday(FREE_TICKET_TIME);

    public void GiveFreeAvatarLeaderboardTicket(Action? call)
    {
        Record[FREE_TICKET_TIME] = SystemClock.ServerTime;
        GiveTickets(Table.GameConst.AVATARLEADERBOARD_DAILY_TICKET_NUM, call, LanguageTool.Get("Contest_DailyVotes"));
    }

    /// <summary>For levels that were won: one ticket.</summary>
    public void ExchangeTicket()
    {
        Record[DAILY_EXCHANGE_TICKET_COUNT] = Record.GetValueOrDefault(DAILY_EXCHANGE_TICKET_COUNT) + 1;
        Player.Give(new Goods(Ticket, 1, -1), BIAvatarLeaderBoard(0, 0));
    }

    /// <summary>Gives tickets and shows them.</summary>
    public void GiveTickets(int count, Action? call, string title = "")
    {
        List<Goods> tickets = [new(Ticket, count, -1)];
        Player.Give(tickets, BIAvatarLeaderBoard(0, 0));
        ShowReward(tickets, call, title);
    }

    public static void ShowReward(List<Goods> rewards, Action? call, string title = "") =>
        UIGetReward.Open(rewards, title)?.CloseCallBack = call;

    static bool IsToday(string key) => Record.TryGetValue(key, out var time) && time > 0 && SystemClock.Instance.SameDay(time, SystemClock.ServerTime);
}
