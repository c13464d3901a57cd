namespace Petalwheel.ContentTool;

/// <summary>One life of a word: "bat" has two, each with its own line.</summary>
public sealed record GlossaryEntry(string Word, string PartOfSpeech, IReadOnlyList<string> Forms, string Definition, string Place);

/// <summary>Our own dictionary of everyday words. Every answer on a board comes from it.</summary>
public sealed class Glossary
{
    public const string File = "Words/glossary.tsv";

    Glossary(IReadOnlyList<GlossaryEntry> entries) => Entries = entries;

    public IReadOnlyList<GlossaryEntry> Entries { get; }

    public static Glossary Read(string content)
    {
        var lines = System.IO.File.ReadAllLines(Path.Combine(content, File));
        return new([.. lines.Select((line, index) => ReadLine(line, $"{File}:{index + 1}"))]);
    }

    static GlossaryEntry ReadLine(string line, string place) => line.Split('\t') is [var word, var part, var forms, var definition]
        ? new(word, part, forms.Split(' ', StringSplitOptions.RemoveEmptyEntries), definition, place)
        : throw new InvalidDataException($"{place}: a line holds word, part of speech, forms and definition with tabs between them, but this is '{line}'.");
}
