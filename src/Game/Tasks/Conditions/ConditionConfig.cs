/*
 * Answers by id whether a condition of the game holds. On loading, LoadDic indexes the single
 * conditions, Resolve gives each ConditionData those that its CheckList names, and dic takes in
 * the results by id. Questions are answered from dic alone, so they find nothing before OnLoaded
 * has run.
 */
namespace Petalwheel.Tasks;

/// <summary>All conditions there are.</summary>
public sealed class ConditionConfig : DataAsset
{
    public List<ConditionTypeBase> Conditions = [];
    public List<ConditionData> ConditionDatas = [];

    [NotSaved] readonly Dictionary<int, ConditionData> dic = [];

    public bool Has(int id) => dic.ContainsKey(id);

    public bool Check(int id)
    {
        if (dic.TryGetValue(id, out var condition))
            return condition.Check();

        // An unknown id is reported and counts as not met.
        Log.Warning($"Condition {id} not find");
        return false;
    }

    public ConditionTypeBase? GetConditionData(int id, int index) => dic.GetValueOrDefault(id)?.GetCondition(index);

    protected override void OnLoaded()
    {
        var single = LoadDic();
        foreach (var condition in ConditionDatas)
        {
            condition.Resolve(single);
            // Of two with the same id the first stays in dic; the later one is only reported.
            if (!dic.TryAdd(condition.Id, condition))
                Log.Error($"{Name}: there are two conditions {condition.Id}");
        }
    }

    Dictionary<int, ConditionTypeBase> LoadDic()
    {
        var single = new Dictionary<int, ConditionTypeBase>();
        // The filter does the filling: TryAdd stores each new id, and only those already taken
        // come through to be logged.
        foreach (var condition in Conditions.Where(condition => !single.TryAdd(condition.Id, condition)))
            Log.Error($"{Name}: there are two conditions {condition.Id}");

        return single;
    }
}

/// <summary>Several conditions of which one must hold, or all.</summary>
public sealed class ConditionData
{
    public int Id;

    /// <summary>0 wants one of them, everything else all.</summary>
    public int LogicType;
    public int[] CheckList = [];

    [NotSaved] readonly List<ConditionTypeBase> list = [];

    /// <summary>Of no conditions one never holds, but all do.</summary>
    public bool Check() => LogicType == 0 ? list.Exists(static condition => condition.Check()) : list.TrueForAll(static condition => condition.Check());

    /// <summary>
    /// Counts in the resolved list, not in CheckList: if 7, 8, 9 are named and 8 is unknown, index
    /// 1 gives 9. An index past the end gives null, a negative one throws.
    /// </summary>
    public ConditionTypeBase? GetCondition(int i) => i < list.Count ? list[i] : null;

    internal void Resolve(Dictionary<int, ConditionTypeBase> single)
    {
        foreach (var id in CheckList)
        {
            if (single.TryGetValue(id, out var condition))
                list.Add(condition);
            else
                Log.Error($"Condition {Id} names {id}, which there is not.");
        }
    }
}
