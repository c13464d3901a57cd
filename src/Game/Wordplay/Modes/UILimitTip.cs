namespace Petalwheel.Wordplay;

/// <summary>Tells the player that there is no room for more blossoms, so that combos rest for a while.</summary>
public sealed class UILimitTip : BaseUI
{
    Action? okCallback;

    /// <summary>Takes what to do when it has closed.</summary>
    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        okCallback = objs.FirstOrDefault() as Action;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        okCallback?.Invoke();
    }

    void Ok() => Hide();
}
