using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The layout: letters are shaped when text or font changed, and cut into lines when the room changed.</summary>
public sealed partial class TextBlock
{
    /// <summary>Sums of widths differ in their last digits.</summary>
    const float Tolerance = 0.01f;

    readonly List<TextLine> lines = [];
    Glyph[] glyphs = [];
    int glyphCount, letterCount;
    bool isShaped, isCut;

    /// <summary>How much smaller than wished it is drawn; width and height are those of all lines before that.</summary>
    float fit = 1, width, height, capHeight;

    /// <summary>Of the longest line, as if there were room enough.</summary>
    public float PreferredWidth
    {
        get
        {
            Shape();
            Measure(float.PositiveInfinity, null, out var longest);
            return longest;
        }
    }

    /// <summary>At the present width of the room.</summary>
    public float PreferredHeight => HeightAt(Wraps ? Room.X : float.PositiveInfinity);

    /// <summary>How many letters there are, without the tags.</summary>
    public int Length
    {
        get
        {
            Shape();
            return letterCount;
        }
    }

    /// <summary>What can be read, without the tags.</summary>
    public string Shown
    {
        get
        {
            var markup = Fonts.Shaper.Markup;
            markup.Read(Written, Rich);
            return markup.Letters.ToString();
        }
    }

    /// <summary>The size it is drawn in: smaller than wished when it had to shrink.</summary>
    public float DrawnSize
    {
        get
        {
            Cut();
            return Size * fit;
        }
    }

    public int LineCount
    {
        get
        {
            Cut();
            return lines.Count;
        }
    }

    /// <summary>The height it needs when its lines may be so long.</summary>
    public float HeightAt(float width)
    {
        Shape();
        return Measure(width, null, out _);
    }

    /// <summary>The letters of a line: the number of the first one, and of the first one after it.</summary>
    public (int From, int To) LettersOf(int line)
    {
        Cut();
        return (LetterAt(lines[line].First), LetterAt(lines[line].Next));

        int LetterAt(int glyph) => glyph < glyphCount ? glyphs[glyph].Start : letterCount;
    }

    /// <summary>The place of a letter, as high as its line; after the last letter, the place where the next one would begin.</summary>
    public Area BoundsOf(int letter)
    {
        Cut();
        var line = lines[^1];
        var glyph = glyphCount;
        foreach (var each in lines)
        {
            for (var i = each.First; i < each.Next && glyph == glyphCount; i++)
            {
                if (glyphs[i].Start >= letter)
                    (line, glyph) = (each, i);
            }
        }

        var left = StartOf(line);
        for (var i = line.First; i < glyph; i++)
            left += (glyphs[i].Advance + LetterSpacing) * fit;

        var top = Top - line.Top * fit;
        return new Area(left, top - line.Height * fit, left + (glyph < glyphCount ? glyphs[glyph].Advance * fit : 0), top);
    }

    /// <summary>The letter before which a mark would be set by a tap at this point.</summary>
    public int LetterNear(Vector2 point)
    {
        Cut();
        var line = lines.FindLast(line => line.Top * fit <= Top - point.Y) is { Height: > 0 } found ? found : lines[0];
        var x = StartOf(line);
        for (var i = line.First; i < line.Next; i++)
        {
            var advance = (glyphs[i].Advance + LetterSpacing) * fit;
            if (point.X < x + advance / 2 || glyphs[i].Is(GlyphTraits.NewLine))
                return glyphs[i].Start;

            x += advance;
        }

        return line.Next < glyphCount ? glyphs[line.Next].Start : letterCount;
    }

    /// <summary>Where the link at this point leads; null where there is none.</summary>
    public string? LinkAt(Vector2 point)
    {
        Cut();
        foreach (var line in lines)
        {
            var top = Top - line.Top * fit;
            if (point.Y > top || point.Y < top - line.Height * fit)
                continue;

            var x = StartOf(line);
            for (var i = line.First; i < line.Next; i++)
            {
                var next = x + (glyphs[i].Advance + LetterSpacing) * fit;
                if (point.X >= x && point.X < next)
                    return glyphs[i].Link > 0 ? Markup.LinkIn(Written, glyphs[i].Link) : null;

                x = next;
            }
        }

        return null;
    }

    ReadOnlySpan<char> Written => text.AsSpan(0, textLength);

    /// <summary>Of the first line, in the room.</summary>
    float Top => float.IsInfinity(Room.Y) ? height * fit : Rise switch
    {
        TextRise.Top => Room.Y,
        TextRise.Bottom => height * fit,
        _ => (Room.Y + height * fit) / 2,
    };

    float StartOf(in TextLine line)
    {
        var free = (float.IsInfinity(Room.X) ? width * fit : Room.X) - line.Width * fit;
        return Align switch
        {
            TextAlign.Left => 0,
            TextAlign.Right => free,
            _ => free / 2,
        };
    }

    void Shape()
    {
        if (isShaped)
            return;

        var shaped = Fonts.Shaper.Shape(Written, Rich, Font, Weight, Italic, Size);
        if (glyphs.Length < shaped.Length)
            glyphs = new Glyph[Math.Max(shaped.Length, glyphs.Length * 2)];

        shaped.CopyTo(glyphs);
        glyphCount = shaped.Length;
        letterCount = Fonts.Shaper.Markup.Letters.Length;
        capHeight = Fonts.Find(Font, Weight, Italic).CapHeight;
        isShaped = true;
        isCut = false;
    }

    void Cut()
    {
        Shape();
        if (isCut)
            return;

        fit = Shrinks ? FindFit() : 1;
        CutAt(Wraps ? Room.X / fit : float.PositiveInfinity);
        if (Wraps && lines.Count > 1 && float.IsFinite(width))
            CutWell();

        isCut = true;
    }

    void CutAt(float room, float pauseFrom = 1)
    {
        lines.Clear();
        height = Measure(room, lines, out width, pauseFrom);
    }

    /// <summary>As many lines as before, but no lonely word in the last one, and cut at pauses where these lie late enough in their lines.</summary>
    void CutWell()
    {
        var (widest, highest) = (width, height);
        for (var room = widest; room > widest / 2; room -= Size)
        {
            foreach (var pauseFrom in (ReadOnlySpan<float>)[0.45f, 0.65f, 0.85f, 1])
            {
                CutAt(room, pauseFrom);
                if (height <= highest && float.IsFinite(width) && !EndsLonely())
                    return;
            }

            if (height > highest)
                break;
        }

        CutAt(widest);
    }

    bool EndsLonely()
    {
        const float lonely = 0.3f;
        return lines[^1].Width < width * lonely;
    }

    /// <summary>
    /// The scale of the largest size at which no line is too long, no word is cut, and the lines are not too many.
    /// Only whole sizes: a counter that shrinks while it rolls needs few pictures of its letters.
    /// </summary>
    float FindFit()
    {
        var (fits, tooLarge) = ((int)MathF.Ceiling(SmallestSize), (int)MathF.Ceiling(Size));
        if (fits >= Size || Fits(1))
            return 1;

        while (tooLarge - fits > 1)
        {
            var middle = (fits + tooLarge) / 2;
            (fits, tooLarge) = Fits(middle / Size) ? (middle, tooLarge) : (fits, middle);
        }

        return fits / Size;
    }

    bool Fits(float scale)
    {
        var room = Room / scale;
        var needed = Measure(Wraps ? room.X : float.PositiveInfinity, null, out var longest);
        var airAroundLetters = (LineHeight - 1) * Size;
        return needed - airAroundLetters <= room.Y && longest <= room.X + Tolerance;
    }

    /// <summary>Cuts all lines and answers their height. The longest is endless when a word had to be cut.</summary>
    float Measure(float room, List<TextLine>? into, out float longest, float pauseFrom = 1)
    {
        longest = 0;
        var top = 0f;
        TextLine line;
        var next = 0;
        do
        {
            line = LineFrom(next, room, pauseFrom) with { Top = top };
            next = line.Next;
            top += line.Height;
            longest = line.CutsWord ? float.PositiveInfinity : MathF.Max(longest, line.Width);
            into?.Add(line);
        }
        while (next < glyphCount || (next > line.First && glyphs[next - 1].Is(GlyphTraits.NewLine)));

        return top;
    }

    /// <summary>A pause after that share of the room ends the line, if not all of the rest has room.</summary>
    TextLine LineFrom(int first, float room, float pauseFrom)
    {
        var (x, seen, size) = (0f, 0f, 0f);
        var (cut, pause) = (default(TextLine), default(TextLine));
        for (var i = first; i < glyphCount; i++)
        {
            ref readonly var glyph = ref glyphs[i];
            if (i > first && glyph.Is(GlyphTraits.MayBegin))
                cut = Line(i, seen);

            if (i > first && glyph.Is(GlyphTraits.AfterPause) && seen >= room * pauseFrom)
                pause = cut;

            var end = x + glyph.Advance;
            if (end > room + Tolerance && i > first && !glyph.Is(GlyphTraits.Blank | GlyphTraits.Joined))
                return pause.Next > 0 ? pause : cut.Next > 0 ? cut : Line(i, seen) with { CutsWord = true };

            size = MathF.Max(size, glyph.Size);
            if (glyph.Is(GlyphTraits.NewLine))
                return Line(i + 1, MathF.Max(0, x - LetterSpacing));

            x = end + LetterSpacing;
            if (!glyph.Is(GlyphTraits.Blank))
                seen = end;
        }

        return Line(glyphCount, MathF.Max(0, x - LetterSpacing));

        TextLine Line(int next, float width) => new(first, next, width, size > 0 ? size : Size, (size > 0 ? size : Size) * LineHeight * LineSpacing);
    }
}

/// <summary>Glyphs from the first up to, not including, the next line's; top is the distance from the top of the text.</summary>
readonly record struct TextLine(int First, int Next, float Width, float Size, float Height, float Top = 0)
{
    public bool CutsWord { get; init; }
}
