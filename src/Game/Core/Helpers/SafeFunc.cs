/*
 * Wraps a multicast delegate that returns a value, in variants for callbacks with no argument up
 * to four; the last type parameter is the type of the result. The operators give back a new struct
 * to be stored, and SafeInvoke calls the whole list in order, though one result comes out of it.
 * Order therefore matters more than membership, because whoever was added last decides the answer.
 * Copies of a struct do not share later changes, as each has its own reference to an immutable
 * delegate.
 */
namespace Petalwheel.Core;

/// <summary>Holds a list of callbacks with a result; the last one's result counts, and none gives the type's default.</summary>
public struct SafeFunc<T>(Func<T>? act) : IDisposable
{
    Func<T>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeFunc<T>(Func<T>? act) => new(act);
    public static implicit operator Func<T>?(SafeFunc<T> holder) => holder.act;
    /// <summary>
    /// Adding again changes whose result counts: if A gives 1 and B gives 2, the list A, B answers
    /// 2, and after adding A once more it is B, A and answers 1.
    /// </summary>
    public static SafeFunc<T> operator +(SafeFunc<T> holder, Func<T> added) => new(holder.act - added + added);
    /// <summary>
    /// When the last callback is taken out, the one before it decides the result from then on.
    /// </summary>
    public static SafeFunc<T> operator -(SafeFunc<T> holder, Func<T> removed) => new(holder.act - removed);

    /// <summary>
    /// For a value type the default is not null: an empty SafeFunc of int gives 0, the same as a
    /// callback that returns 0. IsNull tells the two apart.
    /// </summary>
    public readonly T? SafeInvoke() => act is null ? default : act();
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeFunc{T}"/>
public struct SafeFunc<T, T2>(Func<T, T2>? act) : IDisposable
{
    Func<T, T2>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeFunc<T, T2>(Func<T, T2>? act) => new(act);
    public static implicit operator Func<T, T2>?(SafeFunc<T, T2> holder) => holder.act;
    public static SafeFunc<T, T2> operator +(SafeFunc<T, T2> holder, Func<T, T2> added) => new(holder.act - added + added);
    public static SafeFunc<T, T2> operator -(SafeFunc<T, T2> holder, Func<T, T2> removed) => new(holder.act - removed);

    /// <summary>
    /// The earlier callbacks run too and their side effects stay, but their results are dropped.
    /// </summary>
    public readonly T2? SafeInvoke(T one) => act is null ? default : act(one);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeFunc{T}"/>
public struct SafeFunc<T, T2, T3>(Func<T, T2, T3>? act) : IDisposable
{
    Func<T, T2, T3>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeFunc<T, T2, T3>(Func<T, T2, T3>? act) => new(act);
    public static implicit operator Func<T, T2, T3>?(SafeFunc<T, T2, T3> holder) => holder.act;
    public static SafeFunc<T, T2, T3> operator +(SafeFunc<T, T2, T3> holder, Func<T, T2, T3> added) => new(holder.act - added + added);
    public static SafeFunc<T, T2, T3> operator -(SafeFunc<T, T2, T3> holder, Func<T, T2, T3> removed) => new(holder.act - removed);

    /// <summary>
    /// An exception in any callback goes to the caller, and no result comes back even if earlier
    /// ones had finished.
    /// </summary>
    public readonly T3? SafeInvoke(T one, T2 two) => act is null ? default : act(one, two);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeFunc{T}"/>
public struct SafeFunc<T, T2, T3, T4>(Func<T, T2, T3, T4>? act) : IDisposable
{
    Func<T, T2, T3, T4>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeFunc<T, T2, T3, T4>(Func<T, T2, T3, T4>? act) => new(act);
    public static implicit operator Func<T, T2, T3, T4>?(SafeFunc<T, T2, T3, T4> holder) => holder.act;
    /// <summary>
    /// A null delegate adds nothing: both steps leave the list as it was.
    /// </summary>
    public static SafeFunc<T, T2, T3, T4> operator +(SafeFunc<T, T2, T3, T4> holder, Func<T, T2, T3, T4> added) => new(holder.act - added + added);
    public static SafeFunc<T, T2, T3, T4> operator -(SafeFunc<T, T2, T3, T4> holder, Func<T, T2, T3, T4> removed) => new(holder.act - removed);

    public readonly T4? SafeInvoke(T one, T2 two, T3 three) => act is null ? default : act(one, two, three);
    public void Dispose() => act = null;
}

/// <inheritdoc cref="SafeFunc{T}"/>
public struct SafeFunc<T, T2, T3, T4, T5>(Func<T, T2, T3, T4, T5>? act) : IDisposable
{
    Func<T, T2, T3, T4, T5>? act = act;

    public readonly bool IsNull => act is null;

    public static implicit operator SafeFunc<T, T2, T3, T4, T5>(Func<T, T2, T3, T4, T5>? act) => new(act);
    public static implicit operator Func<T, T2, T3, T4, T5>?(SafeFunc<T, T2, T3, T4, T5> holder) => holder.act;
    public static SafeFunc<T, T2, T3, T4, T5> operator +(SafeFunc<T, T2, T3, T4, T5> holder, Func<T, T2, T3, T4, T5> added) => new(holder.act - added + added);
    public static SafeFunc<T, T2, T3, T4, T5> operator -(SafeFunc<T, T2, T3, T4, T5> holder, Func<T, T2, T3, T4, T5> removed) => new(holder.act - removed);

    public readonly T5? SafeInvoke(T one, T2 two, T3 three, T4 four) => act is null ? default : act(one, two, three, four);
    /// <summary>
    /// From here on SafeInvoke answers with the default, until a callback is added again.
    /// </summary>
    public void Dispose() => act = null;
}
