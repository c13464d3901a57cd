using Petalwheel.DevTools;

namespace Petalwheel.Ui;

/// <summary>Asks whether the game may learn from how the player plays. Opened with the place that asks, and what a yes does.</summary>
public sealed class UIATT : BaseUI
{
    [NotCopied] int showPos;
    [NotCopied] Action? allowed;

    [Sample(UIModuleEnum.UIATT)]
    static void Ask() => UIManager.Instance.ShowUI(UIModuleEnum.UIATT, 1);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (showPos, allowed) = ((int)objs[0]!, objs.ElementAtOrDefault(1) as Action);
    }

    void Allow()
    {
        allowed?.Invoke();
        NativeTool.ShowATT(showPos, _ => Hide());
    }

    void Refuse() => Hide();
}
