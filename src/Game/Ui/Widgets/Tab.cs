namespace Petalwheel.Ui;

public enum TabState { Active, Normal, Lock }

public enum TabSelectType { Single, Mulity }

/// <summary>One of several tabs: a button for each of its states, and what is shown while it is the active one.</summary>
public sealed class Tab : Component
{
    public List<SceneObject?> bindObjList = [];
    public Button? btnActive, btnLock, btnNormal;

    /// <summary>It became active; it was tapped although it is locked; it was tapped again.</summary>
    public Signal clickEvent = new(), lockClickEvent = new(), reClickEvent = new();

    /// <summary>Asked before another tab takes its place; false keeps it.</summary>
    [NotCopied] public Func<bool>? leaveFunc;

    [NotCopied] public TabGroup? tabGroup { get; internal set; }
    [NotCopied] public TabState tabState { get; private set; }

    protected override void OnCreated()
    {
        btnNormal?.Clicked += Click;
        btnActive?.Clicked += ReClick;
        btnLock?.Clicked += LockClick;
    }

    public void Click()
    {
        if (tabState == TabState.Normal)
            ChangeTabState(TabState.Active);
        else
            Log.Error("not in Normal state but trigger Click");
    }

    public void ReClick()
    {
        if (tabState == TabState.Active)
            reClickEvent.Raise();
        else
            Log.Error("not in Active state but trigger ReClick");
    }

    public void LockClick()
    {
        if (tabState == TabState.Lock)
            lockClickEvent.Raise();
        else
            Log.Error("not in Lock state but trigger LockClick");
    }

    public void ChangeTabState(TabState state)
    {
        if (state == TabState.Active && tabGroup?.MakeRoomFor(this) == false)
            return;

        tabState = state;
        foreach (var content in bindObjList)
            content?.Active = state == TabState.Active;

        Show(btnActive, TabState.Active);
        Show(btnNormal, TabState.Normal);
        Show(btnLock, TabState.Lock);
        if (state == TabState.Active)
            clickEvent.Raise();
    }

    void Show(Button? look, TabState itsState)
    {
        if (look is not null)
            look.Object.Active = tabState == itsState;
        else if (tabState == itsState)
            Log.Error($"set tab state {itsState} but do not have btn{itsState}");
    }
}

/// <summary>The tabs below it belong together. Of a single selection only one is active.</summary>
public sealed class TabGroup : Component
{
    public TabSelectType selectType;

    [NotCopied] public Tab[] allTabs { get; private set; } = [];

    protected override void OnCreated()
    {
        allTabs = [.. Object.GetAllBelow<Tab>()];
        foreach (var tab in allTabs)
            tab.tabGroup = this;
    }

    /// <summary>Sends the others back, unless one wants to stay.</summary>
    internal bool MakeRoomFor(Tab next)
    {
        if (selectType != TabSelectType.Single)
            return true;

        foreach (var other in allTabs)
        {
            if (other == next || other.tabState != TabState.Active)
                continue;

            if (other.leaveFunc?.Invoke() == false)
                return false;

            other.ChangeTabState(TabState.Normal);
        }

        return true;
    }
}
