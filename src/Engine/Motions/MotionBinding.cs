using System.Globalization;

namespace Petalwheel.Engine;

/// <summary>
/// A set of motions tied to the things below one object. It is made once, in the template; the copies share it and only know their own things by
/// number.
/// </summary>
sealed class MotionBinding
{
    readonly Dictionary<Motion, BoundMotion> motions = [];
    readonly List<EngineObject> targets = [];
    readonly List<Slot> slots = [];
    readonly AssetSource assets;
    readonly SceneObject root;

    public MotionBinding(MotionSet set, SceneObject root, Action<string> report)
    {
        (assets, this.root, Set) = (root.Loop.Assets, root, set);
        foreach (var motion in set.All)
        {
            var tracks = Bind(motion.Tracks, static track => track.Line, BindTrack);
            var moments = Bind(motion.Moments, static moment => moment.Line, BindMoment);
            motions.Add(motion, new BoundMotion([.. tracks], [.. moments.OrderBy(static moment => moment.Time)]));

            List<TBound> Bind<T, TBound>(List<T> lines, Func<T, int> lineOf, Func<T, TBound> bind)
            {
                List<TBound> bound = [];
                foreach (var line in lines)
                {
                    try
                    {
                        bound.Add(bind(line));
                    }
                    catch (FormatException error)
                    {
                        report($"{set.Place}, line {lineOf(line)}: {motion.Name}: {error.Message}");
                    }
                }

                return bound;
            }
        }
    }

    public MotionSet Set { get; }

    /// <summary>The things of the object that it was made with, by number.</summary>
    public EngineObject[] Targets => [.. targets];

    public BoundMotion this[Motion motion] => motions[motion];

    /// <summary>Puts everything that any of the motions keys back to what the template says.</summary>
    public void Reset(EngineObject?[] things)
    {
        foreach (var slot in slots)
        {
            if (things[slot.Thing] is not { IsAlive: true } thing)
                continue;

            if (slot.Target.Value is { } value)
                value.Write(thing, slot.Rest);
            else
                slot.Target.WriteThing(thing, slot.RestThing);
        }
    }

    BoundTrack BindTrack(MotionTrack track)
    {
        var child = track.Path == "" ? root : root.Child(track.Path) ?? throw new FormatException($"there is no '{track.Path}' below {root.Name}{Spelling.Hint(track.Path, Binder.PathsBelow(root))}");
        if (MotionTarget.For(child, track.Property) is not { } target || target.Find(child) is not { } thing)
            throw new FormatException($"{child.Name} has no '{track.Property}'{Spelling.Hint(track.Property, MotionTarget.Names)}");

        var slot = slots.FindIndex(slot => slot.Target == target && targets[slot.Thing] == thing);
        if (slot < 0)
        {
            slot = slots.Count;
            slots.Add(new Slot(NumberOf(thing), target, target.Value?.Read(thing) ?? default, target.Value is null ? target.ReadThing(thing) : null));
        }

        var times = Array.ConvertAll(track.Keys, static key => key.Time);
        var eases = Array.ConvertAll(track.Keys, static key => key.Ease);
        return target.Value is null
            ? new BoundTrack(slots[slot], times, eases, [], Array.ConvertAll(track.Keys, key => new ValueReader(assets).Read(key.Text, target.Type)))
            : new BoundTrack(slots[slot], times, eases, Array.ConvertAll(track.Keys, key => ReadNumbers(key.Text, target.Type, slots[slot].Rest)), []);
    }

    BoundMoment BindMoment(MotionMoment moment)
    {
        var (component, call) = EventWords.Find(root, moment.Call, null);
        return new BoundMoment(moment.Time, NumberOf(component), (Action<Component>)call);
    }

    int NumberOf(EngineObject thing)
    {
        if (targets.IndexOf(thing) is >= 0 and var known)
            return known;

        targets.Add(thing);
        return targets.Count - 1;
    }

    Amounts ReadNumbers(string text, Type type, Amounts rest)
    {
        if (text[0] == '~')
            return rest + ReadNumbers(text[1..], type, default);

        if (type == typeof(Color))
            return new Amounts(((Color)new ValueReader(assets).Read(text, type)!).AsVector4);

        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static word => double.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' is not a number")).ToArray();
        return numbers switch
        {
            [var all] when type != typeof(float) => new Amounts(all, all, all),
            [var one] => new Amounts(one),
            [var x, var y] when type != typeof(float) => new Amounts(x, y, rest.C),
            [var x, var y, var z] when type == typeof(System.Numerics.Vector3) => new Amounts(x, y, z),
            _ => throw new FormatException($"'{text}' has not the right count of numbers"),
        };
    }
}

/// <summary>A value of a thing, known by its number, and what the template says it is.</summary>
sealed record Slot(int Thing, MotionTarget Target, Amounts Rest, object? RestThing);

sealed record BoundMotion(BoundTrack[] Tracks, BoundMoment[] Moments);

sealed record BoundMoment(double Time, int Thing, Action<Component> Call);

sealed class BoundTrack(Slot slot, double[] times, Ease?[] eases, Amounts[] numbers, object?[] things)
{
    readonly Curve[]? curves = eases is [null, ..] ? MakeCurves(times, numbers) : null;

    public Slot Slot => slot;

    /// <summary>What is exchanged at a time; it changes at its keys.</summary>
    public object? ThingAt(double time) => things[Math.Max(0, LastKeyAt(time))];

    public Amounts NumbersAt(double time)
    {
        if (curves is not null)
            return new Amounts(curves[0].At(time), curves[1].At(time), curves[2].At(time), curves[3].At(time));

        var key = LastKeyAt(time);
        if (key < 0)
            return numbers[0];

        if (key == times.Length - 1)
            return numbers[key];

        var share = (time - times[key]) / (times[key + 1] - times[key]);
        return Amounts.Between(numbers[key], numbers[key + 1], eases[key + 1]!.Value.At(share));
    }

    int LastKeyAt(double time)
    {
        var key = times.Length - 1;
        while (key >= 0 && times[key] > time)
            key--;

        return key;
    }

    static Curve[]? MakeCurves(double[] times, Amounts[] numbers) => numbers.Length == 0 ? null :
    [
        .. new Func<Amounts, double>[] { static value => value.A, static value => value.B, static value => value.C, static value => value.D }
            .Select(part => new Curve([.. times.Zip(numbers, (time, value) => new Curve.Key(time, part(value)))])),
    ];
}
