namespace Petalwheel.Engine;

/// <summary>Moves a person by named clips. Whoever tells people what to do sees only this, however they are drawn.</summary>
public interface IClipPlayer
{
    /// <summary>What plays, or has ended and still holds its pose.</summary>
    ClipPlay? Current { get; }

    /// <summary>The clip of a key such as "Actions/1s/linnet/Base/linnet@idleloop.fbx"; none when this one does not know it.</summary>
    Clip? Find(string key);

    /// <summary>Always begins at the start.</summary>
    /// <param name="fade">Seconds in which the pose before it passes into it.</param>
    ClipPlay Play(Clip clip, double fade = 0);

    /// <summary>Lets go of everything that was played.</summary>
    void Stop();
}

/// <summary>A movement of a whole body.</summary>
/// <param name="Name">What stands behind the last "@" of its key.</param>
/// <param name="Length">Seconds of one pass.</param>
public sealed record Clip(string Name, double Length, bool Loops)
{
    public static string NameOf(string key)
    {
        var name = key[(key.LastIndexOf('@') + 1)..];
        name = name[(name.LastIndexOfAny(['/', '\\']) + 1)..];
        return name.IndexOf('.') is >= 0 and var ending ? name[..ending] : name;
    }
}

/// <summary>One playing of a clip.</summary>
public abstract class ClipPlay(Clip clip)
{
    public Clip Clip => clip;

    /// <summary>Seconds since its beginning.</summary>
    public abstract double Time { get; set; }

    /// <summary>Called at the end of each pass, also of loops. There is one at a time, and none removes it.</summary>
    public Action? Ended { get; set; }
}
