/*
 * Appends a text to a StringBuilder as a quoted JSON string, or as the bare word null. Append
 * copies runs of plain characters whole and halts just at those in the special set; AppendSpecial
 * then writes the one at hand and answers how far to move on. That answer must be at least 1, or
 * the loop would not end.
 */
using System.Buffers;
using System.Text;

namespace Petalwheel.Engine;

/// <summary>Writes texts as JSON does: only what must be escaped is, everything else stays readable.</summary>
static class JsonText
{
    /// <summary>
    /// Surrogates, 0xD800 to 0xDFFF, are in the set so that pairs get checked: a whole pair is
    /// written unchanged, a lone half is not.
    /// </summary>
    static readonly SearchValues<char> special = SearchValues.Create(
        [.. Enumerable.Range(0, 0x20).Select(code => (char)code), '"', '\\', .. Enumerable.Range(0xD800, 0x800).Select(code => (char)code)]);

    public static void Append(StringBuilder target, string? text)
    {
        if (text is null)
        {
            target.Append("null");
            return;
        }

        target.Append('"');
        var rest = text.AsSpan();
        for (var at = rest.IndexOfAny(special); at >= 0; at = rest.IndexOfAny(special))
        {
            target.Append(rest[..at]);
            // For a, line feed, b the halt is at 1 and one character is taken, so b remains.
            rest = rest[(at + AppendSpecial(target, rest[at..]))..];
        }

        target.Append(rest).Append('"');
    }

    /// <summary>Answers how many characters it took.</summary>
    static int AppendSpecial(StringBuilder target, ReadOnlySpan<char> text)
    {
        switch (text[0])
        {
            case '"' or '\\': target.Append('\\').Append(text[0]); break;
            case '\n': target.Append("\\n"); break;
            case '\r': target.Append("\\r"); break;
            case '\t': target.Append("\\t"); break;
            case '\b': target.Append("\\b"); break;
            case '\f': target.Append("\\f"); break;
            case < ' ': target.Append($"\\u{(int)text[0]:x4}"); break;
            default:
                var status = Rune.DecodeFromUtf16(text, out var rune, out var length); // half a pair becomes the replacement character
                target.Append(rune.ToString());
                return status == OperationStatus.Done ? length : 1;
        }

        return 1;
    }
}
