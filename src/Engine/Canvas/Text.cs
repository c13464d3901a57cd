using System.Numerics;
using System.Runtime.CompilerServices;

namespace Petalwheel.Engine;

/// <summary>A text in a rectangle. While nobody sets a side of the rectangle, it follows the text.</summary>
public sealed class Text : Graphic, IFilling
{
    readonly TextBlock block = new();
    bool hasWords;

    /// <summary>What the key led to last.</summary>
    string? found;

    /// <summary>Finds the text for a key in the player's language; the game supplies it.</summary>
    public static Func<string, string> Lookup
    {
        get => GameLoop.Current.TextLookup;
        set => GameLoop.Current.TextLookup = value;
    }

    /// <summary>As it was written, tags included.</summary>
    public string Value
    {
        get => block.Value;
        set
        {
            hasWords = true;
            if (block.Set(value))
                Remeasure(value);
        }
    }

    /// <summary>
    /// Names a text of the language table, which is asked once: when this is created, or when the key is set later. Words that code has written before are left alone.
    /// </summary>
    public string Key
    {
        get;
        set
        {
            field = value;
            hasWords = false;
            if (IsCreated)
                Translate();
        }
    } = "";

    /// <inheritdoc cref="TextBlock.Rich"/>
    public bool Rich { get => block.Rich; set => Remeasure(block.Rich = value); }
    public string Font { get => block.Font; set => Remeasure(block.Font = value); }

    /// <inheritdoc cref="TextBlock.Weight"/>
    public int Weight { get => block.Weight; set => Remeasure(block.Weight = value); }
    public bool Italic { get => block.Italic; set => Remeasure(block.Italic = value); }
    public float FontSize { get => block.Size; set => Remeasure(block.Size = value); }

    /// <inheritdoc cref="TextBlock.LetterSpacing"/>
    public float LetterSpacing { get => block.LetterSpacing; set => Remeasure(block.LetterSpacing = value); }

    /// <inheritdoc cref="TextBlock.LineSpacing"/>
    public float LineSpacing { get => block.LineSpacing; set => Remeasure(block.LineSpacing = value); }
    public bool Wraps { get => block.Wraps; set => Remeasure(block.Wraps = value); }

    /// <inheritdoc cref="TextBlock.Shrinks"/>
    public bool Shrinks { get => block.Shrinks; set => Remeasure(block.Shrinks = value); }
    public float SmallestSize { get => block.SmallestSize; set => Remeasure(block.SmallestSize = value); }
    public TextAlign Align { get => block.Align; set => block.Align = value; }
    public TextRise Rise { get => block.Rise; set => block.Rise = value; }

    /// <inheritdoc cref="TextBlock.BottomColor"/>
    public Color? BottomColor { get => block.BottomColor; set => block.BottomColor = value; }

    public bool HasOutline { get => block.HasOutline; set => block.HasOutline = value; }
    public Color OutlineColor { get => block.OutlineColor; set => block.OutlineColor = value; }

    /// <inheritdoc cref="TextBlock.OutlineWidth"/>
    public float OutlineWidth { get => block.OutlineWidth; set => block.OutlineWidth = value; }

    /// <inheritdoc cref="TextBlock.OutlineDrop"/>
    public float OutlineDrop { get => block.OutlineDrop; set => block.OutlineDrop = value; }

    /// <inheritdoc cref="TextBlock.Typed"/>
    public int Typed { get => block.Typed; set => block.Typed = value; }

    /// <summary>How many letters there are, without the tags.</summary>
    public int Length => block.Length;

    /// <summary>What can be read, without the tags.</summary>
    public string Shown => block.Shown;

    /// <summary>Of the longest line, whatever the rectangle is.</summary>
    public float PreferredWidth => block.PreferredWidth;

    /// <summary>At the present width.</summary>
    public float PreferredHeight => HeightAt(Box.Width);

    public float HeightAt(float width) => block.HeightAt(Wraps ? width : float.PositiveInfinity);

    /// <summary>The place of a letter in this rectangle's own space; after the last letter, the place of the next one.</summary>
    public Area BoundsOf(int letter)
    {
        var area = Box.Area;
        block.Room = area.Size;
        return block.BoundsOf(letter).Moved(new Vector2(area.Left, area.Bottom));
    }

    /// <summary>The letter before which a tap at a point of this rectangle's own space sets a mark.</summary>
    public int LetterNear(Vector2 point)
    {
        var area = Box.Area;
        block.Room = area.Size;
        return block.LetterNear(point - new Vector2(area.Left, area.Bottom));
    }

    /// <summary>Where the link at a point of this rectangle's own space leads; null where there is none.</summary>
    public string? LinkAt(Vector2 point)
    {
        var area = Box.Area;
        block.Room = area.Size;
        return block.LinkAt(point - new Vector2(area.Left, area.Bottom));
    }

    /// <summary>Takes numbers without making garbage: <c>label.Set($"{coins}/{price}")</c>.</summary>
    public void Set(ref DefaultInterpolatedStringHandler letters)
    {
        hasWords = true;
        if (block.Set(ref letters))
            Remeasure(block);
    }

    public float MeasureWidth() => PreferredWidth;

    public float MeasureHeight(float width) => HeightAt(width);

    protected internal override void OnCreated() => Translate();

    protected override void Fill(DrawList list, in Brush brush)
    {
        var area = Box.Area;
        block.Room = area.Size;
        block.Color = Color.WithAlpha(1);
        block.Draw(list, brush.Moved(new Vector2(area.Left, area.Bottom)) with { Color = Color.White.WithAlpha(brush.Color.A) });
        block.ShadowOffset = default;
    }

    private protected override void DropShadow(DrawList list, in Brush brush, Shadow shadow) => (block.ShadowOffset, block.ShadowColor) = (shadow.Offset, shadow.Color);

    /// <summary>After the player has chosen another language. Words that code has written stay as they are.</summary>
    public void TranslateAnew()
    {
        if (Key != "" && Value == found)
            Value = found = Lookup(Key);
    }

    void Translate()
    {
        if (Key != "" && !hasWords)
            Value = found = Lookup(Key);
    }

    /// <summary>After a change that can make the text larger or smaller.</summary>
    void Remeasure<T>(T written) => Object?.Box.ContentChanged();
}
