/*
 * Holds cards that grant extra goods under a condition, along with their texts and times.
 */
namespace Petalwheel.Tables;

public sealed class TableSaveMoneyCard : TableRow<TableSaveMoneyCard, int>
{
    /// <summary>
    /// Several goods may be listed here, whereas TableMysteriousPackage.Rewards holds a single one.
    /// </summary>
    public List<Goods> ExtraAward { get; private set; } = [];
    [Condition] public int ConditionId { get; private set; }
    public bool IsLocal { get; private set; }
    /// <summary>
    /// In seconds, since the column names no other unit.
    /// </summary>
    public int Duration { get; private set; }
    public int CD { get; private set; }
    [Text] public string Des { get; private set; } = "";
    [Text] public string MailContent { get; private set; } = "";
    public string AnnouncementImage { get; private set; } = "";
}
