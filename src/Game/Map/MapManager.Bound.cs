namespace Petalwheel.Map;

// Some variants bring a variant of another piece with them: a staircase its carpet.
public static partial class MapManager
{
    /// <summary>A single thing in a room shows a variant.</summary>
    public static void SetObjSkin(string objId, int skinIdx) => TestSetObjSkin(objId, skinIdx, 0);

    /// <summary>The same little by little.</summary>
    public static void TestSetObjSkin(string objId, int skinIdx, float fadeTime)
    {
        viewRoot?.TestSetObjSkin(objId, skinIdx, fadeTime);
        SetBindSkins(MapConfig.GetSkinByObjectKey(objId), skinIdx);
    }

    /// <summary>What came with another variant of this piece is taken away, and what comes with the present one is put up if the player has it.</summary>
    static void SetBindSkins(int skinId, int skinIdx)
    {
        if (viewRoot is null || MapConfig.GetBindSkinsIDBySkinID(skinId) is not { Count: > 0 } all)
            return;

        var own = Table.MapSkin.Get(DataTransfer.SkinStyleId(skinId, skinIdx))?.BindSkins ?? [];
        viewRoot.DestroyObjByObjIDs(all.Except(own).SelectMany(ObjsThatShow));
        foreach (var style in own.Where(static style => DataManager.userInfo.HasSkin(style)))
            viewRoot.SetSkin(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));
    }

    static IEnumerable<string> ObjsThatShow(int style) =>
        viewRoot!.PiecesOf(DataTransfer.GetSkinId(style)).Where(piece => piece.SkinIndex == DataTransfer.GetSkinIdx(style)).Select(static piece => piece.ObjId);

    /// <summary>Pieces that the save still shows as they came with a variant that is not seen any more. Whoever furnishes a room leaves them out.</summary>
    public static IEnumerable<string> GetDontResetSkinObj()
    {
        var user = DataManager.userInfo;
        var seen = MapConfig.GetAllMapSkinID_BindSkinsIDDic().ToLookup(entry => IsSeen(entry.Key), static entry => entry.Value);
        return seen[false].SelectMany(static bound => bound).Except(seen[true].SelectMany(static bound => bound)).Where(IsSeen)
            .SelectMany(static style => MapConfig.instance.GetObjsBySkinId(DataTransfer.GetSkinId(style)));

        bool IsSeen(int style) => user.GetSkinIndex(DataTransfer.GetSkinId(style)) == DataTransfer.GetSkinIdx(style);
    }
}
