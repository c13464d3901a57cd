namespace Petalwheel.Wordplay;

/// <summary>One meaning of a word.</summary>
public readonly record struct WordExplainStruct(string ExplainText, string PartOfSpeech);

/// <summary>A word and what it means.</summary>
public sealed class WordExplainData(string word)
{
    public string Word => word;
    public List<WordExplainStruct> ExplainList { get; } = [];

    public void AddExplain(string text, string partOfSpeech) => ExplainList.Add(new WordExplainStruct(text, partOfSpeech));
}
