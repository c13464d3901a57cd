namespace Petalwheel.Ui;

/// <summary>
/// Offers one kind of goods for another. Opened with: the price, the gain, the text, and for the reports the action, the source and the shop's page.
/// </summary>
public sealed class UIConfirmExchangeTip : BaseUI, IQuestion
{
    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Buttons/Ok")] Button okBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button cancelBtn = null!;
    [Bind("Bg/Goods/Cost/Icon")] Picture image1 = null!;
    [Bind("Bg/Goods/Cost/Count")] Text count1 = null!;
    [Bind("Bg/Goods/Gain/Icon")] Picture image2 = null!;
    [Bind("Bg/Goods/Gain/Count")] Text count2 = null!;

    [NotCopied] Goods triangle1 = new(), triangle2 = new();
    [NotCopied] Dictionary<string, string> bi = [];
    [NotCopied] int source;
    [NotCopied] ShopVisit openShop;

    /// <param name="action">What the report says of it, and <paramref name="source"/> where it was.</param>
    /// <param name="shop">Who opens the shop when there is too little.</param>
    public static UIConfirmExchangeTip? Open(Goods cost, Goods gain, string text, Dictionary<string, string> action, int source, ShopVisit shop) =>
        UIManager.Instance.ShowUI<UIConfirmExchangeTip>(UIModuleEnum.UIConfirmExchangeTip, question => question.Ask(cost, gain, text, action, source, shop));

    protected override void OnAwake()
    {
        okBtn.Clicked += Exchange;
        cancelBtn.Clicked += () => Hide();
    }

    void Ask(Goods cost, Goods gain, string text, Dictionary<string, string> action, int source, ShopVisit shop)
    {
        (triangle1, triangle2) = (cost, gain);
        m_TopBarType = CommonUtil.GetTopbarType(cost.Kind);
        (bi, this.source, openShop) = (action, source, shop);
        image1.Sprite = cost.Picture;
        image2.Sprite = gain.Picture;
        count1.Set($"{Math.Abs(cost.Count)}");
        count2.Value = CommonUtil.Times(gain.Count);
        content.Value = text;
    }

    void Exchange()
    {
        if (m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        if (!CommonUtil.IsEnough(triangle1))
        {
            UIShop.Open(openShop, triangle1.Kind == Table.GoodsId.ACoin ? ShopTab.Emeralds : ShopTab.Gifts);
            return;
        }

        Hide(true);
        var player = DataManager.userInfo;
        triangle1.Count = -Math.Abs(triangle1.Count);
        player.Give(triangle2, bi, source);
        player.ChangeGoodsCount(triangle1, bi, source);
        UIGetReward.Open([triangle2]);
    }
}
