namespace Petalwheel.Wordplay;

/// <summary>One meaning of a word.</summary>
public readonly record struct WordExplainStruct(string ExplainText, string PartOfSpeech);

/// <summary>A word and what it means.</summary>
/// <param name="attribution">The dictionary that says so; empty for our own.</param>
public sealed class WordExplainData(string word, string attribution = "")
{
    public string Word => word;
    public string Attribution => attribution;
    public List<WordExplainStruct> ExplainList { get; } = [];

    public void AddExplain(string text, string partOfSpeech) => ExplainList.Add(new WordExplainStruct(text, partOfSpeech));
}
