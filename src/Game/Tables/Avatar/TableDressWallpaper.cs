/*
 * Describes a wallpaper that can be bought, with price, marks, rank and unlock condition. Many
 * properties are named as in TableDress, but no base class is shared, so a change there must be
 * repeated here.
 */
namespace Petalwheel.Tables;

public sealed class TableDressWallpaper : TableRow<TableDressWallpaper, int>
{
    [Text] public string Name { get; private set; } = "";
    public string Icon { get; private set; } = "";
    public string Path { get; private set; } = "";
    public int Rank { get; private set; }
    public int CurrencyType { get; private set; }
    public int Price { get; private set; }
    public string Mark { get; private set; } = "";
    public bool IsVisible { get; private set; }
    [Condition] public int UnlockCondition { get; private set; }
    public bool SignNew { get; private set; }
    public bool SignHot { get; private set; }
    public int AvatarPartID { get; private set; }
    public Goods RepeatedReward { get; private set; } = new();
}
