namespace Petalwheel.Ui;

/// <summary>Tells whoever has started a motion how far it is: its line "0.5 Function1" runs <see cref="EventF1"/>, and so on.</summary>
public sealed class AnimationEventCallback : Component
{
    public delegate void EvenetCallback(AnimationEventCallback component);

    [NotCopied] public EvenetCallback? EventF1, EventF2, EventF3, EventF4, EventF5, EventF6;

    /// <summary>What the one who asked wants to know again then.</summary>
    [NotCopied] public object? parm;

    public void Function1() => EventF1?.Invoke(this);
    public void Function2() => EventF2?.Invoke(this);
    public void Function3() => EventF3?.Invoke(this);
    public void Function4() => EventF4?.Invoke(this);
    public void Function5() => EventF5?.Invoke(this);
    public void Function6() => EventF6?.Invoke(this);

    public void UnloadFunction() => EventF1 = EventF2 = EventF3 = EventF4 = EventF5 = EventF6 = null;

    protected override void OnDestroyed() => UnloadFunction();
}
