namespace Petalwheel.Wordplay;

/// <summary>Tells the player that there is no room for more blossoms, so that combos rest for a while.</summary>
public sealed class UILimitTip : BaseUI
{
    Action? okCallback;

    /// <param name="then">What to do when it has closed.</param>
    public static void Open(Action? then) => UIManager.Instance.ShowUI<UILimitTip>(UIModuleEnum.UILimitTip, tip => tip.okCallback = then);

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        okCallback?.Invoke();
    }

    void Ok() => Hide();
}
