using System.Globalization;

namespace Petalwheel.Engine;

/// <summary>Where a text may be cut into lines.</summary>
static class LineRules
{
    /// <summary>Never at the start of a line.</summary>
    const string Closing = "!),.:;?]}%'\"’”…‥—–·～、。〉》」』】〕〗〙〛！），．：；？］｝％々ー";

    /// <summary>Never at the end of a line.</summary>
    const string Opening = "([{“‘〈《「『【〔〖〘〚（［｛￥＄";

    /// <summary>Chinese has no blanks between its words: only after these is it sure that a new line cuts none.</summary>
    const string Pauses = "。！？；：，、…";

    public static bool IsPause(char letter) => Pauses.Contains(letter);

    /// <summary>Chinese writes its pause with two signs, half-way up the line.</summary>
    public static bool IsLongPause(ReadOnlySpan<char> letters, int at) =>
        letters[at] == '…' && ((at > 0 && letters[at - 1] == '…') || (at + 1 < letters.Length && letters[at + 1] == '…'));

    public static bool IsBlank(char letter) => letter is ' ' or '\u3000' or '\u200B' or (>= '\u2000' and <= '\u200A' and not '\u2007');

    public static bool MayCut(char before, char after)
    {
        if (IsBlank(after) || Opening.Contains(before))
            return false;

        if (IsBlank(before))
            return true;

        if (Closing.Contains(after))
            return false;

        return before is '-' or '–' or '—' ? char.IsLetter(after) : IsIdeograph(before) || IsIdeograph(after);
    }

    /// <summary>Letters that are written without blanks between the words.</summary>
    static bool IsIdeograph(char letter) =>
        letter is >= '\u2E80' and <= '\uD7FF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF' || char.IsHighSurrogate(letter) || char.IsLowSurrogate(letter);

    /// <summary>Signs without a place of their own: they are drawn by the font of the letter before them.</summary>
    public static bool LeansOn(int codePoint) => codePoint is 0x200D or >= 0xFE00 and <= 0xFE0F
        || CharUnicodeInfo.GetUnicodeCategory(codePoint) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
}
