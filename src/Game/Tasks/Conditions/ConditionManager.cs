namespace Petalwheel.Tasks;

/// <summary>
/// The one place that is asked whether something is unlocked yet: <c>ConditionManager.Instance.CheckCondition(row.UnlockCondition)</c>.
/// 0 always holds and -1 never does.
/// </summary>
public sealed class ConditionManager : D_MonoSingleton<ConditionManager>
{
    public const string ConfigPath = "GameData/ConditionData/ConditionConfig";

    const int Always = 0, Never = -1;

    ConditionConfig? config;

    public ConditionConfig? Config => config ??= Res.LoadResource<ConditionConfig>(ConfigPath);

    public bool CheckCondition(int id)
    {
        if (Config is { } config)
            return id == Always || (id != Never && config.Check(id));

        DebugUtil.LogError("ConditionConfig Init Failed !!!");
        return false;
    }

    /// <summary>Says to the player what is missing: a level or a task. Empty for everything else.</summary>
    public string GetConditionDesc(int id) => GetConditionTypeBase(id, 0) switch
    {
        null => Missing(""),
        TaskCondition task => string.Format(LanguageTool.Get("Condition_Task"), LanguageTool.Get(Table.Task.Get(task.TaskId)?.TaskName)),
        CommonLevelCondition level => string.Format(LanguageTool.Get("Condition_Level"), level.ConditionLevel),
        _ => "",
    };

    /// <summary>The level or count that is missing.</summary>
    public int GetConditionParam(int id) => GetConditionTypeBase(id, 0) switch
    {
        null => Missing(0),
        CommonLevelCondition level => level.ConditionLevel,
        ActivityLevelCondition level => level.ConditionLevel,
        ResourceCondition goods => goods.ConditionNum,
        _ => 0,
    };

    public ConditionTypeBase? GetConditionTypeBase(int id, int index) => Config?.GetConditionData(id, index);

    /// <summary>Compares the levels that the player has passed, in the villa's story or in one event.</summary>
    public static bool CheckLevel(int levelNum, int operation, int extraValue, int actyId)
    {
        var level = actyId == 0 ? DataManager.userInfo.Level : StorageManager.User.ActivityLevel.GetValueOrDefault(actyId);
        return Compare2Num(level + extraValue - 1, levelNum, operation);
    }

    /// <summary>0 is equal, 1 less, 2 more, 3 at most, 4 at least, 5 not equal.</summary>
    public static bool Compare2Num(int num1, int num2, int op) => op switch
    {
        0 => num1 == num2,
        1 => num1 < num2,
        2 => num1 > num2,
        3 => num1 <= num2,
        4 => num1 >= num2,
        5 => num1 != num2,
        _ => false,
    };

    /// <summary>Compares now with a time so many seconds after another. The server's time cannot be compared before it is known.</summary>
    public static bool CheckTimeTickCondition(int initialTimeTick, int spanTimeTick, int operateNum, bool isServerTime) =>
        (!isServerTime || SystemClock.Instance.CheckNetworkReachability())
        && Compare2Num(isServerTime ? SystemClock.ServerTime : SystemClock.Now, initialTimeTick + spanTimeTick, operateNum);

    /// <summary>The older check, by a row of its own table.</summary>
    public static bool CheckLevelCondition(int id, int extraValue)
    {
        if (Table.Condition.Get(id) is { } row)
            return row.ConditionType == (int)ConditionTypeEnum.CommonLevelCondition && CheckLevel(row.Param, row.Operation, extraValue, 0);

        DebugUtil.LogError("not find condition id:" + id);
        return false;
    }

    /// <summary>Reads the conditions anew at the next question.</summary>
    public void ResetData()
    {
        if (config is not null)
            Res.Recycle(config);

        config = null;
    }

    static T Missing<T>(T nothing)
    {
        Log.Error("condition table is null");
        return nothing;
    }
}
