namespace Petalwheel.Events;

/// <summary>Tells the rules before the first level of a run.</summary>
public sealed class UITimeLimitedLvlEnterLevelTip : BaseUI
{
    [Bind("Bg/Text")] Text txtTips = null!;

    /// <summary>Called when it begins to close: the clock starts.</summary>
    [NotCopied] public Action? Callback { get; set; }

    /// <summary>Says the text of a key with the seconds that there are.</summary>
    public static UITimeLimitedLvlEnterLevelTip? Open(int seconds, string key) =>
        UIManager.Instance.ShowUI<UITimeLimitedLvlEnterLevelTip>(UIModuleEnum.UITimeLimitedLvlEnterLevelTip, screen => screen.Show(seconds, key));

    void Show(int seconds, string key)
    {
        Callback = null;
        txtTips.Value = string.Format(LanguageTool.Get(key), seconds);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Callback?.Invoke();
    }

    void Close() => Hide(immediately: true);
}
