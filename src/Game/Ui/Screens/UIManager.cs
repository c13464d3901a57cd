namespace Petalwheel.Ui;

/// <summary>
/// Owns all screens. It opens them by name, leads each through the stages of its life, and keeps the stack of those in the COMMON layer, where
/// the lower ones are paused.
/// </summary>
public sealed partial class UIManager : S_MonoSingleton<UIManager>
{
    const string ActivityPrefix = "Activity/", WordPrefix = "GameWord";

    /// <summary>These lie below all stacked screens and never take part.</summary>
    static readonly string[] ignorePushUIName = [UIModuleEnum.UIGameLogin, UIModuleEnum.UIMainGameView, UIModuleEnum.CommonPlay, UIModuleEnum.DailyPuzzlePlay];

    /// <summary>Notices that pass by while the player goes on below.</summary>
    static readonly string[] passing = [UIModuleEnum.UISkinShopItemLockTip, UIModuleEnum.UITaskTip];

    /// <summary>All screens there are, also kept ones that are closed. The one that was opened last is the last, unless it has opened below a notice.</summary>
    [NotCopied] public List<BaseUI> UIModulesList { get; } = [];

    /// <summary>The names of the open screens in the COMMON layer, the lowest first.</summary>
    [NotCopied] public List<string> UIStack { get; } = [];

    /// <summary>Stars handed back to the player when tasks were reset; whoever enters the villa gives and clears them.</summary>
    [NotCopied] public int returnedStars, returnFountainStars;

    public BaseUI? ShowUI(string name, params object?[] objs)
    {
        var screen = CreateUI<BaseUI>(name);
        if (screen is not null)
            screen.m_bPushFlag = false;

        return Show(screen, objs);
    }

    /// <summary>Opens a screen and tells it what to show, before it can be seen.</summary>
    public T? ShowUI<T>(string name, Action<T> show, string? prevPath = null) where T : BaseUI => Show(name, show, prevPath, isPushed: false);

    /// <summary>Opens a screen and gives it as its own class.</summary>
    public T? ShowUI<T>(string name, params object?[] objs) where T : class => Show(CreateUI<BaseUI>(name), objs) as T;

    /// <summary>Opens a screen from another folder than its name tells.</summary>
    public T? ShowUIFrom<T>(string name, string prevPath, params object?[] objs) where T : class => Show(CreateUI<BaseUI>(name, prevPath), objs) as T;

    /// <summary>Opens a screen that is there before the resource loader is, and never belongs to it.</summary>
    public T? ShowUIFromRes<T>(string name, string? prevPath, params object?[] objs) where T : class => Show(CreateUI<BaseUI>(name, prevPath, pFromRes: true), objs) as T;

    /// <summary>Opens a screen and switches those below it in the stack off until it closes.</summary>
    public BaseUI? PushUI(string name, params object?[] objs) => PushUI<BaseUI>(name, null, objs);

    /// <summary>The same with a screen that is told what to show, before it can be seen.</summary>
    public T? PushUI<T>(string name, Action<T> show, string? prevPath = null) where T : BaseUI => Show(name, show, prevPath, isPushed: true);

    /// <inheritdoc cref="PushUI(string, object?[])"/>
    public T? PushUI<T>(string name, string? prePath, params object?[] objs) where T : BaseUI
    {
        var screen = CreateUI<T>(name, prePath);
        if (screen is not null)
            screen.m_bPushFlag = true;

        Show(screen, objs);
        return screen;
    }

    /// <summary>Switches off what lies below a screen in the stack until it closes, as if it had been pushed.</summary>
    internal void HideBelow(BaseUI screen)
    {
        screen.m_bPushFlag = true;
        foreach (var name in UIStack.Take(UIStack.LastIndexOf(screen.m_PrefabName)).Reverse())
        {
            if (GetUI(name) is { } below && below != screen)
                below.Object.Active = false;
        }

        MaskPanelControl.UpdateMaskBg(screen);
    }

    /// <summary>Brings a kept screen back as if it had only been paused.</summary>
    public T? ResumeShowUI<T>(string name, params object?[] objs) where T : BaseUI
    {
        if (GetUI<T>(name) is not { } screen)
            return null;

        screen.m_bPushFlag = false;
        if (!IsUIVisible(screen))
            ResumeShowBegin(screen, objs);

        return screen;
    }

    public void HideUI(BaseUI? baseUI, bool immediately = false) => HideBegin(baseUI, immediately);

    public void HideUI(string name, bool immediately = false) => HideBegin(GetUI(name), immediately);

    public void HideAllUI(bool immediately = false)
    {
        foreach (var screen in UIModulesList.ToArray())
            HideBegin(screen, immediately);

        EventDispatcher.TriggerEvent(EventKey.HideAllUI);
    }

    /// <summary>Removes all screens, kept ones too, as a change of scene does.</summary>
    public void DestroyAllUI()
    {
        foreach (var screen in UIModulesList.ToArray())
            StepOut(screen);

        UIModulesList.ForEach(DestroyUI);
        EventDispatcher.TriggerEvent(EventKey.DestroyAllUI);
        UIModulesList.Clear();
        UIStack.Clear();
        MaskPanelControl.UpdateMaskBg(null);
    }

    /// <summary>Closes all stacked screens at once, since another one is to come: none of them comes back for a moment meanwhile, nor does anything that waits.</summary>
    public void ClearUIStack()
    {
        var stacked = UIStack.ConvertAll(GetUI);
        UIStack.Clear();
        foreach (var screen in stacked)
        {
            (screen as StackBaseUI)?.StopQueue();
            screen?.Hide(true);
        }
    }

    /// <summary>Closes the top of the stack.</summary>
    public void Back()
    {
        if (TopOfStack is not { } top)
            return;

        if (IsUIVisible(top))
            HideBegin(top, immediately: false);
        else
            LeaveStack(top);
    }

    /// <summary>The first screen of that name, whether it is open or not; never makes one. Some ask in every frame, so it takes no memory.</summary>
    public BaseUI? GetUI(string? name)
    {
        var stored = StoredName(name ?? "");
        foreach (var screen in UIModulesList)
        {
            if (screen.m_PrefabName == stored)
                return screen;
        }

        return null;
    }

    public T? GetUI<T>(string name) where T : class => GetUI(name) as T;

    public bool IsInstantiateUI(string name) => GetUI(name) is not null;

    public bool IsUIVisible(BaseUI? baseUI) => baseUI.Exists() && baseUI.Object.IsActiveInTree;

    public bool IsUIVisible(string name) => IsUIVisible(GetUI(name));

    public bool IsBelongCommonLayout(BaseUI? baseUI) => baseUI?.m_UIDetail.LayerType == UILayer.COMMON;

    /// <summary>It is for a while before the player's eyes, and takes part in the stack: neither the ground below all others nor a notice above them.</summary>
    internal bool IsStacked(BaseUI screen) => IsBelongCommonLayout(screen) && !ignorePushUIName.Contains(screen.m_PrefabName);

    /// <summary>It lies above the whole stack, and the player has to do with it first.</summary>
    internal static bool IsNotice(BaseUI screen) => screen is { IsOpen: true, m_UIDetail: { LayerType: > UILayer.COMMON, m_HideMaskBg: false } };

    public bool IsDestroy(BaseUI? baseUI) => baseUI?.m_UIDetail.HideType == HideType.DESTROY;

    /// <summary>What lies over the villa or the level: of the screens that are seen the one that was opened last, the MAP layer and passing notices left out.</summary>
    public BaseUI? Cover => FindLastSeen(isGround: false);

    /// <summary>Whether the player looks at this screen: Escape is for it, and whatever explains something there may speak.</summary>
    public bool IsTopUI(BaseUI pUI) => Top() == pUI;

    /// <summary>The screen from which this one was opened: the one that would be on top without it.</summary>
    public BaseUI? OpenerOf(BaseUI screen) => Top(without: screen);

    /// <summary>Where the template of a screen lies.</summary>
    public static string PathOf(string name, string? prevPath = null)
    {
        if (!string.IsNullOrEmpty(prevPath))
            return prevPath + name;

        return name.StartsWith(ActivityPrefix, StringComparison.Ordinal) ? Const.ActivityUIPath + StoredName(name)
            : name.StartsWith(WordPrefix, StringComparison.Ordinal) ? Const.UIs + name
            : Const.FunctionUIPath + name;
    }

    /// <summary>Whether a screen can be opened in this version of the game. What has none must not invite to it.</summary>
    public static bool HasScreen(string name)
    {
        var path = PathOf(name);
        return GameLoop.Current.Assets.Has(AssetKind.Template, path) || (AssetBundleConfig.Instance is { UseAssetBundle: true } && AssetBundleManager.Instance.GetAssetBundleNameByAssetName(path) is { Length: > 0 });
    }

    /// <summary>The screen of that name to be shown next: a kept one, or a new one in whose favour an open one closes at once.</summary>
    public T? CreateUI<T>(string name, string? prevPath = null, bool pFromRes = false) where T : class
    {
        var existing = GetUI(name);
        if (existing is null || existing.m_UIDetail.m_EnableMuti)
            return CreateUIModule(name, prevPath, pFromRes) as T;

        if (existing.m_CurrentStage == UILifeCircle.HideBegin)
            FinishHiding(existing);

        if (!IsDestroy(existing))
            return existing as T;

        if (existing.IsOpen)
            HideBegin(existing, immediately: true);

        return CreateUIModule(name, prevPath, pFromRes) as T;
    }

    T? Show<T>(string name, Action<T> show, string? prevPath, bool isPushed) where T : BaseUI
    {
        if (CreateUI<T>(name, prevPath) is not { } screen)
            return null;

        screen.m_bPushFlag = isPushed;
        ShowBegin(screen, [], () => show(screen));
        return screen;
    }

    /// <summary>What lies below all others has its turn after them, also when it has just come back, but not while a scene has the villa for itself.</summary>
    BaseUI? Top(BaseUI? without = null) => FindLastSeen(isGround: false, without) ?? (CutsceneManager.isInMain ? null : FindLastSeen(isGround: true, without));

    /// <summary>Some ask in every frame, so it takes no memory.</summary>
    BaseUI? FindLastSeen(bool isGround, BaseUI? without = null)
    {
        for (var i = UIModulesList.Count - 1; i >= 0; i--)
        {
            var screen = UIModulesList[i];
            if (screen != without && screen.IsShown && screen.m_UIDetail.LayerType != UILayer.MAP && !passing.Contains(screen.m_PrefabName)
                && ignorePushUIName.Contains(screen.m_PrefabName) == isGround && IsUIVisible(screen))
                return screen;
        }

        return null;
    }

    static string StoredName(string name) => name.StartsWith(ActivityPrefix, StringComparison.Ordinal) ? name.Replace(ActivityPrefix, "") : name;

    BaseUI? CreateUIModule(string name, string? prevPath, bool pFromRes)
    {
        var path = pFromRes && string.IsNullOrEmpty(prevPath) ? Const.UIs + name : PathOf(name, prevPath);
        var thing = pFromRes ? Loop.Assets.Copy(path) : Res.LoadResource<SceneObject>(path);
        if (thing is null)
        {
            Log.Error($"The screen {name} cannot be opened: there is no template {path}");
            return null;
        }

        if (thing.Get<BaseUI>() is not { IsWhole: true } screen)
        {
            Log.Error(thing.Get<BaseUI>() is null ? $"{path} is no screen: its root has to be <Screen>" : $"The screen {name} cannot be opened: it lacks a part");
            if (pFromRes)
                thing.Destroy();
            else
                Res.Recycle(thing);

            return null;
        }

        var (min, max) = (thing.Box.OffsetMin, thing.Box.OffsetMax);
        thing.SetParent(GetLayerParent(screen), keepWorldPlace: false);
        (thing.Box.OffsetMin, thing.Box.OffsetMax) = (min, max);
        thing.Place.LocalScale = System.Numerics.Vector3.One;
        screen.m_PrefabName = string.IsNullOrEmpty(prevPath) && !pFromRes ? StoredName(name) : name;
        screen.isFromResource = pFromRes;
        screen.m_bPushFlag = false;
        UIModulesList.Add(screen);
        return screen;
    }

    /// <summary>What the resource loader has lent goes back to it.</summary>
    static void DestroyUI(BaseUI screen)
    {
        if (!screen.isFromResource)
            Res.Recycle(screen.Object);

        if (screen.isFromResource || screen.IsNeverReused)
            screen.Object.Destroy();
    }
}
