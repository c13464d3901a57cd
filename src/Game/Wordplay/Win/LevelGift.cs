namespace Petalwheel.Wordplay;

/// <summary>
/// The gift that waits at certain levels of the story. It is the player's as soon as the level is won, whatever becomes of the win screen, which
/// only shows it.
/// </summary>
public sealed class LevelGift
{
    static readonly LoopLocal<LevelGift?> last = new();

    readonly int level;

    LevelGift(int level, List<Goods> goods) => (this.level, Goods, Exchange) = (level, goods, CommonUtil.GetExchangeGoods(goods));

    public List<Goods> Goods { get; }

    /// <summary>What was given in place of things that the player had, by their places among the goods.</summary>
    public Dictionary<int, Goods> Exchange { get; }

    static List<TableLevelProgressRewards> Rows => Table.LevelProgressRewards.GetAll();

    /// <summary>There are gifts at all, and one waits at this level or later.</summary>
    public static bool IsOpen(int level) => Rows is [var first, .., var end] && end.Level >= level && ConditionManager.Instance.CheckCondition(first.ConditionID);

    /// <summary>The gift of the level that was just won, if there was one.</summary>
    public static LevelGift? Of(int level) => last.Value?.level == level ? last.Value : null;

    /// <summary>A level of the story is won.</summary>
    internal static void Give(int level)
    {
        last.Value = null;
        if (!IsOpen(level) || Rows.Find(row => row.Level == level) is not { Awards: { Count: > 0 } goods })
            return;

        var action = LevelManager.CurBasePlay?.BIAction ?? [];
        last.Value = new LevelGift(level, goods);
        foreach (var part in new[] { goods, [.. last.Value.Exchange.Values] })
            DataManager.userInfo.Give(part, action);
    }
}
