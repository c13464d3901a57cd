/*
 * Checks the glossary line by line and gathers what is wrong in the findings, each with its place,
 * without stopping at the first fault. Check goes through the entries in file order and looks at
 * order, part of speech, spelling and forms, then hands the definition to CheckDefinition.
 * FindCopies runs once at the end, because it compares the definitions of all entries with each
 * other.
 */
using System.Text.RegularExpressions;

namespace Petalwheel.ContentTool;

/// <summary>What the glossary must keep to, so that a child can read it and a board can use it.</summary>
public static partial class GlossaryRules
{
    /// <summary>
    /// LongestWord only feeds the message; the pattern of PlainWord has its own 7, so the two must
    /// change together.
    /// </summary>
    const int LongestDefinition = 90, LongestWord = 7;

    static readonly string[] partsOfSpeech =
        ["noun", "verb", "adjective", "adverb", "pronoun", "preposition", "conjunction", "determiner", "number", "interjection"];

    /// <summary>Words that say nothing about what a definition means.</summary>
    static readonly HashSet<string> smallWords =
        ["a", "an", "and", "are", "as", "at", "be", "by", "for", "from", "has", "in", "is", "it", "its", "like", "of", "on", "or", "so", "that", "the", "to", "up", "very", "with", "you", "your"];

    public static void Check(Glossary glossary, NeverWords never, Findings findings)
    {
        // Gathered before the loop, so that a form is also checked against words on later lines.
        var headwords = glossary.Entries.Select(entry => entry.Word).ToHashSet();
        var formOwners = new Dictionary<string, string>();
        var previous = "";
        foreach (var entry in glossary.Entries)
        {
            void Fault(string what) => findings.Add($"{entry.Place}: {what}");

            // Equal neighbours pass, since a word may have several lines. The order is by
            // character code, not by the rules of a language.
            if (string.CompareOrdinal(entry.Word, previous) < 0)
                Fault($"'{entry.Word}' stands after '{previous}'");
            previous = entry.Word;

            if (!partsOfSpeech.Contains(entry.PartOfSpeech))
                Fault($"'{entry.PartOfSpeech}' is no part of speech");

            foreach (var word in entry.Forms.Prepend(entry.Word))
            {
                if (!PlainWord().IsMatch(word))
                    Fault($"'{word}' must have 3 to {LongestWord} small letters");
                if (never.Contains(word))
                    Fault($"'{word}' does not belong on a board");
            }

            foreach (var form in entry.Forms)
            {
                if (headwords.Contains(form))
                    Fault($"'{form}' has a line of its own already");
                // The first owner stays. A form listed on two lines of the same word is reported
                // too, so it may stand on only one of them.
                if (!formOwners.TryAdd(form, entry.Word))
                    Fault($"'{form}' is a form of '{formOwners[form]}' already");
            }

            CheckDefinition(entry, Fault);
        }

        FindCopies(glossary, findings);
    }

    static void CheckDefinition(GlossaryEntry entry, Action<string> fault)
    {
        var text = entry.Definition;
        // An empty definition is caught here, so the branch below can look at the first and last
        // letter.
        if (text.Length is 0 or > LongestDefinition)
            fault($"the definition has {text.Length} letters, 1 to {LongestDefinition} are allowed");
        else if (!char.IsUpper(text[0]) || text[^1] is '.' or ' ')
            fault("a definition begins with a capital and ends without a full stop");

        var own = entry.Forms.Append(entry.Word).ToHashSet();
        // The pattern knows only small letters: without lowering the text, "Bat" would be read as
        // "at" and a word's own name could slip through.
        foreach (Match word in AnyWord().Matches(text.ToLowerInvariant()))
        {
            if (own.Contains(word.Value))
                fault($"the definition uses '{word.Value}' itself");
        }
    }

    /// <summary>Two definitions that share nearly all their telling words are one sentence written twice.</summary>
    static void FindCopies(Glossary glossary, Findings findings)
    {
        var sentences = glossary.Entries.Select(entry => (Entry: entry, Words: TellingWords(entry.Definition))).Where(sentence => sentence.Words.Count > 0).ToList();
        // Leads from a word to the sentences that hold it, so only sentences with a word in common
        // are compared.
        var byWord = sentences.SelectMany((sentence, index) => sentence.Words.Select(word => (word, index))).ToLookup(pair => pair.word, pair => pair.index);
        for (var i = 0; i < sentences.Count; i++)
        {
            var (entry, words) = sentences[i];
            // Counts shared words for each later sentence. Looking only at later ones reports a
            // pair once, at the place of its second line.
            var shared = words.SelectMany(word => byWord[word]).Where(other => other > i).CountBy(other => other);
            foreach (var (other, count) in shared)
            {
                var size = Math.Max(words.Count, sentences[other].Words.Count);
                // The larger set sets the measure. With 5 and 4 telling words, 4 shared ones are
                // enough; with 4 and 4, all 4 must be shared.
                if (count == size || (size >= 5 && count >= size - 1))
                    findings.Add($"{sentences[other].Entry.Place}: '{sentences[other].Entry.Definition}' nearly repeats '{entry.Definition}' ({entry.Word})");
            }
        }
    }

    /// <summary>
    /// A set, so a word repeated within a definition counts once and the shared counts above stay
    /// true.
    /// </summary>
    static HashSet<string> TellingWords(string text) =>
        [.. AnyWord().Matches(text.ToLowerInvariant()).Select(match => match.Value).Where(word => !smallWords.Contains(word))];

    [GeneratedRegex("^[a-z]{3,7}$")]
    private static partial Regex PlainWord();

    /// <summary>
    /// Anything but a small letter ends a word, so "don't" gives "don" and "t".
    /// </summary>
    [GeneratedRegex("[a-z]+")]
    private static partial Regex AnyWord();
}
