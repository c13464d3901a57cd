using System.Globalization;
using System.Text;

namespace Petalwheel.Server.Rankings;

/// <summary>What others see of a name: its first letters, and none that cannot be seen, steer the text or climb out of the line.</summary>
static class PlayerName
{
    const int Longest = 20, MostAccents = 2;

    /// <summary>Letters by their category, but nothing is seen of them.</summary>
    static readonly Rune[] blank = [new(0x115F), new(0x1160), new(0x2800), new(0x3164), new(0xFFA0)];

    public static string ForOthers(int pid, string name)
    {
        var shown = new StringBuilder(Longest);
        var accents = 0;
        foreach (var letter in name.EnumerateRunes())
        {
            if (shown.Length > 2 * Longest)
                break;

            var category = Rune.GetUnicodeCategory(letter);
            if (category is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)
                continue;

            accents = category is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? accents + 1 : 0;
            if (accents <= MostAccents)
                shown.Append(blank.Contains(letter) ? " " : letter.ToString());
        }

        var cut = Cut(shown.ToString());
        return cut.EnumerateRunes().Any(static letter => Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter)) ? cut : $"guest_{pid}";
    }

    /// <summary>Ends between two signs, never within one that is made of several letters.</summary>
    static string Cut(string name)
    {
        var length = 0;
        while (length < name.Length && length + StringInfo.GetNextTextElementLength(name, length) is var next and <= Longest)
            length = next;

        return name[..length];
    }
}
