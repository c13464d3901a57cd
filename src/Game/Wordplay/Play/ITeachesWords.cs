namespace Petalwheel.Wordplay;

/// <summary>A level that can show the player how its next word is drawn.</summary>
public interface ITeachesWords
{
    /// <summary>The word to draw next. None when the level is over, or for the moment where something has to be waited for.</summary>
    string? GetGuideSpellWord();

    /// <summary>The paint that it will have, by its name; empty where words have none.</summary>
    string GetGuideSpellWordColorStr() => "";
}
