namespace Petalwheel.Ui;

// Two blocks on the player's input: one for what must not be disturbed, one for answers of a server.
public sealed partial class UIManager
{
    const float NetMaskDelay = 0.5f;

    [Bind("MaskEventPanel")] public SceneObject MaskEventPanel = null!;

    /// <summary>Shows that the game waits for a server.</summary>
    [Bind("NetMaskEventPanel")] public SceneObject NetMaskEventPanel = null!;
    [Bind("NetMaskEventPanel/Bg/Blossom")] TweenRotationEuler waiting = null!;

    [NotCopied] readonly InputBlocker mask = new("mask"), netMask = new("net mask");

    public int MaskCount => mask.Count;
    public int NetMaskCount => netMask.Count;

    /// <summary>Blocks all input at once, or takes one block off. A block with a key ends only with that key.</summary>
    public void MaskUI(bool isMask, string maskKey = "")
    {
        mask.Change(isMask, maskKey);
        ShowMask();
    }

    /// <summary>The same while the game waits for a server. A short wait is not noticed: it blocks after half a second.</summary>
    public void NetMask(bool isMask, string maskKey = "")
    {
        netMask.Change(isMask, maskKey);
        CommonUtil.DelayCall(NetMaskDelay, ShowNetMask);
    }

    public void clearMaskUI()
    {
        mask.Clear();
        ShowMask();
    }

    void ShowMask()
    {
        MaskEventPanel.Active = mask.Count > 0;
        mask.Hold(Loop.InputBlocks, MaskEventPanel.Active);
    }

    void ShowNetMask()
    {
        var isNew = !NetMaskEventPanel.Active;
        NetMaskEventPanel.Active = netMask.Count > 0;
        if (isNew && NetMaskEventPanel.Active)
            waiting.PlayForward();

        netMask.Hold(Loop.InputBlocks, NetMaskEventPanel.Active);
    }
}
