using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>
/// What all live events have in common, whoever schedules them: a run of theirs is announced, joined, opened and remembered. The server's derive
/// from <see cref="BaseActivityLogic"/>, the game's own from <see cref="BaseLocalActivityLogic"/>.
/// </summary>
public abstract class ActivityLogic(int typeId) : IActivityLogic
{
    /// <summary>Keys of the record. Whoever writes them says what their number tells; most only have to be there.</summary>
    public const int ActivateLevel = 0, FirstEnter = -1, PopEveryday = -2, FinishSymbol = -6, LastCutSceneSymbol = -9;

    /// <summary>Keys of the record: the player has been told about the event's levels; has heard of the run, and its opening waits for the first look.</summary>
    const int EnterLevelTip = -8, OpeningWaits = -14;

    /// <summary>The player is told about the run each day, not only once.</summary>
    protected const int DailyAnnouncement = 2;

    const string Bundle = "Activity";
    const int NoAnnouncement = 0, LetterOfEnd = 2900;

    readonly HeardEvents heard = new();

    public abstract bool IsLocal { get; }
    public virtual int GroupId => 0;
    public int TypeID => typeId;
    public int ID => Config?.Id ?? 0;
    public abstract DataAction BIAction { get; }
    public virtual ActivityConfigData? ActyConfig => null;

    /// <summary>How the run looks, and what the save knows of it; none before the first one.</summary>
    public IActivityConfig? Config { get; private set; }
    public LimitActivityData? ActivityData { get; private set; }

    /// <summary>The tasks whose cutscenes open and close the run; 0 for none.</summary>
    public int PreCutScene => Config?.PreTaskId ?? 0;
    public int FinishCutScene => Config?.LastTaskId ?? 0;

    public string Title => Config?.Title ?? "";
    public string HelpDesc => Config?.HelpDesc ?? "";
    public int CurrencyType => Config?.CurrencyID ?? 0;
    public Sprite? CurrencyIcon => CommonUtil.GetItemSprite(CurrencyType);
    public Sprite? EnterEnterIcon => Config is { } config ? Res.LoadResource<Sprite>(PathMapper.getActivityEnterIcon(config.EnterIcon)) : null;

    /// <summary>The screen that announces a run.</summary>
    protected virtual string AnnouncementUI => UIModuleEnum.UITipActivity;

    public bool IsAssetDown => AssetBundleManager.Instance.IsAssetDone(Bundle);
    public bool IsShow => Run is { } run && run.activity_show_start <= Now && Now <= run.activity_show_end;
    public bool IsOpen => IsShow && Run!.activity_start <= Now && Now < Run.activity_end;
    public bool IsShowEndOpen => IsShow && !IsOpen;
    public int SecondsLeft => Run is { } run ? Math.Max(0, run.activity_show_end - Now + 1) : 0;

    /// <summary>It stands among all that the player can do now.</summary>
    public virtual bool IsListed => IsOpen;

    /// <summary>The player has joined the run.</summary>
    public bool IsJoinActivity => Has(FirstEnter);

    /// <summary>The player takes part.</summary>
    public bool IsEnter => IsAssetDown && IsShow && IsJoinActivity;

    /// <summary>Its button can stand on the main view: for who takes part until the results are gone, for all others until the end.</summary>
    public bool IsShowMainEntryIcon => IsOpen || IsEnter;

    /// <summary>Something in the villa leads to it, until the player has seen how it closes.</summary>
    public bool IsInVilla => IsEnter && !Has(LastCutSceneSymbol);
    public bool IsEnterNotAsset => !IsAssetDown && (IsOpen || (IsShow && IsJoinActivity));

    /// <summary>The player has been told what the event's own levels are good for.</summary>
    public bool IsEnterLevelTip
    {
        get => Has(EnterLevelTip);
        set
        {
            if (value && ActivityData is { } record)
                record[EnterLevelTip] = DataManager.userInfo.Level;
        }
    }

    /// <summary>The player can open something of it.</summary>
    public virtual bool HasPage => Config is { UIName: not "" };

    /// <summary>Levels of its own that the player could play now.</summary>
    public virtual int LevelsLeft => 0;

    /// <summary>How far the player is on the way to something, as a sign in the villa tells it. Zero where there is no such way.</summary>
    public virtual (int Done, int All) Way => default;

    /// <summary>Something that the player has earned there waits to be taken. Its button says so.</summary>
    public virtual bool CallsPlayer => false;

    /// <summary>Nothing is left to do in it.</summary>
    public virtual bool IsFinish => Has(FinishSymbol);

    /// <summary>What reports of the event's goods say about it, and where these come from.</summary>
    public Dictionary<string, string> Report => Const.FormatAction(BIAction, $"{ID}");
    public int Source => IsLocal ? Const.LocalSource : Const.GMSource;

    /// <summary>The clock by which it runs.</summary>
    public abstract int Now { get; }

    /// <summary>Its times; none while it does not run.</summary>
    protected ActivityItem? Run { get; private set; }

    /// <summary>Everyone whom the run concerns has heard of it.</summary>
    protected bool IsActivityDataInit { get; private set; }

    public virtual bool TryGetActivity([NotNullWhen(true)] out ActivityItem? run)
    {
        run = IsShow ? Run : null;
        return run is not null;
    }

    public virtual void Init()
    {
    }

    public bool TellIfOver()
    {
        if (!IsOpen)
            UISkinShopItemLockTip.Say(LanguageTool.Get("EventEnded"), isLocked: false);

        return !IsOpen;
    }

    /// <summary>The player opens the event. Who comes after its end sees how it closes first.</summary>
    public virtual void Show()
    {
        if (Config is not { } config || (!IsEnter && TellIfOver()))
            return;

        if (!IsJoinActivity || (IsOpen && Has(OpeningWaits)))
            Join();
        else if (IsShowEndOpen && !CutsceneManager.isInMain && HasClosing)
            PlayLastCutScene(isFollowed: true);
        else if (config.IsInActivityEntry)
            UIManager.Instance.ShowUI(nameof(UIActivityEntry), config.Id);
        else if (config.UIName != "")
            UIManager.Instance.ShowUI(config.UIName);
    }

    public virtual void Refresh() => Leave();

    /// <summary>Shows the cutscene in which something that was won is put up, and then the event's page again.</summary>
    public void PlayReward(int task, Action? begins = null)
    {
        NoteDone(task);
        PlayCutScene(task, isFollowed: this is not BaseLocalActivityLogic { IsClosing: true }, begins);
    }

    /// <summary>Opens the event's page by itself, as soon as the player is free for it.</summary>
    public void OpenSoon()
    {
        PopStackManager.Instance.ToDel(nameof(UIActivityEntry), ID);
        PopStackManager.Instance.Push(nameof(UIActivityEntry), ID, true);
    }

    /// <summary>A closing cutscene waits for the player.</summary>
    protected bool HasClosing => !Has(LastCutSceneSymbol) && Table.Task.Get(FinishCutScene) is not null;

    /// <summary>Once it is over, the player is told how it closes.</summary>
    protected virtual bool SeesClosing => IsJoinActivity;

    /// <summary>Shows the closing cutscene, once. What leads to the event goes from the villa with it.</summary>
    protected void PlayLastCutScene(bool isFollowed = false)
    {
        if (!HasClosing || ActivityData is not { } record)
            return;

        var task = FinishCutScene;
        void HandleLastCurSceneData()
        {
            record[LastCutSceneSymbol] = DataManager.userInfo.Level;
            NoteDone(task);
        }

        PlayCutScene(task, isFollowed, HandleLastCurSceneData, () => MapManager.HideActivityEntryByActivityType((ActivityId)TypeID), isFarewell: true);
    }

    /// <summary>Takes on a run. The same one can be taken on again.</summary>
    protected void SetActivityConfig(IActivityConfig config, LimitActivityData record, ActivityItem run) => (Config, ActivityData, Run) = (config, record, run);

    /// <summary>Tells everyone whom the run concerns.</summary>
    protected void Begin()
    {
        if (Config!.IsInActivityEntry)
            ActivityManager.Instance.EnPool(new ActivityEntryConfig(ID, Run!.activity_end, Config.Priority, Config.UIName, this));

        IsActivityDataInit = true;
        CheckActivityData();
        RegisterOnlyOneEvent();
        if (UICommonLogic.IsOnMap)
            OnSceneFinish(SceneName.MapScene);
    }

    /// <summary>The run is over, or another account has taken over.</summary>
    protected void Leave()
    {
        if (IsActivityDataInit)
            UnRegisterEvent();

        (IsActivityDataInit, Run) = (false, null);
        MapManager.RefreshActivityEntryByActivityType((ActivityId)TypeID);
    }

    /// <summary>A run has begun of which the save knows nothing.</summary>
    protected virtual void NewActyHandle()
    {
    }

    /// <summary>The player takes part from now on.</summary>
    protected virtual void HandlePreCutSceneData()
    {
        if (IsJoinActivity)
            return;

        using var rest = new PlayCounts.Rest();
        if (Table.Task.Get(PreCutScene) is { } task)
            DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);

        ActivityData![FirstEnter] = DataManager.userInfo.Level;
        ActivityData[PopEveryday] = Now;
        Config!.PreGoodSkin.ForEach(PutUp);
        MapManager.RefreshActivityEntryByActivityType((ActivityId)TypeID);
    }

    /// <summary>The run begins: brings what the event knows beside the record in line with it.</summary>
    protected virtual void CheckActivityData()
    {
    }

    /// <summary>The run begins: says with <see cref="Hear"/> what it listens to.</summary>
    protected virtual void RegisterOnlyOneEvent() => Hear(EventKey.SceneFinishedLoading, OnSceneFinish);

    /// <summary>Listens to an event of the bus until the run is over.</summary>
    protected void Hear<THandler>(EventIdOf<THandler> id, THandler handler) where THandler : Delegate => heard.Add(id, handler);

    protected virtual void UnRegisterEvent() => heard.End();

    protected virtual void OnSceneFinish(string scene)
    {
        MapManager.RefreshActivityEntryByActivityType((ActivityId)TypeID);
        if (scene == SceneName.MapScene && IsShowEndOpen && SeesClosing)
            PlayLastCutScene();

        if (scene != SceneName.MapScene || !IsOpen || Config is not { } config)
            return;

        if (!IsJoinActivity && config.PopAnnouncementType == NoAnnouncement)
        {
            JoinUnasked();
        }
        else if (!IsJoinActivity)
        {
            if (ActivityManager.Instance.News.HasRoomForNew)
                PopStackManager.Instance.EnActivityQueue(AnnouncementUI, EventNews.RankOf(config.Title, config.Rank), Announcement(config, TakePart));
        }
        else if (config.PopAnnouncementType == DailyAnnouncement && !IsFinish && !SystemClock.Instance.SameDay(ActivityData![PopEveryday], Now))
        {
            AnnounceAgain(AnnouncementUI, config.Rank, Announcement(config, () => ActivityData![PopEveryday] = Now));
        }
    }

    /// <summary>Marks everything as given that the player has earned and not taken, and tells what it is. Asked once the run is over.</summary>
    protected virtual List<Goods> TakeLeftovers() => [];

    /// <summary>What stands in the letter with it.</summary>
    protected virtual string EndText => "Event_End_Text";

    /// <summary>What the player has earned in the run and not taken comes by mail.</summary>
    protected void SendLeftovers()
    {
        if (!IsJoinActivity || TakeLeftovers() is not { Count: > 0 } rewards)
            return;

        var summed = rewards.GroupBy(static goods => (goods.Kind, goods.Item))
            .Select(static same => same.Aggregate(static (sum, goods) => new(sum.Kind, sum.Count + goods.Count, sum.Item)));
        ActivityManager.Instance.MailLogic.AddNewMail(new MailData(LetterOfEnd + TypeID, Config!.Title, EndText, "Mail_Sender_Villa", [.. summed]));
    }

    /// <summary>Of things that were earned, the event's own goods become the player's at once, since they may open more. Gives back the others.</summary>
    protected List<Goods> TakeIn(List<Goods> earned)
    {
        DataManager.userInfo.ChangeGoodsCount(earned.FindAll(goods => goods.Kind == CurrencyType), Report, Source);
        return earned.FindAll(goods => goods.Kind != CurrencyType);
    }

    /// <summary>On another day. Of several events one is announced at a time.</summary>
    protected virtual void AnnounceAgain(string screen, int rank, object?[] about) => PopStackManager.Instance.EnActivityQueue(screen, rank, about);

    protected bool Has(int key) => ActivityData?.ContainsKey(key) ?? false;

    object?[] Announcement(IActivityConfig config, Action whenRead) =>
        UITipActivity.About(config.Title, config.AnnouncementText, Run, whenRead, config.AnnouncementPicture, ("Event_Look", Show));

    /// <summary>Who has it from another year sees it again.</summary>
    void PutUp(Goods decoration)
    {
        if (!DataManager.userInfo.IsOwn(decoration))
            DataManager.userInfo.ChangeGoodsCount(decoration, Report, Const.DefaultSource);

        int[] tasks = Table.MapSkin.Get(decoration.Item) is { } skin ? Table.MapObj.Get(skin.ObjId)?.TaskIds ?? [] : [];
        Array.ForEach(tasks, DataManager.taskInfo.AddTaskIdToFinishedList);
        WonFurniture.Choose(decoration);
        Array.ForEach(tasks, MapManager.ShowBuilt);
    }

    /// <summary>The player has read of it. When it has ended before that, nothing comes of it.</summary>
    void TakePart()
    {
        if (!IsOpen)
            return;

        HandlePreCutSceneData();
        ActivityData![OpeningWaits] = Now;
        ActivityManager.Instance.News.CountNew();
        MapManager.ShowActivityEntryByActivityType((ActivityId)TypeID);
    }

    /// <summary>Nobody announces the run: whoever comes into the villa takes part.</summary>
    protected virtual void JoinUnasked() => HandlePreCutSceneData();

    protected void Join()
    {
        HandlePreCutSceneData();
        ActivityData!.RemoveKey(OpeningWaits);
        PlayCutScene(PreCutScene, isFollowed: true);
    }

    /// <summary>Shows the cutscene of a task, if there is one, and then the event's screen, if wanted.</summary>
    protected void PlayCutScene(int taskId, bool isFollowed, Action? begins = null, Action? ends = null, bool isFarewell = false)
    {
        var queue = PopStackManager.Instance;
        var screen = !isFollowed ? "" : Config!.IsInActivityEntry ? nameof(UIActivityEntry) : Config.UIName;
        if (Table.Task.Get(taskId) is { EndBuild: { Length: > 0 } cutscene } task && AreaManager.Instance.isAreaActive(task.AreaID))
            queue.EnQueueCutScene(new PopCutSceneData(cutscene, screen, begins, ends, ID, true) { Area = task.AreaID, IsFarewell = isFarewell });
        else if (screen != "")
            queue.EnQueue(screen, ID, true);

        if (UICommonLogic.IsOnMap)
            queue.Pop();
    }

    /// <summary>What somebody writes because of it comes with it.</summary>
    static void NoteDone(int task)
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(task);
        if (Table.Task.Get(task) is { } done)
            TaskInfo.SendLetter(done);
    }
}
