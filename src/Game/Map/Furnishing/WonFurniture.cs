using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// Brings won furniture into the villa. Only pieces that are built can change; what is won for others waits. What the player had already was paid back, and
/// changes nothing.
/// </summary>
public static class WonFurniture
{
    const float ShortWay = 0.1f, LongWay = 0.5f, LookSeconds = 4;

    /// <summary>Chooses a won variant for a piece that is already built.</summary>
    public static void Choose(Goods skin) => Choose([skin]);

    public static void Choose(List<Goods> skins) => NewOf(skins).FindAll(DataManager.userInfo.SkinIsUnlock).ForEach(DataManager.userInfo.SetSkin);

    /// <summary>Shows a variant and lets its room point it out.</summary>
    public static void PointOut(Goods skin)
    {
        MapManager.SetSkin(skin);
        MapManager.viewRoot?.SetSkinAppear(DataTransfer.GetSkinId(skin.Item));
    }

    /// <summary>Goes to where the variants belong, into another area if need be, and shows them.</summary>
    public static void Visit(IEnumerable<Goods> list, float[]? CamPosSize = null)
    {
        var skins = list.Where(CommonUtil.IsSkin).ToList();
        if (skins is not [var first, ..])
            return;

        var row = Table.MapSkin.Get(first.Item);
        if (AreaManager.Instance.openAreaWithOP(row?.AreaID ?? -1, new AOPMapSetSkin(skins, CamPosSize)) == 1)
            return;

        if (CamPosSize is [var x, var y, var z, ..])
            MapManager.LookAtPos(new Vector3(x, y, z), ShortWay);
        else if (CamPosSize is null && DataManager.userInfo.SkinIsUnlock(first) && row?.CamPosSize is [var ownX, var ownY, var ownZ, ..])
            MapManager.LookAtPos(new Vector3(ownX, ownY, ownZ), LongWay);

        skins.FindAll(DataManager.userInfo.SkinIsUnlock).ForEach(PointOut);
    }

    /// <summary>The same for a new piece, which is seen for a while before anything that waits.</summary>
    public static void VisitNew(Goods furniture)
    {
        PopStackManager.Instance.PauseFor(LookSeconds);
        Visit([furniture]);
    }

    /// <summary>Shows a variant of a piece that is built.</summary>
    public static void Show(int skinId, int idx)
    {
        if (DataManager.userInfo.SkinIsUnlock(skinId, idx))
            MapManager.SetSkin(skinId, idx);
    }

    /// <summary>Shows a variant where the player is looking anyway.</summary>
    public static void Show(Goods skin)
    {
        if (DataManager.userInfo.SkinIsUnlock(skin) && IsInThisArea(skin))
            PointOut(skin);
    }

    public static void Show(List<Goods> skins) => NewOf(skins).ForEach(Show);

    /// <summary>Chooses a won variant and shows it.</summary>
    public static void ChooseAndShow(Goods skin) => ChooseAndShow([skin]);

    /// <inheritdoc cref="ChooseAndShow(Triangle{int, int, int})"/>
    public static void ChooseAndShow(List<Goods> skins)
    {
        Choose(skins);
        Show(skins);
    }

    /// <summary>Chooses them too, but also shows those whose piece is not built, and without pointing them out.</summary>
    public static void ChooseAndShowAll(List<Goods> skins)
    {
        Choose(skins);
        NewOf(skins).FindAll(IsInThisArea).ForEach(MapManager.SetSkin);
    }

    static List<Goods> NewOf(List<Goods> won) => CommonUtil.Unpacked(won).FindAll(static goods => !DataManager.userInfo.CheckIsRepeatedRewardChangeDataButNotShowGain(goods));

    static bool IsInThisArea(Goods skin) => CommonUtil.IsSkin(skin) && Table.MapSkin.Get(skin.Item)?.AreaID == AreaManager.Instance.currentAreaID;
}
