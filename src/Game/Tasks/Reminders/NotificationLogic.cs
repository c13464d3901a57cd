namespace Petalwheel.Tasks;

/// <summary>Decides of what the player is reminded while away: a finished building, a word that is still missing, the villa itself.</summary>
public sealed class NotificationLogic : IFeature
{
    public const int LevelAnswerPushId = 90321391, SECOND_DAY_PUSH = 100001, THREE_DAYS_OFF_PUSH = 100002;

    const string SecondDayIsSet = "mHasSetSecondDayPush";
    const int AfterBuilding = 5, DaysOff = 3;

    bool needShow;

    static TableLocalNotification Rules => Table.LocalNotification.GetAll()[0];
    static LocalNotificationManager Desktop => LocalNotificationManager.Instance;
    static StorageUserInfo Save => StorageManager.User;
    static DateTimeOffset Now => GameLoop.Current.Clocks.Device;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.TaskBuilding, OnTaskStart);
        EventDispatcher.AddEventListener(EventKey.TaskFinished, OnTaskFinish);
        EventDispatcher.AddEventListener(EventKey.OnOutGame, OnOutGame);
        EventDispatcher.AddEventListener(EventKey.OnBackGame, static () => Desktop.CancelNotification(LevelAnswerPushId));
        EventDispatcher.AddEventListener(EventKey.MainLevelChange, OnLevelChange);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);
        EventDispatcher.AddEventListener<bool, bool>(StorageUserInfo.StorageUserInfo_Change_OpenNotification, (_, isWanted) =>
        {
            Desktop.ApplyChoice();
            if (isWanted)
                SetWhatWaits();
        });
        Desktop.ApplyChoice();
        Desktop.CancelNotification(LevelAnswerPushId);
        GameLoop.Current.Reminders.Opened += OnNotificationOpen;
        if (GameLoop.Current.Reminders.OpenedBy is { } reminder)
            OnNotificationOpen(reminder);
    }

    /// <summary>What is built in the villa that was left is no news in this one.</summary>
    void IFeature.Refresh()
    {
        foreach (var task in Table.Task.GetAll().Where(static task => task.BuildTime > 0))
            OnTaskFinish(task.Id);

        Desktop.ApplyChoice();
        SetWhatWaits();
    }

    /// <summary>The player has said yes: sets what they would have been reminded of already.</summary>
    public void SetWhatWaits()
    {
        CheckSpecialPush();
        DataManager.taskInfo.GetBuildingTasks().ForEach(OnTaskStart);
    }

    /// <summary>The player reads another language now: what waits keeps its time and is written anew.</summary>
    public void Translate()
    {
        foreach (var waiting in GameLoop.Current.Reminders.Waiting.ToArray())
            Remind(waiting.Id, waiting.Time);
    }

    /// <summary>At each start: invites back on the second day, and whoever stays away for three.</summary>
    public void CheckSpecialPush()
    {
        CheckSecondDayPush();
        CheckThreeDaysOffPush();
    }

    /// <summary>One of the messages that a reminder can have.</summary>
    internal static (string Title, string Content) GetPushTitleAndContent(int id)
    {
        var name = id.ToString();
        var messages = Table.NotificationMsg.Get(id)?.MsgList ?? [];
        var parts = messages.Length == 0 ? [name + "_Title"] : LanguageTool.Get(messages[Random.Shared.Next(messages.Length)]).Split('_');
        return (parts[0], parts.Length > 1 ? parts[1] : name + "_Content");
    }

    /// <summary>The player has come by a reminder.</summary>
    static void OnNotificationOpen(int id) => TableBI.NoticeUIAction(5, ++Save.ClickNotificationNum);

    /// <summary>A number without messages of its own is that of a task, which is built by then.</summary>
    static void Remind(int id, DateTimeOffset time)
    {
        var (title, content) = Table.NotificationMsg.Get(id) is null
            ? (LanguageTool.Get("endBuildTitle"), LanguageTool.Get("endBuildContent"))
            : GetPushTitleAndContent(id);
        Desktop.SendNotification(id, title, content, time);
    }

    static void CheckSecondDayPush()
    {
        if (Table.NotificationMsg.Get(SECOND_DAY_PUSH) is not { IsOpened: not 0 })
            return;

        var days = (SystemClock.SecondToDateTime(SystemClock.Now).Date - SystemClock.SecondToDateTime(StorageManager.Account.InstallTime).Date).Days;
        if (days == 0 && CPlayerPrefs.GetInt(SecondDayIsSet) != 1 && Desktop.IsOn)
        {
            CPlayerPrefs.SetInt(SecondDayIsSet, 1);
            Remind(SECOND_DAY_PUSH, Now.AddDays(1));
        }
        else if (days > 0)
        {
            CPlayerPrefs.SetInt(SecondDayIsSet, 0);
            Desktop.CancelNotification(SECOND_DAY_PUSH);
        }
    }

    static void CheckThreeDaysOffPush()
    {
        if (Table.NotificationMsg.Get(THREE_DAYS_OFF_PUSH) is { IsOpened: not 0 })
            Remind(THREE_DAYS_OFF_PUSH, Now.AddDays(DaysOff));
    }

    static void OnTaskStart(int task)
    {
        if (DataManager.taskInfo.TaskLeftTime(task) is not (> 0 and var seconds))
            return;

        TableBI.NoticeUIAction(6, 0);
        Remind(task, Now.AddSeconds(seconds + AfterBuilding));
    }

    static void OnTaskFinish(int task) => Desktop.CancelNotification(task);

    /// <summary>Whoever leaves the game in a level after long thought gets a word of it later.</summary>
    static void OnOutGame()
    {
        if (!LevelManager.GetInLevelState() || !(LevelManager.CurBasePlay as BaseUI).Exists() || SystemClock.Now - Save.lastLevelOpenTime <= Rules.levelOpenOverTime
            || LevelStat.GetCurLevelTotalTime() <= Rules.levelPlayOverTime || LevelManager.GetNotifyWord() is not { Length: > 0 } word)
            return;

        TableBI.NoticeUIAction(7, 0);
        Desktop.SendNotification(
            LevelAnswerPushId, LanguageTool.Get("levelAnswerPushTitle"), string.Format(LanguageTool.Get("levelAnswerPushContent"), word), Now.AddSeconds(Rules.offlineTimePushWord));
    }

    void OnLevelChange(int old, int level)
    {
        Save.lastLevelOpenTime = SystemClock.Now;
        needShow |= Rules.TriggerLevel == 0 ? level == 1 : (level - 1) % Rules.TriggerLevel == 0;
    }

    /// <summary>Back in the villa is a good moment to ask for permission.</summary>
    void OnSceneFinish(string scene)
    {
        if (!needShow || scene != SceneName.MapScene || Save.NotificationPermissionRequestNum >= Rules.MaxNum)
            return;

        if (Desktop.GetPermissionStatus() == MyNotificationState.NotRequest)
            PopStackManager.Instance.PushQuestion(UIModuleEnum.UILocalNotification, NoteAsked);
    }

    void NoteAsked()
    {
        needShow = false;
        Save.NotificationPermissionRequestNum++;
    }
}
