/*
 * Turns the text of placing attributes into values of a Place. The public Set handles turn, scale
 * and place itself and hands the canvas words to the private one, which needs a Box. Order matters
 * between calls: sides and inset look at the anchors that the box has at that moment, and inset at
 * its pivot too, so those two have to be set first. Text that does not fit ends in a
 * FormatException, which the caller has to catch.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The attributes that say where an object stands: a rectangle on the canvas, or a place in the world.</summary>
static class PlaceWords
{
    /// <summary>
    /// TemplateBuilder also asks this to decide whether an Object must be a rectangle. A word added
    /// here needs a case in the private Set as well, or it is read as an inset.
    /// </summary>
    public static bool IsForCanvas(string name) => name is "anchor" or "pivot" or "x" or "y" or "size" or "width" or "height" or "inset";

    /// <summary>Answers false when the attribute is none of these.</summary>
    public static bool Set(Place place, string name, string text)
    {
        switch (name)
        {
            case "turn":
                // A single number suits only a Box: 30 becomes (0, 0, 30), a turn within the
                // canvas. Three numbers suit both kinds.
                place.LocalTurn = ValueReader.Numbers(text) switch
                {
                    [var around] when place is Box => new Vector3(0, 0, around),
                    [var x, var y, var z] => new Vector3(x, y, z),
                    _ => throw new FormatException($"'{text}' is no turn: write degrees about x, y and z"),
                };
                return true;
            case "scale":
                // One number counts for all axes, so 2 gives (2, 2, 2); two leave the depth alone,
                // so 2 and 3 give (2, 3, 1).
                place.LocalScale = ValueReader.Numbers(text) switch
                {
                    [var all] => new Vector3(all),
                    [var x, var y] => new Vector3(x, y, 1),
                    [var x, var y, var z] => new Vector3(x, y, z),
                    _ => throw new FormatException($"'{text}' is no scale: write one, two or three numbers"),
                };
                return true;
            case "place" when place is not Box:
                place.LocalPosition = ValueReader.Numbers(text) is [var right, var up, var away]
                    ? new Vector3(right, up, away)
                    : throw new FormatException($"'{text}' is no place: write x, y and z");
                return true;
            case "place":
                throw new FormatException("things on the canvas have x and y instead");
            default:
                if (!IsForCanvas(name))
                    return false;

                Set(place as Box ?? throw new FormatException("things in the world have place=\"x y z\" instead"), name, text);
                return true;
        }
    }

    static void Set(Box box, string name, string text)
    {
        switch (name)
        {
            case "anchor":
                (box.AnchorMin, box.AnchorMax) = AnchorWords.Read(text);
                break;
            case "pivot":
                box.Pivot = ValueReader.ReadPoint(text);
                break;
            case "x":
                // Only one coordinate is replaced, so x and y may come in either order.
                box.AnchoredPosition = box.AnchoredPosition with { X = Number(text) };
                break;
            case "y":
                box.AnchoredPosition = box.AnchoredPosition with { Y = Number(text) };
                break;
            case "size":
                var size = ValueReader.ReadPoint(text);
                SetSides(box, size.X, size.Y);
                break;
            case "width":
                SetSides(box, Number(text), null);
                break;
            case "height":
                SetSides(box, null, Number(text));
                break;
            default:
                Inset(box, ValueReader.ReadBorders(text));
                break;
        }
    }

    static float Number(string text) => ValueReader.Numbers(text) is [var number] ? number : throw new FormatException($"'{text}' is not one number");

    static void SetSides(Box box, float? width, float? height)
    {
        // Only a side that is given is checked. With anchors from 0 to 1 in X but equal in Y, a
        // width is refused while a height passes.
        if ((width is not null && box.AnchorMin.X != box.AnchorMax.X) || (height is not null && box.AnchorMin.Y != box.AnchorMax.Y))
            throw new FormatException("this side is stretched between its anchors: write inset instead");

        box.SetSides(width, height);
    }

    /// <summary>The distances to the sides that the rectangle is stretched between.</summary>
    static void Inset(Box box, Borders inset)
    {
        var spot = box.AnchoredPosition;
        float? width = null, height = null;
        if (box.AnchorMin.X != box.AnchorMax.X)
        {
            // On a stretched axis the size is what is added to the span between the anchors, hence
            // negative for an inset. Left 10, right 30 and a pivot of 0.5 give a width of -40 and
            // an X of 10 - 20 = -10.
            width = -inset.Left - inset.Right;
            spot.X = inset.Left + width.Value * box.Pivot.X;
        }

        if (box.AnchorMin.Y != box.AnchorMax.Y)
        {
            height = -inset.Top - inset.Bottom;
            spot.Y = inset.Bottom + height.Value * box.Pivot.Y;
        }

        // Distances along an axis that is not stretched are ignored if the other one is. The box
        // is written only after this check, so a refusal leaves it as it was.
        if (width is null && height is null)
            throw new FormatException("this needs an anchor that stretches it");

        box.SetSides(width, height);
        box.AnchoredPosition = spot;
    }
}
