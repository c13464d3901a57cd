namespace Petalwheel.Story;

/// <summary>Opens any screen by its name.</summary>
public sealed class ShowUIEvent : ScreenHold
{
    public string UIName = "";
    public object[] args = [];

    /// <summary>The cutscene waits until it has closed.</summary>
    public bool isPause;

    protected override BaseUI? Open() => UIManager.Instance.ShowUI(UIName, args) is { } screen && isPause ? screen : null;
}
