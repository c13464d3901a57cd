namespace Petalwheel.Story;

/// <summary>The board of the race that is run now opens, if there is one.</summary>
public sealed class ShowRankUIEvent : TimelineItem
{
    protected override void Trigger()
    {
        if (ActivityManager.Instance.RankActivityLogic is { IsOpen: true } race)
            race.Show();
    }
}
