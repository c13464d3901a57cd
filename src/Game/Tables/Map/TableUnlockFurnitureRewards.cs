/*
 * Sets the goods for unlocking furniture under a string key; Num and Awards are separate lists
 * whose lengths nothing here ties together.
 */
namespace Petalwheel.Tables;

public sealed class TableUnlockFurnitureRewards : TableRow<TableUnlockFurnitureRewards, string>
{
    public int[] Num { get; private set; } = [];
    public List<Goods> Awards { get; private set; } = [];
    [Text] public string TipsTittle { get; private set; } = "";
    [Text] public string TipMessage { get; private set; } = "";
    public int RoomOrder { get; private set; }
}
