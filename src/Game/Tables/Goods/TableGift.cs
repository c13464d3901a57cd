/*
 * Describes a gift per row: its name key, its icon, its preview settings and its goods.
 */
namespace Petalwheel.Tables;

public sealed class TableGift : TableRow<TableGift, int>
{
    public string GiftIcon { get; private set; } = "";
    public bool IsPreview { get; private set; }
    public float[] CamPos_Size { get; private set; } = [];
    public string[] HideList { get; private set; } = [];
    [Text] public string GiftName { get; private set; } = "";
    public List<Goods> GiftGoods { get; private set; } = [];
    /// <summary>
    /// Sits beside RandomConditon as an array of its own; nothing here makes the two equally long.
    /// </summary>
    public int[] RandomGiftGoods { get; private set; } = [];
    public int[] RandomConditon { get; private set; } = [];
}
