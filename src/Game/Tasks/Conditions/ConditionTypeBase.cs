namespace Petalwheel.Tasks;

public enum ConditionTypeEnum
{
    Null,
    CommonLevelCondition,
    TaskCondition,
    BuyCutSceneCondition,
    CounterCondition,
    AreaCondition,
    GoodsExistCondition,
    ActivityLevelCondition,
    ResourceCondition,
    ActivityOpenCondition,
    InstallTimeCondition,
    LeaveGameTimeCondition,
    LockObjPackageCondition,
}

/// <summary>One comparison with what the player has or has done.</summary>
public abstract class ConditionTypeBase
{
    /// <summary>The kind times 10000, and its place among those of its kind.</summary>
    public int Id;

    /// <summary>How to compare; the player's value stands on the left.</summary>
    public int Operation;

    /// <summary>What to compare with, in the words of its kind.</summary>
    public string Args = "";

    protected int[] Numbers => field ??= Table.string2ArrayInt(Args);

    public abstract bool Check();

    protected int Number(int at) => at < Numbers.Length ? Numbers[at] : 0;
}
