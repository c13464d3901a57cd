// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

namespace Petalwheel.Core;

/// <summary>Sets one number of a place, a rectangle or a colour and leaves the others, as <c>with { X = x }</c> does.</summary>
public static class PluginExtension
{
    public static void SetLocalX(this Place place, float x) => place.LocalPosition = place.LocalPosition with { X = x };
    public static void SetLocalY(this Place place, float y) => place.LocalPosition = place.LocalPosition with { Y = y };
    public static void SetLocalScaleX(this Place place, float x) => place.LocalScale = place.LocalScale with { X = x };
    public static void SetLocalScaleY(this Place place, float y) => place.LocalScale = place.LocalScale with { Y = y };
    public static void SetAnchoredPosX(this Box box, float x) => box.AnchoredPosition = box.AnchoredPosition with { X = x };
    public static void SetAnchoredPosY(this Box box, float y) => box.AnchoredPosition = box.AnchoredPosition with { Y = y };
    public static void SetSizeDeltaWidth(this Box box, float x) => box.SizeDelta = box.SizeDelta with { X = x };
    public static void SetSizeDeltaHeight(this Box box, float y) => box.SizeDelta = box.SizeDelta with { Y = y };
    public static void SetColorAlpha(this Graphic graphic, float a) => graphic.Color = graphic.Color.WithAlpha(a);

    /// <summary>Shuffles in place; with a seed always the same way.</summary>
    public static void Shuffle<T>(this IList<T> list, int? seed = null)
    {
        var random = seed is { } fixedSeed ? new Random(fixedSeed) : GameLoop.Current.Random;
        for (var n = list.Count; n > 1; n--)
        {
            var k = random.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>The element at a position, or none outside the grid.</summary>
    public static T? Get<T>(this T[,] t, (int X, int Y) pos) =>
        pos.X >= 0 && pos.Y >= 0 && pos.X < t.GetLength(0) && pos.Y < t.GetLength(1) ? t[pos.X, pos.Y] : default;
}
