using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>
/// The haunted feast in the villa, once a year. It has no page: a pumpkin in the front court leads to its levels, and the signpost beside it tells how many
/// of them are won. A scene opens it, and another one follows its first level.
/// </summary>
public sealed class HalloweenActivityLogic : IFeature
{
    public const int ActivityTypeId = (int)ActivityId.Halloween, ID = 2;

    /// <summary>The sheet with its levels.</summary>
    public const string LevelSheet = "DiceLevels";

    const string Record = "PopHalloween", Run = "HalloweenRun", Opening = "T_h_task01", Thanks = "T_h_task02", AnnouncementUI = "UITipActivity", Title = "Event_2";
    const int Letter = 6, EventTask = 3, Rank = 1, VillaArea = 0;

    /// <summary>New players have enough to learn.</summary>
    internal const int Condition = 1020;

    ActivityItem? activityInfo;
    bool isWaitForCutscene;

    public bool IsOpen => TryGetActivity(out _) && ConditionManager.Instance.CheckCondition(Condition);

    /// <summary>So many of its levels are won.</summary>
    public static int Passed => LevelManager.GetActivityLevel(ActivityTypeId, ID);

    /// <summary>The run whose levels the save counts.</summary>
    public static int CountedRun { get => StorageManager.User.CDRecord.GetValueOrDefault(Run); set => StorageManager.User.CDRecord[Run] = value; }

    /// <summary>How the list of events tells of it; none while it is far away.</summary>
    public static EventNotice? Notice
    {
        get
        {
            var now = SystemClock.ServerTime;
            if (!ServerDataManager.activityInfo.TryGetActivityItem(ActivityTypeId, out var run) || run.activity_end <= now || !ConditionManager.Instance.CheckCondition(Condition))
                return null;

            var isRunning = run.activity_start <= now;
            return new EventNotice(Title, "Halloween", isRunning ? run.activity_end : run.activity_start, isRunning, IsServerTime: true, isRunning ? LeadThere : null);
        }
    }

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, CutsceneEnd);
        EventDispatcher.AddEventListener(EventKey.OnHalloweenLevelEnd, HalloweenLevelEnd);
        EventDispatcher.AddEventListener(EventKey.ActyLevelChange, OnLevelWon);
    }

    /// <summary>It is announced anew.</summary>
    public static void Refresh() => CPlayerPrefs.SetInt(Record, 0);

    /// <summary>Into the next level. Who has won none is told first what goes on here.</summary>
    public static void Enter()
    {
        if (Passed > 0)
        {
            PopStackManager.Instance.Resume();
            LevelManager.EnterActivityPlay(ActivityTypeId, ID, 0, PlayType.ACTIVITY);
            return;
        }

        PopStackManager.Instance.Pause();
        MapManager.showHalloweenMask(true);
        CutsceneManager.Play(Opening);
    }

    /// <summary>The server lists a run that can be seen now.</summary>
    bool TryGetActivity([NotNullWhen(true)] out ActivityItem? item)
    {
        var now = SystemClock.ServerTime;
        item = activityInfo = ServerDataManager.activityInfo.TryGetActivityItem(ActivityTypeId, out var run) && run.activity_show_start < now && now < run.activity_show_end ? run : null;
        return item is not null;
    }

    void OnSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene)
            return;

        if (IsOpen)
            GoOn(activityInfo!.activity_id_int);

        MapManager.RefreshActivityEntryByActivityType(ActivityId.Halloween);
        SceneFinishedLoading();
    }

    /// <summary>Each year is announced, and has its opening scene and its levels from the first one on. What the last one has brought stays.</summary>
    void GoOn(int run)
    {
        if (CountedRun != run)
        {
            foreach (var suit in Table.FurnitureSuits.GetAll().Where(static suit => suit.isActivity))
                Array.ForEach(suit.Furniture, DataManager.userInfo.KeepReadySkin);

            StorageManager.User.ActivityLevel.Remove(LevelManager.GetActyID(ActivityTypeId, ID));
            CountedRun = run;
            Refresh();
        }

        if (CPlayerPrefs.GetInt(Record) == 0)
            Announce();
    }

    internal void Announce() => PopStackManager.Instance.EnActivityQueue(AnnouncementUI, EventNews.RankOf(Title, Rank), UITipActivity.About(
        Title, "Event_2_Text", activityInfo, static () => CPlayerPrefs.SetInt(Record, 1), "Texture/Activity/AnnouncementImage/Halloween", ("Event_Look", LeadThere)));

    /// <summary>To the villa, where the feast is, and into it.</summary>
    static void LeadThere() => new AOPOpenUI(Enter).ExecuteIn(VillaArea);

    static void OnLevelWon(int activity, int before, int now, List<Goods> reward)
    {
        if ((int)LevelManager.CurActivityId.Kind == ActivityTypeId && Passed == 1)
            EventDispatcher.TriggerEvent(EventKey.OnHalloweenLevelEnd);
    }

    /// <summary>After the first level the town says thanks, with a letter.</summary>
    void HalloweenLevelEnd()
    {
        ActivityManager.Instance.MailLogic.AddNewMail(Letter);
        isWaitForCutscene = true;
    }

    /// <summary>And with a scene in the villa.</summary>
    void SceneFinishedLoading()
    {
        if (!isWaitForCutscene)
            return;

        isWaitForCutscene = false;
        var queue = PopStackManager.Instance;
        queue.EnQueueCutScene(new PopCutSceneData(Thanks, "", null, null) { Area = VillaArea });
        queue.Pop();
    }

    /// <summary>The opening leads on into the first level.</summary>
    static void CutsceneEnd(string cutscene)
    {
        if (cutscene is not (Opening or Thanks))
            return;

        if (Table.Task.GetAll().Find(task => task.Type == EventTask && task.EndBuild == cutscene && task.Active is [-1]) is { } task)
            DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);

        if (cutscene == Thanks)
            PopStackManager.Instance.Resume();
        else
            LevelManager.EnterActivityPlay(ActivityTypeId, ID, 0, PlayType.ACTIVITY);
    }
}
