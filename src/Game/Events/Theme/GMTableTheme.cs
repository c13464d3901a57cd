namespace Petalwheel.Events;

/// <summary>A reward for winning enough levels of the event.</summary>
public sealed class GMTableTheme : GMRow<GMTableTheme>, IThemeRow
{
    public Goods Award { get; private set; } = new(0, 0);
    public int UnlockCondition { get; private set; }
    public int TaskID { get; private set; }

    /// <summary>What it costs in emeralds to have it at once.</summary>
    public int Consume { get; private set; }
    public int Order { get; private set; }
}
