namespace Petalwheel.Events;

/// <summary>The final places of the season whose podium is on show, for all who like to know. Opened with the two numbers that reports want.</summary>
public sealed class UITournamentRecord : BaseUI, IListSource
{
    const int MostRows = 1000;
    const float RowHeight = 82;

    [Bind("Bg/Mine")] RankItem ownRow = null!;
    [Bind("Bg/Scroll View")] LongList list = null!;

    static TournamentActivityLogic Logic => ActivityManager.Instance.TournamentActivityLogic;

    public int GetNumberOfCells(LongList _) => Math.Min(MostRows, Logic.RankDataList.Count);

    public float GetCellViewSize(LongList _, int dataIndex) => RowHeight;

    /// <summary>Who reaches the last row that is here gets the next page.</summary>
    public ListCell? GetCellView(LongList _, int dataIndex)
    {
        if (dataIndex == Logic.RankDataList.Count - 1)
            GetNextPageData(dataIndex + 1);

        var row = list.TakeCell<RankItem>();
        row.SetData(Logic, Logic.RankDataList[dataIndex]);
        return row;
    }

    protected override void OnAwake()
    {
        list.Source = this;
        list.Scrolled += ShowOwnPlace;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Logic.CleanRank();
        Logic.GetRankList(1, ShowMore);
        ShowMore();
        TableBI.UIAction(1, objs.At(0, 0), objs.At(1, 0), Logic.ID);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Logic.CleanRank();
        list.Clear();
    }

    void GetNextPageData(int loaded)
    {
        if (loaded < Math.Min(MostRows, Logic.rankTotal))
            Logic.GetRankList(loaded + 1, ShowMore);
    }

    /// <summary>The rows that are seen stay where they are.</summary>
    internal void ShowMore()
    {
        var offset = list.Area.Offset;
        list.Reload();
        list.Area.Offset = offset;
        ownRow.SetData(Logic, Logic.OwnRow);
        ShowOwnPlace();
    }

    void ShowOwnPlace() => ownRow.StandInFor(list, Logic.RankDataList.IndexOf(Logic.OwnRow));
}
