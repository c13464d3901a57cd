/*
 * Holds packages that tie one reward to a condition, a title text and a task.
 */
namespace Petalwheel.Tables;

public sealed class TableMysteriousPackage : TableRow<TableMysteriousPackage, int>
{
    [Condition] public int ConditionId { get; private set; }
    /// <summary>
    /// In seconds, like ExpiredTime, since neither column names another unit.
    /// </summary>
    public int UnlockTime { get; private set; }
    public int ExpiredTime { get; private set; }
    [Text] public string TitleKey { get; private set; } = "";
    public Goods Rewards { get; private set; } = new();
    /// <summary>
    /// A key of TableTask, although the name speaks of a cut scene.
    /// </summary>
    [Row(typeof(TableTask))] public int CutSceneId { get; private set; }
}
