namespace Petalwheel.Ui;

/// <summary>Names a price. Opened with: the price, the text, and what OK does; that one takes the price itself.</summary>
public sealed class UITip : BaseUI
{
    [Bind("Bg/Price/Icon")] Picture Icon = null!;
    [Bind("Bg/Price/Count")] Text NumTxt = null!;
    [Bind("Bg/TipTxt")] Text TipTxt = null!;
    [Bind("Bg/OkBtn")] Button OkBtn = null!;

    [NotCopied] Goods price = new();
    [NotCopied] Action? OkCallback;

    protected override void OnAwake() => OkBtn.Clicked += OkClick;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        price = (Goods)objs[0]!;
        Icon.Sprite = price.Picture;
        NumTxt.Set($"{price.Count}");
        TipTxt.Value = objs.ElementAtOrDefault(1) as string ?? "";
        OkCallback = objs.ElementAtOrDefault(2) as Action;
        m_TopBarType |= CommonUtil.GetTopbarType(price.Kind);
    }

    void OkClick()
    {
        if (m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        if (CommonUtil.IsEnough(price))
            Hide(true);

        OkCallback?.Invoke();
    }
}
