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

        return new BoundTrack(slots[slot], new KeyedValue(assets, track.Keys, target.Type, slots[slot].Rest));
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
}

/// <summary>A value of a thing, known by its number, and what the template says it is.</summary>
sealed record Slot(int Thing, MotionTarget Target, Amounts Rest, object? RestThing);

sealed record BoundMotion(BoundTrack[] Tracks, BoundMoment[] Moments);

sealed record BoundMoment(double Time, int Thing, Action<Component> Call);

/// <summary>The keys of a track, and the value that they move.</summary>
sealed record BoundTrack(Slot Slot, KeyedValue Keys);
