// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

using System.Globalization;
using System.Text.RegularExpressions;

namespace Petalwheel.Core;

/// <summary>Compares and judges texts. What may stand in a name says <see cref="NickNameTool"/>.</summary>
public static partial class StringUtils
{
    /// <summary>What a name that a player types may not contain.</summary>
    public static readonly char[] InvalidCustomChars = [.. "'\"~`!@#$%^&*()+=><|{}/\\:;,?"];

    /// <summary>True when one text is the beginning of the other.</summary>
    public static bool StartsWithFast(string content, string match) =>
        content.StartsWith(match, StringComparison.Ordinal) || match.StartsWith(content, StringComparison.Ordinal);

    /// <summary>True when one text is the end of the other.</summary>
    public static bool EndsWithFast(string content, string match) =>
        content.EndsWith(match, StringComparison.Ordinal) || match.EndsWith(content, StringComparison.Ordinal);

    /// <summary>Only Chinese characters, Latin letters and digits.</summary>
    public static bool IsEnginshOrChineseStr(string inputStr) => LettersAndDigits().IsMatch(inputStr);

    [GeneratedRegex("^[一-龥a-zA-Z0-9]*\\z")]
    private static partial Regex LettersAndDigits();
}

/// <summary>Sorts longer texts first; none comes last.</summary>
public sealed class StringLengthComparer : IComparer<string>
{
    public int Compare(string? x, string? y) => (y?.Length ?? -1).CompareTo(x?.Length ?? -1);
}

/// <summary>Durations, sizes and sums. Those that players read come from <see cref="CommonUtil"/>, in their language.</summary>
public static partial class Utils
{
    static readonly string[] months =
        ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"];

    /// <summary>Fills "%dd %hh %mm %ss %ms" (padded) or "%d %h %m %s" with the parts of a duration; a part that is left out stays in the next smaller one.</summary>
    public static string GetTimeString(string format, int seconds)
    {
        var days = seconds / SystemClock.secondsOfDay;
        var hours = seconds / 3600;
        var minutes = seconds / 60;
        var rest = seconds;
        var milliseconds = seconds * 1000L;
        if (Fill(ref format, "%dd", "%d", days))
            hours %= 24;

        if (Fill(ref format, "%hh", "%h", hours))
            minutes %= 60;

        if (Fill(ref format, "%mm", "%m", minutes))
            rest %= 60;

        if (Fill(ref format, "%ss", "%s", rest))
            milliseconds %= 1000;

        return format.Replace("%ms", milliseconds.ToString());
    }

    public static string GetMonthName(int month) => month is >= 1 and <= 12 ? months[month - 1] : "error";

    public static string FormatMoney(double num) => num.ToString("C2", CultureInfo.CurrentCulture);

    public static string FormatSize(float fBytes) => fBytes switch
    {
        <= 0 => "0K",
        < 102.4f => "0.1K",
        < 1048576 => $"{fBytes / 1024:F1}K",
        _ => $"{fBytes / 1048576:F1}M",
    };

    public static string RemoveEmoji(string text, string pattern) => Regex.Replace(text, pattern, "");

    /// <summary>Takes out control, format and unassigned characters and everything outside the basic plane.</summary>
    public static string Validate(string text) => RemoveEmoji(text, @"\p{C}");

    public static string ValidateEx(string text) => RemoveEmoji(RemoveEmoji(text, @"[^\u1F300-\u1F5FF]"), @"[^\u1F910-\u1F918\u1F980-\u1F984\u1F9C0]");

    static bool Fill(ref string format, string padded, string plain, int value)
    {
        var mark = format.Contains(padded) ? padded : format.Contains(plain) ? plain : null;
        if (mark is null)
            return false;

        format = format.Replace(mark, value.ToString(mark == padded ? "00" : "0"));
        return true;
    }
}
