using System.Numerics;

namespace Petalwheel.Map;

/// <summary>What somebody in the villa says. It stands over them for a while; only one can be seen at a time.</summary>
public sealed class UIBubble : BaseUI
{
    const double Seconds = 3;

    /// <summary>How far from the middle of the screen, and how near to its upper and lower edge, somebody can speak without the villa's buttons covering it.</summary>
    const float MostAside = 200, FromTop = 330, FromBottom = 170;

    /// <summary>Of the words, and how far the frame's tail is from their nearer edge.</summary>
    const float Narrowest = 110, Widest = 290, TailAside = 61;

    [Bind("Bubble")] SceneObject bubble = null!;
    [Bind("Bubble/Words")] SceneObject words = null!;
    [Bind("Bubble/Words/Text")] Text text = null!;

    [NotCopied] SceneObject? target;
    [NotCopied] double leftTime;

    /// <summary>What the words cover on the stage.</summary>
    public static Area Seen => Open is { words.Box: var box } ? Area.Around(box.Size).Moved(box.StageCenter) : default;

    static UIBubble? Open => UIManager.Instance.Existing()?.GetUI<UIBubble>(UIModuleEnum.UIBubble) is { IsOpen: true } open ? open : null;

    /// <summary>A lesson, a talk or whatever else lies over the villa has the word.</summary>
    static bool MustBeQuiet => UIManager.Instance.UIStack.Count > 0 || UIManager.Instance.IsUIVisible(UIModuleEnum.UIGuide) || UIManager.Instance.IsUIVisible(UIModuleEnum.UIDialog);

    /// <summary>Shows a text over somebody, unless another bubble is there.</summary>
    /// <param name="context">The key of the text.</param>
    public static void ShowBubble(string context, SceneObject? target)
    {
        if (!target.Exists())
            Log.Error("bubble target is null, context : " + context);
        else if (target.IsActiveInTree && Open is null && !MustBeQuiet)
            UIManager.Instance.ShowUI<UIBubble>(UIModuleEnum.UIBubble, bubble => bubble.Show(LanguageTool.Get(context), target));
    }

    /// <summary>Whether the player could read what is said by whoever has this head.</summary>
    public static bool HasRoomOver(SceneObject head)
    {
        if (MapManager.Camera is not { } camera)
            return false;

        var (place, size) = (camera.ToScreen(head.Place.Position), head.Loop.Stage.Size);
        return MathF.Abs(place.X - size.X / 2) < MostAside && place.Y > FromBottom && place.Y < size.Y - FromTop;
    }

    public static void DestoryAllBubble() => Open?.Hide();

    void Show(string words, SceneObject speaker)
    {
        text.Value = words;
        text.Box.Width = Math.Clamp(text.PreferredWidth, Narrowest, Widest);
        (target, leftTime) = (speaker, Seconds);
        Follow();
        LeanToMiddle();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_bubble);
    }

    protected override void Update()
    {
        base.Update();
        if (!IsOpen)
            return;

        leftTime -= Clocks.GameStep;
        if (leftTime <= 0 || MustBeQuiet || !Follow())
            Hide();
    }

    /// <summary>The words lie to the side that has more room; the frame is turned round for it, the text is not.</summary>
    void LeanToMiddle()
    {
        var side = bubble.Box.AnchoredPosition.X > 0 ? -1 : 1;
        words.Box.AnchoredPosition = words.Box.AnchoredPosition with { X = side * (text.Box.Width / 2 - TailAside) };
        words.Place.LocalScale = text.Place.LocalScale = new Vector3(side, 1, 1);
    }

    /// <summary>False when whoever was speaking has gone.</summary>
    bool Follow()
    {
        if (target is not { IsActiveInTree: true } || MapManager.Camera is not { } camera)
            return false;

        bubble.Box.AnchoredPosition = Box.FromStage(camera.ToScreen(target.Place.Position));
        return true;
    }
}
