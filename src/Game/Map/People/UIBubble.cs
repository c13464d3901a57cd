using System.Numerics;

namespace Petalwheel.Map;

/// <summary>What somebody in the villa says. It stands over them for a while; only one can be seen at a time. Opened with the text's key and who says it.</summary>
public sealed class UIBubble : BaseUI
{
    const double Seconds = 3;

    [Bind("Bubble")] SceneObject bubble = null!;
    [Bind("Bubble/Words/Text")] Text text = null!;

    [NotCopied] SceneObject? target;
    [NotCopied] double leftTime;

    static UIBubble? Open => UIManager.Instance.Existing()?.GetUI<UIBubble>(UIModuleEnum.UIBubble) is { IsOpen: true } open ? open : null;

    /// <summary>Shows a text over somebody, unless another bubble is there.</summary>
    public static void ShowBubble(string context, SceneObject? target)
    {
        if (!target.Exists())
            Log.Error("bubble target is null, context : " + context);
        else if (Open is null)
            UIManager.Instance.ShowUI(UIModuleEnum.UIBubble, context, target);
    }

    public static void DestoryAllBubble() => Open?.Hide();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        text.Value = LanguageTool.Get((string)objs[0]!);
        (target, leftTime) = ((SceneObject)objs[1]!, Seconds);
        Follow();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_bubble);
    }

    protected override void Update()
    {
        base.Update();
        if (!IsOpen || !Follow())
            return;

        leftTime -= Clocks.GameStep;
        if (leftTime <= 0)
            Hide();
    }

    bool Follow()
    {
        if (!target.Exists() || MapManager.Camera is not { } camera)
            return false;

        bubble.Box.AnchoredPosition = Box.FromStage(camera.ToScreen(target.Place.Position));
        return true;
    }
}
