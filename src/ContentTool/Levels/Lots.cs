namespace Petalwheel.ContentTool;

/// <summary>Draws lots that fall the same way on every machine, for ever.</summary>
struct Lots(ulong seed)
{
    ulong state = seed;

    public static Lots For(string name)
    {
        var hash = 14695981039346656037UL;
        foreach (var letter in name)
            hash = (hash ^ letter) * 1099511628211UL;

        return new(hash);
    }

    public ulong Next()
    {
        var mixed = state += 0x9E3779B97F4A7C15UL;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9UL;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
        return mixed ^ (mixed >> 31);
    }

    /// <summary>From 0 to below the count.</summary>
    public int Below(int count) => (int)(Next() % (ulong)count);

    /// <summary>From 0 to below 1.</summary>
    public float Share() => (Next() >> 40) / (float)(1 << 24);

    public void Shuffle<T>(Span<T> items)
    {
        for (var i = items.Length - 1; i > 0; i--)
        {
            var other = Below(i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }
}
