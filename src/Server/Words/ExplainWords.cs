/*
 * Answers a request for the meanings of words: the comma-separated text is cut up, filtered and
 * freed of repeats, and each word that the content can explain becomes one object in the "data"
 * array. Words without a meaning are left out, so the array can be shorter than the question, or
 * empty.
 */
using System.Text.Json;

namespace Petalwheel.Server.Words;

/// <summary>Tells what words mean, in the order in which they were asked for.</summary>
sealed class ExplainWords(ServerContent content) : IHandler
{
    const int MostWords = 200;

    public string Request => "QWordSearch";
    public bool NeedsSession => false;

    public ValueTask<Reply> Answer(Call call)
    {
        // The split ends at 201 pieces, the last of which holds the whole uncut rest. Take drops
        // that one, so at most 200 words are looked up.
        var words = call.Text("word").ToLowerInvariant().Split(',', MostWords + 1, StringSplitOptions.TrimEntries)
            .Take(MostWords)
            .Where(word => word.Length > 0 && word.All(char.IsAsciiLetterLower))
            .Distinct();
        return new(Reply.With(json =>
        {
            json.WriteStartArray("data");
            foreach (var word in words)
                if (content.Explain(word) is { Count: > 0 } meanings)
                    Write(json, word, meanings);
            json.WriteEndArray();
        }));
    }

    static void Write(Utf8JsonWriter json, string word, IReadOnlyList<Meaning> meanings)
    {
        json.WriteStartObject();
        json.WriteString("word", word);
        json.WriteString("by", meanings[0].Source);
        json.WriteStartArray("def");
        foreach (var meaning in meanings)
        {
            json.WriteStartObject();
            json.WriteString("txt", meaning.Text);
            json.WriteStartObject("pos");
            json.WriteString("name", meaning.PartOfSpeech);
            json.WriteEndObject();
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }
}
