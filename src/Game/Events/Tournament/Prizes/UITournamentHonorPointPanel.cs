namespace Petalwheel.Events;

/// <summary>The honour ladder: the more laurels players hold, the higher they may reach. It grows upwards.</summary>
public sealed class UITournamentHonorPointPanel : TournamentPanel, IListSource
{
    public const float RungHeight = 118;

    const float Middle = 0.5f;

    [Bind("Rungs")] LongList rungs = null!;

    static List<TableTourMatchReward> Steps => Table.TourMatchReward.GetAll();

    public int GetNumberOfCells(LongList list) => Steps.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => RungHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var rung = list.TakeCell<UITournamentHonorRewardItem>();
        rung.SetData(Steps[^(dataIndex + 1)]);
        return rung;
    }

    /// <summary>The lowest step that is not taken stands in the middle.</summary>
    protected override void Fill()
    {
        rungs.Source = this;
        rungs.Reload();
        var next = Steps.FindIndex(static step => TournamentActivityLogic.GetHonorState(step) != AwardState.Gain);
        rungs.JumpTo(next < 0 ? 0 : Steps.Count - 1 - next, Middle, Middle);
    }
}
