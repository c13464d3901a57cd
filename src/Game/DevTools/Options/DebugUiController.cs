namespace Petalwheel.DevTools;

/// <summary>The corner button that opens the options. Only testers see it.</summary>
public sealed class DebugUiController : Component
{
    /// <summary>The server may name its testers after the canvas was made.</summary>
    public static void Refresh() =>
        UIManager.Instance.Existing()?.Object.GetAllBelow<DebugUiController>().ForEach(static button => button.Object.Active = GameConfig.DebugEnable);

    protected override void OnCreated() => Object.Active = GameConfig.DebugEnable;

    void OnOpenWindow()
    {
        if (UIManager.Instance.GetUI(nameof(UIDebugOptions)) is { } open)
            open.Hide();
        else
            UIManager.Instance.ShowUI(nameof(UIDebugOptions));
    }
}
