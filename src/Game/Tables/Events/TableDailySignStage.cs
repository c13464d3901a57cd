/*
 * Each row sets the Days of a stage, the goods it awards and four strings for showing the gift.
 */
namespace Petalwheel.Tables;

public sealed class TableDailySignStage : TableRow<TableDailySignStage, int>
{
    public int Days { get; private set; }
    public List<Goods> Award { get; private set; } = [];
    public string GiftIcon { get; private set; } = "";
    public string GiftOpenIcon { get; private set; } = "";
    public string GetGiftTop { get; private set; } = "";
    public string GetGiftBot { get; private set; } = "";
}
