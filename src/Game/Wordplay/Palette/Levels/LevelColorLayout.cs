namespace Petalwheel.Wordplay;

/// <summary>Where the words of a palette level lie.</summary>
public sealed class LevelColorLayout : Layout
{
    public AnswerColorLayout[] layoutData;

    public LevelColorLayout(int level, string text) => layoutData = Read(level, text, static word => new AnswerColorLayout(word));
}

/// <summary>A place for a word: any answer of its length and colour fits.</summary>
public sealed class AnswerColorLayout : AnsLayout
{
    /// <summary>Takes a word of any colour.</summary>
    public const string AnyColor = "0";

    /// <summary>The board has no such place.</summary>
    public const string LeftOut = "-1";

    public AnswerColorLayout(string text)
    {
        if (text.Split('|') is not [var row, var column, var direction, var length, var shown, var original])
            throw new FormatException($"'{text}' is no place for a word");

        firstLetterRow = byte.Parse(row);
        firstLetterCol = byte.Parse(column);
        isHorizontal = direction is "H" or "HA";
        isAloneWord = direction is "HA" or "VA";
        (answer, Length, ColorId, OriginalHtmlColorId) = (length, byte.Parse(length), shown, original);
    }

    public int Length { get; }

    /// <summary>What it shows, and takes.</summary>
    public string ColorId { get; }

    /// <summary>The colour that it has when every glass comes out right.</summary>
    public string OriginalHtmlColorId { get; }
}
