using System.Globalization;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>
/// The tags that a text may carry: color, size, b, i, and a for what can be tapped. Others are shown as they are written.
/// </summary>
public sealed class Markup
{
    /// <summary>Signs that steer a text are moved up here when they shall only be seen.</summary>
    const char Shelter = '\uF000';

    readonly List<Tag> open = [];
    readonly List<TextSpan> spans = [];
    char[] letters = [];
    int count;

    enum TagKind : byte { None, Color, Size, Bold, Italic, Link }

    /// <summary>The text without its tags.</summary>
    internal ReadOnlySpan<char> Letters => letters.AsSpan(0, count);

    /// <summary>Stretches of one style, one after the other.</summary>
    internal ReadOnlySpan<TextSpan> Spans => CollectionsMarshal.AsSpan(spans);

    /// <summary>
    /// Makes safe what a player or a server wrote: between tags and placeholders of another text it shows exactly as it was typed.
    /// </summary>
    public static string Plain(string? text)
    {
        if (text.AsSpan().IndexOfAny("<>[]{}") < 0)
            return text ?? "";

        return string.Create(text!.Length, text, static (safe, text) =>
        {
            for (var i = 0; i < safe.Length; i++)
                safe[i] = text[i] is '<' or '>' or '[' or ']' or '{' or '}' ? (char)(text[i] + Shelter) : text[i];
        });
    }

    /// <summary>Where the link leads whose goal begins there in the written text.</summary>
    internal static string LinkIn(ReadOnlySpan<char> text, int start) => text[start..(start + text[start..].IndexOf('>'))].Trim('"').ToString();

    internal void Read(ReadOnlySpan<char> text, bool hasTags)
    {
        open.Clear();
        spans.Clear();
        spans.Add(default);
        count = 0;
        if (letters.Length < text.Length)
            letters = new char[Math.Max(text.Length, letters.Length * 2)];

        for (var i = 0; i < text.Length; i++)
        {
            if (hasTags && text[i] == '<' && ReadTag(text, i) is var length and > 0)
                i += length - 1;
            else if (text[i] != '\r')
                letters[count++] = Shown(text[i]);
        }
    }

    static char Shown(char letter) => letter switch
    {
        '\t' => ' ',
        > Shelter and < (char)(Shelter + 128) => (char)(letter - Shelter),
        _ => letter,
    };

    /// <summary>Follows the tag that begins here and answers its length, or 0 when it is none.</summary>
    int ReadTag(ReadOnlySpan<char> text, int start)
    {
        var length = text[start..].IndexOf('>') + 1;
        if (length < 3)
            return 0;

        var tag = text.Slice(start + 1, length - 2);
        if (!(tag[0] == '/' ? Close(tag[1..]) : Open(tag, start + 1)))
            return 0;

        Restyle();
        return length;
    }

    bool Open(ReadOnlySpan<char> text, int start)
    {
        var end = text.IndexOf('=');
        var tag = new Tag(KindOf(end < 0 ? text : text[..end]));
        if (tag.Kind is TagKind.None || (end < 0) != (tag.Kind is TagKind.Bold or TagKind.Italic))
            return false;

        var value = text[(end + 1)..].Trim('"');
        switch (tag.Kind)
        {
            case TagKind.Color when Color.TryParse(value, out var color):
                tag.Color = color;
                break;
            case TagKind.Size when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000:
                tag.Size = size;
                break;
            case TagKind.Size:
                return false;
            case TagKind.Link:
                tag.Link = start + end + 1;
                break;
        }

        open.Add(tag);
        return true;
    }

    bool Close(ReadOnlySpan<char> name)
    {
        var kind = name is "a" ? TagKind.Link : KindOf(name);
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Kind != kind)
                continue;

            open.RemoveAt(i);
            return true;
        }

        return false;
    }

    void Restyle()
    {
        var span = new TextSpan { Start = count };
        foreach (var tag in open)
        {
            span.Color = tag.Color ?? span.Color;
            span.Size = tag.Size > 0 ? tag.Size : span.Size;
            span.Link = tag.Link > 0 ? tag.Link : span.Link;
            span.IsBold |= tag.Kind == TagKind.Bold;
            span.IsItalic |= tag.Kind == TagKind.Italic;
        }

        if (spans[^1].Start == count)
            spans[^1] = span;
        else
            spans.Add(span);
    }

    static TagKind KindOf(ReadOnlySpan<char> name) => name switch
    {
        "color" => TagKind.Color,
        "size" => TagKind.Size,
        "b" => TagKind.Bold,
        "i" => TagKind.Italic,
        "a href" => TagKind.Link,
        _ => TagKind.None,
    };

    record struct Tag(TagKind Kind)
    {
        public Color? Color;
        public float Size;
        public int Link;
    }
}

/// <summary>A stretch of text with one style; what is not set is that of the whole text.</summary>
struct TextSpan
{
    public int Start;
    public Color? Color;
    public float Size;
    public bool IsBold, IsItalic;

    /// <summary>Where in the written text its link begins; 0 when it has none.</summary>
    public int Link;
}
