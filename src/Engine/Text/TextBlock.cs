using System.Numerics;
using System.Runtime.CompilerServices;

namespace Petalwheel.Engine;

public enum TextAlign { Center, Left, Right }

public enum TextRise { Middle, Top, Bottom }

/// <summary>A text on the stage: shaped, measured, cut into lines and drawn. It fills the rectangle from (0, 0) to <see cref="Room"/>, y up.</summary>
public sealed partial class TextBlock(FontBook? fonts = null) : ICopyable
{
    /// <summary>From one line to the next, as a share of the size.</summary>
    const float LineHeight = 1.3f;

    FontBook? fonts = fonts;
    char[] text = [];
    int textLength;
    string? value = "";

    /// <summary>As it was written, tags included.</summary>
    public string Value
    {
        get => value ??= text.AsSpan(0, textLength).ToString();
        set
        {
            if (!Set(value.AsSpan()))
                return;

            this.value = value;
        }
    }

    /// <summary>Off shows tags as they are written: for what a player typed.</summary>
    public bool Rich { get; set => Reshape(ref field, value); } = true;

    public string Font { get; set => Reshape(ref field, value); } = "Nunito";

    /// <summary>100 to 900; the nearest that the family has is taken.</summary>
    public int Weight { get; set => Reshape(ref field, value); } = 800;
    public bool Italic { get; set => Reshape(ref field, value); }
    public float Size { get; set => Reshape(ref field, MathF.Max(0.01f, value)); } = 22;

    /// <summary>Added after each letter.</summary>
    public float LetterSpacing { get; set => Recut(ref field, value); }

    /// <summary>How many times the usual distance lies between the lines.</summary>
    public float LineSpacing { get; set => Recut(ref field, value); } = 1;

    /// <summary>The rectangle that it may fill. Long lines are cut at its width if the text <see cref="Wraps"/>.</summary>
    public Vector2 Room { get; set => Recut(ref field, value); } = new(float.PositiveInfinity);
    public bool Wraps { get; set => Recut(ref field, value); } = true;

    /// <summary>A text that is too large for its room is drawn smaller, down to <see cref="SmallestSize"/>.</summary>
    public bool Shrinks { get; set => Recut(ref field, value); }
    public float SmallestSize { get; set => Recut(ref field, value); } = 17;

    public TextAlign Align { get; set; }
    public TextRise Rise { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>With it the colour runs down from <see cref="Color"/> to this one.</summary>
    public Color? BottomColor { get; set; }

    public bool HasOutline { get; set; }
    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Of the stroke, as a share of the size; half of it stands out.</summary>
    public float OutlineWidth { get; set; } = 0.2f;

    /// <summary>A second outline lies this much lower, as a share of the size.</summary>
    public float OutlineDrop { get; set; } = 0.07f;

    /// <summary>Where the shadow falls; none at (0, 0).</summary>
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = new(0, 0, 0, 0.5f);

    /// <summary>So many letters show, tags not counted. The lines stay as they are for the whole text.</summary>
    public int Typed { get; set; } = int.MaxValue;

    FontBook Fonts => fonts ??= GameLoop.Current.Fonts;

    /// <summary>Takes a text without making garbage. Answers whether it is another one than before.</summary>
    public bool Set(ReadOnlySpan<char> letters)
    {
        if (letters.SequenceEqual(text.AsSpan(0, textLength)))
            return false;

        if (text.Length < letters.Length)
            text = new char[Math.Max(letters.Length, text.Length * 2)];

        letters.CopyTo(text);
        textLength = letters.Length;
        value = null;
        isShaped = false;
        return true;
    }

    /// <summary>Takes numbers too without making garbage: <c>block.Set($"{coins}/{price}")</c>.</summary>
    public bool Set(ref DefaultInterpolatedStringHandler letters)
    {
        var isNew = Set(letters.Text);
        letters.Clear();
        return isNew;
    }

    public void CopyFrom(object original, CopyMap map)
    {
        var from = (TextBlock)original;
        Set(from.Written);
        (Room, Typed) = (from.Room, from.Typed);
        (Rich, Font, Weight, Italic, Size) = (from.Rich, from.Font, from.Weight, from.Italic, from.Size);
        (LetterSpacing, LineSpacing, Wraps, Shrinks, SmallestSize) = (from.LetterSpacing, from.LineSpacing, from.Wraps, from.Shrinks, from.SmallestSize);
        (Align, Rise, Color, BottomColor) = (from.Align, from.Rise, from.Color, from.BottomColor);
        (HasOutline, OutlineColor, OutlineWidth, OutlineDrop) = (from.HasOutline, from.OutlineColor, from.OutlineWidth, from.OutlineDrop);
        (ShadowOffset, ShadowColor) = (from.ShadowOffset, from.ShadowColor);
    }

    public override string ToString() => Value;

    void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        isShaped = false;
    }

    void Recut<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        isCut = false;
    }
}
