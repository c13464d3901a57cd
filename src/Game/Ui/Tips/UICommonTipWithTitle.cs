namespace Petalwheel.Ui;

/// <summary>Tells the player something. The pop-up queue can open it too, with the same arguments and whether it stops there.</summary>
public sealed class UICommonTipWithTitle : StackBaseUI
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
        titleText.Value = objs[0] as string ?? "";
        contentText.Value = objs[1] as string ?? "";
        buttonText.Value = objs[2] as string ?? "";
        callBack = objs.ElementAtOrDefault(3) as Action;
        if (objs.Length == 5)
            stopPop = objs[4] as bool? ?? true;
    }
}
