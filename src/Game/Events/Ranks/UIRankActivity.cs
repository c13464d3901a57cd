using System.Globalization;
using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>The page of the board of scores: the first three, the places behind them, and the player. Its fifth argument is what a level has just added.</summary>
public sealed class UIRankActivity : BaseActivityEntry, IListSource
{
    const int HelpCorner = 1, Podium = 3, OwnScore = 4;
    const float RowHeight = 82, BandHeight = 56;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown remainTime = null!;
    [Bind("Help")] Button _helpBtn = null!;
    [Bind("Podium")] SceneObject top3ShowObjList = null!;
    [Bind("Rows")] LongList _scroller = null!;
    [Bind("Rows/Cell")] RankItem cell = null!;
    [Bind("Rows/Band")] RankBandItem bandCell = null!;
    [Bind("Mine")] RankItem MyRankItem = null!;
    [Bind("More")] Text more = null!;
    [Bind("Reach")] Text reach = null!;
    [Bind("Play")] SceneObject enterBtn = null!;

    /// <summary>A band, or a player.</summary>
    [NotCopied] readonly List<(GMTableRank? Band, RankData? Player)> rows = [];
    [NotCopied] RankActivityLogic Logic = null!;
    [NotCopied] int _changeScore;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Logic = (RankActivityLogic)objs[0]!;
        _changeScore = objs.ElementAtOrDefault(OwnScore) as int? ?? 0;
        title.Value = LanguageTool.Get(Logic.Title);
        cell.Object.Active = bandCell.Object.Active = false;
        _scroller.Source = this;
        if (Logic.TryGetActivity(out var run))
            remainTime.SetData(run.activity_end, End, isServerTime: true);

        Refresh(ActivityId.Rank);
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.AddEventListener<ActivityId>(EventKey.OnRankActivityDataBack, Refresh);
        Logic.UpdateData();
    }

    public override void OnShowEnd()
    {
        base.OnShowEnd();
        WhenInFront(GiveReward);
    }

    public override void OnHideBegin()
    {
        base.OnHideBegin();
        ServerDataManager.RankInfo.SendQueue();
        EventDispatcher.RemoveEventListener<ActivityId>(EventKey.OnRankActivityDataBack, Refresh);
    }

    public int GetNumberOfCells(LongList list) => rows.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => rows[dataIndex].Band is null ? RowHeight : BandHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        if (rows[dataIndex].Band is { } band)
        {
            var head = list.TakeCell(bandCell);
            head.SetData(band);
            return head;
        }

        var row = list.TakeCell(cell);
        row.SetData(Logic, rows[dataIndex].Player!);
        return row;
    }

    void Refresh(ActivityId type)
    {
        if (type != ActivityId.Rank)
            return;

        rows.Clear();
        foreach (var band in GMTable.Rank.GetAll().Where(static band => band.RankStart > Podium))
        {
            rows.Add((band, null));
            rows.AddRange(Logic.RankDataList.Where(row => band.RankStart <= row.rank && row.rank <= band.RankEnd).Select(static row => ((GMTableRank?)null, (RankData?)row)));
        }

        _scroller.Reload();
        foreach (var (index, place) in top3ShowObjList.Children.Index())
            ShowWinner(place, Logic.RankDataList.ElementAtOrDefault(index));

        MyRankItem.Object.Active = Logic.MyRankData is not null;
        if (Logic.MyRankData is { } own)
            ShowOwn(own);
    }

    static void ShowWinner(SceneObject place, RankData? row)
    {
        place.Active = row is not null;
        if (RankList.GetRankUserInfo(row?.userinfo) is not { } card)
            return;

        place.Child("Head")!.Get<ProfileItem>()!.InitData(card.pid == StorageManager.Account.Uid ? DataManager.userInfo.HeadIconID : card._HeadIconID);
        place.Child("Name")!.Get<Text>()!.Value = RankItem.NameOf(card);
    }

    void ShowOwn(RankData own)
    {
        MyRankItem.SetData(Logic, own, _changeScore);
        _changeScore = 0;
        var band = RankActivityLogic.GetRewardByRankNum(own.rank);
        var next = Logic.RankDataList.LastOrDefault(row => row.rank < (band?.RankStart ?? 0));
        enterBtn.Active = Logic.IsOpen;
        more.Value = !Logic.IsOpen ? Say("Rank_MyRank", own.rank) : next is null ? LanguageTool.Get("Rank_Lead") : Say("Rank_More", next.score - own.score + 1);
        reach.Value = Logic.IsOpen && next is not null ? Say("Rank_Reach", next.rank) : "";
    }

    void End()
    {
        remainTime.SetEndText("EventEnded");
        enterBtn.Active = false;
        Logic.UpdateData();
    }

    void GiveReward()
    {
        if (Logic.GetReward() is { Count: > 0 } rewards)
            UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetRewardWithBox, rewards, MyRankItem.Place.Position, LanguageTool.Get("AWARD"))?.StopQueue();
    }

    void Play() => LevelManager.EnterActivityPlay(Logic.TypeID, Logic.ID, 0, PlayType.ACTIVITY);

    void OnBtnHelpClick() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(Logic.HelpDesc), _helpBtn.Place.Position, HelpCorner);

    static string Say(string key, int number) => string.Format(CultureInfo.InvariantCulture, LanguageTool.Get(key), number);
}
