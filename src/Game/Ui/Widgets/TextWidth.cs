namespace Petalwheel.Ui;

public static class TextWidth
{
    /// <summary>A notice is as wide as its words, up to this; longer ones go on in the next line.</summary>
    public const float MostOfNotice = 540;

    /// <summary>So much of a line is read in a second, in either language.</summary>
    const float ReadInSecond = 300;

    public static void FitWidth(this Text text, float most = MostOfNotice)
    {
        text.Wraps = text.PreferredWidth > most;
        text.Box.Width = Math.Min(text.PreferredWidth, most);
    }

    public static double SecondsToRead(this Text text) => text.PreferredWidth / ReadInSecond;
}
