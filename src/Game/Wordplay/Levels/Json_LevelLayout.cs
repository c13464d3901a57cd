namespace Petalwheel.Wordplay;

/// <summary>A board as it is written in the level sheets.</summary>
public sealed class Json_LevelLayout
{
    public int level;

    /// <summary>The letters of the wheel.</summary>
    public string letter = "";
    public byte row, col;

    /// <summary>One text for each word: row and column of its first letter, direction, word. "3|0|H|CAT" begins in the fourth row and runs to the right.</summary>
    public string[] answers = [];
}
