/*
 * Wraps a multicast delegate in a struct, in variants for callbacks with no argument up to five,
 * so that callers need no null check of their own. A bare delegate converts into the struct and
 * back, the operators build a new struct from the old one, and SafeInvoke runs the list in order.
 * Delegates are immutable, so each copy of a struct has its own list: adding to one copy or
 * disposing it leaves the others as they were. The result of + or - therefore has to be stored, as
 * += does.
 */
namespace Petalwheel.Core;

/// <summary>Holds a list of callbacks that may be empty. Adding one that is held already moves it to the end.</summary>
public struct SafeAction(Action? act) : IDisposable
{
    /// <summary>
    /// The initializer reads the constructor's parameter; the members below read this field, which
    /// hides it. A default struct has null here and counts as empty.
    /// </summary>
    Action? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction(Action? act) => new(act);
    public static implicit operator Action?(SafeAction holder) => holder.act;
    /// <summary>
    /// Removing first is what keeps a callback from being held twice: with A, B held, adding A
    /// gives B and then B, A. Removing from null gives null, so the first callback needs no special
    /// case.
    /// </summary>
    public static SafeAction operator +(SafeAction holder, Action added) => new(holder.act - added + added);
    /// <summary>
    /// Taking out the only callback leaves null, so IsNull is true again. One that is not held
    /// changes nothing.
    /// </summary>
    public static SafeAction operator -(SafeAction holder, Action removed) => new(holder.act - removed);

    /// <summary>
    /// A call under way keeps the list it began with, so callbacks that add or remove others take
    /// effect at the next call. An exception in one keeps the later ones from running.
    /// </summary>
    public readonly void SafeInvoke() => act?.Invoke();
    /// <summary>
    /// Drops the references to the callbacks; the struct can be filled again with + afterwards.
    /// </summary>
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T>(Action<T>? act) : IDisposable
{
    Action<T>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction<T>(Action<T>? act) => new(act);
    public static implicit operator Action<T>?(SafeAction<T> holder) => holder.act;
    public static SafeAction<T> operator +(SafeAction<T> holder, Action<T> added) => new(holder.act - added + added);
    /// <summary>
    /// Callbacks match by method and target, so an instance method comes off only with the same
    /// object it was added with.
    /// </summary>
    public static SafeAction<T> operator -(SafeAction<T> holder, Action<T> removed) => new(holder.act - removed);

    public readonly void SafeInvoke(T one) => act?.Invoke(one);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T, T2>(Action<T, T2>? act) : IDisposable
{
    Action<T, T2>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction<T, T2>(Action<T, T2>? act) => new(act);
    public static implicit operator Action<T, T2>?(SafeAction<T, T2> holder) => holder.act;
    /// <summary>
    /// A delegate that itself holds several callbacks is removed only where they stand together in
    /// that order: A, B, C plus the pair A, C gives A, B, C, A, C.
    /// </summary>
    public static SafeAction<T, T2> operator +(SafeAction<T, T2> holder, Action<T, T2> added) => new(holder.act - added + added);
    public static SafeAction<T, T2> operator -(SafeAction<T, T2> holder, Action<T, T2> removed) => new(holder.act - removed);

    public readonly void SafeInvoke(T one, T2 two) => act?.Invoke(one, two);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T, T2, T3>(Action<T, T2, T3>? act) : IDisposable
{
    Action<T, T2, T3>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction<T, T2, T3>(Action<T, T2, T3>? act) => new(act);
    /// <summary>
    /// Hands out the list as it is now; later additions to the holder do not reach that delegate.
    /// </summary>
    public static implicit operator Action<T, T2, T3>?(SafeAction<T, T2, T3> holder) => holder.act;
    public static SafeAction<T, T2, T3> operator +(SafeAction<T, T2, T3> holder, Action<T, T2, T3> added) => new(holder.act - added + added);
    public static SafeAction<T, T2, T3> operator -(SafeAction<T, T2, T3> holder, Action<T, T2, T3> removed) => new(holder.act - removed);

    public readonly void SafeInvoke(T one, T2 two, T3 three) => act?.Invoke(one, two, three);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T, T2, T3, T4>(Action<T, T2, T3, T4>? act) : IDisposable
{
    Action<T, T2, T3, T4>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction<T, T2, T3, T4>(Action<T, T2, T3, T4>? act) => new(act);
    public static implicit operator Action<T, T2, T3, T4>?(SafeAction<T, T2, T3, T4> holder) => holder.act;
    public static SafeAction<T, T2, T3, T4> operator +(SafeAction<T, T2, T3, T4> holder, Action<T, T2, T3, T4> added) => new(holder.act - added + added);
    public static SafeAction<T, T2, T3, T4> operator -(SafeAction<T, T2, T3, T4> holder, Action<T, T2, T3, T4> removed) => new(holder.act - removed);

    public readonly void SafeInvoke(T one, T2 two, T3 three, T4 four) => act?.Invoke(one, two, three, four);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T, T2, T3, T4, T5>(Action<T, T2, T3, T4, T5>? act) : IDisposable
{
    Action<T, T2, T3, T4, T5>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeAction<T, T2, T3, T4, T5>(Action<T, T2, T3, T4, T5>? act) => new(act);
    public static implicit operator Action<T, T2, T3, T4, T5>?(SafeAction<T, T2, T3, T4, T5> holder) => holder.act;
    public static SafeAction<T, T2, T3, T4, T5> operator +(SafeAction<T, T2, T3, T4, T5> holder, Action<T, T2, T3, T4, T5> added) => new(holder.act - added + added);
    public static SafeAction<T, T2, T3, T4, T5> operator -(SafeAction<T, T2, T3, T4, T5> holder, Action<T, T2, T3, T4, T5> removed) => new(holder.act - removed);

    public readonly void SafeInvoke(T one, T2 two, T3 three, T4 four, T5 five) => act?.Invoke(one, two, three, four, five);
    public void Dispose() => act = null;
}
