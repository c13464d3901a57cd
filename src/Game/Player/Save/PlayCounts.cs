namespace Petalwheel.Player;

/// <summary>
/// How much was played in the villa on each computer. The save carries it, so that two states of a villa tell which of them holds the other: the version of a
/// save grows also while a game is only left open. Every change of the save counts, except what changes <see cref="ByItselfAttribute">by itself</see>.
/// </summary>
static class PlayCounts
{
    static readonly LoopLocal<int> rests = new();

    static StorageAccountInfo Account => StorageManager.Account;
    static StorageDictionary<string, int> Known => Account.Played;

    /// <summary>Where something was played that the other of two states of the villa lacks.</summary>
    /// <param name="other">What the other one says of the account.</param>
    public static PlayedApart Compare(JsonTree other)
    {
        // Begun without the server, this villa is not the one that the server has, and the counts of both have nothing to do with each other.
        if (Account.Uid == 0)
            return StorageManager.User.Level > 1 ? PlayedApart.Both : PlayedApart.Elsewhere;

        var isCounted = IsCounted(other);
        if (!isCounted && other["_DevId"].Text == Account.DevId)
            return PlayedApart.Nowhere;

        // Nothing was counted here yet: what was played before may be there or not.
        if (Known.Count == 0)
            return PlayedApart.Both;

        var counts = CountsOf(other);
        var here = Known.Any(own => own.Value > counts[own.Key].Int) ? PlayedApart.Here : PlayedApart.Nowhere;
        return here | (!isCounted || counts.Members.Any(static own => own.Value.Int > Known[own.Key]) ? PlayedApart.Elsewhere : PlayedApart.Nowhere);
    }

    /// <summary>From now on this state counts as one that came after the other.</summary>
    public static void Outdo(JsonTree other)
    {
        foreach (var (computer, count) in CountsOf(other).Members)
            Known[computer] = Math.Max(Known[computer], count.Int);

        Add();
    }

    /// <summary>False for a save of an older game.</summary>
    public static bool IsCounted(JsonTree account) => account["_Played"].Count > 0;

    /// <summary>What is counted has made the save newer already.</summary>
    internal static void Add()
    {
        if (rests.Value > 0)
            return;

        var computer = DeviceHelper.GetDeviceName();
        Known.Plain[computer] = Known[computer] + 1;
        Account.PlayedAt = SystemClock.Now;
    }

    /// <summary>Lets older games carry the counts along.</summary>
    internal static void Write() => Account.OtherData = FieldCodec.Write(Known);

    static JsonTree CountsOf(JsonTree account) => IsCounted(account) ? account["_Played"] : JsonTree.Parse(account["_OtherData"].Text);

    /// <summary>Until its end nothing counts, since the player has no part in it: <c>using var rest = new PlayCounts.Rest();</c></summary>
    internal readonly ref struct Rest : IDisposable
    {
        public Rest() => rests.Value++;

        public void Dispose() => rests.Value--;
    }
}

[Flags]
enum PlayedApart { Nowhere, Here, Elsewhere, Both }
