using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>
/// Levels of their own pay crystals, the server puts all players in order, and the place at the end pays. Who does not come back in time finds the
/// prize in the mail.
/// </summary>
public sealed class RankActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    internal const int LastRanked = 100;

    const int Unranked = 999, Letter = 242424;

    public override DataAction BIAction => DataAction.Rank;

    /// <summary>The board as it was last heard of, and the player's own row of it.</summary>
    public List<RankData> RankDataList { get; private set; } = [];
    public RankData? MyRankData { get; private set; }
    public bool HasData { get; private set; }

    /// <summary>The player's rank before that; 0 when there was none.</summary>
    public int lastRankNum { get; private set; }

    /// <summary>The player has risen, and the button has not shown it yet.</summary>
    public bool isNeedShowChangeEffect { get; set; }

    /// <summary>What the last level has paid.</summary>
    public int LastUpScore { get; private set; }

    public static ActivityItem? GetRankActivityItem => ServerDataManager.activityInfo.TryGetActivityItem((int)ActivityId.Rank, out var run) ? run : null;

    public bool CanGetReward => GetRankActivityItem is { } run && ActivityManager.CanGetReward(run.activity_id);

    static StorageUserInfo User => StorageManager.User;

    public override void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, UpdateData);
        EventDispatcher.AddEventListener(EventKey.Rank_SendFlower_Success, OnSendFlowerSuccess);
        EventDispatcher.AddEventListener<string>(EventKey.SceneFinishedLoading, AddRewardMail);
        EventDispatcher.AddEventListener<int, int, int, List<Triangle<int, int, int>>>(EventKey.ActyLevelChange, OnActLevelChange);
    }

    /// <summary>What a rank wins in the present run; none when its rows are not here.</summary>
    public static GMTableRank? GetRewardByRankNum(int rank) => BandOf(GMTable.Rank, rank);

    /// <summary>Asks the server how the players stand.</summary>
    public void UpdateData()
    {
        if (GetRankActivityItem is not { } run)
            return;

        if (User.RankActivityEndTimes.GetValueOrDefault(run.activity_id) != run.activity_end)
            User.RankActivityEndTimes[run.activity_id] = run.activity_end;

        ActivityInfo.GetRankingList(run.activity_id, (reply, isGood) =>
        {
            if (isGood)
                Take(run.activity_id, Read(reply));
        });
    }

    /// <summary>Gives the prize of the player's place, once.</summary>
    public List<Triangle<int, int, int>> GetReward()
    {
        if (!IsShowEndOpen || !CanGetReward || MyRankData is not { } own || GetRewardByRankNum(own.rank) is not { } band)
            return [];

        User.GetRewardActivityIdList.Add(GetRankActivityItem!.activity_id);
        DataManager.userInfo.ChangeGoodsCountWithFly(band.Reward);
        DataManager.userInfo.ChangeGoodsCount(band.Reward, Report);
        return band.Reward;
    }

    /// <summary>Crystals are worth nothing in another run.</summary>
    protected override void NewActyHandle() => DataManager.userInfo.ChangeGoodsCount(CurrencyType, -DataManager.userInfo.GetGoodsCount(CurrencyType), 0, Report, Source);

    void OnActLevelChange(int id, int level, int next, List<Triangle<int, int, int>> rewards)
    {
        if (!IsOpen || id != ID || rewards.Find(reward => reward.V1 == CurrencyType) is not { } crystals)
            return;

        LastUpScore = crystals.V2;
        ServerDataManager.RankInfo.SendFlower(LastUpScore, ID, level);
    }

    /// <summary>The server has counted the level: the board shows how the player rises.</summary>
    void OnSendFlowerSuccess()
    {
        UpdateData();
        PopStackManager.Instance.Push(nameof(UIActivityEntry), ID, false, LastUpScore);
        PopStackManager.Instance.Pop();
    }

    internal void Take(string id, List<RankData> rows)
    {
        RankDataList = rows;
        HasData = true;
        if (rows.Count > 0)
        {
            lastRankNum = MyRankData?.rank ?? lastRankNum;
            MyRankData = RankList.FindOwnRow(rows, StorageManager.Account.Uid) ?? new RankData { rank = Unranked, userinfo = RankList.CreateRankUserInfo() };
            if (MyRankData.rank > LastRanked)
                MyRankData.rank = Unranked;

            if (!User.JoinActivity.Contains(id))
                User.JoinActivity.Add(id);

            if (lastRankNum != 0 && MyRankData.rank < lastRankNum)
                isNeedShowChangeEffect = true;

            User.RankActivityMyRanks[id] = MyRankData.rank;
        }

        EventDispatcher.TriggerEvent(EventKey.OnRankActivityDataBack, ActivityId.Rank);
        TellEnd(id);
    }

    /// <summary>Opens the board by itself when the run has ended.</summary>
    void TellEnd(string id)
    {
        if (!IsShowEndOpen || !Has(FirstEnter) || !CanGetReward || User.RankActivityShowEndTips.Contains(id))
            return;

        User.RankActivityShowEndTips.Add(id);
        OpenSoon();
        if (UICommonLogic.IsOnMap)
            PopStackManager.Instance.Pop();
    }

    /// <summary>Sends the prizes of runs that can no longer be seen.</summary>
    void AddRewardMail(string scene)
    {
        ServerDataManager.RankInfo.SendQueue();
        if (scene != SceneName.MapScene || !SystemClock.Instance.CheckNetworkReachability())
            return;

        var shown = GetRankActivityItem is { } run && run.activity_show_end > SystemClock.ServerTime ? run.activity_id : "";
        foreach (var (id, end) in User.RankActivityEndTimes.ToArray())
        {
            if (end <= SystemClock.ServerTime && id != shown && ActivityManager.CanGetReward(id))
                ActivityInfo.GetRankingList(id, (reply, isGood) => Settle(id, isGood ? Read(reply) : []));
        }
    }

    static void Settle(string id, List<RankData> rows)
    {
        if (!ActivityManager.CanGetReward(id) || RankList.FindOwnRow(rows, StorageManager.Account.Uid) is not { } own
            || GMManager.ReadRankDataByActivityId(int.Parse(id, CultureInfo.InvariantCulture)) is not { } sheet || sheet.Count() == 0)
            return;

        User.GetRewardActivityIdList.Add(id);
        if (BandOf(sheet, own.rank) is { } band)
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(Letter, "Rank_Mail_Title", "Rank_Mail_Content", "Rank_Mail_Sender", band.Reward));
    }

    static GMTableRank? BandOf(GMSheet<GMTableRank> sheet, int rank) => sheet.GetAll().Find(band => band.RankStart <= rank && rank <= band.RankEnd);

    static List<RankData> Read(string reply) => RankList.DecodeRankList(reply, "rank_list") ?? [];
}
