/*
 * Describes a head per row: three pictures, a condition, a price and the goods in RepeatedReward.
 */
namespace Petalwheel.Tables;

public sealed class TableHead : TableRow<TableHead, int>
{
    /// <summary>
    /// A cell with rose names the picture Texture/Base/NpcIcon/rose.
    /// </summary>
    [Picture("Texture/Base/NpcIcon/{0}")] public string HeadIcon { get; private set; } = "";
    [Picture("Texture/Base/NpcIcon/{0}")] public string HeadUnLockIcon { get; private set; } = "";
    /// <summary>
    /// A number of 0 or less names no condition.
    /// </summary>
    [Condition] public int Condition { get; private set; }
    [Picture("Texture/Base/NpcIcon/{0}")] public string HeadBg { get; private set; } = "";
    public Goods Price { get; private set; } = new();
    [Text] public string Tip { get; private set; } = "";
    public Goods RepeatedReward { get; private set; } = new();
}
