/*
 * Shows one goods count with its icon on a ground that grows with the number, apart from the
 * shared top bar. The three Init overloads end in the last one, which places it, takes the icon,
 * writes the count and sets visibility and plus; afterwards UpdateCount alone is enough for a new
 * number.
 */
using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A counter that a screen has for itself: <c>&lt;Use template="UIs/CommonItem/TopBarComponent"/&gt;</c>. Its owner says what it shows.</summary>
public sealed class TopBarComponent : Component
{
    const float LeastNumberWidth = 50, SmallScale = 0.85f;
    const int AlwaysLarge = 1000, AlwaysSmall = 9999;

    [Bind("Bg")] SceneObject bgRect = null!;
    [Bind("Bg/Count")] Text countText = null!;
    [Bind("Bg/Icon")] Picture icon = null!;
    [Bind("Bg/Plus")] SceneObject plus = null!;
    [Bind] GroupFade canvasGroup = null!;

    /// <summary>Of one digit, and of all beside the number.</summary>
    public float cellWidth = 17, RightSpace = 72;

    [NotCopied] int goodId;

    /// <summary>Where goods fly to.</summary>
    public Box TopBarIconRect => icon.Box;

    public void Init(int goodsId, int count, bool isShow) => Init(goodsId, count, isShow, Utils.IsChinScreen() ? -76 : -11);

    public void Init(int goodsId, int count, bool isShow, float posY) => Init(goodsId, count, isShow, bgRect.Box.AnchoredPosition with { Y = posY });

    public void Init(int goodsId, int count, bool isShow, Vector2 position)
    {
        goodId = goodsId;
        bgRect.Box.AnchoredPosition = position;
        icon.Sprite = CommonUtil.GetItemSprite(goodsId);
        UpdateCount(count);
        Activate(isShow);
        SetPlus(goodsId == Table.GoodsId.Coin && UIManager.HasScreen(UIModuleEnum.UIShop));
    }

    public void UpdateCount(int count)
    {
        countText.Value = Utils.FormatNumber(Math.Max(count, 0));
        // Four characters give 17 * 4 = 68 and a ground of 68 + 72 = 140; two would give 34, so
        // the least width of 50 holds.
        countText.Box.Width = Math.Max(cellWidth * countText.Length, LeastNumberWidth);
        bgRect.Box.Width = countText.Box.Width + RightSpace;
        // Between 1000 and 9999 the last scale stays: a count falling from 10000 to 5000 keeps
        // 0.85 and returns to 1 only below 1000.
        if (count is < AlwaysLarge or > AlwaysSmall)
            bgRect.Place.LocalScale = new Vector3(count > AlwaysSmall ? SmallScale : 1);
    }

    public void SetPlus(bool isShown) => plus.Active = isShown;

    public void Activate(bool isShown) => canvasGroup.Alpha = isShown ? 1 : 0;

    void Click()
    {
        if (goodId == Table.GoodsId.Coin && UIManager.HasScreen(UIModuleEnum.UIShop))
            UIShop.Open(ShopVisit.TopBar);
    }
}
