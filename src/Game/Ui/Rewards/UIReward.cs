using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A bubble that tells what a gift holds; any tap closes it. Furniture can be looked at in its room from here, and portraits among the others.</summary>
public sealed class UIReward : BaseUI
{
    const float Margin = 16, ArrowMargin = 60;

    [Bind("Bubble")] Row main = null!;
    [Bind("Bubble/Item")] SceneObject model = null!;
    [Bind("Arrow")] SceneObject arr = null!;

    /// <param name="from">Where the gift stands in the world.</param>
    /// <param name="distance">From the middle of the gift to the bubble.</param>
    /// <param name="isBeside">The bubble stands beside the gift, not above it.</param>
    public static void Open(IEnumerable<Goods>? goods, Vector3 from, float distance, bool isBeside = false) =>
        UIManager.Instance.ShowUI<UIReward>(UIModuleEnum.UIReward, bubble => bubble.Show([.. goods ?? []], from, distance, isBeside));

    void Show(List<Goods> rewards, Vector3 from, float distance, bool isBeside)
    {
        foreach (var (item, goods) in model.Repeat(rewards.Count).Zip(rewards))
            Fill(item, goods);

        if (main.Box.Width >= Box.Width)
        {
            DebugUtil.LogError("ChapterAward Too Much");
            model.Repeat(0);
        }

        var anchor = Box.FromWorldPoint(from).AsVector2();
        arr.Active = !isBeside;
        if (isBeside)
            StandBeside(anchor, distance);
        else
            Stand(anchor, distance);

        RestingPlace = main.Box.AnchoredPosition;
    }

    /// <summary>It lies above all screens, and makes room at once for one that opens meanwhile.</summary>
    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.UIShowBegine, opened =>
        {
            if (UIManager.Instance.IsStacked(opened))
                Hide(immediately: true);
        });
    }

    void Fill(SceneObject item, Goods goods)
    {
        item.Child<Picture>("Icon")!.Sprite = goods.Picture;
        item.Child<Text>("Num")!.Value = CommonUtil.Times(goods.Count);
        var preview = item.Child<Button>("Icon/Preview")!;
        preview.Object.Active = Previews.Has(goods) && (goods.Kind != Table.GoodsId.Skin || MapManager.isInMap);
        preview.Clicked += () =>
        {
            Hide(immediately: true);
            Previews.Show(goods);
        };
    }

    /// <summary>Above the gift where there is room, else below; never over the edge.</summary>
    void Stand(Vector2 anchor, float distance)
    {
        var (half, size) = (Box.Size / 2, main.Box.Size);
        var isAbove = anchor.Y + distance + size.Y + ArrowMargin < half.Y;
        var side = isAbove ? 1 : -1;
        var edge = anchor.Y + side * distance;
        var room = Math.Max(0, half.X - size.X / 2 - Margin);
        main.Box.AnchoredPosition = new Vector2(Math.Clamp(anchor.X, -room, room), edge + side * (arr.Box.Height + size.Y / 2));
        arr.Box.AnchoredPosition = new Vector2(anchor.X, edge + side * arr.Box.Height / 2);
        arr.Place.LocalScale = new Vector3(1, side, 1);
    }

    /// <summary>To the right of the gift where there is room, else to the left.</summary>
    void StandBeside(Vector2 anchor, float distance)
    {
        var width = main.Box.Size.X;
        var side = anchor.X + distance + width + Margin < Box.Size.X / 2 ? 1 : -1;
        main.Box.AnchoredPosition = anchor with { X = anchor.X + side * (distance + width / 2) };
    }
}
