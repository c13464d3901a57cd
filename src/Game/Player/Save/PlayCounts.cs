namespace Petalwheel.Player;

/// <summary>
/// How much was played in the villa on each computer. The save carries it, so that two states of a villa tell which of them holds the other: the version of a
/// save grows also while a game is only left open.
/// </summary>
static class PlayCounts
{
    static StorageDictionary<string, int> Known => StorageManager.Account.Played;

    /// <summary>Every level of any kind pays something of these, and none of them changes while nobody plays. Goods of events also come and go by themselves.</summary>
    static int[] Lasting => [Table.GoodsId.Coin, Table.GoodsId.Star, Table.GoodsId.Flower, Table.GoodsId.Crown, Table.GoodsId.ACoin];

    /// <summary>Furniture and clothes count too, as their choice may cost nothing.</summary>
    public static void Begin()
    {
        EventDispatcher.AddEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, static (_, _) => Add());
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_Skins, static (_, _, _) => Add());
        EventDispatcher.AddEventListener<string, string, string>(StorageUserInfo.StorageUserInfo_Change_RoleUseAvatar, static (_, _, _) => Add());
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, static (goods, _, _) =>
        {
            if (Lasting.Contains(goods))
                Add();
        });
    }

    /// <summary>Where something was played that the other of two states of the villa lacks; nowhere also when the other one does not tell.</summary>
    /// <param name="other">What the other one says of it.</param>
    public static PlayedApart Compare(JsonTree other)
    {
        if (!other.Members.Any())
            return PlayedApart.Nowhere;

        // Begun without the server, this villa is not the one that the server has, and the counts of both have nothing to do with each other.
        if (StorageManager.Account.Uid == 0)
            return StorageManager.User.Level > 1 ? PlayedApart.Both : PlayedApart.Elsewhere;

        // Nothing was counted here yet: what was played before may be there or not.
        if (Known.Count == 0)
            return PlayedApart.Both;

        var here = Known.Any(own => own.Value > other[own.Key].Int) ? PlayedApart.Here : PlayedApart.Nowhere;
        return here | (other.Members.Any(static own => own.Value.Int > Known[own.Key]) ? PlayedApart.Elsewhere : PlayedApart.Nowhere);
    }

    /// <summary>The player has decided against what was played there: from now on this state counts as one that came after it.</summary>
    public static void Outdo(JsonTree other)
    {
        foreach (var (computer, count) in other.Members)
            Known[computer] = Math.Max(Known[computer], count.Int);

        Add();
    }

    /// <summary>What is counted has made the save newer already.</summary>
    static void Add()
    {
        var computer = DeviceHelper.GetDeviceName();
        Known.Plain[computer] = Known[computer] + 1;
    }
}

[Flags]
enum PlayedApart { Nowhere, Here, Elsewhere, Both }
