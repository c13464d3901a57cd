/*
 * Shows a price, a text and one button; Show keeps the price and the callback, and OkClick uses
 * both when the button is tapped.
 */
namespace Petalwheel.Ui;

/// <summary>Names a price.</summary>
public sealed class UITip : BaseUI, IQuestion
{
    [Bind("Bg/Price/Icon")] Picture icon = null!;
    [Bind("Bg/Price/Count")] Text numTxt = null!;
    [Bind("Bg/TipTxt")] Text tipTxt = null!;
    [Bind("Bg/OkBtn")] Button okBtn = null!;

    [NotCopied] Goods price = new();
    [NotCopied] Action? okCallback;

    /// <param name="ok">Takes the price itself, or says that there is too little.</param>
    public static UITip? Open(Goods price, string text, Action? ok) => UIManager.Instance.ShowUI<UITip>(UIModuleEnum.UITip, tip => tip.Show(price, text, ok));

    protected override void OnAwake() => okBtn.Clicked += OkClick;

    void Show(Goods price, string text, Action? ok)
    {
        (this.price, okCallback) = (price, ok);
        icon.Sprite = price.Picture;
        numTxt.Set($"{price.Count}");
        tipTxt.Value = text;
        m_TopBarType = CommonUtil.GetTopbarType(price.Kind);
    }

    void OkClick()
    {
        // Drops taps once hiding has begun, so a second tap can't run the callback again.
        if (m_CurrentStage >= UILifeCircle.HideBegin)
            return;

        // With too little the dialog stays open. The callback runs either way and isn't told
        // which, and nothing is deducted here.
        if (CommonUtil.IsEnough(price))
            Hide(true);

        okCallback?.Invoke();
    }
}
