namespace Petalwheel.ContentTool;

/// <summary>The conditions that tables may name.</summary>
static class Conditions
{
    const int LastLevel = 300, LastTask = 75;

    static readonly int[] single = [98, 101, 182, 8001, 8003, 8004, 9003];

    /// <summary>1000 + a player level, 4000 + a task of the main chain, the single ones and free combinations.</summary>
    public static bool Exists(int id) =>
        id is > 1000 and <= 1000 + LastLevel or > 4000 and <= 4000 + LastTask or >= 5001 and <= 5999 || single.Contains(id);
}
