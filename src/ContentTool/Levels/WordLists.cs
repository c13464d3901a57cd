using System.Text;

namespace Petalwheel.ContentTool;

/// <summary>
/// Makes the committed word lists from the Debian package "scowl": every dictionary word that a player may find beside the answers,
/// and those of our own words that are so common that everyone sees them at once.
/// </summary>
static class WordLists
{
    public const string Bonus = "GameData/BonusData/Bonus.json", Common = "Words/common.txt";

    const string Source = "/usr/share/dict/scowl";

    /// <summary>The package grades its lists by how common their words are.</summary>
    const int RarestBonus = 70, CommonGrade = 20;

    static readonly string[] spellings =
        ["english", "american", "british", "british_z", "canadian", "australian", "variant_1", "british_variant_1", "canadian_variant_1", "australian_variant_1"];

    public static int Run(string content)
    {
        if (!Directory.Exists(Source))
        {
            Console.WriteLine($"There is no folder {Source}. Install the Debian package 'scowl' first.");
            return 1;
        }

        var never = NeverWords.Read(content);
        var ours = Glossary.Read(content).Entries.SelectMany(entry => entry.Forms.Prepend(entry.Word)).ToHashSet();
        var bonus = Words(RarestBonus).Where(word => !never.Contains(word)).Union(ours).Order(StringComparer.Ordinal).ToList();
        var common = Words(CommonGrade).Where(ours.Contains).Order(StringComparer.Ordinal).ToList();

        Write(Path.Combine(content, Bonus), "[\n" + string.Join(",\n", LinesByStart(bonus, word => $"\"{word}\"", ",")) + "\n]\n");
        Write(Path.Combine(content, Common), string.Join('\n', LinesByStart(common, word => word, " ")) + "\n");
        Console.WriteLine($"{bonus.Count} bonus words, {common.Count} common ones.");
        return 0;
    }

    /// <summary>One line for all words that begin with the same two letters: short files whose changes still show.</summary>
    static IEnumerable<string> LinesByStart(IEnumerable<string> words, Func<string, string> write, string between) =>
        words.GroupBy(word => word[..2]).Select(group => string.Join(between, group.Select(write)));

    static HashSet<string> Words(int rarest)
    {
        var files = Directory.GetFiles(Source).Where(file => spellings.Any(spelling => Path.GetFileName(file).StartsWith(spelling + "-words.", StringComparison.Ordinal)));
        return [.. files.Where(file => int.Parse(Path.GetExtension(file)[1..]) <= rarest)
            .SelectMany(file => File.ReadLines(file, Encoding.Latin1))
            .Where(word => word.Length is >= 3 and <= 7 && word.All(char.IsAsciiLetterLower))];
    }

    static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
