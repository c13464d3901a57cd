namespace Petalwheel.Wordplay;

/// <summary>Leads to the calendar of the daily puzzles, with a dot while today's is not solved.</summary>
public sealed class SideButtonDailyPuzzle : BaseSideButton
{
    const int LastLevelBefore = 18;

    [Bind("Badge")] SceneObject waits = null!;

    public override bool IsEnable()
    {
        waits.Active = !LevelManager.DailyTodayComplete();
        return true;
    }

    /// <summary>The way there has opened sooner once. Who has stars from there keeps it.</summary>
    public override int UnLockLevel() => LevelManager.DailyStars > 0 ? 0 : LastLevelBefore;

    public override bool GetRedPointState() => waits.Active;

    protected override void OnPointerClick(SceneObject clicked) => UIManager.Instance.ShowUI(UIModuleEnum.UIDailyPuzzleCalendar);
}
