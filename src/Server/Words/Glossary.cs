namespace Petalwheel.Server.Words;

/// <param name="Source">The dictionary that says so; empty for our own.</param>
readonly record struct Meaning(string Text, string PartOfSpeech, string Source = "");

/// <summary>
/// Our own short dictionary. A line of the file holds a word, its part of speech, its other forms and a definition,
/// separated by tabs; the forms by blanks.
/// </summary>
sealed class Glossary
{
    readonly Dictionary<string, List<Meaning>> meanings = [];

    /// <summary>A missing file is an empty glossary: the game then says that it found nothing.</summary>
    public static Glossary Read(string path)
    {
        var glossary = new Glossary();
        if (!File.Exists(path))
            return glossary;

        var lines = File.ReadLines(path).Select(line => line.Split('\t')).Where(columns => columns.Length == 4).ToList();
        foreach (var columns in lines)
            glossary.Add(columns[0], new Meaning(columns[3], columns[1]));
        foreach (var columns in lines)
            foreach (var form in columns[2].Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(form => columns[1] != "noun" || !IsOfVerb(form)))
                glossary.Add(form, new Meaning($"{NameOfForm(columns[1], form)} of {columns[0]}. {columns[3]}", columns[1]));
        return glossary;
    }

    /// <summary>"Camping" stands with the noun "camp", but is no plural. WordNet explains it better.</summary>
    static bool IsOfVerb(string form) => form.EndsWith("ed", StringComparison.Ordinal) || form.EndsWith("ing", StringComparison.Ordinal);

    void Add(string word, Meaning meaning)
    {
        if (!meanings.TryGetValue(word, out var list))
            meanings.Add(word, list = []);
        list.Add(meaning);
    }

    public IReadOnlyList<Meaning> Explain(string word) => meanings.GetValueOrDefault(word) ?? [];

    internal static string NameOfForm(string partOfSpeech, string form) => (partOfSpeech, form) switch
    {
        ("noun", _) => "Plural",
        ("verb", [.., 'i', 'n', 'g']) => "The -ing form",
        ("verb", [.., 's']) => "The he-or-she form",
        ("verb", _) => "Past form",
        ("adjective" or "adverb", [.., 's', 't']) => "Superlative",
        ("adjective" or "adverb", _) => "Comparative",
        _ => "A form",
    };
}
