namespace Petalwheel.Ui;

/// <summary>Names a price.</summary>
public sealed class UITip : BaseUI
{
    [Bind("Bg/Price/Icon")] Picture Icon = null!;
    [Bind("Bg/Price/Count")] Text NumTxt = null!;
    [Bind("Bg/TipTxt")] Text TipTxt = null!;
    [Bind("Bg/OkBtn")] Button OkBtn = null!;

    [NotCopied] Goods price = new();
    [NotCopied] Action? OkCallback;

    /// <param name="ok">Takes the price itself, or says that there is too little.</param>
    public static void Open(Goods price, string text, Action? ok) => UIManager.Instance.ShowUI(UIModuleEnum.UITip, price, text, ok);

    protected override void OnAwake() => OkBtn.Clicked += OkClick;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        price = (Goods)objs[0]!;
        Icon.Sprite = price.Picture;
        NumTxt.Set($"{price.Count}");
        TipTxt.Value = objs.ElementAtOrDefault(1) as string ?? "";
        OkCallback = objs.ElementAtOrDefault(2) as Action;
        m_TopBarType = CommonUtil.GetTopbarType(price.Kind);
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
