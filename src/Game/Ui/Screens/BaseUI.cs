using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// A screen: the component at the root of its template. <see cref="UIManager"/> opens it and leads it through the steps below; derived classes
/// take part in those that they need, the base's own step first.
/// </summary>
[MakesObject("Screen", FillsCanvas = true, StartsOff = true)]
public partial class BaseUI : Component, IGate
{
    [NotCopied] readonly HeardEvents heard = new();
    [NotCopied] Action? closed;

    /// <summary>What is moved when the screen comes and goes; the whole screen unless the template names another object.</summary>
    public SceneObject m_MainObj = null!;
    public UIDetail m_UIDetail = new();
    public UIAnimatioinDetail m_AnimationDetail = new();

    /// <summary>The top bar has its settings button while this screen is the one that decides about it.</summary>
    [WrittenAs("settings")] public bool ShowSetBtn;

    /// <summary>The screen leaves the top bar to the next one below.</summary>
    [WrittenAs("ignoreTopBar")] public bool IgnoreControlTopBar;

    /// <summary>The counters that the top bar shows while this screen decides about it.</summary>
    [WrittenAs("topBar")] public TopBarType m_TopBarType;

    /// <summary>One that covers everything switches the view of the villa off meanwhile.</summary>
    [WrittenAs("window")] public UIWindowMode m_windowMode;

    /// <summary>Raised once, when the screen has closed; after that nobody listens any more.</summary>
    public event Action? closedEvent
    {
        add => closed += value;
        remove => closed -= value;
    }

    /// <summary>The name it was opened under, without "Activity/".</summary>
    [NotCopied] public string m_PrefabName { get; internal set; } = "";

    [NotCopied] public UILifeCircle m_CurrentStage { get; private set; }

    /// <summary>It was pushed: what lies below it in the stack is switched off while it is there.</summary>
    [NotCopied] public bool m_bPushFlag { get; internal set; }

    /// <summary>It belongs to the game's own ground and not to the resource loader, to which others are given back.</summary>
    [NotCopied] public bool isFromResource { get; internal set; }

    /// <summary>Each opening takes a fresh copy, since the screen leaves itself changed.</summary>
    internal bool IsNeverReused { get; private set; }

    /// <summary>Where the main object stands when nothing moves it: where its template says, unless the screen chooses a place at each opening.</summary>
    internal Vector2 RestingPlace { get; private protected set; }

    /// <summary>How often it began to come or go. What was to follow an earlier movement is out of date.</summary>
    [NotCopied] internal int Turn { get; private set; }

    /// <summary>It has come and not yet begun to go, though a pushed screen may hide it.</summary>
    internal bool IsOpen => m_CurrentStage is UILifeCircle.ShowBegin or UILifeCircle.ShowEnd;

    /// <summary>A second tap while it leaves must not choose something else.</summary>
    bool IGate.IsOpen => m_CurrentStage != UILifeCircle.HideBegin;

    /// <summary>It has come and is not yet gone.</summary>
    internal bool IsShown => IsOpen || m_CurrentStage == UILifeCircle.HideBegin;

    /// <summary>Once, when the screen has been made.</summary>
    protected virtual void OnAwake()
    {
    }

    /// <summary>With each opening and before the screen is switched on.</summary>
    protected virtual void OnOpen()
    {
    }

    /// <summary>
    /// The same with what was sent along by a table, a cutscene or the pop-up queue, which know the screen's name alone. Code says it to a method of the
    /// screen, which <see cref="UIManager.ShowUI{T}(string, Action{T}, string?)"/> calls after this.
    /// </summary>
    protected virtual void InitData(object?[] objs) => OnOpen();

    protected virtual void OnShowBegin()
    {
    }

    /// <summary>It stands still and can be used.</summary>
    protected virtual void OnShowEnd() => CoverVilla();

    protected virtual void OnHideBegin()
    {
        if (m_windowMode == UIWindowMode.FULLSCREEN)
            GameEvents.CameraEvents.EnableMainCamera.SafeInvoke(true);
    }

    protected virtual void OnHideEnd()
    {
        var callbacks = closed;
        closed = null;
        callbacks?.Invoke();
    }

    /// <summary>Listens to an event of the bus until the screen closes.</summary>
    protected void Hear<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate => heard.Add(id, handler);

    /// <summary>Another screen of the stack came on top.</summary>
    protected virtual void OnPause()
    {
    }

    /// <summary>It is the top of the stack again.</summary>
    protected virtual void OnResume()
    {
    }

    /// <summary>The player tapped beside it, and its template lets that close it.</summary>
    public virtual void OnCloseTrigger() => Hide();

    /// <summary>Closes the screen; at once, or after its movement.</summary>
    public virtual void Hide(bool immediately = false) => UIManager.Instance.HideUI(this, immediately);

    /// <summary>Moves the screen in or out and calls back at the end.</summary>
    protected internal virtual void PlayAnimation(Action callback, bool isEnter) => UIAnimationControl.Instance.PlayAnimation(this, callback, isEnter);

    /// <summary>True when Escape is meant for this screen, which then has to answer: nobody else hears of it.</summary>
    protected internal bool TakesBack() => UIManager.Instance.IsTopUI(this) && Loop.Keys.TakeBack();

    /// <summary>Escape was pressed. Only the topmost screen answers.</summary>
    protected virtual void OnAndroidExit()
    {
        if (!TakesBack())
            return;

        switch (m_UIDetail.EscOpType)
        {
            case ESCOperation.Hide:
                Hide();
                break;
            case ESCOperation.Quit:
                AskWhetherToQuit();
                break;
        }
    }

    protected sealed override void OnCreated()
    {
        m_MainObj ??= Object;
        RestingPlace = m_MainObj.Box.AnchoredPosition;
        if (m_windowMode == UIWindowMode.FULLSCREEN)
            Object.GetOrAdd<FillsStage>();

        OnAwake();
    }

    protected override void Update()
    {
        if (Loop.Keys.WentDown(Key.Escape))
            OnAndroidExit();
    }

    /// <summary>Whoever would lose something reads that first.</summary>
    static void AskWhetherToQuit()
    {
        var question = SaveNotice.Reason is { Length: > 0 } reason ? $"{reason}\n{LanguageTool.Get("QuitGame_Unsaved")}" : LanguageTool.Get("QuitGame");
        UIConfirmTips.Ask(ApplicationHelper.ApplicationQuit, static () => { }, question);
    }

    /// <summary>Enters a stage. What belongs to it is a step of its own, since events come between. On its way out a screen takes no more presses. However far it had faded, it comes back whole.</summary>
    internal void Enter(UILifeCircle stage)
    {
        m_CurrentStage = stage;
        if (stage is not (UILifeCircle.InitData or UILifeCircle.HideBegin))
            return;

        Turn++;
        var page = Object.GetOrAdd<GroupFade>();
        page.Clickable = stage == UILifeCircle.InitData;
        if (page.Clickable)
            page.Alpha = 1;
    }

    internal void Prepare(object?[] objs) => InitData(objs);

    internal void Pause() => OnPause();

    internal void Resume() => OnResume();

    /// <summary>Takes the step of a stage.</summary>
    internal void Step(UILifeCircle stage)
    {
        switch (stage)
        {
            case UILifeCircle.ShowBegin:
                OnShowBegin();
                break;
            case UILifeCircle.ShowEnd:
                OnShowEnd();
                break;
            case UILifeCircle.HideBegin:
                heard.End();
                OnHideBegin();
                break;
            case UILifeCircle.HideEnd:
                OnHideEnd();
                break;
        }
    }

    /// <summary>What lies behind a full screen needs no drawing. Whoever shows the villa above one switches the view on again.</summary>
    internal void CoverVilla()
    {
        if (m_windowMode != UIWindowMode.FULLSCREEN)
            return;

        if (Loop.Pictures.Busy)
            Run(CoverLater());
        else
            GameEvents.CameraEvents.EnableMainCamera.SafeInvoke(false);
    }

    /// <summary>The villa is seen until there is something before it.</summary>
    IEnumerator<Wait> CoverLater()
    {
        const double appears = 0.4;
        yield return Wait.Until(() => !Loop.Pictures.Busy);
        yield return Wait.Seconds(appears);

        if (IsOpen && Object.IsActiveInTree)
            GameEvents.CameraEvents.EnableMainCamera.SafeInvoke(false);
    }
}
