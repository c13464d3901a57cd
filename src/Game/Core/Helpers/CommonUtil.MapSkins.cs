using System.Numerics;

namespace Petalwheel.Core;

// Won furniture in the villa itself. Only pieces that are built can change; what is won for others waits.
public static partial class CommonUtil
{
    const float ShortWay = 0.1f, LongWay = 0.5f;

    /// <summary>Shows a variant and lets its room point it out.</summary>
    public static void SetMapSkinAppear(Goods skin)
    {
        MapManager.SetSkin(skin);
        MapManager.viewRoot?.SetSkinAppear(DataTransfer.GetSkinId(skin.Item));
    }

    /// <summary>Goes to where the variants belong, into another area if need be, and shows them.</summary>
    public static void SetMapSkin(IEnumerable<Goods> list, float[]? CamPosSize = null)
    {
        var skins = list.Where(IsSkin).ToList();
        if (skins is not [var first, ..])
            return;

        var row = Table.MapSkin.Get(first.Item);
        if (AreaManager.Instance.openAreaWithOP(row?.AreaID ?? -1, () => SetMapSkin(skins, CamPosSize)) == 1)
            return;

        if (CamPosSize is [var x, var y, var z, ..])
            MapManager.LookAtPos(new Vector3(x, y, z), ShortWay);
        else if (CamPosSize is null && DataManager.userInfo.SkinIsUnlock(first) && row?.CamPosSize is [var ownX, var ownY, var ownZ, ..])
            MapManager.LookAtPos(new Vector3(ownX, ownY, ownZ), LongWay);

        skins.FindAll(DataManager.userInfo.SkinIsUnlock).ForEach(SetMapSkinAppear);
    }

    /// <summary>Shows a variant of a piece that is built.</summary>
    public static void SetMapSkinNotMoveCam(int skinId, int idx)
    {
        if (DataManager.userInfo.SkinIsUnlock(skinId, idx))
            MapManager.SetSkin(skinId, idx);
    }

    /// <summary>Shows a variant where the player is looking anyway.</summary>
    public static void SetMapSkinNotMoveCam(Goods skin)
    {
        if (DataManager.userInfo.SkinIsUnlock(skin) && IsInThisArea(skin))
            SetMapSkinAppear(skin);
    }

    public static void SetMapSkinNotMoveCam(List<Goods> skins) => skins.ForEach(SetMapSkinNotMoveCam);

    /// <summary>Chooses a won variant and shows it.</summary>
    public static void SetUserInfoSkinAndSetMapNotMoveCam(Goods skin) => SetUserInfoSkinAndSetMapNotMoveCam([skin]);

    /// <inheritdoc cref="SetUserInfoSkinAndSetMapNotMoveCam(Triangle{int, int, int})"/>
    public static void SetUserInfoSkinAndSetMapNotMoveCam(List<Goods> skins)
    {
        SetUserInfoSkin(skins);
        SetMapSkinNotMoveCam(Unpacked(skins));
    }

    /// <summary>Chooses them too, but also shows those whose piece is not built, and without pointing them out.</summary>
    public static void SetUserInfoSkinAndSetMapNotMoveCamJustShow(List<Goods> skins)
    {
        SetUserInfoSkin(skins);
        Unpacked(skins).FindAll(IsInThisArea).ForEach(MapManager.SetSkin);
    }

    static bool IsInThisArea(Goods skin) => IsSkin(skin) && Table.MapSkin.Get(skin.Item)?.AreaID == AreaManager.Instance.currentAreaID;
}
