using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>A counter that a screen has for itself: <c>&lt;Use template="UIs/CommonItem/TopBarComponent"/&gt;</c>. Its owner says what it shows.</summary>
public sealed class TopBarComponent : Component
{
    const float LeastNumberWidth = 50, SmallScale = 0.85f;
    const int AlwaysLarge = 1000, AlwaysSmall = 9999;

    [Bind("Bg")] SceneObject BgRect = null!;
    [Bind("Bg/Count")] Text CountText = null!;
    [Bind("Bg/Icon")] Picture Icon = null!;
    [Bind("Bg/Plus")] SceneObject Plus = null!;
    [Bind] GroupFade CanvasGroup = null!;

    /// <summary>Of one digit, and of all beside the number.</summary>
    public float cellWidth = 17, RightSpace = 72;

    [NotCopied] int goodId;

    /// <summary>Where goods fly to.</summary>
    public Box TopBarIconRect => Icon.Box;

    public void Init(int goodsId, int count, bool isShow) => Init(goodsId, count, isShow, Utils.IsChinScreen() ? -76 : -11);

    public void Init(int goodsId, int count, bool isShow, float posY) => Init(goodsId, count, isShow, BgRect.Box.AnchoredPosition with { Y = posY });

    public void Init(int goodsId, int count, bool isShow, Vector2 position)
    {
        goodId = goodsId;
        BgRect.Box.AnchoredPosition = position;
        Icon.Sprite = CommonUtil.GetItemSprite(goodsId);
        UpdateCount(count);
        Activate(isShow);
        SetPlus(goodsId == Table.GoodsId.Coin && UITopBar.HasScreen(UIModuleEnum.UIShop));
    }

    public void UpdateCount(int count)
    {
        CountText.Value = Utils.FormatNumber(Math.Max(count, 0));
        CountText.Box.Width = Math.Max(cellWidth * CountText.Length, LeastNumberWidth);
        BgRect.Box.Width = CountText.Box.Width + RightSpace;
        if (count is < AlwaysLarge or > AlwaysSmall)
            BgRect.Place.LocalScale = new Vector3(count > AlwaysSmall ? SmallScale : 1);
    }

    public void SetPlus(bool isShown) => Plus.Active = isShown;

    public void Activate(bool isShown) => CanvasGroup.Alpha = isShown ? 1 : 0;

    void Click()
    {
        if (goodId == Table.GoodsId.Coin && UITopBar.HasScreen(UIModuleEnum.UIShop))
            UIShop.Open(ShopVisit.TopBar);
    }
}
