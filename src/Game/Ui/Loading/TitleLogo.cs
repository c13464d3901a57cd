/*
 * Draws a word along an arc, with stacked outlines under golden letters. Fill lets Cast build a
 * text block for each letter and measure the word, then goes over the kept blocks once for each
 * entry of rims, rewriting their outline each time. PlaceAt turns a distance along the arc into a
 * letter's transform.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>The game's name as it stands over the title: golden letters on a bow, with a thick rim.</summary>
public sealed class TitleLogo : Graphic
{
    const float Radius = 980, Tightness = 0.93f;

    /// <summary>From the ground up. Widths are parts of the letters' size.</summary>
    static readonly (float Width, float Drop, Color Color)[] rims =
    [
        (0.32f, 0.1f, Color.Parse("#A93359")),
        (0.32f, 0, Color.Parse("#E4628A")),
        (0.165f, 0, Color.White),
        (0.06f, 0.015f, Color.Parse("#B23A5E")),
    ];

    static readonly Color top = Color.Parse("#FFFBE6"), foot = Color.Parse("#FFB92E");

    readonly List<TextBlock> letters = [];
    float length;

    public string Word { get; set; } = "Petalwheel";
    public float Size { get; set; } = 128;

    protected override void Fill(DrawList list, in Brush brush)
    {
        if (letters.Count != Word.Length)
            Cast();

        // A whole pass for each rim, widest first, keeps a letter's broad rim from covering the
        // narrower rims and the face of its neighbour.
        foreach (var (width, drop, color) in rims)
        {
            var along = -length / 2;
            foreach (var letter in letters)
            {
                var step = letter.PreferredWidth * Tightness;
                (letter.OutlineWidth, letter.OutlineDrop, letter.OutlineColor) = (width, drop, color);
                letter.Draw(list, brush with { Place = PlaceAt(along + step / 2, letter.Room) * brush.Place });
                along += step;
            }
        }
    }

    void Cast()
    {
        letters.Clear();
        foreach (var letter in Word)
        {
            letters.Add(new TextBlock
            {
                Value = letter.ToString(), Font = "Baloo 2", Weight = 800, Size = Size, Room = new Vector2(Size * 2), Color = top, BottomColor = foot, HasOutline = true,
            });
        }

        // Takes the same Tightness as the steps in Fill, or the word would stand off its centre.
        length = letters.Sum(static letter => letter.PreferredWidth) * Tightness;
    }

    /// <summary>Each letter stands upright on the bow.</summary>
    static Matrix3x2 PlaceAt(float along, Vector2 room)
    {
        var angle = along / Radius;
        var (sine, cosine) = MathF.SinCos(angle);
        // Applied from left to right: the block's middle goes to the origin, turns there, then
        // moves onto the arc. With along = 98 the angle is 0.1 and the letter lands near (97.8,
        // -4.9).
        return Matrix3x2.CreateTranslation(-room / 2) * Matrix3x2.CreateRotation(-angle) * Matrix3x2.CreateTranslation(sine * Radius, (cosine - 1) * Radius);
    }
}
