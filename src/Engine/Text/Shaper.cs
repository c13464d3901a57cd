/*
 * Runs a text through HarfBuzz and collects one flat array of glyphs in reading order. Shape lets
 * Markup strip the tags, then passes each span of one style to ShapeSpan, which cuts it into runs
 * of a single font; ShapeRun shapes a run and appends its glyphs through Add. The buffer, the
 * glyph array and Markup are shared by all calls, so a caller that keeps a result must copy it, as
 * TextBlock does.
 */
using System.Text;
using HarfBuzzSharp;

namespace Petalwheel.Engine;

/// <summary>Turns written text into glyphs with their places: tags, fonts that help out, kerning. Its memory is used again for each text.</summary>
sealed class Shaper(FontBook fonts)
{
    const int BoldWeight = 700;

    readonly HarfBuzzSharp.Buffer buffer = new();
    readonly Language language = new("en");
    Glyph[] glyphs = new Glyph[256];
    int count;

    public Markup Markup { get; } = new();

    /// <summary>The glyphs are good until the next text is shaped.</summary>
    public ReadOnlySpan<Glyph> Shape(ReadOnlySpan<char> text, bool hasTags, string family, int weight, bool italic, float size)
    {
        // Must come before Letters and Spans are taken, because reading refills both and may
        // replace the array behind the letters.
        Markup.Read(text, hasTags);
        count = 0;
        var letters = Markup.Letters;
        var spans = Markup.Spans;
        for (var i = 0; i < spans.Length; i++)
        {
            var span = spans[i];
            span.Size = span.Size > 0 ? span.Size : size;
            var end = i + 1 < spans.Length ? spans[i + 1].Start : letters.Length;
            // Bold stays heavier than its surroundings: weight 400 becomes 700, but 650 becomes
            // 750.
            var spanWeight = span.IsBold ? Math.Max(BoldWeight, weight + 100) : weight;
            ShapeSpan(letters, end, span, fonts.Find(family, spanWeight, italic || span.IsItalic), italic || span.IsItalic);
        }

        return glyphs.AsSpan(0, count);
    }

    /// <summary>Cuts the span where another font must help out or a line ends.</summary>
    void ShapeSpan(ReadOnlySpan<char> letters, int end, in TextSpan span, FontFace wished, bool italic)
    {
        var start = span.Start;
        var face = wished;
        for (var i = start; i < end;)
        {
            var letter = letters[i];
            if (letter == '\n')
            {
                ShapeRun(letters, start, i, span, face);
                // A line end never reaches HarfBuzz; it becomes a glyph without advance, which the
                // layout finds by its trait.
                Add(new Glyph { Face = wished, Start = i, Size = span.Size, Traits = GlyphTraits.NewLine | GlyphTraits.Blank });
                start = ++i;
                continue;
            }

            // A broken surrogate still decodes to a length of 1, so the loop always moves on.
            Rune.DecodeFromUtf16(letters[i..end], out var rune, out var length);
            // A space keeps the present font, so that it does not split a run, and a leaning sign
            // stays with its letter; other ASCII returns to the wished font.
            var next = letter < 128 ? letter == ' ' ? face : wished
                : LineRules.LeansOn(rune.Value) && i > start ? face
                : LineRules.IsLongPause(letters, i) ? fonts.FindChinese(wished.Weight, italic)
                : fonts.FaceFor(rune.Value, wished, italic);
            next = fonts.ForReading(next, wished, span.Size, italic);
            if (next != face)
            {
                ShapeRun(letters, start, i, span, face);
                (start, face) = (i, next);
            }

            i += length;
        }

        ShapeRun(letters, start, end, span, face);
    }

    void ShapeRun(ReadOnlySpan<char> letters, int start, int end, in TextSpan span, FontFace face)
    {
        // Happens when a span begins with a line end or its first letter needs another font.
        if (start == end)
            return;

        buffer.ClearContents();
        // The whole text goes in with the run marked inside it, so clusters come back as positions
        // in the whole text.
        buffer.AddUtf16(letters, start, end - start);
        buffer.Direction = Direction.LeftToRight;
        buffer.Language = language;
        // Fills in only what is still unset, here the script, so direction and language have to be
        // set before.
        buffer.GuessSegmentProperties();
        face.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var unit = face.Unit * span.Size;
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            // A glyph with the same cluster as the one before it belongs to the same letter and is
            // marked as joined.
            Add(new Glyph
            {
                Face = face,
                Id = (ushort)infos[i].Codepoint,
                Start = letter,
                Size = span.Size,
                Advance = places[i].XAdvance * unit,
                X = places[i].XOffset * unit,
                Y = places[i].YOffset * unit,
                Color = span.Color?.Packed ?? 0,
                Link = span.Link,
                Traits = TraitsOf(letters, letter, count > 0 && glyphs[count - 1].Start == letter) | (span.Color is null ? 0 : GlyphTraits.HasColor),
            });
        }
    }

    static GlyphTraits TraitsOf(ReadOnlySpan<char> letters, int at, bool joined)
    {
        // Without MayBegin no line can start in the middle of a letter.
        if (joined)
            return GlyphTraits.Joined;

        var traits = LineRules.IsBlank(letters[at]) ? GlyphTraits.Blank : GlyphTraits.None;
        if (at == 0 || !LineRules.MayCut(letters[at - 1], letters[at]))
            return traits;

        // AfterPause comes only along with MayBegin, since LineFrom takes the cut it has just
        // noted as the pause.
        return traits | GlyphTraits.MayBegin | (LineRules.IsPause(letters[at - 1]) ? GlyphTraits.AfterPause : 0);
    }

    void Add(in Glyph glyph)
    {
        if (count == glyphs.Length)
            Array.Resize(ref glyphs, count * 2);

        glyphs[count++] = glyph;
    }
}
