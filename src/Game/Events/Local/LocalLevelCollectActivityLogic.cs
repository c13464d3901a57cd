using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>A local event whose goods lie on the boards of the story.</summary>
public abstract class LocalLevelCollectActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), ILevelCollectActivity
{
    public const int LevelRemain = -4, CurLevelCollect = -5, Fly = -7, EnterLevelTip = -8;

    /// <summary>The event was opened for something that can be had now. Once between two scenes is enough.</summary>
    bool isPush;

    public int GetGoodsCount => DataManager.userInfo.GetGoodsCount(CurrencyType);
    public int CurLevelCollectNum => ActivityData?[CurLevelCollect] ?? 0;
    public int ToCollectNum => Math.Min(ActivityData?[LevelRemain] ?? 0, Wanted - GetGoodsCount);

    public bool IsFinishTip => Has(EnterLevelTip);

    bool ILevelCollectActivity.IsOpen => IsEnter && !IsFinish;
    Dictionary<string, string> ILevelCollectActivity.BIAction => Report;

    /// <summary>So much is all that can be of use.</summary>
    protected abstract int Wanted { get; }

    /// <summary>How many lie in the next level.</summary>
    protected abstract int InLevel { get; }

    /// <summary>A reward waits for who holds so much.</summary>
    protected abstract bool HasReward(int held);

    /// <summary>What was left over from an earlier run is gone when a new one begins.</summary>
    public override void Activate(ActivityConfigData entry, LimitActivityData record, DataAsset? table, bool isReset)
    {
        base.Activate(entry, record, table, isReset);
        if (isReset && CurrencyType != 0)
            DataManager.userInfo.ChangeGoodsCount(CurrencyType, -GetGoodsCount, 0, Report, Const.LocalSource);

        if (!record.ContainsKey(LevelRemain))
            BeginLevel();
    }

    public void SetEnterLevelFinishTip() => ActivityData![EnterLevelTip] = SystemClock.Now;

    public void AddCollectCount(int count)
    {
        if (!isPush && HasReward(GetGoodsCount))
        {
            isPush = true;
            OpenSoon();
        }

        var record = ActivityData!;
        record[CurrentProgressSymbol] += count;
        record[CurLevelCollect] += count;
        record[Fly] += count;
        record[LevelRemain] -= count;
    }

    /// <summary>What was found flies to the event's button, unless the event is opened anyway.</summary>
    public void SetFly()
    {
        var found = ActivityData![Fly];
        if (found < 1)
            return;

        ActivityData[Fly] = 0;
        if (!isPush)
            PopStackManager.Instance.EnQueueFlyData(new PopFlyData(ActyConfig!.FlyStartPath, ActyConfig.FlyTargetPath, CurrencyType, found));
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        EventDispatcher.AddEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, OnCommonLevelChange);
    }

    protected override void UnRegisterEvent()
    {
        base.UnRegisterEvent();
        EventDispatcher.RemoveEventListener<int, int>(StorageUserInfo.StorageUserInfo_Change_Level, OnCommonLevelChange);
    }

    protected override void OnSceneFinish(string scene)
    {
        isPush = false;
        base.OnSceneFinish(scene);
    }

    void OnCommonLevelChange(int before, int now)
    {
        if (IsOpen)
            BeginLevel();
    }

    void BeginLevel() => (ActivityData![CurLevelCollect], ActivityData[LevelRemain]) = (0, InLevel);
}
