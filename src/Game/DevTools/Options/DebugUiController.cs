namespace Petalwheel.DevTools;

/// <summary>The corner button that opens the options, with the frames of the last half second on it. Only testers see it.</summary>
public sealed class DebugUiController : Component
{
    const double Interval = 0.5;

    [Bind("Text")] Text frames = null!;

    double since;
    int count;

    /// <summary>The server may name its testers after the canvas was made.</summary>
    public static void Refresh() =>
        UIManager.Instance.Existing()?.Object.GetAllBelow<DebugUiController>().ForEach(static button => button.Object.Active = GameConfig.DebugEnable);

    protected override void OnCreated() => Object.Active = GameConfig.DebugEnable;

    protected override void Update()
    {
        count++;
        if (Loop.Clocks.Real - since < Interval)
            return;

        frames.Value = $"{count / (Loop.Clocks.Real - since):0}";
        (since, count) = (Loop.Clocks.Real, 0);
    }

    void OnOpenWindow()
    {
        if (UIManager.Instance.GetUI(nameof(UIDebugOptions)) is { } open)
            open.Hide();
        else
            UIManager.Instance.ShowUI(nameof(UIDebugOptions));
    }
}
