namespace Petalwheel.Ui;

/// <summary>
/// Offers one kind of goods for another. Opened with: the price, the gain, the text, and for the reports the action, the source and the shop's page.
/// </summary>
public sealed class UIConfirmExchangeTip : BaseUI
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
    [NotCopied] int source, openShop;

    protected override void OnAwake()
    {
        okBtn.Clicked += Exchange;
        cancelBtn.Clicked += () => Hide();
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [Goods cost, Goods gain, string text, var action, var source, var shop])
        {
            Log.Error($"objs length error {objs.Length} ");
            Loop.Routines.NextFrame(() => Hide(true), this);
            return;
        }

        (triangle1, triangle2) = (cost, gain);
        (bi, this.source, openShop) = (action as Dictionary<string, string> ?? [], source as int? ?? 0, shop as int? ?? 0);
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
            UIShop.Open((ShopVisit)openShop, triangle1.Kind == Table.GoodsId.ACoin ? ShopTab.Emeralds : ShopTab.Gifts);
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
