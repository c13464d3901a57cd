namespace Petalwheel.Engine;

/// <summary>
/// A value that tweens can move, on any target of one kind. One instance for each such value; two tweens of the same value on the same target know each other by it.
/// </summary>
public abstract class TweenValue
{
    internal abstract Amounts Read(object target);
    internal abstract void Write(object target, Amounts value);
}

/// <inheritdoc/>
public sealed class TweenValue<T>(Func<T, Amounts> read, Action<T, Amounts> write) : TweenValue where T : class
{
    internal override Amounts Read(object target) => read((T)target);
    internal override void Write(object target, Amounts value) => write((T)target, value);
}
