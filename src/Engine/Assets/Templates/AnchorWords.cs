/*
 * Turns an anchor text into its lower left and upper right corner, with 0 at the left and bottom
 * and 1 at the right and top. Words are gathered first and "stretch" is applied after the loop, so
 * their order does not matter.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Anchors in words: "top left", "stretch", or "top stretch" for a strip along the upper edge.</summary>
static class AnchorWords
{
    static readonly string[] words = ["top", "bottom", "left", "right", "center", "stretch"];

    public static (Vector2 Min, Vector2 Max) Read(string text)
    {
        // The first character decides: anything but a letter means numbers. An empty text goes on
        // to the words and gives the centre.
        if (text.Length > 0 && !char.IsLetter(text[0]))
        {
            return ValueReader.Numbers(text) switch
            {
                [var x, var y] => (new Vector2(x, y), new Vector2(x, y)),
                [var left, var bottom, var right, var top] => (new Vector2(left, bottom), new Vector2(right, top)),
                _ => throw new FormatException($"'{text}' is no anchor: write two numbers, or four"),
            };
        }

        // A direction that no word sets stays in the middle: "top" gives (0.5, 1) for both
        // corners.
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        var (isAcrossSet, isUprightSet, stretches) = (false, false, false);
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "left" or "right":
                    min.X = max.X = word == "left" ? 0 : 1;
                    isAcrossSet = true;
                    break;
                case "top" or "bottom":
                    min.Y = max.Y = word == "top" ? 1 : 0;
                    isUprightSet = true;
                    break;
                case "stretch":
                    stretches = true;
                    break;
                case "center":
                    break;
                default:
                    throw new FormatException($"'{word}' is no anchor{Spelling.Hint(word, words)}");
            }
        }

        // Stretching takes only the directions left open: "top stretch" runs from (0, 1) to (1,
        // 1), while "top left stretch" stays a point.
        if (stretches && !isAcrossSet)
            (min.X, max.X) = (0, 1);

        if (stretches && !isUprightSet)
            (min.Y, max.Y) = (0, 1);

        return (min, max);
    }
}
