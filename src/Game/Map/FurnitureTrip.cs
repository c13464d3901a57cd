namespace Petalwheel.Map;

/// <summary>Furniture is tried and put up only where it stands: in its own area of the villa.</summary>
static class FurnitureTrip
{
    /// <summary>Does something at a piece. If it stands elsewhere, the player goes there first.</summary>
    public static void Do(int style, AOPBase work)
    {
        if (IsThere(style, work))
            work.execute();
    }

    /// <summary>True when the player is in the right area. Otherwise he sets out, and this follows when he has arrived.</summary>
    public static bool IsThere(int style, AOPBase onArrival)
    {
        var result = AreaManager.Instance.openAreaWithOP(Table.MapSkin.Get(style)?.AreaID ?? AreaManager.Instance.currentAreaID, onArrival);
        if (result < 0)
            UISkinShopItemLockTip.Say(LanguageTool.Get("UI_AreaLock"));

        return result == 0;
    }
}
