namespace Petalwheel.Ui;

/// <summary>
/// Announcements, offers, rewards and cutscenes wait here and are shown one at a time, while the player has nothing else before the eyes: no other screen,
/// no cutscene that has the villa for itself, no lesson, and no level. Every arrival in the villa lets the queue go on.
/// </summary>
public sealed class PopStackManager : D_MonoSingleton<PopStackManager>
{
    const int UsualRank = 6, LastRank = int.MaxValue;
    const double BeforeFlights = 1.8, BetweenFlights = 1;

    readonly SortedDictionary<PopType, List<BasePopData>> popDic = [];
    PopCutSceneData? popCutSceneData;
    bool isFly, hasAnnounced;

    /// <summary>Only a notice was in the way, after which the main view does not come back, since it has never gone.</summary>
    bool isHeldUp;

    /// <summary>Nothing is shown meanwhile, but all can be added.</summary>
    public bool IsPause { get; set; }

    List<BasePopData> Screens => popDic[PopType.UIPop];

    public static bool IsPlayerFree => Obstacle is null;

    /// <summary>What the player has before the eyes already; none for who is free. On the way to another scene whatever opened would be gone at once.</summary>
    static string? Obstacle =>
        AreaManager.Existing is { hasAreaOP: true } ? "what the player has come to another area for"
        : CutsceneManager.isInMain ? "a cutscene"
        : GuideMananger.Existing is { IsGuiding: true } ? "a lesson"
        : LevelManager.playType == PlayType.DAILY_PUZZLE ? "the puzzle of the day"
        : SceneLoadManager.Instance is { IsChanging: true } ? "the way to another scene"
        : SceneLoadManager.Instance is { CurrentSceneName: SceneName.GamePlayScene } ? "a level"
        : UIManager.Instance is not { } screens ? "the start of the game"
        : screens.UIStack.LastOrDefault() ?? screens.Cover?.m_PrefabName;

    /// <summary>To be shown after all others.</summary>
    public void Push(string uiName, params object?[] objs) => Add(uiName, LastRank, objs);

    /// <summary>
    /// For what is not urgent. It comes after everything else, and only on a visit that has not brought much; otherwise it is forgotten, and whoever wants it
    /// shown pushes it again on the next visit.
    /// </summary>
    public void PushWhenQuiet(string uiName, params object?[] objs) => PushWhenQuiet(new PopData(uiName, objs, PopType.WhenQuiet) { CanWait = true });

    /// <summary>The same for something that has a price: one a day opens by itself, and only once the player has won a level.</summary>
    public void PushOffer(string uiName, params object?[] objs) => PushWhenQuiet(new PopData(uiName, objs, PopType.WhenQuiet) { CanWait = true, IsOffer = true });

    /// <summary>A question to the player, which comes alone: on a visit that brings nothing else. Until it has been asked it is pushed again on each visit.</summary>
    public void PushQuestion(string uiName, Action whenAsked)
    {
        popDic[PopType.Question].RemoveAll(waiting => waiting is PopData same && same.UIName == uiName);
        popDic[PopType.Question].Add(new PopData(uiName, [], PopType.Question) { WhenShown = whenAsked });
    }

    public void EnQueue(string uiName, params object?[] objs) => Add(uiName, UsualRank, objs);

    public void PushRank(string uiName, int rank, params object?[] objs) => Add(uiName, rank, objs);

    public void Add(string uiName, int rank, params object?[] objs)
    {
        var place = rank == LastRank ? -1 : Screens.FindIndex(other => other.rank >= rank);
        Screens.Insert(place < 0 ? Screens.Count : place, new PopData(uiName, objs) { rank = rank });
    }

    /// <summary>Puts an announcement before all else. Only one waits there: that of the smallest rank. A visit brings one.</summary>
    public void EnActivityQueue(string uiName, int rank, params object?[] objs)
    {
        if (hasAnnounced)
            return;

        if (Screens is [{ rank: < UsualRank } waiting, ..])
        {
            if (rank >= waiting.rank)
                return;

            Screens.RemoveAt(0);
        }

        Screens.Insert(0, new PopData(uiName, objs) { rank = rank, CanWait = true });
    }

    /// <summary>The player looks at this screen already: takes out the first of that name whose first argument is this number, and what would open it on a quiet visit.</summary>
    public void ToDel(string uiName, int id)
    {
        popDic[PopType.WhenQuiet].RemoveAll(waiting => waiting is PopData quiet && quiet.UIName == uiName);
        var place = Screens.FindIndex(waiting => waiting is PopData { objs: [int first, ..] } screen && screen.UIName == uiName && first == id);
        if (place >= 0)
            Screens.RemoveAt(place);
    }

    /// <summary>
    /// One that waits already is not shown twice. Who has been away long enough for several events to end sees one goodbye; others come on the next visit, while it is time.
    /// </summary>
    public void EnQueueCutScene(PopCutSceneData data)
    {
        var scenes = popDic[PopType.CutScene];
        if (data.CutSceneName != "" && scenes.Exists(waiting => waiting is PopCutSceneData same && same.CutSceneName == data.CutSceneName))
            return;

        var farewell = scenes.FindIndex(static waiting => waiting is PopCutSceneData { IsFarewell: true });
        if (data.IsFarewell && (farewell >= 0 || (CutsceneManager.isInMain && popCutSceneData is { IsFarewell: true })))
            return;

        scenes.Insert(farewell < 0 ? scenes.Count : farewell, data);
    }

    public void EnQueueFlyData(PopFlyData data) => popDic[PopType.Fly].Add(data);

    /// <summary>
    /// Variants for closed rooms, by room. What comes for a room that waits already is shown together with the rest. They need not fly to their button as well.
    /// </summary>
    public void PushFlySkin(IEnumerable<IGrouping<string, int>> roomSkins)
    {
        foreach (var skins in roomSkins)
        {
            var icons = skins.Select(LockObjPackageLogic.IconOf).ToHashSet();
            popDic[PopType.Fly].RemoveAll(waiting => waiting is PopFlyData flight && icons.Contains(flight.Icon));
            if (popDic[PopType.FlySkin].Find(waiting => waiting is FlySkinData { RoomId: var room } && room == skins.Key) is FlySkinData known)
                known.FlyRoomSkin.AddRange(skins);
            else
                popDic[PopType.FlySkin].Add(new FlySkinData(skins.Key, [.. skins]));
        }
    }

    /// <summary>Shows the next thing, if the player is free for it.</summary>
    public void Pop()
    {
        if (SceneLoadManager.Instance is { IsChanging: true })
        {
            SceneLoadManager.WhenOpen(Pop);
            return;
        }

        isHeldUp = !IsPause && UIManager.Instance is { UIStack.Count: 0, Cover: not null };
        if ((IsPause ? "a pause" : Obstacle) is { } obstacle)
        {
            DebugUtil.Log("Nothing opens by itself because of {0}", obstacle);
            return;
        }

        DropWhatCanWait();
        if (popDic.FirstOrDefault(waiting => waiting.Value.Count > 0 && !(isFly && waiting.Key == PopType.Fly)).Value is not { } list)
            return;

        var next = list[0];
        list.RemoveAt(0);
        hasAnnounced |= next is { type: PopType.UIPop, CanWait: true };
        if (next.type == PopType.Question)
            CalmVisit.NoteFull();
        else if (next.type is not (PopType.Fly or PopType.FlySkin))
            CalmVisit.NoteShown();

        if (next is PopData)
            CalmDay.NoteShown();

        popCutSceneData = next as PopCutSceneData ?? popCutSceneData;
        next.Execute();
    }

    /// <summary>Lets this fly, and after it whatever else waits now, one thing a second.</summary>
    internal void PopFly(PopFlyData first)
    {
        PopFlyData[] flights = [first, .. popDic[PopType.Fly].Cast<PopFlyData>()];
        popDic[PopType.Fly].Clear();
        isFly = true;
        Run(FlyInTurn(flights));
    }

    public void Pause() => IsPause = true;

    public void Resume()
    {
        IsPause = false;
        Pop();
    }

    /// <summary>Something new in the villa is seen for a while before anything that waits. Who leaves meanwhile finds that on the next arrival.</summary>
    public void PauseFor(float seconds)
    {
        Pause();
        CommonUtil.DelayCall(seconds, () =>
        {
            if (UICommonLogic.IsOnMap)
                Resume();
        });
    }

    public void Clear()
    {
        foreach (var waiting in popDic.Values)
            waiting.Clear();
    }

    public void RegisterCutSceneEndEvent() => EventDispatcher.AddEventListener(EventKey.CutsceneEnd, OnCutSceneEnd);

    protected override void Initialize()
    {
        foreach (var type in Enum.GetValues<PopType>().Where(static type => type != PopType.Null))
            popDic[type] = [];

        EventDispatcher.AddEventListener(EventKey.UIMainViewShowEnd, Pop);
        EventDispatcher.AddEventListener(EventKey.UIHideEnd, GoOn);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, BeginVisit);
        DailyOffer.Init();
    }

    /// <summary>Screens of the queue say themselves whether it goes on after them.</summary>
    void GoOn(BaseUI closed)
    {
        if (isHeldUp && closed is not StackBaseUI)
            Pop();
    }

    /// <summary>Whoever comes home from a level has seen something already.</summary>
    void BeginVisit(string scene)
    {
        hasAnnounced = isHeldUp = false;
        if (SceneLoadManager.Instance is not { LastSceneName: SceneName.GamePlayScene })
            CalmVisit.Arrive();
    }

    void PushWhenQuiet(PopData screen)
    {
        popDic[PopType.WhenQuiet].RemoveAll(waiting => waiting is PopData same && same.UIName == screen.UIName);
        popDic[PopType.WhenQuiet].Add(screen);
    }

    /// <summary>What the player has to see counts as shown already.</summary>
    void DropWhatCanWait()
    {
        popDic[PopType.WhenQuiet].RemoveAll(static waiting => waiting is PopData { IsOffer: true } && !DailyOffer.IsDue);
        var urgent = popDic[PopType.CutScene].Count + Screens.Count(static screen => !screen.CanWait);
        if (urgent > 0 || !CalmVisit.IsUntouched)
            popDic[PopType.Question].Clear();

        if (CalmVisit.HasRoomFor(urgent + 1) && CalmDay.HasRoomFor(urgent + 1))
            return;

        Screens.RemoveAll(static screen => screen.CanWait);
        popDic[PopType.WhenQuiet].Clear();
    }

    /// <summary>Goes on after the cutscene that it has begun itself. It waits for no other.</summary>
    void OnCutSceneEnd(string name)
    {
        if (popCutSceneData is not { } ended || ended.CutSceneName != name)
            return;

        EventDispatcher.RemoveEventListener(EventKey.CutsceneEnd, OnCutSceneEnd);
        popCutSceneData = null;
        ended.Callback?.Invoke();
        if (ended.EndShowUI != "")
            EnQueue(ended.EndShowUI, ended.objs);

        Resume();
    }

    IEnumerator<Wait> FlyInTurn(PopFlyData[] flights)
    {
        yield return Wait.Seconds(BeforeFlights);
        foreach (var flight in flights)
        {
            yield return Wait.Until(static () => IsPlayerFree);
            flight.Fly();
            yield return Wait.Seconds(BetweenFlights);
        }

        isFly = false;
    }
}
