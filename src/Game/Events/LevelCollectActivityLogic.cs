namespace Petalwheel.Events;

/// <summary>What goods that lie in levels are good for.</summary>
public interface ICollectRules
{
    /// <summary>So many are all that can still be of use.</summary>
    int Useful { get; }

    /// <summary>How many lie in the next level.</summary>
    int InLevel { get; }

    /// <summary>Something can be had now that could not before the player found so many.</summary>
    bool BringsReward(int found);
}

/// <summary>Counts for an event what lies in the levels of the story, and brings home what was found there.</summary>
public sealed class LevelCollectActivityLogic(ActivityLogic activity, ICollectRules rules) : ILevelCollectActivity
{
    const int LevelRemain = -4, CurLevelCollect = -5, Fly = -7, EnterLevelTip = -8;

    public int ID => activity.ID;
    public bool IsOpen => activity.IsOpen && activity.IsEnter && !activity.IsFinish;
    public int CurrencyType => activity.CurrencyType;
    public Sprite? CurrencyIcon => activity.CurrencyIcon;
    public Dictionary<string, string> BIAction => activity.Report;
    public int Source => activity.Source;
    public int Held => DataManager.userInfo.GetGoodsCount(CurrencyType);

    public int CurLevelCollectNum => Data?[CurLevelCollect] ?? 0;
    public int ToCollectNum => Math.Min(Remaining, rules.Useful - Held);
    public bool IsFinishTip => Data?.ContainsKey(EnterLevelTip) ?? false;

    LimitActivityData? Data => activity.ActivityData;
    int Remaining => Data is not { } record ? 0 : record.ContainsKey(LevelRemain) ? record[LevelRemain] : rules.InLevel;

    /// <summary>Once, for all runs.</summary>
    public void Init() => EventDispatcher.AddEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, OnCommonLevelChange);

    /// <summary>What was left over from an earlier run is gone when a new one begins.</summary>
    public void Clear() => DataManager.userInfo.ChangeGoodsCount(CurrencyType, -Held, 0, BIAction, Source);

    public void SetEnterLevelFinishTip() => Data![EnterLevelTip] = activity.Now;

    public void AddCollectCount(int count)
    {
        if (rules.BringsReward(count))
            ActivityManager.Instance.News.Add(activity);

        var record = Data!;
        record[LevelRemain] = Remaining - count;
        record[CurLevelCollect] += count;
        record[Fly] += count;
        record[BaseLocalActivityLogic.CurrentProgressSymbol] += count;
    }

    /// <summary>What was found flies to the event's button.</summary>
    public void SetFly()
    {
        var found = Data![Fly];
        if (found < 1)
            return;

        Data[Fly] = 0;
        if (activity.Config is { } config)
            PopStackManager.Instance.EnQueueFlyData(new PopFlyData(config.FlyStartPath, config.FlyTargetPath, CurrencyType, found));
    }

    void OnCommonLevelChange(int before, int now)
    {
        if (activity.IsOpen)
            (Data![CurLevelCollect], Data[LevelRemain]) = (0, rules.InLevel);
    }
}
