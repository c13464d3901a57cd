using System.Diagnostics.CodeAnalysis;

namespace Petalwheel.Events;

/// <summary>So many times the goods of one kind, for each level of the story that is won before a moment of the server's time.</summary>
public sealed record BuffData(Goods Double, int EndTime)
{
    public bool IsOpen => SystemClock.ServerTime < EndTime;
}

/// <summary>Gives a bonus for a while: once a day while the server's calendar says so, and once to every player by itself.</summary>
public sealed class BuffRewardLogic : IFeature
{
    const string LevelBuffRewardSymbol = "LevelBuffRewardSymbol", LevelBuffRewardGMSymbol = "LevelBuffRewardGMSymbol";
    const int OpenToAll = 8003, Always = 8004, OldestLikelyTime = 100;

    BuffData? held;

    /// <summary>When the last bonus ends or has ended. What lies further ahead was noted by a clock that has been set back since.</summary>
    static int LevelBuffEndTime
    {
        get => Math.Min(Times.GetValueOrDefault(LevelBuffRewardSymbol), Now + Table.GameConst.BuffLevelDuration);
        set => Times[LevelBuffRewardSymbol] = value;
    }

    /// <summary>When the server's calendar last gave one.</summary>
    static int LastGmLevelBuffTime { get => Times.GetValueOrDefault(LevelBuffRewardGMSymbol); set => Times[LevelBuffRewardGMSymbol] = value; }

    static StorageDictionary<string, int> Times => StorageManager.User.CDRecord;
    static int Now => SystemClock.ServerTime;
    static bool IsChainNext => Table.LevelDegree.Get(DataManager.userInfo.Level)?.Difficulty.field1 == (int)PlayType.UPUP;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.OnActivityItemsBack, OnActivity);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnLoadSceneFinish);
    }

    /// <summary>Another account has taken over. A bonus that runs there comes back in the villa.</summary>
    public void Release() => held = null;

    void IFeature.Refresh() => Release();

    public bool TryGetBuff([NotNullWhen(true)] out BuffData? buff)
    {
        if (held is { IsOpen: false })
            held = null;

        buff = held;
        return buff is not null;
    }

    /// <summary>Raises what a level pays.</summary>
    public void Raise(List<Goods> rewards)
    {
        if (!TryGetBuff(out var buff))
            return;

        foreach (var reward in rewards.Where(reward => reward.Kind == buff.Double.Kind))
            reward.Count *= buff.Double.Count;
    }

    /// <summary>Opens the page about the bonus that runs.</summary>
    /// <param name="mode">Who asks for it, as reports say.</param>
    public void ShowLevelBuff(int mode)
    {
        if (TryGetBuff(out var buff))
            UIManager.Instance.ShowUI(UIModuleEnum.UILevelBuff, buff.EndTime, mode);
    }

    void OnActivity()
    {
        if (Now < OldestLikelyTime || !IsTrue(OpenToAll) || !ServerDataManager.activityInfo.IsActivityTypeOpen((int)ActivityId.LevelBuff)
            || SystemClock.Instance.SameDay(LastGmLevelBuffTime, Now))
            return;

        if (SetLevelBuff(Now + Table.GameConst.BuffLevelDuration))
            LastGmLevelBuffTime = Now;
    }

    /// <summary>Goes on with a bonus after a restart, or gives the first one.</summary>
    void OnLoadSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene || Now < OldestLikelyTime)
            return;

        var end = LevelBuffEndTime;
        if (end > Now)
            SetLevelBuff(end);
        else if ((end == 0 && IsTrue(Table.GameConst.BuffLocalLevelConditon)) || IsTrue(Always))
            SetLevelBuff(Now + Table.GameConst.BuffLevelDuration);
    }

    /// <summary>One at a time, and none that ends before the last one. While a chain of words comes next, which brings no blossoms, a new one waits for another visit.</summary>
    internal bool SetLevelBuff(int end)
    {
        // After a restart it goes on without a word.
        var isNew = end > LevelBuffEndTime;
        if (TryGetBuff(out _) || end < LevelBuffEndTime || (isNew && IsChainNext))
            return false;

        held = new BuffData(Table.string2Triangle_int_int_int(Table.GameConst.BuffLevelGoods), end);
        LevelBuffEndTime = end;
        if (isNew)
            PopStackManager.Instance.Push(UIModuleEnum.UILevelBuff, end);

        return true;
    }

    static bool IsTrue(int condition) => ConditionManager.Instance.CheckCondition(condition);
}
