namespace Petalwheel.Engine;

/// <summary>A named movement of things below one object, keyed over time.</summary>
public sealed class Motion
{
    internal Motion(string name, double length, bool loops) => (Name, Length, Loops) = (name, length, loops);

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public double Length { get; internal set; }
    public bool Loops { get; }

    internal List<MotionTrack> Tracks { get; } = [];
    internal List<MotionMoment> Moments { get; } = [];
}

/// <summary>The motions of one file, which belong together.</summary>
public sealed class MotionSet
{
    readonly Dictionary<string, Motion> motions = [];

    internal MotionSet(string place) => Place = place;

    public IEnumerable<Motion> All => motions.Values;

    /// <summary>Where it comes from, for messages.</summary>
    internal string Place { get; }

    /// <summary>By name; "Base Layer.Entry" is the same as "Entry".</summary>
    public Motion? Find(string name) => motions.GetValueOrDefault(name) ?? motions.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..]);

    internal bool Add(Motion motion) => motions.TryAdd(motion.Name, motion);
}

/// <summary>One value of one thing over time.</summary>
/// <param name="Path">From the player's object to the thing; empty for the object itself.</param>
/// <param name="Line">Where it is written, for messages.</param>
sealed record MotionTrack(string Path, string Property, int Line, MotionKey[] Keys);

/// <param name="Text">The value as it is written; "~" before it counts from what the template says.</param>
/// <param name="Ease">How the value comes here from the key before; none runs smoothly through all keys.</param>
readonly record struct MotionKey(double Time, string Text, Ease? Ease);

/// <summary>A call at a time.</summary>
readonly record struct MotionMoment(double Time, string Call, int Line);
