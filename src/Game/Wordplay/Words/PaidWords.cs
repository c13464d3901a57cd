namespace Petalwheel.Wordplay;

/// <summary>The bonus words that a board has paid for. It pays for each of them once, however often it begins anew, until its level is won.</summary>
/// <param name="Place">Under which number the mistakes and the time of such levels are kept.</param>
/// <param name="Letters">The letters of the board's wheel.</param>
public readonly record struct PaidWords(int Place, string Letters)
{
    const char Between = ' ';

    static StorageDictionary<string, string> Save => StorageManager.User.PaidBonusWords;

    public string[] All => Save[Key]?.Split(Between) ?? [];

    string Key => $"{Place}:{Letters}";

    public void Add(string word) => Save[Key] = string.Join(Between, [.. All, word]);

    public static void Forget(int place)
    {
        foreach (var key in Save.Keys.Where(key => key.StartsWith($"{place}:")).ToList())
            Save.Remove(key);
    }
}
