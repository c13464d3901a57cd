using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Fills its object with a tile for each reward.</summary>
public sealed class UICommonRewardList : Component
{
    public string modePath = Const.CommonItemPath + "ItemMOde";

    /// <param name="type">1 for rows that stand close.</param>
    public List<UICommonRewardItem> SetData(IReadOnlyList<Goods>? itemListData, int multiple = 1, int type = 0) =>
        [.. (itemListData ?? []).Select(goods => Make(goods, multiple, type))];

    UICommonRewardItem Make(Goods goods, int multiple, int type)
    {
        var tile = Res.LoadResource<SceneObject>(modePath)!;
        tile.Name = $"{goods.Kind}:{goods.Count}:{goods.Item}";
        tile.SetParent(Object, keepWorldPlace: false);
        tile.Place.LocalScale = Vector3.One;
        var item = tile.Get<UICommonRewardItem>()!;
        item.SetData(goods, multiple, type);
        item.SetBg(CommonUtil.GetAwardBg(goods));
        return item;
    }
}
