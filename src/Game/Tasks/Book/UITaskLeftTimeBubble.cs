using System.Numerics;

namespace Petalwheel.Tasks;

/// <summary>Stands in the villa over what is being built: the time left, then the invitation to end it.</summary>
public sealed class UITaskLeftTimeBubble : BaseUI
{
    const float BounceDepth = 10;

    /// <summary>How quickly it makes room.</summary>
    const float Haste = 6;

    /// <summary>What the clock covers, and then the bouncing tick with its hand, seen from the place over which they hang.</summary>
    static readonly Area clock = new(-98, 35, 98, 85), tick = new(-46, -18 - BounceDepth, 82, 106);

    /// <summary>Those that are there, one for each task that is being built.</summary>
    static readonly LoopLocal<List<UITaskLeftTimeBubble>> bubblePool = new(static () => []);

    [Bind("Bubble")] SceneObject bubble = null!;
    [Bind("Bubble/Run")] Button counting = null!;
    [Bind("Bubble/Run/Text")] Text text = null!;
    [Bind("Bubble/Complete")] Button complete = null!;

    [NotCopied] int taskId, lastTime = int.MinValue;
    [NotCopied] Vector3 target;

    /// <summary>How far it has risen over the heads of those who stand there.</summary>
    [NotCopied] float lift;

    /// <summary>A finger points at something that is done, where the player sees it.</summary>
    public static bool IsPointing => bubblePool.Value.Exists(static shown => shown.complete.Object.IsActiveInTree && shown.Loop.Stage.Window.Contains(shown.complete.Box.StageCenter));

    public static void ShowBubble(int taskId, Vector3 worldPos)
    {
        if (bubblePool.Value.Find(shown => shown.taskId == taskId) is { } known)
            known.bubble.Active = true;
        else if (UIManager.Instance.ShowUI<UITaskLeftTimeBubble>(UIModuleEnum.UITaskLeftTimeBubble, made => made.Show(taskId, worldPos)) is { } made)
            bubblePool.Value.Add(made);
    }

    public static void DestoryAllBubble() => bubblePool.Value.ToList().ForEach(static shown => shown.Hide(immediately: true));

    /// <summary>Shows or hides them all without closing any.</summary>
    public static void SetBubbleActive(bool active) => bubblePool.Value.ForEach(shown => shown.bubble.Active = active);

    protected override void OnAwake()
    {
        counting.Clicked += () => Act(() => UIFinishTask.Open(taskId));
        complete.Clicked += () => Act(() => DataManager.taskInfo.EndTask(taskId));
    }

    void Show(int task, Vector3 place)
    {
        (taskId, target, lastTime, lift) = (task, place, int.MinValue, 0);
        bubble.Active = !CutsceneManager.isInMain;
        Follow();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.TaskFinished, CloseWith);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        bubblePool.Value.Remove(this);
    }

    protected override void Update()
    {
        base.Update();
        Follow();
    }

    static void Act(Action act)
    {
        if (CutsceneManager.isInMain)
            return;

        act();
    }

    void Follow()
    {
        if (MapManager.Camera is { } camera && MapManager.viewRoot is { } villa)
        {
            var at = camera.ToScreen(target);
            var free = villa.LiftOverFaces((complete.Object.Active ? tick : clock).Moved(at));
            lift = bubble.Active ? float.Lerp(lift, free, MathF.Min(1, Haste * (float)Clocks.GameStep)) : free;
            bubble.Box.AnchoredPosition = Box.FromStage(at + new Vector2(0, lift));
        }

        var left = DataManager.taskInfo.TaskLeftTime(taskId);
        if (left == lastTime)
            return;

        lastTime = left;
        text.Value = UIFinishTask.formateTime(left);
        counting.Object.Active = left > 0;
        if (left > 0 || complete.Object.Active)
            return;

        complete.Object.Active = true;
        complete.Object.PunchPosition(new Vector3(0, -BounceDepth, 0), 1, vibrato: 1, elasticity: 0.5).Repeating();
    }

    void CloseWith(int finished)
    {
        if (finished == taskId)
            Hide();
    }
}
