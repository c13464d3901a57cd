/*
 * Checks that pairs of theme colours reach a contrast of 4.5, worked out from the luminance of
 * both.
 */
namespace Petalwheel.Tests.Ui;

public class ThemeTests
{
    /// <summary>The contrast that small letters need.</summary>
    const double Least = 4.5;

    [Theory]
    [InlineData("cream", "ink heading small roseInk honeyInk")]
    [InlineData("white", "leafEdge roseEdge honeyEdge skyEdge lilacEdge jadeEdge")]
    public void Small_words_stand_out_from_their_ground_and_white_ones_from_their_outline(string light, string darks)
    {
        using var game = new TestGame();
        var theme = game.Loop.Assets.Theme;

        Assert.All(darks.Split(' '), dark => Assert.True(Contrast(theme.Color(light), theme.Color(dark)) >= Least, dark));
    }

    /// <summary>
    /// The lighter colour must come first, or the ratio falls below 1. White on black gives 1.05 /
    /// 0.05 = 21.
    /// </summary>
    static double Contrast(Color light, Color dark) => (Light(light) + 0.05) / (Light(dark) + 0.05);

    static double Light(Color color) => 0.2126 * Linear(color.R) + 0.7152 * Linear(color.G) + 0.0722 * Linear(color.B);

    /// <summary>
    /// Undoes the sRGB curve, since luminance is a weighted sum of linear parts.
    /// </summary>
    static double Linear(float part) => part <= 0.04045 ? part / 12.92 : Math.Pow((part + 0.055) / 1.055, 2.4);
}
