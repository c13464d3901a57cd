namespace Petalwheel.Wordplay;

/// <summary>
/// The gift that waits at certain levels of the story. It is the player's as soon as the level is won, whatever becomes of the win screen, which
/// only shows it.
/// </summary>
public sealed record LevelGift(int Level, List<Goods> Goods)
{
    static readonly LoopLocal<LevelGift?> last = new();

    static List<TableLevelProgressRewards> Rows => Table.LevelProgressRewards.GetAll();

    /// <summary>There are gifts at all, and one waits at this level or later.</summary>
    public static bool IsOpen(int level) => Rows is [var first, .., var end] && end.Level >= level && ConditionManager.Instance.CheckCondition(first.ConditionID);

    /// <summary>The gift of the level that was just won, if there was one.</summary>
    public static LevelGift? Of(int level) => last.Value?.Level == level ? last.Value : null;

    /// <summary>A level of the story is won.</summary>
    internal static void Give(int level)
    {
        last.Value = null;
        if (!IsOpen(level) || Rows.Find(row => row.Level == level) is not { Awards: { Count: > 0 } goods })
            return;

        last.Value = new LevelGift(level, goods);
        DataManager.userInfo.Give(goods, LevelManager.CurBasePlay?.BIAction ?? []);
    }
}
