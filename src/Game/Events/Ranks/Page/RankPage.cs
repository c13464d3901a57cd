using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of an event in which the server puts all players in order: the first three, the places behind them, and the player.</summary>
public abstract class RankPage : BaseActivityEntry, IListSource
{
    const float RowHeight = 82, BandHeight = 56, BelowRows = 142, BelowRowsWithOwn = 236;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Preview")] Button previewBtn = null!;
    [Bind("Podium")] SceneObject podium = null!;
    [Bind("Rows")] LongList scroller = null!;
    [Bind("Rows/Cell")] RankItem cell = null!;
    [Bind("Rows/Band")] RankBandItem bandCell = null!;
    [Bind("Mine")] RankItem MyRankItem = null!;
    [Bind("Ranking")] RankActivityRanking Ranking = null!;
    [Bind("Finish")] protected RankActivityFinish Finish = null!;

    /// <summary>A band, or a player.</summary>
    [NotCopied] readonly List<(IRankBand? Band, RankData? Player)> rows = [];
    [NotCopied] RankedActivityLogic Logic = null!;

    /// <summary>What a level has just added to the player's score.</summary>
    [NotCopied] protected int _changeScore;

    List<Goods> FirstPrize => Logic.Bands is [var first, ..] ? first.Reward : [];

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Logic = (RankedActivityLogic)objs[0]!;
        title.Value = LanguageTool.Get(Logic.Title);
        previewBtn.Object.Active = FirstPrize.Exists(Previews.Has);
        cell.Object.Active = bandCell.Object.Active = false;
        scroller.Source = this;
        Refresh((ActivityId)Logic.TypeID);
        if (Logic.IsOpen && Logic.TryGetActivity(out var run))
            Ranking.StartCountDown(run, Logic.UpdateData);
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        if (IsInFront)
            SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);

        EventDispatcher.AddEventListener<ActivityId>(EventKey.OnRankActivityDataBack, Refresh);
        TableBI.OpenRankUI();
        Logic.UpdateData();
    }

    public override void OnHideBegin()
    {
        base.OnHideBegin();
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

    /// <summary>The server has told how the players stand.</summary>
    protected virtual void Refresh(ActivityId type)
    {
        if (type != (ActivityId)Logic.TypeID)
            return;

        foreach (var (index, place) in podium.Children.Index())
            place.Get<Top3Show>()!.SetData(Logic.RankDataList.Find(row => row.rank == index + 1), Logic.GetRewardByRankNum(index + 1));

        Ranking.Object.Active = Logic.IsOpen;
        Finish.Object.Active = !Logic.IsOpen;
        Ranking.SetData(Logic);
        Finish.SetData(Logic, this);
        MyRankItem.Object.Active = Logic.IsOpen && Logic.HasPlace;
        if (MyRankItem.Object.Active)
            MyRankItem.SetData(Logic, Logic.MyRankData!, _changeScore);

        _changeScore = 0;
        FillRows();
    }

    protected override void OnCreated()
    {
        helpBtn.Clicked += OnBtnHelpClick;
        previewBtn.Clicked += Preview;
    }

    /// <summary>Shows the furniture of the first prize where it will stand.</summary>
    void Preview() => Previews.Show(FirstPrize, Logic.Config?.CamPosSize, hideList: Logic.Config?.HideList);

    void OnBtnHelpClick() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    void FillRows()
    {
        rows.Clear();
        foreach (var band in Logic.Bands.Where(band => band.RankStart > podium.Children.Count))
        {
            rows.Add((band, null));
            rows.AddRange(Logic.RankDataList.Where(row => band.RankStart <= row.rank && row.rank <= band.RankEnd).Select(static row => ((IRankBand?)null, (RankData?)row)));
        }

        scroller.Box.OffsetMin = new Vector2(scroller.Box.OffsetMin.X, Logic.IsOpen && !Logic.HasPlace ? BelowRows : BelowRowsWithOwn);
        scroller.Reload();
    }
}
