/*
 * Keeps whole numbers by id directly in the user's save, with no copy of its own. The methods
 * differ in what they do about a counter that does not exist: those ending in AndRegister create
 * it through Begin, while those that change, set, reset or remove one ask Demand, which logs an
 * error and leaves the save as it is.
 */
namespace Petalwheel.Tasks;

/// <summary>Numbers in the save, for whatever has to be counted or remembered once. A counter exists only after it was begun.</summary>
public sealed class CounterManager : D_MonoSingleton<CounterManager>
{
    public const int ActivityAreaSymbol = -1, SignWatchAdSymbol = -3, LimitFlowerSymbol = -4, SkinShopNewSymbol = -5, UpStepPlayWatchAdSymbol = -6;
    public const int GlobalSetSkinTipSymbol = -7, TimeLimitedLevelWatchAdSymbol = -8;
    public const int FirstOpenCounterID = 1000, SkinBubbleIndicator = 1001, DailyStarsSymbol = 2041;

    /// <summary>What a counter that was never begun reads as.</summary>
    public const int Missing = int.MinValue;

    static StorageDictionary<int, int> Counters => StorageManager.User.GlobalCounter;

    /// <summary>
    /// A counter that exists keeps its value; registering it again only logs an error.
    /// </summary>
    public void RegisterCounterId(int id, int defaultValue)
    {
        if (IsExistCountId(id))
            DebugUtil.LogError("CountId {0} repeated reg", id);
        else
            Counters[id] = defaultValue;
    }

    public bool IsExistCountId(int id) => Counters.ContainsKey(id);

    public bool TryGetCounterIdValue(int id, out int value) => Counters.TryGetValue(id, out value);

    /// <summary>
    /// A stored int.MinValue would read like a missing counter; TryGetCounterIdValue tells the two
    /// apart.
    /// </summary>
    public int GetCounterIdValue(int id) => TryGetCounterIdValue(id, out var value) ? value : Missing;

    public int GetCounterIdValueAndRegister(int id, int defaultValue)
    {
        Begin(id, defaultValue);
        return Counters[id];
    }

    public void ChangeCounterValue(int id, int deltaValue)
    {
        if (Demand(id))
            Counters[id] += deltaValue;
    }

    /// <summary>
    /// The delta also applies to a counter just begun: with default 10 and delta 1 a new one ends
    /// at 11, while one that stands at 4 goes to 5.
    /// </summary>
    public void ChangeCounterValueAndRegister(int id, int delta, int defaultValue)
    {
        Begin(id, defaultValue);
        Counters[id] += delta;
    }

    public void SetCounterValue(int id, int targetValue)
    {
        if (Demand(id))
            Counters[id] = targetValue;
    }

    public bool ResetCounterValue(int id)
    {
        // This returns nothing, so the counter's existence is asked afterwards to tell whether it
        // was reset.
        SetCounterValue(id, 0);
        return IsExistCountId(id);
    }

    public bool UnRegisterCounterId(int id) => Demand(id) && Counters.Remove(id);

    void Begin(int id, int value)
    {
        if (!IsExistCountId(id))
            Counters[id] = value;
    }

    bool Demand(int id)
    {
        if (IsExistCountId(id))
            return true;

        DebugUtil.LogError("CounterId {0} not find", id);
        return false;
    }
}
