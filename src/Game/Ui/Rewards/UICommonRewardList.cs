using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>Fills its object with a tile for each reward, lets them fly to their counters, and takes the tiles back.</summary>
public sealed class UICommonRewardList : Component
{
    public string modePath = Const.CommonItemPath + "ItemMOde";

    /// <summary>In the order of the rewards.</summary>
    [NotCopied] public IReadOnlyList<UICommonRewardItem> Tiles { get; private set; } = [];

    /// <param name="type">1 for rows that stand close.</param>
    public void SetData(IReadOnlyList<Goods>? itemListData, int multiple = 1, int type = 0)
    {
        Release();
        Tiles = [.. (itemListData ?? []).Select(goods => Make(goods, multiple, type))];
    }

    /// <summary>Calls back when all have arrived, unless the tiles were taken back before.</summary>
    public void FlyAll(Action then)
    {
        var (flying, left) = (Tiles, Tiles.Count);
        foreach (var tile in flying)
        {
            tile.PlayAnimation(() =>
            {
                if (--left == 0 && flying == Tiles)
                    then();
            });
        }
    }

    /// <param name="replaced">What was given in place of some of them, by their places. Tiles that have not flown count for it.</param>
    public void Release(IReadOnlyDictionary<int, Goods>? replaced = null)
    {
        foreach (var (place, tile) in Tiles.Index())
            tile.Release(replaced?.GetValueOrDefault(place));

        Tiles = [];
    }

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
