using Petalwheel.DevTools;

namespace Petalwheel.Story;

/// <summary>
/// Story packs: side stories that are sold. Each is announced once, with its opening scene; whoever owns one finds its tasks in the task book, and at its
/// place in the villa the levels that pay for them.
/// </summary>
public sealed class PaidCutSceneLogic : IFeature
{
    const int FirstPack = 1, TasksOfFirstPack = 5, BaseNum = 10000;
    const int LevelsLeft = 1, PacksLeft = 2, AllPlayed = 3;

    TablePaidCutSceneConfig? announced;

    static StorageDictionary<int, int> Announced => StorageManager.Instance.GetStorage<StorageActivityInfo>().PaidCutScenePop_Data;

    /// <summary>Once, when the save is loaded.</summary>
    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnScene);
    }

    public static bool IsBuy(int pack) => DataManager.userInfo.IsExistPaidCutScene(pack);

    /// <summary>The type of a pack's tasks.</summary>
    public static int TypeOf(int pack) => pack == FirstPack ? TasksOfFirstPack : pack;

    public static bool IsOwnAllPaidCutscene() => Table.PaidCutSceneConfig.GetAll().TrueForAll(static row => IsBuy(row.Id));

    /// <summary>The pack has its place in the villa.</summary>
    public static bool CheckCondition(TablePaidCutSceneConfig row) => IsBuy(row.Id) || SROptions.Current.DGOpenPaid || ConditionManager.Instance.CheckCondition(row.ConditionID);

    /// <summary>It may be announced.</summary>
    public static bool IsPop(TablePaidCutSceneConfig row) => !IsBuy(row.Id) && (SROptions.Current.DGOpenPaid || ConditionManager.Instance.CheckCondition(row.ConditonPop));

    /// <summary>The shop has it, and the player does not.</summary>
    public static bool IsShow(int pack) => !IsBuy(pack) && Table.PaidCutSceneConfig.Get(pack) is { } row && CheckCondition(row);

    /// <summary>Since when the player is offered a pack: the first time that somebody asks. 0 without a pack.</summary>
    public static int GetEndTime(TablePaidCutSceneConfig? row)
    {
        if (row is null)
            return 0;

        var key = $"PaidCutSceneShowTime{row.Id}";
        if (CPlayerPrefs.GetInt(key) == 0)
            CPlayerPrefs.SetInt(key, SystemClock.Now);

        return CPlayerPrefs.GetInt(key);
    }

    /// <summary>The pack that a product of the shop brings.</summary>
    public static TablePaidCutSceneConfig? GetPaidConfig(int storeId) => Table.PaidCutSceneConfig.GetAll().Find(row => row.StoreId == storeId);

    /// <summary>Levels are played by those who own the pack: 1 while some are left, 2 when the shop has another pack, 3 when all is played and owned.</summary>
    public static int CheckState(int pack)
    {
        var (type, id) = LevelsOf(pack);
        return IsBuy(pack) && LevelManager.GetActivityLevel(type, id) < LevelManager.GetMaxLevel(type, id) ? LevelsLeft
            : IsOwnAllPaidCutscene() ? AllPlayed
            : PacksLeft;
    }

    /// <summary>What all tasks cost that are left in the player's packs.</summary>
    public static int StarsWanted => Table.Task.GetAll()
        .Where(static task => TaskInfo.isPayTask(task) && DataManager.userInfo.IsExistPaidCutSceneByTaskType(task.Type) && !DataManager.taskInfo.TaskIsFinshed(task.Id))
        .Sum(static task => task.Star);

    public static bool HasLevels(int pack) => CheckState(pack) == LevelsLeft;

    /// <summary>The event under which a pack's levels are counted.</summary>
    public static (int Type, int Id) LevelsOf(int pack) =>
        pack == FirstPack ? ((int)ActivityId.PaidCutScene_1, BaseNum + 1) : ((int)ActivityId.PaidCutScene_2, BaseNum + 2);

    /// <summary>The player has tapped the pack's place in the villa.</summary>
    public static void Enter(int pack)
    {
        switch (CheckState(pack))
        {
            case LevelsLeft:
                var (type, id) = LevelsOf(pack);
                LevelManager.EnterActivityPlay(type, id, 0, PlayType.ACTIVITY);
                break;
            case PacksLeft:
                UIShop.Open(ShopVisit.StoryPack, ShopTab.Stories);
                break;
            default:
                UISkinShopItemLockTip.Say(LanguageTool.Get("Plot_Tips_2"), isLocked: false);
                break;
        }
    }

    /// <summary>
    /// Violet stars are short for a task. They can be won in every pack that the player owns: first in that of the present event, then in the task's own.
    /// </summary>
    public static void EnterForStars(int taskType)
    {
        var packs = Table.PaidCutSceneConfig.GetAll().ConvertAll(static pack => pack.Id);
        var own = packs.Find(pack => TypeOf(pack) == taskType);
        var night = ActivityManager.Instance.BeachCutSceneActivityLogic;
        Enter(packs.Prepend(own).Prepend(night.IsEnter ? night.BindPayCutscene : own).FirstOrDefault(HasLevels, own));
    }

    /// <summary>Plays how the story begins, in its own place. From then on its first task counts as done.</summary>
    public static void PlayOpening(TablePaidCutSceneConfig pack)
    {
        if (Table.Task.Get(pack.PreCutSceneTask) is not { } task)
            return;

        TaskInfo.forceAddTaskID(task.Id);
        if (CutsceneManager.Has(task.EndBuild))
            new AOPCutscene(task.Id).ExecuteIn(task.AreaID);
    }

    void OnScene(string scene)
    {
        if (scene != SceneName.MapScene || !AssetBundleManager.Instance.IsAssetDone(DownloadKey.ACTIVITY))
            return;

        var packs = Table.PaidCutSceneConfig.GetAll();
        packs.ForEach(PaidCutsceneEntrance.Show);
        if (packs.Find(static row => IsPop(row) && (!Announced.ContainsKey(row.Id) || SROptions.Current.DGOpenPaid)) is not { } news)
            return;

        announced = news;
        PopStackManager.Instance.PushOffer(
            UIModuleEnum.UITipActivity, UITipActivity.About(news.PayCutsceneName, news.AnnouncementText, null, NoteRead, news.AnnouncementImagePath, ("Pack_See", Accept)));
    }

    /// <summary>News that only went away because the player leaves come again.</summary>
    void NoteRead()
    {
        if (announced is { } pack && !SceneLoadManager.Instance.IsChanging)
            Announced[pack.Id] = SystemClock.Now;
    }

    /// <summary>The opening first, then the offer, which waits for its end in the queue.</summary>
    void Accept()
    {
        if (announced is not { } pack || SceneLoadManager.Instance.IsChanging)
            return;

        announced = null;
        PopStackManager.Instance.EnQueue(pack.UIName, pack);
        if (pack.IsPlayCutscene)
            PlayOpening(pack);

        PopStackManager.Instance.Pop();
    }

    /// <summary>With a pack, its opening is done and its place stands in the villa.</summary>
    internal static void NoteBought(TableStore product)
    {
        if (GetPaidConfig(product.Id) is not { } pack)
            return;

        TaskInfo.forceAddTaskID(pack.PreCutSceneTask);
        PaidCutsceneEntrance.Present(pack);
        EventDispatcher.TriggerEvent(EventKey.BuyPaidSceneSuccess, TypeOf(pack.Id));
    }
}
