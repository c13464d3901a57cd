using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Reacts to all screens as they come and go: their sounds, the main view that makes room for them, the top bar that follows them.
/// Shows short messages, and darkens everything for a moment.
/// </summary>
public sealed class UICommonLogic : S_MonoSingleton<UICommonLogic>
{
    const string Toast = "DefaultTipMessage";

    /// <summary>The main view stays beside these.</summary>
    static readonly string[] ignoreMainGameViewBlockList = [UIModuleEnum.UIMainGameView, UIModuleEnum.UIGameLogin, UIModuleEnum.UIGameLoading];

    /// <summary>They may be wanted at any moment, and then at once.</summary>
    static readonly string[] commonTemplates =
        [UIModuleEnum.UIConfirmTips, UIModuleEnum.UICommonTipWithTitle, UIModuleEnum.UITip, UIModuleEnum.UIConfirmExchangeTip, Toast];

    [NotCopied] TipMessage? message, customMessage;
    [NotCopied] bool isPlayingCutscene, isTopBarDue, isListening;

    /// <summary>The dark is closing in, or has not opened again yet.</summary>
    [NotCopied] public bool IsBlack { get; private set; }

    /// <summary>The player looks at the villa.</summary>
    public static bool IsOnMap => SceneLoadManager.GetActiveSceneName() == SceneName.MapScene;

    /// <summary>How many open screens keep the main view away.</summary>
    public int MainUIOpenBlock => Screens.UIModulesList.Count(static screen => screen.IsShown && KeepsMainViewAway(screen));

    public UITopBar topBar => UITopBar.Instance;

    static UIManager Screens => UIManager.Instance;

    /// <summary>Begins to listen. A start that is tried again finds it listening.</summary>
    public void Init()
    {
        if (isListening)
            return;

        isListening = true;
        Loop.Device.NotOpened += NativeTool.HandOver;
        EventDispatcher.AddEventListener(EventKey.CutsceneStart, _ => SetCutscene(true));
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, _ => SetCutscene(false));
        EventDispatcher.AddEventListener(EventKey.UIShowBegine, OnShowBegin);
        EventDispatcher.AddEventListener(EventKey.UIHideBegine, OnHideBegin);
        EventDispatcher.AddEventListener(EventKey.UIHideEnd, OnHideEnd);
        EventDispatcher.AddEventListener(EventKey.DestroyAllUI, RefreshTopBar);
        RefreshTopBar();
        Run(PrepareCommonScreens());
    }

    /// <summary>Shows a message that goes by itself. A new one takes the place of the last.</summary>
    public void ShowMessage(string text, bool isShowLock = false) => Raise(ref message, Toast, text, isShowLock, () => message = null);

    /// <summary>Shows a message of another look beside something.</summary>
    public void ShowCustomMessage(string name, string text, Place anchor, float x = 0, float y = 0, float z = 0)
    {
        Raise(ref customMessage, name, text, isShowLock: false, () => customMessage = null);
        if (customMessage is null)
            return;

        customMessage.Place.Position = anchor.Position;
        customMessage.Place.LocalPosition += new Vector3(x, y, z);
    }

    /// <summary>Lets the dark close in from all sides, stay a while, and open again.</summary>
    public void ShowBlackScreen(float fadeTime, float wait, Action? callback = null)
    {
        if (IsBlack)
        {
            Log.Error("already playing black screen!");
            return;
        }

        Run(Darken(fadeTime, wait, callback));
    }

    /// <summary>At the end of the frame, when all that opens and closes in it has done so.</summary>
    public void RefreshTopBar()
    {
        if (isTopBarDue)
            return;

        isTopBarDue = true;
        Run(TellTopBar());
    }

    /// <summary>Lets the main view come or go, as the other screens want it.</summary>
    public void RefreshMainUI()
    {
        if (!IsOnMap)
            return;

        if (IsMainViewFree && !IsMainViewOpen)
            ShowMainGameView();
        else if (!IsMainViewFree && IsMainViewOpen)
            CloseMainGameView();
    }

    public void ShowMainGameView() => Run(OpenMainView());

    public void CloseMainGameView() => Run(HideMainView());

    /// <summary>The screen whose counters are shown.</summary>
    BaseUI? LeaderOfTopBar => Screens.UIModulesList.FindLast(screen => Screens.IsUIVisible(screen) && !screen.IgnoreControlTopBar && !(isPlayingCutscene && screen is UIMainGameView));

    bool IsMainViewFree => MainUIOpenBlock == 0 && !isPlayingCutscene;

    /// <summary>One that is on its way out comes back when it is wanted again.</summary>
    static bool IsMainViewOpen => Screens.GetUI(UIModuleEnum.UIMainGameView) is { IsOpen: true };

    static bool KeepsMainViewAway(BaseUI screen) => Screens.IsBelongCommonLayout(screen) && !ignoreMainGameViewBlockList.Contains(screen.m_PrefabName);

    void SetCutscene(bool isPlaying)
    {
        isPlayingCutscene = isPlaying;
        RefreshMainUI();
        RefreshTopBar();
    }

    void OnShowBegin(BaseUI screen)
    {
        if (screen.m_UIDetail.m_PlayDefaultEntrySound)
            SoundPlay.PlayPanel(Table.Sound.sfx_common_panel_show);

        Follow(screen);
    }

    void OnHideBegin(BaseUI screen)
    {
        if (screen.m_UIDetail.m_PlayDefaultExitSound)
            SoundPlay.PlayPanel(Table.Sound.sfx_common_panel_close);

        topBar.StandOver(LeaderOfTopBar);
    }

    void OnHideEnd(BaseUI screen) => Follow(screen);

    void Follow(BaseUI screen)
    {
        if (KeepsMainViewAway(screen))
            RefreshMainUI();

        if (!screen.IgnoreControlTopBar)
            RefreshTopBar();
    }

    /// <summary>Reading a template takes some milliseconds; while the game is loading nobody notices them.</summary>
    static IEnumerator<Wait> PrepareCommonScreens()
    {
        foreach (var name in commonTemplates)
        {
            yield return Wait.Frame;
            Res.Recycle(Res.LoadResource<SceneObject>(UIManager.PathOf(name)));
        }
    }

    IEnumerator<Wait> TellTopBar()
    {
        yield return Wait.EndOfFrame;
        isTopBarDue = false;
        var screen = LeaderOfTopBar;
        topBar.Show(screen?.m_TopBarType ?? TopBarType.None, screen?.ShowSetBtn ?? false);
        topBar.StandOver(screen);
    }

    IEnumerator<Wait> OpenMainView()
    {
        yield return Wait.EndOfFrame;
        if (!IsMainViewFree || IsMainViewOpen)
            yield break;

        Screens.ClearUIStack();
        Screens.ShowUI(UIModuleEnum.UIMainGameView);
        topBar.EnterMainUI(true);
    }

    IEnumerator<Wait> HideMainView()
    {
        yield return Wait.EndOfFrame;
        if (IsMainViewFree)
            yield break;

        Screens.HideUI(UIModuleEnum.UIMainGameView);
        topBar.EnterMainUI(false);
    }

    static void Raise(ref TipMessage? toast, string template, string text, bool isShowLock, Action forget)
    {
        if (!toast.Exists())
        {
            if (Res.LoadResource<SceneObject>(Const.FunctionUIPath + template) is not { } thing)
                return;

            thing.SetParent(Screens.TipLayer, keepWorldPlace: false);
            thing.Place.LocalScale = Vector3.One;
            toast = thing.Get<TipMessage>()!;
        }

        var rising = toast;
        rising.Object.MoveToFront();
        rising.Reset();
        rising.setTip(text, isShowLock);
        rising.StartAnim(() =>
        {
            rising.Reset();
            forget();
            Res.Recycle(rising.Object);
        });
    }

    IEnumerator<Wait> Darken(float fadeTime, float wait, Action? callback)
    {
        const float clear = 1.5f;
        var night = Color.Parse("#2B1830");
        IsBlack = true;
        var dark = new SceneObject("BlackScreen", Screens.Object).Add<Picture>();
        (dark.Box.AnchorMin, dark.Box.AnchorMax) = (Vector2.Zero, Vector2.One);
        (dark.Sprite, dark.Color, dark.Look) = (Sprite.Plain, night, Loop.Looks.Find("Radius")!.Copy());
        Loop.Tweens.Number(clear, 0, fadeTime, radius => dark.Look.Hole = (float)radius, dark).With(Ease.Linear);
        yield return Wait.Seconds(fadeTime + wait);
        Loop.Tweens.Number(0, clear, fadeTime, radius => dark.Look.Hole = (float)radius, dark).With(Ease.Linear);
        yield return Wait.Seconds(fadeTime);
        dark.Object.Destroy();
        IsBlack = false;
        callback?.Invoke();
    }
}
