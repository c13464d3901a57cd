namespace Petalwheel.Wordplay;

/// <summary>A level that was left half solved, as the save keeps it.</summary>
public class LevelProgress
{
    public int lastestlevel, flower;

    /// <summary>A text for each word, a sign for each of its cells: 1 shown, 2 hidden with a coin, 0 hidden.</summary>
    public string[]? answers;

    /// <summary>The bonus words found.</summary>
    public List<string>? extraAnswers;

    /// <summary>The letters of the wheel.</summary>
    public string? answer;
    public int highestCombo, comboTimes;

    /// <summary>A word that is still missing, for the message that invites the player back.</summary>
    public string? notifyWord;

    /// <summary>1 once the combo award is won.</summary>
    public int isComboGift;
    public string? md5;
}

/// <summary>The same of a level in which things are gathered.</summary>
public sealed class SpaciousMainCollectLevelProgress : LevelProgress
{
    public int curCollect;
}
