using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

/// <summary>
/// Leads players through what is new to them, step by step, as the table of steps says. A step waits for something to happen, and then shows its hint or
/// does something. Steps stand in groups; a finished group never comes again, one that is broken off begins anew with the next start.
/// </summary>
public sealed class GuideMananger : D_MonoSingleton<GuideMananger>
{
    /// <summary>What steps wait for.</summary>
    const string OpenUI = "OpenUI", EnterScene = "EnterScene", CutsceneEnd = "CutsceneEnd", Custom = "Custom", EndGuide = "EndGuide";

    /// <summary>What they do without the overlay.</summary>
    const string Cutscene = "cut", OpenScreen = "open", Skip = "skip";

    const int OpeningGroup = 10001, FirstLevelGroup = 10002, DressingRoomGroup = 10008;
    const int OpeningStep = 1001, DressGiftStep = 1026, StoryStep = 2005, LateStep = 6003, PromptStep = 6008;
    const int LivingArea = 1;
    const float BeforeNext = 0.5f, BeforeLate = 1;
    const string NeverSkipped = "OpenUIDatingBySea", Mask = "NextGuideStep";

    /// <summary>The group that is under way; 0 for none.</summary>
    [NotCopied] public int CurentGoupId { get; private set; }

    /// <summary>The step that it is at; 0 for none.</summary>
    [NotCopied] public int CurentStep { get; private set; }

    /// <summary>The player may move the view of the villa.</summary>
    [NotCopied] public bool IsCanControl { get; internal set; } = true;

    [NotCopied] public bool IsGuiding { get; private set; }

    /// <summary>Whoever has told what began the group goes on with this.</summary>
    Action? whenOver;

    /// <summary>The level in which the group has shown something. It ends with it.</summary>
    BaseUI? level;

    static StorageList<int> Finished => DataManager.userInfo.AlreadyGuide;

    TableGuide? Step => Table.Guide.Get(CurentStep);

    /// <summary>Tells the guide that something has happened. Without a guide nothing comes of it.</summary>
    public static void Tell(string signal) => Existing?.CustomTrigger(signal);

    /// <summary>The same, and goes on when the hints that came of it are over; at once if there were none.</summary>
    public static void Tell(string signal, Action then)
    {
        var before = Existing?.CurentGoupId ?? 0;
        Tell(signal);
        if (Existing is { } guide && guide.CurentGoupId != before)
            guide.whenOver = then;
        else
            then();
    }

    /// <summary>Begins with what the account has finished. Who leaves the very first level without a win sees everything once more.</summary>
    public void Init()
    {
        IsCanControl = true;
        if (HasGuideId(FirstLevelGroup) || SROptions.Current.SkipGuide || DataManager.userInfo.Level != 1)
            return;

        LevelMemory.OfStory.Clear();
        Finished.Clear();
    }

    /// <summary>Another account has come.</summary>
    public void Refresh()
    {
        whenOver = null;
        Forget();
        Init();
    }

    public bool HasGuideId(int group) => Finished.Contains(group);

    /// <summary>A feature has shown its first hint itself.</summary>
    public void AddGuideId(int group) => DataManager.userInfo.SaveGuide(group);

    public bool CheckIsFirstCutsceneGuiding() => CurentGoupId == OpeningGroup && CurentStep == OpeningStep;

    public void CustomTrigger(string arg)
    {
        if (arg == "SpellWordSuccess" && Step is { } step)
            TableBI.Guild_succeed(step.Id, step.Tip);

        GuideTrigger(Custom, arg);
    }

    /// <summary>Something has happened: the first step that waits for it starts, if its condition holds.</summary>
    public void GuideTrigger(string triggerType, string arg)
    {
        if (level is not null && !level.Exists())
            BreakOff();

        if (SROptions.Current.SkipGuide && !(triggerType is Custom or EndGuide or OpenUI && arg == NeverSkipped))
            return;

        Report(4);
        var waiting = Waiting();
        Report(5);
        if (waiting.Find(step => step.OPType == triggerType && step.arg == arg && CanTrigger(step)) is not { } next)
            return;

        (CurentGoupId, CurentStep) = (next.Group, next.Id);
        Report(6);
        HandleTrigger(next);
        Report(8);

        void Report(int step)
        {
            if (triggerType == EnterScene)
                MapManager.BIProgress(step);
        }
    }

    /// <summary>The step is done: the next one may follow at once, and the last one ends its group for good.</summary>
    public void CompleteStep()
    {
        if (Step is not { } done)
            return;

        IsGuiding = false;
        TableBI.Guild_succeed(done.Id, done.Tip);
        if (done.LockOperate == 1)
            UIManager.Instance.MaskUI(true, Mask);

        var following = FollowerOf(done);
        CompleteGroup(done, isLast: following is null);
        if (following?.OPType == EndGuide)
            CommonUtil.DelayCall(done.Id == LateStep ? BeforeLate : 0, () => GuideTrigger(EndGuide, $"{done.Id}"));
    }

    /// <summary>The group cannot go on, and tries again with the next start.</summary>
    internal void BreakOff()
    {
        Forget();
        Unlock();
    }

    /// <summary>The overlay stands: the input that was held until then is free.</summary>
    internal static void Unlock() => UIManager.Instance.MaskUI(false, Mask);

    protected override void Initialize()
    {
        EventDispatcher.AddEventListener(EventKey.UIShowEnd, OnScreen);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnScene);
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, OnCutscene);
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveEventListener(EventKey.UIShowEnd, OnScreen);
        EventDispatcher.RemoveEventListener(EventKey.SceneFinishedLoading, OnScene);
        EventDispatcher.RemoveEventListener(EventKey.CutsceneEnd, OnCutscene);
    }

    /// <summary>A hint that was open where the player comes from is gone.</summary>
    void OnScene(string scene)
    {
        IsGuiding = false;
        MapManager.BIProgress(3);
        GuideTrigger(EnterScene, scene);
    }

    void OnCutscene(string cutscene) => GuideTrigger(CutsceneEnd, cutscene);

    void OnScreen(BaseUI screen)
    {
        if (screen.Object.Name is not (UIModuleEnum.UIGuide or "UIBubble"))
            SceneLoadManager.WhenOpen(() => Run(Explain(screen)));
    }

    /// <summary>A screen that still lies behind the curtain, or already below something else, is explained when the player looks at it.</summary>
    IEnumerator<Wait> Explain(BaseUI screen)
    {
        var visit = new Visit(screen);
        if (!visit.IsSeen)
            yield return UntilSeen(visit);

        if (visit.IsSeen)
            GuideTrigger(OpenUI, screen.Object.Name);
    }

    /// <summary>What lies over the screen can be put away, and the screen be closed.</summary>
    static Wait UntilSeen(Visit visit)
    {
        Unlock();
        return Wait.Until(() => visit.IsSeen || visit.IsOver);
    }

    /// <summary>The next step of the group that is under way, else the first step of each group that is still to come.</summary>
    List<TableGuide> Waiting() => CurentGoupId == 0
        ? Table.Guide.GetAll().FindAll(step => step.pre == 0 && !HasGuideId(step.Group))
        : Table.Guide.GetAll().FindAll(step => step.Group == CurentGoupId && step.pre == CurentStep);

    /// <summary>A scene waits until no other one has the villa for itself.</summary>
    static bool CanTrigger(TableGuide step) =>
        !(step.GuideType == Cutscene && CutsceneManager.isInMain) && ConditionManager.Instance.CheckCondition(step.Condition) && (step.Group != DressingRoomGroup || AssetBundleManager.Instance.IsAssetDone("Avatar", true));

    static TableGuide? FollowerOf(TableGuide step) => Table.Guide.GetAll().Find(other => other.Group == step.Group && other.pre == step.Id);

    /// <summary>Some groups never come again from an earlier step on.</summary>
    void CompleteGroup(TableGuide done, bool isLast)
    {
        if (done.IsSave == 1 || isLast)
            AddGuideId(CurentGoupId);

        if (isLast)
            Forget();
    }

    void HandleTrigger(TableGuide step)
    {
        IsGuiding = true;
        switch (step)
        {
            case { GuideType: Cutscene } when !char.IsAsciiDigit(step.args[0]):
                if (step.Id == OpeningStep)
                    MapManager.BIProgress(7);

                TableBI.Guild_succeed(step.Id, step.Tip);
                PlayInItsArea(step.args);
                break;
            case { GuideType: Cutscene }:
                AreaManager.Instance.openAreaWithOP(LivingArea, new AOPCutscene(int.Parse(step.args)));
                CompleteStep();
                break;
            case { GuideType: OpenScreen, Id: StoryStep }:
                UIManager.Instance.ShowUI(step.args, (int)ShopVisit.StoryPack, (int)ShopTab.Stories);
                CompleteStep();
                break;
            case { OPType: EndGuide, Id: DressGiftStep }:
                Give(Table.string2List_Triangle_int_int_int(step.args));
                break;
            case { GuideType: Skip }:
                UIManager.Instance.HideUI(UIModuleEnum.UIGuide);
                CompleteStep();
                break;
            default:
                Run(ShowHint(step));
                break;
        }
    }

    /// <summary>The level that is played, if the step shows something in it.</summary>
    static BaseUI? LevelOf(TableGuide step) =>
        LevelManager.CurBasePlay is BaseUI shown && shown.Exists() && GuideUI.PathOf(step).StartsWith(shown.Object.Path + "/", StringComparison.Ordinal) ? shown : null;

    /// <summary>The hint stands there as soon as the player looks at its thing. When that has gone before, or the player has, the group is broken off.</summary>
    IEnumerator<Wait> ShowHint(TableGuide step)
    {
        var (played, follows) = (LevelOf(step), step is { OPType: EndGuide, Id: not PromptStep });
        level = played ?? level;
        if (played is not null || follows)
        {
            // Nothing comes between a word and the hint that follows it.
            var hold = played is null ? null : Loop.InputBlocks.Hold("the next hint is on its way", played);
            yield return Wait.Seconds(BeforeNext);
            hold?.Release();
        }

        var visit = (played ?? ScreenOf(step)) is { } screen ? new Visit(screen) : null;
        if (visit is { IsSeen: false })
            yield return UntilSeen(visit);

        if (CurentStep != step.Id)
            yield break;

        if (visit?.IsOver ?? (follows && SceneLoadManager.Instance.IsChanging))
            BreakOff();
        else
            GuideUI.Open(step.Id);
    }

    /// <summary>Where the thing is that a step shows. What hangs in the villa itself is seen together with the main view.</summary>
    static BaseUI? ScreenOf(TableGuide step)
    {
        var screen = UIManager.Instance.UIModulesList.Find(screen => screen.IsOpen && GuideUI.PathOf(step).Contains(screen.Object.Path + "/"));
        return screen?.m_UIDetail.LayerType == UILayer.MAP ? UIManager.Instance.GetUI(UIModuleEnum.UIMainGameView) : screen;
    }

    /// <summary>A scene elsewhere leads the player there: "T_h_task30114 2" plays in area 2.</summary>
    static void PlayInItsArea(string args)
    {
        var parts = args.Split(' ');
        new AOPCutscene(taskID: 0, parts[0]).ExecuteIn(parts.Length > 1 ? int.Parse(parts[1]) : AreaManager.Instance.currentAreaID);
    }

    void Forget()
    {
        var goesOn = whenOver;
        (CurentGoupId, CurentStep, IsGuiding, level, whenOver) = (0, 0, false, null, null);
        goesOn?.Invoke();
    }

    /// <summary>The dressing room turns to where the gift hangs.</summary>
    static void Give(List<Goods> gifts)
    {
        DataManager.userInfo.Give(gifts, Const.FormatAction(DataAction.Avatar, "0", "0", "0"));
        if (Table.Dress.Get(gifts[0].Item) is { } dress)
            EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, (DressUIShortType)dress.AvatarPartID);

        UIGetReward.Open(gifts, LanguageTool.Get("Clothes_Shop01"));
    }

    /// <summary>A screen from its opening until it closes.</summary>
    sealed class Visit(BaseUI screen)
    {
        readonly int turn = screen.Turn;

        public bool IsOver => !screen.Exists() || !screen.IsOpen || screen.Turn != turn;
        public bool IsSeen => !IsOver && UIManager.Instance.IsTopUI(screen);
    }
}
