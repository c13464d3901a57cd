namespace Petalwheel.Ui;

/// <summary>A movement of one value of this type, with its start and its end.</summary>
public abstract class ValueTweener<T> : UITweenerBase
{
    public T From = default!, To = default!;

    protected abstract T Current { get; set; }

    public override void SetStartToCurrentValue() => From = Current;
    public override void SetEndToCurrentValue() => To = Current;
    public override void SetCurrentValueToStart() => Current = From;
    public override void SetCurrentValueToEnd() => Current = To;

    /// <summary>Moves the object's value from where it is now, and adds the component for it when there is none.</summary>
    protected static TTweener Start<TTweener>(SceneObject target, T to, float duration, Action<TTweener>? prepare = null) where TTweener : ValueTweener<T>, new()
    {
        var tweener = target.GetOrAdd<TTweener>();
        prepare?.Invoke(tweener);
        tweener.SetStartToCurrentValue();
        (tweener.To, tweener.Duration) = (to, duration);
        tweener.Play(true);
        return tweener;
    }
}
