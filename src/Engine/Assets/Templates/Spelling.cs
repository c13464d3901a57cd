namespace Petalwheel.Engine;

/// <summary>Finds what somebody meant.</summary>
public static class Spelling
{
    /// <summary>"; did you mean 'x'?" with the nearest of the right words, or nothing when none is near.</summary>
    public static string Hint(string written, IEnumerable<string> right)
    {
        var reach = Math.Max(1, written.Length / 3) + 1;
        var nearest = right.Select(word => (Word: word, Distance: Distance(written, word))).OrderBy(found => found.Distance).FirstOrDefault();
        return nearest.Word is not null && nearest.Distance <= reach ? $"; did you mean '{nearest.Word}'?" : "";
    }

    /// <summary>How many letters have to be added, left out or changed; another case counts nothing.</summary>
    static int Distance(string one, string other)
    {
        Span<int> row = stackalloc int[other.Length + 1];
        for (var i = 0; i < row.Length; i++)
            row[i] = i;

        foreach (var letter in one)
        {
            var diagonal = row[0]++;
            for (var i = 1; i < row.Length; i++)
            {
                var changed = diagonal + (char.ToLowerInvariant(letter) == char.ToLowerInvariant(other[i - 1]) ? 0 : 1);
                diagonal = row[i];
                row[i] = Math.Min(changed, Math.Min(row[i], row[i - 1]) + 1);
            }
        }

        return row[^1];
    }
}
