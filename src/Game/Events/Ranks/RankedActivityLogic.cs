namespace Petalwheel.Events;

/// <summary>
/// An event in which the server puts all players in order by their scores, and the place at the end pays. Who does not come back in time finds the prize in
/// the mail.
/// </summary>
public abstract class RankedActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    public const int LastRanked = 100;

    /// <summary>The run of which the board tells, and whether nothing of it will change any more.</summary>
    string? told;
    bool isFinal;

    public override DataAction BIAction => DataAction.Rank;

    /// <summary>The board as it was last heard of, and the player's own row of it.</summary>
    public List<RankData> RankDataList { get; private set; } = [];
    public RankData? MyRankData { get; private set; }
    public bool HasData { get; private set; }

    /// <summary>The player stands among the others.</summary>
    public bool HasPlace => MyRankData is { } own && IsRanked(own);

    /// <summary>The player has a place that can win something.</summary>
    public bool HasScored => HasPlace && MyRankData!.score > 0;

    /// <summary>The player's rank before the last change, or the one that the button has shown last; 0 when there was none.</summary>
    public int lastRankNum { get; private set; }

    /// <summary>The player has risen, and the button has not shown it yet.</summary>
    public bool isNeedShowChangeEffect { get; set; }

    /// <summary>What the places win in the present run, from the first on.</summary>
    public abstract IReadOnlyList<IRankBand> Bands { get; }

    public ActivityItem? GetRankActivityItem => ServerDataManager.activityInfo.TryGetActivityItem(TypeID, out var run) ? run : null;

    /// <summary>The run that was seen last and its end: all that is known while the server cannot be reached.</summary>
    public (string Run, int End) LastSeen =>
        User.RankActivityEndTimes.LastOrDefault(run => run.Key.StartsWith($"{TypeID}0", StringComparison.Ordinal)) is { Key: { } id, Value: var end } ? (id, end) : ("", 0);

    /// <summary>The end has not been paid yet.</summary>
    public bool CanGetReward => GetRankActivityItem is { } run && ActivityManager.CanGetReward(run.activity_id);

    /// <summary>What the player has won, while it is to be had.</summary>
    public List<Goods> Prize =>
        isFinal && IsShowEndOpen && told == $"{ID}" && CanGetReward && HasScored && GetRewardByRankNum(MyRankData!.rank) is { } band ? band.Reward : [];

    public override bool CallsPlayer => Prize.Count > 0;

    /// <summary>What the levels can still pay that the player has not won yet.</summary>
    public int LeftToWin
    {
        get
        {
            var (levels, sheet) = (LevelManager.GetActivityLevelProgress(TypeID, ID), LevelManager.GetLevelSheet(TypeID, ID));
            return Enumerable.Range(levels.field1 + 1, Math.Max(0, levels.field2 - levels.field1)).Sum(level => LevelManager.Config?.GetLevelDetail(sheet, level) is { } detail ? PayOf(detail) : 0);
        }
    }

    /// <summary>The letter that brings a prize.</summary>
    protected abstract int Letter { get; }

    static StorageUserInfo User => StorageManager.User;

    public override void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, UpdateData);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnArrival);
        EventDispatcher.AddEventListener(EventKey.ActyLevelChange, OnActLevelChange);
    }

    /// <summary>What a rank wins in the present run; none when its rows are not here.</summary>
    public IRankBand? GetRewardByRankNum(int rank) => BandOf(Bands, rank);

    /// <summary>A place as players read it.</summary>
    public virtual string NameOf(int rank) => $"{rank}";

    /// <summary>Asks the server how the players stand.</summary>
    public void UpdateData()
    {
        if (GetRankActivityItem is not { } run)
            return;

        if (User.RankActivityEndTimes.GetValueOrDefault(run.activity_id) != run.activity_end)
            User.RankActivityEndTimes[run.activity_id] = run.activity_end;

        Ask(run.activity_id_int, (reply, isGood) =>
        {
            if (isGood)
                Take(run.activity_id, Read(reply) ?? []);
        });
    }

    /// <summary>Gives the prize of the player's place, once.</summary>
    public List<Goods> GetReward()
    {
        var prize = Prize;
        if (prize.Count == 0)
            return prize;

        User.GetRewardActivityIdList.Add(GetRankActivityItem!.activity_id);
        DataManager.userInfo.Give(prize, Report);
        ActivityManager.Instance.SkinShopLogic.TellWon(prize);
        return prize;
    }

    public override void Refresh()
    {
        base.Refresh();
        Forget();
    }

    /// <summary>Asks for the board of a run, also of one that is over.</summary>
    protected abstract void Ask(int run, Action<string, bool> answer);

    /// <summary>What the places have won in a run that is over; none when this device does not know it.</summary>
    protected abstract IReadOnlyList<IRankBand>? BandsOf(int run);

    /// <summary>The highest score that a level can bring.</summary>
    protected abstract int PayOf(LevelDetail level);

    /// <summary>A level of the event is won.</summary>
    protected abstract void OnLevelWon(int level, List<Goods> rewards);

    /// <summary>The player's row as it is shown; none when there is nothing to show.</summary>
    protected virtual RankData? OwnRow(List<RankData> rows) => RankList.FindOwnRow(rows, StorageManager.Account.Uid);

    /// <summary>It has a place among the others.</summary>
    protected virtual bool IsRanked(RankData row) => true;

    /// <summary>What was collected is worth nothing in another run.</summary>
    protected override void NewActyHandle() => DataManager.userInfo.ChangeGoodsCount(CurrencyType, -DataManager.userInfo.GetGoodsCount(CurrencyType), 0, Report, Source);

    internal void Take(string run, List<RankData> rows)
    {
        if (told != run)
            Forget();

        (told, isFinal, HasData) = (run, GetRankActivityItem?.activity_end <= Now, true);
        if (rows.Count > 0)
        {
            var before = MyRankData?.rank ?? lastRankNum;
            MyRankData = OwnRow(rows);
            if (MyRankData is { } own)
                Note(run, before, own.rank);
        }

        RankDataList = rows.FindAll(IsRanked);
        EventDispatcher.TriggerEvent(EventKey.OnRankActivityDataBack, (ActivityId)TypeID);
        ShowRankActivityTip(run);
    }

    /// <summary>A way up that the button has not shown yet goes on from where it began.</summary>
    void Note(string run, int before, int rank)
    {
        if (!User.JoinActivity.Contains(run))
            User.JoinActivity.Add(run);

        if (before != 0 && rank < before)
            TableBI.RisingRanking();

        if (!isNeedShowChangeEffect)
            lastRankNum = before;

        isNeedShowChangeEffect = lastRankNum != 0 && rank < lastRankNum;

        User.RankActivityMyRanks[run] = rank;
    }

    /// <summary>Another run or another player.</summary>
    void Forget()
    {
        (told, HasData, lastRankNum, isNeedShowChangeEffect, MyRankData) = (null, false, 0, false, null);
        RankDataList = [];
    }

    void OnActLevelChange(int run, int level, int next, List<Goods> rewards)
    {
        if (run == ID && IsShow)
            OnLevelWon(level, rewards);
    }

    /// <summary>Opens the board by itself when the run has ended, unless the player looks at it already.</summary>
    void ShowRankActivityTip(string run)
    {
        if (!IsShowEndOpen || !IsJoinActivity || !CanGetReward || User.RankActivityShowEndTips.Contains(run))
            return;

        User.RankActivityShowEndTips.Add(run);
        if (UIManager.Instance.GetUI(nameof(UIActivityEntry)) is UIActivityEntry open && open.CurShowId == ID)
            return;

        OpenSoon();
        if (UICommonLogic.IsOnMap)
            PopStackManager.Instance.Pop();
    }

    /// <summary>While the player was away, others have played on.</summary>
    void OnArrival(string scene)
    {
        if (scene != SceneName.MapScene || !SystemClock.Instance.CheckNetworkReachability())
            return;

        UpdateData();
        AddRewardMail();
    }

    /// <summary>Sends the prizes of runs that can no longer be seen.</summary>
    void AddRewardMail()
    {
        var shown = GetRankActivityItem is { } run && run.activity_show_end > SystemClock.ServerTime ? run.activity_id : "";
        foreach (var (text, end) in User.RankActivityEndTimes.ToArray())
        {
            if (end <= SystemClock.ServerTime && text != shown && ActivityManager.CanGetReward(text)
                && int.TryParse(text, out var id) && GMTable.ActivityConfig.Get(id)?.ActivityType == TypeID)
                Ask(id, (reply, isGood) => Settle(text, id, isGood ? Read(reply) : null));
        }
    }

    /// <summary>An answer settles the run, with a place or without one. Only when none came, or when the prizes are not known, it is asked for again.</summary>
    void Settle(string text, int run, List<RankData>? rows)
    {
        if (rows is null || !ActivityManager.CanGetReward(text))
            return;

        var own = RankList.FindOwnRow(rows, StorageManager.Account.Uid) is { } row && IsRanked(row) ? row : null;
        var bands = own is null ? [] : BandsOf(run) ?? [];
        if (own is not null && bands.Count == 0)
            return;

        User.GetRewardActivityIdList.Add(text);
        if (own is not null && BandOf(bands, own.rank) is { } band)
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(Letter, "Rank_Mail_Title", "Rank_Mail_Content", "Rank_Mail_Sender", band.Reward));
    }

    static IRankBand? BandOf(IReadOnlyList<IRankBand> bands, int rank) => bands.FirstOrDefault(band => band.RankStart <= rank && rank <= band.RankEnd);

    static List<RankData>? Read(string reply) => RankList.DecodeRankList(reply, "rank_list");
}
