namespace Petalwheel.Shop;

/// <summary>One bought savings card: when its days began, and how many of them are settled. Every change is stored.</summary>
public sealed class SaveMoneyCardData
{
    public const int StartTimeSymbol = -1, AwardDaysSymbol = -2, MaxAwardDaysSymbol = -3;

    [SavedAs("_id")] int id;
    readonly Dictionary<int, int> dic = [];

    public int Id { get => id; set => id = value; }

    /// <summary>0 when there is none.</summary>
    public int this[int key]
    {
        get => dic.GetValueOrDefault(key);
        set
        {
            dic[key] = value;
            StorageManager.UpdateLocalVersion();
        }
    }

    /// <summary>The game day of the purchase, by the server's clock.</summary>
    public int StartTime { get => this[StartTimeSymbol]; set => this[StartTimeSymbol] = value; }

    /// <summary>Days whose reward was collected or sent by mail.</summary>
    public int AwardDays { get => this[AwardDaysSymbol]; set => this[AwardDaysSymbol] = value; }
    public int MaxAwardDays { get => this[MaxAwardDaysSymbol]; set => this[MaxAwardDaysSymbol] = value; }

    public bool IsFinish => AwardDays >= MaxAwardDays;

    /// <summary>The day of the card on which a moment lies, from 0; -1 before it was bought.</summary>
    public int GetCollectDays(int time) => time < StartTime ? -1 : (time - StartTime) / SystemClock.secondsOfDay;

    /// <summary>Whether the reward of that day waits to be collected.</summary>
    public bool IsTodayCollect(int time, out int days)
    {
        days = IsFinish ? 0 : GetCollectDays(time);
        return !IsFinish && days == AwardDays;
    }
}
