using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of an event in which the server puts all players in order: the first three, the places behind them, and the player.</summary>
public abstract class RankPage : BaseActivityEntry<RankedActivityLogic>, IListSource
{
    const float RowHeight = 82, BandHeight = 56, BelowRows = 138, BelowRowsAtEnd = 236;
    const double BeforeCount = 0.5, CountSeconds = 1;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Preview")] Button previewBtn = null!;
    [Bind("Podium")] SceneObject podium = null!;
    [Bind("Rows")] LongList scroller = null!;
    [Bind("Rows/Cell")] RankItem cell = null!;
    [Bind("Rows/Band")] RankBandItem bandCell = null!;
    [Bind("Mine")] RankItem myRankItem = null!;
    [Bind("Ranking")] RankActivityRanking ranking = null!;
    [Bind("Finish")] protected RankActivityFinish Finish = null!;

    /// <summary>A band, or a player.</summary>
    [NotCopied] readonly List<(IRankBand? Band, RankData? Player)> rows = [];
    [NotCopied] Tween counting;

    /// <summary>Where the player stands among the rows; below 0 for who is on the podium or nowhere.</summary>
    [NotCopied] int ownIndex;

    /// <summary>What a level has just added to the player's score, as far as it is not counted up yet.</summary>
    [NotCopied] protected int _changeScore;

    List<Goods> FirstPrize => Logic.Bands is [var first, ..] ? first.Reward : [];

    protected override void OnOpen()
    {
        base.OnOpen();
        title.Value = LanguageTool.Get(Logic.Title);
        previewBtn.Object.Active = FirstPrize.Exists(Previews.Has);
        cell.Object.Active = bandCell.Object.Active = false;
        scroller.Source = this;
        scroller.Area.Offset = default;
        Refresh();
        UpdateScoreAni();
        if (Logic.IsOpen && Logic.TryGetActivity(out var run))
            ranking.StartCountDown(run, End);
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        if (IsInFront)
            SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);

        Hear(EventKey.OnRankActivityDataBack, OnReceive);
        TableBI.OpenRankUI();
        Logic.UpdateData();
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
        row.SetData(Logic, rows[dataIndex].Player!, dataIndex == ownIndex ? _changeScore : 0);
        return row;
    }

    protected virtual void Refresh()
    {
        foreach (var (index, place) in podium.Children.Index())
            place.Get<Top3Show>()!.SetData(Logic, Logic.RankDataList.Find(row => row.rank == index + 1), Logic.GetRewardByRankNum(index + 1));

        ranking.Object.Active = Logic is { IsOpen: true, HasData: true };
        Finish.Object.Active = !Logic.IsOpen;
        ranking.SetData(Logic);
        Finish.SetData(Logic, this);
        if (Logic.HasPlace)
            myRankItem.SetData(Logic, Logic.MyRankData!, _changeScore);

        FillRows();
    }

    protected override void OnCreated()
    {
        helpBtn.Clicked += OnBtnHelpClick;
        previewBtn.Clicked += Preview;
        scroller.Scrolled += SetMyActive;
    }

    /// <summary>The server has told how the players of an event stand.</summary>
    void OnReceive(ActivityId type)
    {
        if (type == (ActivityId)Logic.TypeID)
            Refresh();
    }

    /// <summary>Nothing can be played any more, whether the server answers or not. The prize waits for its answer.</summary>
    void End()
    {
        Refresh();
        Logic.UpdateData();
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

        ownIndex = Logic.HasPlace ? rows.FindIndex(row => row.Player == Logic.MyRankData) : -1;
        scroller.Box.OffsetMin = new Vector2(scroller.Box.OffsetMin.X, Logic.IsOpen ? BelowRows : BelowRowsAtEnd);
        scroller.Padding = scroller.Padding with { Bottom = Logic.IsOpen && Logic.HasPlace ? BelowRowsAtEnd - BelowRows : 0 };
        var offset = scroller.Area.Offset;
        scroller.Reload();
        scroller.Area.Offset = offset;
        SetMyActive();
    }

    /// <summary>The player's own row waits at the lower edge while it is out of sight above or below.</summary>
    void SetMyActive()
    {
        if (Logic.IsOpen && Logic.HasPlace)
            myRankItem.StandInFor(scroller, ownIndex);
        else
            myRankItem.Object.Active = false;
    }

    /// <summary>Counts up what is new of the player's score, wherever it stands. News from the server does not cut that off.</summary>
    void UpdateScoreAni()
    {
        counting.Kill();
        var added = _changeScore = Logic.HasPlace ? _changeScore : 0;
        if (added < 1)
            return;

        counting = Loop.Tweens.Number(0, 1, CountSeconds, share =>
        {
            _changeScore = (int)(added * (1 - share));
            foreach (var own in (RankItem?[])[myRankItem, scroller.CellAt(ownIndex) as RankItem])
                own?.SetMoneyNumAni(Logic.MyRankData!.score - _changeScore, (float)share);
        }, this).After(BeforeCount);
    }
}
