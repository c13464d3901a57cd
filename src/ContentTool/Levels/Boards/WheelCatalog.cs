namespace Petalwheel.ContentTool;

/// <summary>Letters that one of our words uses up, and everything they spell.</summary>
sealed record Wheel(string Letters, Answer MainWord, IReadOnlyList<Answer> Answers, int Words);

/// <summary>Every wheel that the glossary offers, by its number of letters.</summary>
sealed class WheelCatalog
{
    readonly Dictionary<int, Wheel[]> wheels;

    public WheelCatalog(WordBook words)
    {
        wheels = words.Answers.Where(answer => !answer.IsPlainForm)
            .GroupBy(answer => Sort(answer.Text))
            .OrderBy(group => group.Key, StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .Select(group => new Wheel(group.Key, MostTelling(group), words.AnswersOf(group.Key), words.CountWordsOf(group.Key)))
            .GroupBy(wheel => wheel.Letters.Length)
            .ToDictionary(group => group.Key, group => group.ToArray());
    }

    public IReadOnlyList<Wheel> Of(int letters) => wheels[letters];

    public static string Sort(string word) => string.Concat(word.Order());

    /// <summary>A noun that everybody knows names a theme best.</summary>
    static Answer MostTelling(IEnumerable<Answer> anagrams) => anagrams.OrderByDescending(answer => (answer.IsEasy ? 2 : 0) + (answer.PartOfSpeech == "noun" ? 1 : 0)).First();
}
