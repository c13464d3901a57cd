using System.Runtime.CompilerServices;

namespace Petalwheel.Engine;

/// <summary>
/// A static field of which every game has its own. It begins with the game's loop and ends with it, so nothing is left over for the next game, and
/// several can live side by side. Work that a game has given to other threads finds the same.
/// <code>
/// static readonly LoopLocal&lt;int&gt; visits = new();
/// visits.Value++;
/// </code>
/// </summary>
/// <param name="first">Makes what is there before anything is written, if that is not 0 or null.</param>
public sealed class LoopLocal<T>(Func<T>? first = null)
{
    readonly int place = LoopLocals.TakePlace();

    public ref T Value
    {
        get
        {
            var locals = (GameLoop.CurrentOrNone ?? GameLoop.Origin ?? GameLoop.Current).Locals;
            return ref Unsafe.As<Field>(locals.Find(place) ?? locals.Keep(place, new Field { Value = first is null ? default! : first() })).Value;
        }
    }

    sealed class Field
    {
        public required T Value;
    }
}

/// <summary>One loop's part of every <see cref="LoopLocal{T}"/>.</summary>
public sealed class LoopLocals
{
    static int places;

    readonly Lock gate = new();
    object?[] fields = [];

    internal static int TakePlace() => Interlocked.Increment(ref places) - 1;

    /// <summary>The game begins anew: each is as it was at first.</summary>
    public void Forget()
    {
        lock (gate)
            fields = [];
    }

    internal object? Find(int place)
    {
        var known = fields;
        return place < known.Length ? known[place] : null;
    }

    /// <summary>When two threads are the first to ask, both get the same.</summary>
    internal object Keep(int place, object field)
    {
        lock (gate)
        {
            if (place >= fields.Length)
                Array.Resize(ref fields, places);

            return fields[place] ??= field;
        }
    }
}
