using System.Text;
using Petalwheel.Server.Words;

namespace Petalwheel.ContentTool;

/// <summary>
/// Makes the list of bonus words, every one that a player may find beside the answers, from the Debian package "scowl". The dictionary must be able to
/// explain them.
/// </summary>
static class BonusList
{
    public const string File = "GameData/BonusData/Bonus.json";

    const string Source = "/usr/share/dict/scowl";

    /// <summary>The package grades its lists by how common their words are.</summary>
    const int Rarest = 70;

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
        var dictionary = new WordNet(content);
        var bonus = DictionaryWords().Where(word => !never.Contains(word) && dictionary.Knows(word)).Union(ours).Order(StringComparer.Ordinal).ToList();

        // One line for all words that begin with the same two letters: a short file whose changes still show.
        var lines = bonus.GroupBy(word => word[..2]).Select(group => string.Join(",", group.Select(word => $"\"{word}\"")));
        System.IO.File.WriteAllText(Path.Combine(content, File), $"[\n{string.Join(",\n", lines)}\n]\n");
        Console.WriteLine($"{bonus.Count} bonus words.");
        return 0;
    }

    static HashSet<string> DictionaryWords()
    {
        var files = Directory.GetFiles(Source).Where(file => spellings.Any(spelling => Path.GetFileName(file).StartsWith(spelling + "-words.", StringComparison.Ordinal)));
        return [.. files.Where(file => int.Parse(Path.GetExtension(file)[1..]) <= Rarest)
            .SelectMany(file => System.IO.File.ReadLines(file, Encoding.Latin1))
            .Where(word => word.Length is >= 3 and <= 7 && word.All(char.IsAsciiLetterLower))];
    }
}
