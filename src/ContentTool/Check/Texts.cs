/*
 * Checks the texts of the game in both languages and the keys that the screens use. The public
 * Check walks through the language files and passes each text to the private Check, then searches
 * the screens for keys that Exists can't find. Table.Language works on one chosen file at a time,
 * and both Check and Exists change that choice. The patterns at the end decide what counts as a
 * key, a placeholder or a western sign.
 */
using System.Text.RegularExpressions;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static partial class Texts
{
    /// <summary>
    /// Leaves the file of this key chosen, so a caller that goes on reading Table.Language must
    /// choose its own file again.
    /// </summary>
    public static bool Exists(string key)
    {
        Table.Language.SpecifyFile(TableLanguage.FileOf(key));
        return Table.Language.Get(key) is not null;
    }

    /// <summary>Looks at every text: both languages there, the same placeholders in both, in the file that its key leads to.</summary>
    public static void Check(string content, Findings findings)
    {
        foreach (var path in Directory.GetFiles(Path.Combine(content, TableLanguage.FileName), "*.json").Order(StringComparer.Ordinal))
        {
            var file = Path.GetFileNameWithoutExtension(path);
            Table.Language.SpecifyFile(file);
            foreach (var text in Table.Language.GetAll())
                Check(text, file, findings);
        }

        var screens = Path.Combine(content, "UIs");
        // The screens come after the language files, because Exists switches the file. Without a
        // UIs folder this part is skipped.
        foreach (var path in Directory.Exists(screens) ? Directory.GetFiles(screens, "*.xml", SearchOption.AllDirectories) : [])
        {
            foreach (var key in KeyInScreen().Matches(File.ReadAllText(path)).Select(static match => match.Groups[1].Value).Distinct().Where(static key => !Exists(key)))
                findings.Add($"{Path.GetRelativePath(content, path)}: there is no text '{key}'");
        }
    }

    static void Check(TableLanguage text, string file, Findings findings)
    {
        var place = "Language/" + file;
        // The finding lists all missing letters, but the first of them alone decides whether EN or
        // CHA is named.
        if (LettersWithoutFont(text.EN + text.CHA) is { Length: > 0 } missing)
            findings.Add(place, text.Id, text.EN.Contains(missing[0]) ? "EN" : "CHA", $"no font has {missing}");

        if (TableLanguage.FileOf(text.Id) != file)
            findings.Add(place, text.Id, "Id", $"a text of this name is looked for in {TableLanguage.FileOf(text.Id)}");

        if (text.EN == "" || text.CHA == "")
            findings.Add(place, text.Id, text.EN == "" ? "EN" : "CHA", "is empty");

        // The placeholders are sorted, so a translation may reorder them. Their number counts: {0}
        // {0} does not match a single {0}.
        if (!PlaceholdersIn(text.EN).SequenceEqual(PlaceholdersIn(text.CHA)))
            findings.Add(place, text.Id, "CHA", "has other placeholders than the English text");

        if (WesternSign().Match(text.CHA) is { Success: true } sign)
            findings.Add(place, text.Id, "CHA", $"needs full-width signs and no blanks: {sign}");

        if (text.EN.Contains($"_{text.Id}]"))
            findings.Add(place, text.Id, "EN", "names itself");
    }

    static string LettersWithoutFont(string text)
    {
        var fonts = GameLoop.Current.Fonts;
        // Runes keep a letter whole even if it takes two chars. Blanks and control characters are
        // left out, as they need no glyph.
        return string.Concat(text.EnumerateRunes().Where(letter => letter.Value > ' ' && !fonts.FaceFor(letter.Value, fonts.Find("Nunito", 400)).Has(letter.Value)).Distinct());
    }

    static IEnumerable<string> PlaceholdersIn(string text) => Placeholder().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// The word boundary keeps out attributes whose names merely end in key.
    /// </summary>
    [GeneratedRegex(@"\bkey=""(\w+)""")]
    private static partial Regex KeyInScreen();

    /// <summary>
    /// Two kinds match: braces that begin with a number, as {0}, and brackets that begin with a
    /// small letter and an underscore.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}|\[[a-z]_[^\]]*\]")]
    private static partial Regex Placeholder();

    /// <summary>
    /// A sign counts only right after a Chinese character, so 1,000 is left alone. Blanks count
    /// between such a character and a letter, digit or brace.
    /// </summary>
    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}([,!?;:]|\.\.\.| +[\w{])|[\w}] +\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex WesternSign();
}
