namespace Petalwheel.Ui;

/// <summary>Tells the player something. The pop-up queue can open it too, with the same arguments and whether it stops there.</summary>
public sealed class UICommonTipWithTitle : StackBaseUI, IQuestion
{
    [Bind("Bg/titleText")] Text titleText = null!;
    [Bind("Bg/contentText")] Text contentText = null!;
    [Bind("Bg/Button")] Button btn = null!;
    [Bind("Bg/Button/Text")] Text buttonText = null!;

    [NotCopied] Action? callBack;

    /// <param name="button">By default "OK".</param>
    /// <param name="then">Follows once, however it is closed.</param>
    public static UICommonTipWithTitle? Say(string title, string text, string? button = null, Action? then = null) =>
        UIManager.Instance.Existing()?.ShowUI<UICommonTipWithTitle>(UIModuleEnum.UICommonTipWithTitle, title, text, button ?? LanguageTool.Get("Button_ok"), then);

    /// <summary>However it is closed, what was to follow follows once.</summary>
    public override void Hide(bool immediately = false)
    {
        base.Hide(immediately);
        var callback = callBack;
        callBack = null;
        callback?.Invoke();
    }

    protected override void OnAwake() => btn.Clicked += () => Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        titleText.Value = objs.At(0, "");
        contentText.Value = objs.At(1, "");
        buttonText.Value = objs.At(2, "");
        callBack = objs.At<Action?>(3, null);
        stopPop = objs.At(4, stopPop);
    }
}
