using Petalwheel.DevTools;

namespace Petalwheel.Ui;

/// <summary>Asks whether the game may learn from how the player plays.</summary>
public sealed class UIATT : BaseUI
{
    [NotCopied] int showPos;
    [NotCopied] Action allowed = null!;

    [Sample(UIModuleEnum.UIATT)]
    static void Ask() => Open(1, static () => { });

    /// <param name="place">Where it is asked.</param>
    /// <param name="allowed">What a yes does.</param>
    public static void Open(int place, Action allowed) => UIManager.Instance.ShowUI<UIATT>(UIModuleEnum.UIATT, question => (question.showPos, question.allowed) = (place, allowed));

    void Allow()
    {
        allowed();
        NativeTool.ShowATT(showPos, _ => Hide());
    }

    void Refuse() => Hide();
}
