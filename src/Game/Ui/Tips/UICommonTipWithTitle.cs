namespace Petalwheel.Ui;

/// <summary>
/// Tells the player something. Opened with: title, text, the button's text, and if wanted what to do afterwards and whether the pop-up queue stops here.
/// </summary>
public sealed class UICommonTipWithTitle : StackBaseUI
{
    [Bind("Bg/titleText")] Text titleText = null!;
    [Bind("Bg/contentText")] Text contentText = null!;
    [Bind("Bg/Button")] Button btn = null!;
    [Bind("Bg/Button/Text")] Text buttonText = null!;

    [NotCopied] Action? callBack;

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
