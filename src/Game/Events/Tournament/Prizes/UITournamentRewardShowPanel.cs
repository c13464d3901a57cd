/*
 * Lists the prize bands in table order and then offers the player's own prize, each time the page
 * is filled. The list calls back here for count, height and rows, so Source is set before Reload.
 */
namespace Petalwheel.Events;

/// <summary>What each place of a season wins. Between two seasons it gives the player's own prize.</summary>
public sealed class UITournamentRewardShowPanel : TournamentPanel, IListSource
{
    const float RowHeight = 92;

    [Bind("Bands")] LongList bands = null!;

    public int GetNumberOfCells(LongList list) => Table.TourMatchRankReward.Count();

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<UITournamentRankRewardItem>();
        row.SetData(Table.TourMatchRankReward.GetAll()[dataIndex]);
        return row;
    }

    protected override void Fill()
    {
        bands.Source = this;
        bands.Reload();
        CheckReward();
    }

    static void CheckReward()
    {
        // Null and an empty prize both open nothing.
        if (Logic.GetSeasonReward() is { Count: > 0 } prize)
            UIGetReward.Open(prize);
    }
}
