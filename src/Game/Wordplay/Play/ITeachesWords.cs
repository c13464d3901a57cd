namespace Petalwheel.Wordplay;

/// <summary>A level that can show the player how its next word is drawn.</summary>
public interface ITeachesWords
{
    /// <summary>None when the level is over.</summary>
    string? NextWord { get; }
}
