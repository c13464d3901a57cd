namespace Petalwheel.Events;

/// <summary>The page of an event in <see cref="UIActivityEntry"/>. It is made anew each time; opened with: the event, the hub, and what the hub was opened with.</summary>
public abstract class BaseActivityEntry : Component
{
    /// <summary>The counters above this page.</summary>
    [WrittenAs("topBar")] public TopBarType MyTopBar = TopBarType.ACoin | TopBarType.Coin;

    /// <summary>Shows what the player has won there, as soon as the page is in front.</summary>
    [NotCopied] public Action? ShowAwardAction { get; set; }

    [NotCopied] protected UIActivityEntry? ParentUI { get; private set; }

    /// <summary>The number of the event.</summary>
    [NotCopied] public int Id { get; private set; }

    public virtual void InitData(object?[] objs)
    {
        Id = (objs.ElementAtOrDefault(0) as IActivityLogic)?.ID ?? 0;
        ParentUI = objs.ElementAtOrDefault(1) as UIActivityEntry;
    }

    public virtual void OnShowBegin()
    {
    }

    public virtual void OnShowEnd()
    {
    }

    public virtual void OnResume()
    {
    }

    public virtual void OnHideBegin()
    {
    }

    public virtual void OnHideEnd()
    {
    }

    /// <summary>Closes the hub.</summary>
    public void Hide(bool immediately = false)
    {
        ShowAwardAction = null;
        ParentUI?.Hide(immediately);
    }

    /// <summary>Closes the hub and shows in the villa what a task of the event has built.</summary>
    internal void ShowBuilt(int task)
    {
        Hide();
        void Look() => MapManager.TellFinishedTask(task);
        if (Table.Task.Get(task) is { } built && AreaManager.Instance.openAreaWithOP(built.AreaID, Look) != 1)
            Look();
    }

    /// <summary>The player looks at this page.</summary>
    protected bool IsInFront => ParentUI is null || ParentUI.CurShowId == Id;

    /// <summary>Calls now if the player looks at this page, or else when it is turned to.</summary>
    protected void WhenInFront(Action show)
    {
        if (IsInFront)
            show();
        else
            ShowAwardAction = show;
    }
}
