namespace Petalwheel.Ui;

/// <summary>
/// Offers one kind of goods for another. Opened with: the price, the gain, the text, and for the reports the action, the source and the shop's page.
/// </summary>
public sealed class UIConfirmExchangeTip : BaseUI
{
    [Bind("Bg/Content")] Text Content = null!;
    [Bind("Bg/Buttons/Ok")] Button OkBtn = null!;
    [Bind("Bg/Buttons/Cancel")] Button CancelBtn = null!;
    [Bind("Bg/Goods/Cost/Icon")] Picture Image1 = null!;
    [Bind("Bg/Goods/Cost/Count")] Text Count1 = null!;
    [Bind("Bg/Goods/Gain/Icon")] Picture Image2 = null!;
    [Bind("Bg/Goods/Gain/Count")] Text Count2 = null!;

    [NotCopied] Goods triangle1 = new(), triangle2 = new();
    [NotCopied] Dictionary<string, string> bi = [];
    [NotCopied] int source, openShop;

    protected override void OnAwake()
    {
        OkBtn.Clicked += Exchange;
        CancelBtn.Clicked += () => Hide();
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
        Image1.Sprite = cost.Picture;
        Image2.Sprite = gain.Picture;
        Count1.Set($"{Math.Abs(cost.Count)}");
        Count2.Value = CommonUtil.Times(gain.Count);
        Content.Value = text;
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
