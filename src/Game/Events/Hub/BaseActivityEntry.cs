using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of an event in <see cref="UIActivityEntry"/>. It is made anew each time; opened with: the event, the hub, and what the hub was opened with.</summary>
public abstract class BaseActivityEntry : Component, IEventScreen
{
    const double BeforeClosing = 1;

    /// <summary>The counters above this page.</summary>
    [WrittenAs("topBar")] public TopBarType MyTopBar = TopBarType.ACoin | TopBarType.Coin;

    /// <summary>Shows what the player has won there, as soon as the page is in front.</summary>
    [NotCopied] public Action? ShowAwardAction { get; set; }

    [NotCopied] protected UIActivityEntry? ParentUI { get; private set; }

    [NotCopied] readonly HeardEvents heard = new();
    [NotCopied] ActivityLogic? activity;

    /// <summary>The number of the event.</summary>
    public int Id => activity?.ID ?? 0;
    IActivityLogic? IEventScreen.Event => activity;

    public virtual void InitData(object?[] objs)
    {
        activity = objs.At<ActivityLogic?>(0, null);
        ParentUI = objs.At<UIActivityEntry?>(1, null);
        OnOpen();
    }

    /// <summary>The page is made, and not seen yet.</summary>
    protected virtual void OnOpen()
    {
    }

    public virtual void OnShowBegin()
    {
    }

    public virtual void OnShowEnd() => WhenInFront(OnSeen);

    /// <summary>The player looks at the page for the first time since the hub has opened. Whatever comes by itself comes here: on another page nobody would see it.</summary>
    protected virtual void OnSeen()
    {
    }

    public virtual void OnResume()
    {
    }

    public virtual void OnHideBegin() => heard.End();

    public virtual void OnHideEnd()
    {
    }

    /// <summary>Listens to an event of the bus until the page closes.</summary>
    protected void Hear<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate => heard.Add(id, handler);

    /// <summary>Closes the hub.</summary>
    public void Hide(bool immediately = false)
    {
        ShowAwardAction = null;
        ParentUI?.Hide(immediately);
    }

    /// <summary>Closes the hub and shows in the villa what a task of the event has built. After a cutscene the page comes back.</summary>
    internal void ShowBuilt(int task)
    {
        Hide();
        if (Table.Task.Get(task) is { EndBuild: not "" })
        {
            activity?.PlayReward(task);
            return;
        }

        if (Table.Task.Get(task) is { } built)
            new AOPCutscene(task).ExecuteIn(built.AreaID);
    }

    /// <summary>Closes the hub and goes to where won furniture stands.</summary>
    internal void ShowInPlace(Goods furniture)
    {
        WonFurniture.VisitNew(furniture);
        Hide();
    }

    /// <summary>Shows what the player has got. When that was the last of everything, the hub makes way for the closing scene soon afterwards.</summary>
    /// <param name="from">Where the box with it comes from; without a place it needs none.</param>
    /// <param name="then">What follows instead.</param>
    internal void ShowReward(List<Goods> rewards, Vector3? from = null, Action? then = null, string titleKey = "AWARD")
    {
        var title = LanguageTool.Get(titleKey);
        var shown = from is { } place
            ? UIGetReward.OpenBox(rewards, place, title)
            : UIGetReward.Open(rewards, title);
        shown?.StopQueue();
        shown?.CloseCallBack = then ?? HideIfOver;
    }

    void HideIfOver()
    {
        if (this.Exists() && activity is BaseLocalActivityLogic { IsClosing: true })
            Loop.Routines.After(BeforeClosing, () => Hide(immediately: true), this);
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

/// <summary>A page that asks the rules of its event.</summary>
public abstract class BaseActivityEntry<TLogic> : BaseActivityEntry where TLogic : class
{
    protected TLogic Logic => (TLogic)((IEventScreen)this).Event!;
}
