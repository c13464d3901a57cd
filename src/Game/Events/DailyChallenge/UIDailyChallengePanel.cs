namespace Petalwheel.Events;

/// <summary>The calendar of riddles, a line for each day.</summary>
public sealed class UIDailyChallengePanel : StackBaseUI, IListSource
{
    const float RowHeight = 128;

    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Days")] LongList days = null!;

    static DailyChallengeActivityLogic Riddles => DataManager.dailyChallengeInfo;

    public int GetNumberOfCells(LongList list) => DailyChallengeActivityLogic.Days.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<UIDCItem>();
        row.SetData(dataIndex, this);
        return row;
    }

    public void Refresh() => days.RefreshCells();

    void EndPlay()
    {
        countDown.SetEndText("EventEnded");
        Refresh();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Riddles.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, EndPlay, isServerTime: true);

        days.Source = this;
        days.Reload();
        days.JumpTo(Riddles.Today - 1);
    }
}
