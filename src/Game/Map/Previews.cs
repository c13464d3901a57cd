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

    /// <summary>Of several variants of one piece the first is shown. Without a place to look at, all pieces are in view. Who is in another area goes there.</summary>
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

        var (place, size) = camPosSize is [var x, var y, var z, var wide] ? (new Vector3(x, y, z), wide) : ViewOf(showList);
        FurnitureTrip.Do(showList[0], new AOPPreview(styles, place, size, isRoom, hideList));
    }

    /// <summary>From where each piece alone is seen well, or as far away as it takes to see the outermost two.</summary>
    static (Vector3 Place, float Size) ViewOf(int[] styles)
    {
        const float besidePiece = 2, heightOfWidth = 16 / 9f;
        var views = styles.Select(static style => Table.MapSkin.Get(style)?.CamPosSize).Where(static view => view is { Length: 4 }).Select(static view => new Vector4(view)).ToList();
        if (views.Count == 0)
            return default;

        var (low, high) = (views.Aggregate(Vector4.Min), views.Aggregate(Vector4.Max));
        return (((low + high) / 2).AsVector3(), Math.Max(high.W, ((high.X - low.X) / 2 + besidePiece) * heightOfWidth));
    }

    internal static void ShowProfile(int id) => UIProfileSetting.Open(id);

    static string[]? WhatHides(TableMapSkin? skin) =>
        Table.MapObj.GetAll().Find(thing => thing.SkinId == (skin?.SkinId ?? 0)) is { } thing ? Table.MapJunk.Get(thing.District)?.junklist : null;
}
