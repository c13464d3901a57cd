namespace Petalwheel.Ui;

/// <summary>Decides when the game asks the player to rate it, and never asks again once that is done.</summary>
public sealed class RateLogic : IFeature
{
    int clickTime;

    /// <summary>The player has gone to rate the game and is not back yet.</summary>
    public bool IsClickGo { get; private set; }

    static TableRate Rules => Table.Rate.Get(1)!;
    static StorageUserInfo Save => StorageManager.User;
    static int Now => CommonUtil.GetTimeStamp(false);

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.CutsceneEnd, OnCutsceneEnd);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneLoaded);
        EventDispatcher.AddEventListener(EventKey.OnBackGame, OnBackGame);
        EventDispatcher.AddEventListener<string?, string?>(StorageAccountInfo.StorageAccountInfo_Change_AppVersion, OnAppUpdated);
    }

    /// <summary>Notes that the player was asked.</summary>
    public void AddTriggerTime() => Save.rateTriggerTime.Add(Now);

    public int TriggerTimesToday() => Save.rateTriggerTime.Count(static time => SystemClock.SecondToDateTime(time).Date == SystemClock.SecondToDateTime(Now).Date);

    /// <summary>Nobody is asked soon after a film.</summary>
    public bool IsCanShowRateUI()
    {
        if (FindReasonAgainst() is not { } reason)
            return Now - AdManager.Instance.LastShowAdTime > Rules.AdInterval;

        DebugUtil.LogWarning(reason);
        return false;
    }

    /// <summary>The player set out to rate the game.</summary>
    internal void Leave() => (IsClickGo, clickTime) = (true, Now);

    string? FindReasonAgainst() =>
        ParamConfig.Instance.ReviewURL == "" ? "there is no page to rate on"
        : Save.Rated ? "have already rated  never show "
        : DataManager.userInfo.Level <= Rules.LevelLimit ? "rate not reach level"
        : !DataManager.taskInfo.TaskIsFinshed(Rules.TaskLimit) ? "rate not reach task"
        : TriggerTimesToday() >= Rules.MostNumOneDay ? $"rate today reach maxTimes{TriggerTimesToday()}"
        : !HasWaitedLongEnough() ? "rate not reach interval"
        : null;

    /// <summary>The first waits have a length each; the last one counts for all that follow.</summary>
    static bool HasWaitedLongEnough()
    {
        if (Save.rateTriggerTime is not { Count: > 0 and var asked } times)
            return true;

        return Rules.Interval.Length > 0 && Now - times[^1] > Rules.Interval[Math.Min(asked, Rules.Interval.Length) - 1];
    }

    void OnCutsceneEnd(string name)
    {
        if (name == Table.Task.Get(Rules.TaskLimit)?.EndBuild)
            Ask();
    }

    void OnSceneLoaded(string name)
    {
        if (name == SceneName.MapScene)
            Ask();
    }

    void Ask()
    {
        if (IsCanShowRateUI())
            PopStackManager.Instance.PushQuestion(UIModuleEnum.UIRateTips, AddTriggerTime);
    }

    /// <summary>Who stayed away long enough has rated the game.</summary>
    void OnBackGame()
    {
        var away = Now - clickTime;
        if (IsClickGo && away >= Rules.StayTime)
        {
            Save.Rated = true;
            TableBI.Reviews(3, Save.rateTriggerTime.Count, away);
            UIManager.Instance.HideUI(UIModuleEnum.UIRateTips);
            PopStackManager.Instance.Push(UIModuleEnum.UIRateBackTips);
        }

        IsClickGo = false;
    }

    /// <summary>A new version counts as having asked: nobody is asked on the day of one.</summary>
    void OnAppUpdated(string? old, string? now)
    {
        if (!string.IsNullOrEmpty(old) && old != now)
            AddTriggerTime();
    }
}
