namespace Petalwheel.Map;

/// <summary>Night falls over the villa.</summary>
public sealed class NightMode : TimelineItem
{
    public double FadeDuration = 0.6;

    /// <summary>Lamps and fires shine, unless they have been put out.</summary>
    public bool HasLamps = true;

    protected override void Trigger()
    {
        DayCycleController.Instance.AreLampsOut = !HasLamps;
        DayCycleController.Instance.ChangeToNightMode(FadeDuration);
    }
}

/// <summary>The sun has just gone down.</summary>
public sealed class EveningMode : TimelineItem
{
    public double FadeDuration = 0.6;

    protected override void Trigger() => DayCycleController.Instance.ChangeToEvening(FadeDuration);
}

/// <summary>The night is over.</summary>
public sealed class DayMode : TimelineItem
{
    public double FadeDuration = 0.6;

    protected override void Trigger() => DayCycleController.Instance.ChangeToDayMode(FadeDuration);
}
