namespace Petalwheel.Map;

/// <summary>The villa as the rest of the game sees it: shows furniture, leads the eye, and builds what a finished task has changed.</summary>
public static partial class MapManager
{
    const float BuildFade = 0.6f;

    /// <summary>The last of the steps that lead from the start of the program to here.</summary>
    const int Arrived = 7;

    static readonly LoopLocal<MapViewRoot?> built = new(), prepared = new();

    /// <summary>What is built now; none while the player is elsewhere.</summary>
    public static MapViewRoot? viewRoot { get => built.Value; private set => built.Value = value; }

    /// <summary>Whether this is the first time in this run that the player comes here.</summary>
    public static bool isFirst => SceneLoadManager.Instance.m_EnterMapSceneCount == 0;
    public static bool isInMap => viewRoot.Exists();

    /// <summary>
    /// While the player looks at the title, builds the area behind it, a room in each frame, and fetches what will be seen first. It stays switched off
    /// until the player comes.
    /// </summary>
    public static IEnumerator<Wait> PreloadMainMap()
    {
        DropPrepared();
        if (viewRoot.Exists() || BuildRoot() is not { } root)
            yield break;

        prepared.Value = root;
        root.Object.Active = false;
        GameLoop.Current.Scenes.Keep(root.Object);
        foreach (var room in MapViewRoot.Rooms)
        {
            yield return Wait.Frame;
            if (prepared.Value != root || !root.Exists())
                yield break;

            root.LoadRoom(room.Id);
            root.GetMapViewRoomByRoomID(room.Id)?.ResetSkins();
        }

        root.CheckLoadActor();
        yield return Wait.Frame;
        if (prepared.Value != root || !root.Exists())
            yield break;

        LookAround(root);
        foreach (var room in MapViewRoot.Rooms)
        {
            if (root.GetMapViewRoomByRoomID(room.Id) is { } built)
                GameLoop.Current.Visuals.Expect(built.Object, root.mapCamera.CurCamera);
        }
    }

    /// <summary>The player is on the way here: while the curtain closes, the pictures of all that will be seen are fetched, also of the garden, which is large.</summary>
    public static void ExpectPlayer()
    {
        if ((viewRoot.Existing() ?? prepared.Value).Existing() is { } root)
            GameLoop.Current.Visuals.Expect(root.Object, root.mapCamera.CurCamera);
    }

    /// <summary>Builds the area that the player is in, or shows it again.</summary>
    public static void EntryMap()
    {
        if (viewRoot.Exists() && viewRoot.RootName != AreaManager.Instance.currentRootName)
            TakeDown();

        ActivityArea.SetActivityArea();

        if (!viewRoot.Exists())
        {
            TaskInfo.ReviseTaskAndChapter();
            viewRoot = TakePrepared() ?? BuildRoot();
            if (viewRoot is null)
            {
                Log.Error($"The area {AreaManager.Instance.currentRootName} cannot be built.");
                return;
            }

            viewRoot.RootName = AreaManager.Instance.currentRootName;
            viewRoot.LoadAllRoom();
        }
        else
        {
            // A letter or an event may have built something meanwhile.
            viewRoot.ResetSkins();
        }

        TaskInfo.ReviseBuildingTimes();
        TaskInfo.CheckUnTakenTaskReward();
        viewRoot.Object.Active = true;
        OnMainMapLoaded(viewRoot);
    }

    /// <summary>The area stands: people come to their places, and the player may look around.</summary>
    static void OnMainMapLoaded(MapViewRoot root)
    {
        root.EnableMapCamera(true);
        root.CheckLoadActor();
        LookAround(root);
        StandingScenes.Renew(root);
        StandingScenes.ReplayBegun(root);
        DayCycleController.Instance.ChangeToDayMode(0);
        EventDispatcher.AddEventListener(EventKey.TaskFinished, TellFinishedTask);
        EventDispatcher.AddEventListener(EventKey.TaskBuilding, TellBegunTask);
        GameEvents.LoadingEvents.EndLoadingSceneEvent.SafeInvoke();
        if (isFirst)
            TableBI.LoadProgress(Arrived, StorageManager.User.LoginCount, 0, 0, 0, "");

        BIProgress(1);
        PlayMusic();
        ShowLockRoom();
        BIProgress(2);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneLoadManager.Instance.CurrentSceneName);
        BIProgress(9);
        if (SceneLoadManager.Instance.isInTestScene)
            return;

        UICommonLogic.Instance.ShowMainGameView();
        BIProgress(10);
        DataManager.taskInfo.GetBuildingTasks().ForEach(ShowBuildingBubble);
        PresentBuilt();

        // What is queued last comes first.
        DataManager.roomAwardInfo.OfferWaiting();
        DataManager.chapterAwardInfo.OfferWaiting();

        PopStackManager.Instance.IsPause = false;
        SceneLoadManager.WhenOpen(AreaManager.Instance.excuteAreaOP);
        BIProgress(11);
    }

    /// <summary>Reports how far the first arrival of this run has come, from 1 to 11. The guide has the steps in the middle: its first lesson may begin there.</summary>
    public static void BIProgress(int pProgress)
    {
        if (isFirst)
            TableBI.Progress(pProgress, 0, 0);
    }

    /// <summary>Leaves the villa standing for the next time, or takes it down for another area.</summary>
    public static void ExitMap(bool isForce)
    {
        DropPrepared();
        EventDispatcher.RemoveEventListener(EventKey.TaskFinished, TellFinishedTask);
        EventDispatcher.RemoveEventListener(EventKey.TaskBuilding, TellBegunTask);
        CutsceneManager.StopAll();
        UITaskLeftTimeBubble.DestoryAllBubble();
        StoryManager.Instance.resetRing();
        if (!viewRoot.Exists())
            return;

        viewRoot.EnableMapCamera(false);
        viewRoot.Object.Active = false;
        if (isForce)
            TakeDown();
    }

    /// <summary>What is heard at home.</summary>
    public static void PlayMusic() => SoundPlay.PlayMusic(ActivityManager.IsThemeShown ? Table.Sound.BGM_home2 : Table.Sound.BGM_home);

    /// <summary>
    /// A screen in which the player looks at furniture has the villa for itself, in daylight and without people, unless they are in the middle of a story.
    /// A lamp shows best in the dusk that its scene brings.
    /// </summary>
    public static void ShowFurnitureOnly(bool isOpen, BaseUI screen, bool isLamp = false)
    {
        UIManager.Instance.SetMapActive(!isOpen, screen);
        SetActorsActive(UIManager.Instance.MapLayer.Active || CutsceneManager.isInMain);
        if (isOpen)
            GameEvents.CameraEvents.EnableMainCamera.SafeInvoke(true);

        DayCycleController.Instance.SetDaylight(!UIManager.Instance.MapLayer.Active && !isLamp);
    }

    /// <summary>Hangs a bubble over each piece of furniture that can look another way.</summary>
    public static List<UISetSkinBubble> ShowSkinBubbleWorldPos(SceneObject pattern, SceneObject holder)
    {
        List<UISetSkinBubble> bubbles = [];
        foreach (var thing in Table.MapObj.GetAll().DistinctBy(static thing => thing.SkinId))
        {
            if (!DataManager.userInfo.CanSelectSkin(thing.SkinId) || viewRoot?.GetObj(thing.Id) is not { } piece)
                continue;

            var bubble = pattern.Copy(holder);
            bubble.Active = true;
            bubbles.Add(bubble.Get<UISetSkinBubble>()!);
            bubbles[^1].SetData(thing.SkinId, piece.Middle);
        }

        return bubbles;
    }

    /// <summary>An event begins or ends, and with it what it has put into the villa.</summary>
    public static void RefreshActivityEntryByActivityType(ActivityId type) => EventThings?.RefreshActivityType(type);

    /// <summary>The player has just joined an event, and sees what has come with it.</summary>
    public static void ShowActivityEntryByActivityType(ActivityId type) => EventThings?.InitActivityType(type);

    /// <summary>The player has seen how an event closes: what has come with it goes.</summary>
    public static void HideActivityEntryByActivityType(ActivityId type) => EventThings?.DestroyActivityType(type);

    public static void ShowLockRoom() => UIManager.Instance.ShowUI(UIModuleEnum.UILockRoom);
    public static void HideLockRoom() => UIManager.Instance.HideUI(UIModuleEnum.UILockRoom, immediately: true);

    public static void SetSkin(int skinId, int skinIdx)
    {
        viewRoot?.SetSkin(skinId, skinIdx);
        SetBindSkins(skinId, skinIdx);
    }

    public static void SetSkin(int style) => SetSkin(DataTransfer.GetSkinId(style), DataTransfer.GetSkinIdx(style));

    public static void SetSkin(Goods skin)
    {
        if (skin.Kind == Table.GoodsId.Skin)
            SetSkin(skin.Item);
    }

    public static void SetSkin2Fade(int skinId, int skinIdx, float fadeTime)
    {
        viewRoot?.SetSkin2Fade(skinId, skinIdx, fadeTime);
        SetBindSkins(skinId, skinIdx);
    }

    /// <summary>A piece of furniture plays a movement by its name, such as "swing". Always 0.</summary>
    public static float PlaySkinAnim(int skinId, string animName) => viewRoot?.PlaySkinAnim(skinId, animName) ?? 0;

    /// <inheritdoc cref="PlaySkinAnim"/>
    public static float PlayObjAnim(string objId, string animName) => viewRoot?.PlayObjAnim(objId, animName) ?? 0;

    /// <summary>What was built or chosen last stands in its place, and has been admired.</summary>
    public static bool IsSettled => viewRoot is not { IsSettled: false };

    /// <inheritdoc cref="MapViewRoot.prepareCast"/>
    public static void prepareCast(Cutscene cutscene, bool isMain) => viewRoot?.prepareCast(cutscene, isMain);

    /// <summary>A main cutscene has the villa for itself: the player only watches.</summary>
    public static void CutsceneStart(Cutscene cutscene, bool isMain)
    {
        const float size = 5.5f, seconds = 0.5f;
        viewRoot?.StartCutscene(cutscene, isMain);
        if (!isMain || !viewRoot.Exists())
            return;

        UITaskLeftTimeBubble.SetBubbleActive(false);
        UIBubble.DestoryAllBubble();
        viewRoot.mapCamera.canControl = false;
        SetCamSize(size, seconds);
    }

    public static void CutsceneEnd(Cutscene cutscene, bool isMain)
    {
        if (viewRoot.Exists())
        {
            if (isMain)
            {
                viewRoot.switchOldToNew();
                StandingScenes.Renew(viewRoot);
            }

            viewRoot.EndCutscene(cutscene, isMain);
        }

        if (!isMain)
            return;

        UITaskLeftTimeBubble.SetBubbleActive(true);
        DayCycleController.Instance.ChangeToDayMode(BuildFade);
        AreaManager.Instance.refreshActiveState();
        FreeCamera();
        if (DataManager.roomAwardInfo.getFinishedRoomId() is { Length: > 0 } room)
            UIManager.Instance.ShowUI(UIModuleEnum.UIFinishRoom, room);
    }

    public static int GetObjIndex(string objId) => DataManager.userInfo.GetObjIndex(objId);

    static DynamicMapManager? EventThings => viewRoot.Existing()?.Object.GetBelow<DynamicMapManager>();

    static void TakeDown()
    {
        StandingScenes.Clear();
        viewRoot?.Release();
        viewRoot = null;
    }

    static MapViewRoot? BuildRoot()
    {
        var root = Res.LoadResource<SceneObject>(MapConst.getMapRootPath(AreaManager.Instance.currentRootName))?.Get<MapViewRoot>();
        root?.Area = AreaManager.Instance.currentAreaID;
        return root;
    }

    /// <summary>The player may come sooner, or go elsewhere.</summary>
    static MapViewRoot? TakePrepared()
    {
        var root = prepared.Value;
        if (!root.Exists() || root.Area != AreaManager.Instance.currentAreaID)
        {
            DropPrepared();
            return null;
        }

        prepared.Value = null;
        return root;
    }

    static void DropPrepared()
    {
        if (prepared.Value.Exists())
            prepared.Value.Release();

        prepared.Value = null;
    }
}
