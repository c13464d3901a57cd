namespace Petalwheel.ContentTool;

/// <summary>A word that may stand on a board.</summary>
/// <param name="IsPlainForm">Made from its headword by a rule, as CATS and MENDED are; RAN and MICE are not.</param>
/// <param name="IsEasy">Every child knows it; the others come later.</param>
public sealed record Answer(string Text, string Headword, string PartOfSpeech, bool IsPlainForm, bool IsEasy)
{
    internal LetterCount Letters { get; } = LetterCount.Of(Text);
}

/// <summary>All words the boards are made of, and the many more that a wheel also spells.</summary>
public sealed class WordBook
{
    const string LaterWords = "Words/later.txt";

    readonly (string Text, LetterCount Letters)[] bonusWords;
    readonly Dictionary<string, Answer> answers = [];

    WordBook(string content)
    {
        Never = NeverWords.Read(content);
        var later = File.ReadLines(Path.Combine(content, LaterWords)).Where(line => !line.StartsWith('#')).SelectMany(line => line.Split(' ')).ToHashSet();
        foreach (var entry in Glossary.Read(content).Entries)
        {
            foreach (var word in entry.Forms.Prepend(entry.Word))
            {
                var text = word.ToUpperInvariant();
                answers.TryAdd(text, new(text, entry.Word.ToUpperInvariant(), entry.PartOfSpeech, IsPlain(word, entry.Word), !later.Contains(entry.Word)));
            }
        }

        var bonus = JsonTree.Parse(File.ReadAllText(Path.Combine(content, BonusList.File)));
        bonusWords = [.. bonus.Select(word => word.Text.ToUpperInvariant()).Select(word => (word, LetterCount.Of(word)))];
    }

    public NeverWords Never { get; }

    public IEnumerable<string> BonusWords => bonusWords.Select(word => word.Text);

    public IReadOnlyCollection<Answer> Answers => answers.Values;

    public static WordBook Read(string content) => new(content);

    public Answer? Find(string word) => answers.GetValueOrDefault(word);

    public List<Answer> AnswersOf(string wheel)
    {
        var letters = LetterCount.Of(wheel);
        return [.. answers.Values.Where(answer => answer.Letters.FitsIn(letters))];
    }

    /// <summary>Every word that the wheel spells, the answers among them.</summary>
    public IEnumerable<string> WordsOf(string wheel)
    {
        var letters = LetterCount.Of(wheel);
        return bonusWords.Where(word => word.Letters.FitsIn(letters)).Select(word => word.Text);
    }

    public int CountWordsOf(string wheel) => WordsOf(wheel).Count();

    static bool IsPlain(string form, string headword) =>
        form.Length > headword.Length && (form.EndsWith('s') || form.EndsWith("ed") || form.EndsWith("ing") || form.EndsWith("er") || form.EndsWith("est"));
}

/// <summary>How often each letter stands in a word: five bits a letter, the topmost of them a guard.</summary>
readonly record struct LetterCount(UInt128 Low, UInt128 High)
{
    const int Bits = 5, LettersInLow = 13;

    static readonly UInt128 guards = Enumerable.Range(0, LettersInLow).Aggregate(UInt128.Zero, (sum, letter) => sum | UInt128.One << (letter * Bits + Bits - 1));

    public static LetterCount Of(string word)
    {
        var (low, high) = (UInt128.Zero, UInt128.Zero);
        foreach (var letter in word)
        {
            var place = letter - 'A';
            if (place < LettersInLow)
                low += UInt128.One << (place * Bits);
            else
                high += UInt128.One << ((place - LettersInLow) * Bits);
        }

        return new(low, high);
    }

    /// <summary>True when every letter is there often enough: subtracting then leaves each letter's guard in place.</summary>
    public bool FitsIn(LetterCount wheel) => (((wheel.Low | guards) - Low) & guards) == guards && (((wheel.High | guards) - High) & guards) == guards;
}
