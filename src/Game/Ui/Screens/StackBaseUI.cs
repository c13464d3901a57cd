namespace Petalwheel.Ui;

/// <summary>A screen of the pop-up queue: when it has closed, the next one comes.</summary>
public abstract class StackBaseUI : BaseUI
{
    /// <summary>The queue does not go on after this closing.</summary>
    [NotCopied] protected bool stopPop;

    /// <summary>Does not let the queue go on when this closes.</summary>
    public void StopQueue() => stopPop = true;

    protected override void OnOpen()
    {
        base.OnOpen();
        stopPop = false;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        if (!stopPop)
            PopStackManager.Instance.Pop();
    }
}
