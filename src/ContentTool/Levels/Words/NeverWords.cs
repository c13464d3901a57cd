namespace Petalwheel.ContentTool;

/// <summary>Words that no board, no wheel and no bonus list may hold. Their file is written in ROT13, so that nobody reads it by accident.</summary>
public sealed class NeverWords
{
    public const string File = "Words/never.txt";

    readonly HashSet<string> words;
    readonly HashSet<string> beginnings = [];

    NeverWords(HashSet<string> words)
    {
        this.words = words;
        foreach (var word in words)
        {
            for (var length = 1; length <= word.Length; length++)
                beginnings.Add(word[..length]);
        }
    }

    public static NeverWords Read(string content) =>
        new([.. System.IO.File.ReadLines(Path.Combine(content, File)).Where(line => !line.StartsWith('#')).SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Select(Turn)]);

    public bool Contains(string word) => words.Contains(word.ToLowerInvariant());

    /// <summary>True when a letter after these could still lead to such a word.</summary>
    internal bool Begins(string letters) => beginnings.Contains(letters.ToLowerInvariant());

    static string Turn(string word) => string.Concat(word.Select(letter => (char)((letter - 'a' + 13) % 26 + 'a')));
}
