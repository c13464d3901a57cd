namespace Petalwheel.Map;

// Which variants of a piece the player can choose from.
public sealed partial class UISetSkin
{
    const int EventsOnly = 1001, LastGoods = 99;

    /// <summary>
    /// In the order of the strip: all that are free or have a price, and those of events that the player has won. Of decorations for one place only one is
    /// offered, beside the one that stands there, and of collected things only what the player has.
    /// </summary>
    public static List<int> GetSkinsIdxList(int skinId)
    {
        var isCollection = MapConfig.instance.GetObjsBySkinId(skinId).All(static id => Table.MapObj.Get(id)?.SkinType == "Collection_CanSelect");
        var rows = Table.MapSkin.GetAll().FindAll(row => row.SkinId == skinId && row.Idx != -1 && row.Channel switch
        {
            EventsOnly => Has(row),
            >= 0 and <= LastGoods => row.Idx == 0 || !isCollection || Has(row),
            _ => false,
        });
        var decorations = rows.Where(IsDecoration).GroupBy(static row => row.RoomType)
            .Select(static place => place.Key == "Decorate1" ? place.MinBy(static row => row.Idx)! : place.MaxBy(static row => row.Idx)!)
            .Union(rows.Where(row => row.Idx == Player.GetSkinIndex(skinId)));
        var isInActivityArea = skinId is >= ActivityArea.FirstSkin and <= ActivityArea.LastSkin;
        return [.. rows.Where(static row => !IsDecoration(row)).Union(decorations)
            .OrderBy(row => isInActivityArea && row.SortIndex == ActivityArea.Keepsake ? int.MinValue : row.SortIndex).Select(static row => row.Idx)];
    }

    static bool IsDecoration(TableMapSkin row) => row.Channel == EventsOnly && row.RoomType.Contains("Decorate");

    static bool Has(TableMapSkin row) => Player.HasSkin(row.Id);

    /// <summary>Nobody pays here for what the flower shop gives away.</summary>
    static int PriceOf(TableMapSkin row) => Has(row) || SkinShopLogic.IsGift(row.Id) ? 0 : row.Price;

    /// <summary>It costs no currency of its own but has to be got once, for clovers or a video. The first door is a present.</summary>
    static bool IsOffered(TableMapSkin row) => row is { Channel: 0, Idx: >= 1, SkinId: not FirstDoor } && !Has(row);

    /// <summary>The pieces of the same suit, and those of them that the player has and has built.</summary>
    static (List<TableMapSkin> Suit, List<TableMapSkin> Ready) SuitOf(TableMapSkin row)
    {
        var suit = row.SuitID >= 1 ? Table.MapSkin.GetAll().FindAll(other => other.SuitID == row.SuitID) : [];
        return (suit, suit.FindAll(static other => Has(other) && Player.SkinIsUnlock(other.SkinId, other.Idx)));
    }
}
