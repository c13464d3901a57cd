namespace Petalwheel.Ui;

public static class TextWidth
{
    /// <summary>A notice is as wide as its words, up to this; longer ones go on in the next line.</summary>
    public const float MostOfNotice = 540;

    public static void FitWidth(this Text text, float most = MostOfNotice)
    {
        text.Wraps = text.PreferredWidth > most;
        text.Box.Width = Math.Min(text.PreferredWidth, most);
    }
}
