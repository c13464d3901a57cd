namespace Petalwheel.Wordplay;

/// <summary>A letter's place on any kind of board.</summary>
public class BaseCell : Component
{
    const float ColourSeconds = 0.3f;

    [Bind("Letter/Text")] public Text letterTxt = null!;

    /// <summary>What is behind a letter that can be read.</summary>
    [Bind("Letter")] public Picture letterBg = null!;

    public int row, col;

    /// <summary>From one cell to the next.</summary>
    public float cellSize;

    /// <summary>Where the letter stands in the word that made this cell, and which word that is.</summary>
    public int cellIndex, lineIndex;
    public string letter = "";

    public Color BgColor { get; private set; } = Color.White;

    public virtual void Init(string ch) => letterTxt.Value = letter = ch;

    public virtual void Init(string ch, Color bgColor)
    {
        Init(ch);
        BgColor = bgColor;
        SetBgColor(bgColor);
    }

    public virtual void SetBgColor(Color c) => letterBg.ColorTo(c, ColourSeconds);

    public void SetTextColor(Color c) => letterTxt.Color = c;
}
