namespace Petalwheel.Wordplay;

/// <summary>Where a word stands on the board. Row 0 is the top one, column 0 the left one.</summary>
public abstract class AnsLayout
{
    public string answer = "";

    /// <summary>To the right, else down.</summary>
    public bool isHorizontal;

    /// <summary>Its cells carry coins while the level is new.</summary>
    public bool isAloneWord;
    public int firstLetterRow, firstLetterCol;

    public Pos At(int letter) => isHorizontal ? new(firstLetterRow, firstLetterCol + letter) : new(firstLetterRow + letter, firstLetterCol);
}

public sealed class AnswerLayout : AnsLayout
{
    public AnswerLayout(string answer) => ParseData(answer);

    void ParseData(string text)
    {
        if (text.Split('|') is not [var row, var column, var direction, var word])
            throw new FormatException($"'{text}' is no placed word");

        firstLetterRow = byte.Parse(row);
        firstLetterCol = byte.Parse(column);
        isHorizontal = direction is "H" or "HA";
        isAloneWord = direction is "HA" or "VA";
        answer = word;
    }
}
