namespace Petalwheel.Map;

/// <summary>Night falls over the villa.</summary>
public sealed class NightMode : TimelineItem
{
    public double FadeDuration = 0.6;

    protected override void Trigger() => DayCycleController.Instance.ChangeToNightMode(FadeDuration);
}

/// <summary>The night is over.</summary>
public sealed class DayMode : TimelineItem
{
    public double FadeDuration = 0.6;

    protected override void Trigger() => DayCycleController.Instance.ChangeToDayMode(FadeDuration);
}
