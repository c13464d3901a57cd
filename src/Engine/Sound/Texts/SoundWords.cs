using System.Globalization;

namespace Petalwheel.Engine;

/// <summary>Helps to read the texts of effects and music; what it does not understand it says in a <see cref="FormatException"/>.</summary>
static class SoundWords
{
    /// <summary>The lines that mean something, with their numbers; those that begin with # are remarks.</summary>
    public static IEnumerable<(int Number, string[] Words)> Lines(string text)
    {
        foreach (var (index, line) in text.Split('\n').Index())
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && words[0][0] != '#')
                yield return (index + 1, words);
        }
    }

    public static FormatException Error(SoundFile file, int line, string message) => new($"{file.Place}, line {line}: {message}");

    public static double Number(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' is no number");

    public static double Number(string word, double least, double most) =>
        Number(word) is var number && number >= least && number <= most ? number : throw new FormatException($"{word} is not between {least} and {most}");

    public static Pitch Pitch(string word) =>
        Engine.Pitch.TryParse(word, out var pitch) ? pitch : throw new FormatException($"'{word}' is no note: write C4, F#5 or Bb3");

    public static string After(string[] words, int index) =>
        index < words.Length ? words[index] : throw new FormatException($"Something is missing after '{words[^1]}'");

    public static Timbre Timbre(string word) =>
        Engine.Timbre.Find(word) ?? throw new FormatException($"There is no instrument '{word}', only {string.Join(", ", Engine.Timbre.Names)}");

    /// <summary>Takes words such as volume=0.5 in; false when it is another kind of word.</summary>
    public static bool TakeOption(string word, Dictionary<string, double> options)
    {
        var equals = word.IndexOf('=');
        if (equals < 0)
            return false;

        var name = word[..equals];
        if (!options.ContainsKey(name))
            throw new FormatException($"There is no '{name}', only {string.Join(", ", options.Keys)}");

        options[name] = Number(word[(equals + 1)..]);
        return true;
    }
}
