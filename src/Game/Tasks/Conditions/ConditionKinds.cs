namespace Petalwheel.Tasks;

/// <summary>So many levels of the villa's story.</summary>
public sealed class CommonLevelCondition : ConditionTypeBase
{
    public int ConditionLevel => Number(0);

    public override bool Check() => ConditionManager.CheckLevel(ConditionLevel, Operation, 0, 0);
}

/// <summary>Tasks of the villa: 2 wants all of them done, 1 none, 5 that one is left.</summary>
public sealed class TaskCondition : ConditionTypeBase
{
    public int TaskId => Number(0);

    public override bool Check() => Operation switch
    {
        1 => !Array.Exists(Numbers, DataManager.taskInfo.TaskIsFinshed),
        2 => Array.TrueForAll(Numbers, DataManager.taskInfo.TaskIsFinshed),
        5 => !Array.TrueForAll(Numbers, DataManager.taskInfo.TaskIsFinshed),
        _ => false,
    };
}

/// <summary>Bought stories; without numbers any one of them.</summary>
public sealed class BuyCutSceneCondition : ConditionTypeBase
{
    public override bool Check() =>
        Numbers.Length == 0 ? DataManager.userInfo.IsExistPaidCutScene() : Array.TrueForAll(Numbers, story => DataManager.userInfo.IsExistPaidCutScene(story));
}

/// <summary>A counter and its value. One that was never begun holds nothing.</summary>
public sealed class CounterCondition : ConditionTypeBase
{
    public override bool Check() =>
        CounterManager.Instance.TryGetCounterIdValue(Number(0), out var value) && ConditionManager.Compare2Num(value, Number(1), Operation);
}

/// <summary>Where in the villa the player is; 5 turns it round. Without numbers anywhere.</summary>
public sealed class AreaCondition : ConditionTypeBase
{
    public override bool Check() => Numbers.Length == 0 || Numbers.Contains(AreaManager.Instance.currentAreaID) != (Operation == 5);
}

/// <summary>A kind of goods and things of that kind, of which the player has one; every comparison but 0 turns it round.</summary>
public sealed class GoodsExistCondition : ConditionTypeBase
{
    public override bool Check() => CommonUtil.IsExistGoods(Number(0), Numbers[1..]) == (Operation == 0);
}

/// <summary>An event and so many of its levels.</summary>
public sealed class ActivityLevelCondition : ConditionTypeBase
{
    public int ConditionLevel => Number(1);

    public override bool Check() => ConditionManager.CheckLevel(ConditionLevel, Operation, 0, Number(0));
}

/// <summary>A kind of event, or a kind and one run of it, that is open now; 5 turns it round.</summary>
public sealed class ActivityOpenCondition : ConditionTypeBase
{
    public override bool Check() => Operation is 0 or 5 && Numbers.Length > 0 && IsOpen == (Operation == 0);

    bool IsOpen => Numbers is [var type] ? ServerDataManager.activityInfo.IsActivityTypeOpen(type) : ServerDataManager.activityInfo.TryGetActivity(Numbers[1]);
}

/// <summary>Goods and how many of them. Kind 0 is the money that the player has paid.</summary>
public sealed class ResourceCondition : ConditionTypeBase
{
    public List<Goods> ResArray => field ??= Table.string2List_Triangle_int_int_int(Args);
    public int ConditionNum => ResArray is [var first, ..] ? first.Count : 0;

    public override bool Check() => ResArray.TrueForAll(goods =>
        ConditionManager.Compare2Num(goods.Kind == 0 ? PayUserLayer.PaidInAll : DataManager.userInfo.GetGoodsCount(goods.Kind), goods.Count, Operation));
}

/// <summary>So many seconds after the first start.</summary>
public sealed class InstallTimeCondition : ConditionTypeBase
{
    public override bool Check() => ConditionManager.CheckTimeTickCondition(StorageManager.Account.InstallTime, Number(0), Operation, true);
}

/// <summary>So many seconds after the player was last here.</summary>
public sealed class LeaveGameTimeCondition : ConditionTypeBase
{
    public override bool Check() =>
        SystemClock.ServerTime >= 100 && ConditionManager.Compare2Num(SystemClock.ServerTime, CommonUtil.LastLeaveGameServerTime + Number(0), Operation);
}

/// <summary>Never holds.</summary>
public sealed class LockObjPackageCondition : ConditionTypeBase
{
    public override bool Check() => false;
}
