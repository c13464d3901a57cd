namespace Petalwheel.Tasks;

/// <summary>
/// The task book: what can be done in the villa now, and for how many stars. It closes as soon as something was begun or done, so that the
/// player sees it happen.
/// </summary>
public sealed class UITask : BaseUI
{
    [Bind("Bg/Assignment")] UITaskAssignment assignment = null!;
    [Bind("Bg/Close")] Button closeBtn = null!;

    [NotCopied] bool isCloseManual;

    public override void OnCloseTrigger()
    {
        base.OnCloseTrigger();
        isCloseManual = true;
    }

    protected override void OnAwake() => closeBtn.Clicked += OnClickBack;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        isCloseManual = false;
        EventDispatcher.AddEventListener<int>(EventKey.TaskBuilding, Close);
        EventDispatcher.AddEventListener<int>(EventKey.TaskFinished, Close);
        assignment.OnInit();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        EventDispatcher.RemoveEventListener<int>(EventKey.TaskBuilding, Close);
        EventDispatcher.RemoveEventListener<int>(EventKey.TaskFinished, Close);
        Loop.InputBlocks.Hold("closing of the task book", this);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        assignment.OnHideEnd();
        if (isCloseManual)
            EventDispatcher.TriggerEvent(EventKey.OnHideTaskManual);
    }

    void OnClickBack() => Hide();

    void Close(int task) => Hide();
}
