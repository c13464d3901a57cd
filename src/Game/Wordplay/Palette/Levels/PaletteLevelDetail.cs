namespace Petalwheel.Wordplay;

/// <summary>A level in which a word takes the colour of its first letter, and each colour has a glass to fill. Colours go by their numbers, "1" to "6".</summary>
public sealed class PaletteLevelDetail : BaseLevelDetail
{
    /// <summary>The colour of a letter that begins no answer.</summary>
    public const string NoPaint = "0";

    /// <summary>The letters of the wheel.</summary>
    public string Word = "";

    /// <summary>The colour of each of them.</summary>
    public List<string> LetterColor = [];
    public List<string> Answers = [];

    /// <summary>A glass for each, and how much it holds.</summary>
    public List<string> TargetColor = [];
    public List<int> Target = [];

    [NotSaved] LevelColorLayout? layout;

    public LevelColorLayout Layout => layout ??= new LevelColorLayout(_id, _levelLayout);

    /// <summary>The colour that a word takes by itself.</summary>
    public string ColorOf(string word) => word != "" && Word.IndexOf(word[0]) is >= 0 and var letter ? LetterColor[letter] : "";
}
