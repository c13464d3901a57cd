using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Shows what can be won or bought where it will be seen.</summary>
public static class Previews
{
    /// <summary>The player may go and look at things in the villa. Whoever is in the middle of a story would be torn out of it.</summary>
    public static bool ArePossible => UICommonLogic.IsOnMap && !CutsceneManager.isInMain && UIManager.Instance.GetUI(UIModuleEnum.UIChoice) is not { IsShown: true };

    /// <summary>Whether there is more of it to see than its icon.</summary>
    public static bool Has(Goods show) => Possessions.Of(show) is { CanBeSeen: true };

    /// <summary>Shows furniture in its room, clothes on the heroine, or a picture among all others.</summary>
    public static void Show(Goods show, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        if (!Has(show))
            return;

        var skin = CommonUtil.IsSkin(show) ? Table.MapSkin.Get(show.Item) : null;
        Show([show], camPosSize ?? skin?.CamPosSize, isRoom, hideList is { Length: > 0 } ? hideList : WhatHides(skin));
    }

    /// <summary>Furniture in its place; without any, the heroine in what there is to wear.</summary>
    public static void Show(List<Goods> showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        if (showList is [var first, ..] && first.Kind == Table.GoodsId.Profile)
            ShowProfile(first.Item);
        else if (!showList.Exists(CommonUtil.IsSkin) && showList.Find(static goods => goods.Kind == Table.GoodsId.Avatar) is { } dress)
            UIAvatarPreview.Open(dress.Item);
        else
            Show([.. showList.Where(CommonUtil.IsSkin).Select(show => show.Item)], camPosSize, isRoom, hideList);
    }

    /// <summary>Of several variants of one piece the first is shown, and the first piece says where to look. Who is in another area goes there.</summary>
    public static void Show(int[] showList, float[]? camPosSize = null, bool isRoom = false, string[]? hideList = null)
    {
        var styles = new Dictionary<int, int>();
        foreach (var style in showList)
            styles.TryAdd(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));

        if (styles.Count == 0)
        {
            DebugUtil.LogError("preview data error");
            return;
        }

        var view = camPosSize is { Length: 4 } ? camPosSize : Table.MapSkin.Get(showList[0])?.CamPosSize;
        var (place, size) = view is [var x, var y, var z, var wide] ? (new Vector3(x, y, z), wide) : default;
        FurnitureTrip.Do(showList[0], new AOPPreview(styles, place, size, isRoom, hideList));
    }

    internal static void ShowProfile(int id) => UIProfileSetting.Open(id);

    static string[]? WhatHides(TableMapSkin? skin) =>
        Table.MapObj.GetAll().Find(thing => thing.SkinId == (skin?.SkinId ?? 0)) is { } thing ? Table.MapJunk.Get(thing.District)?.junklist : null;
}
