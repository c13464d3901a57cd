namespace Petalwheel.Wordplay;

/// <summary>The hints whose price can be lowered for a time.</summary>
public enum PropsType { HINT, DIRECTED_HINT, MULTI_HINT }

/// <summary>A hint costs less until a moment of the device's clock.</summary>
public sealed class PropsDiscountData
{
    public static readonly EventId<PropsType> PropsDiscountData_Change_Vlaue = new(nameof(PropsDiscountData_Change_Vlaue));

    public PropsType type;

    /// <summary>The price is multiplied by this.</summary>
    public float discount;
    public int minutes;
    public DateTime endTime;
}

/// <summary>The discounts that are granted. Those of one kind follow each other, so that none is lost while another runs.</summary>
public sealed class PropsDiscountInfo
{
    public List<PropsDiscountData> propsDiscountList { get; private set; } = [];

    static DateTime Now => GameLoop.Current.Clocks.Device.LocalDateTime;

    public void Init()
    {
        if (Utils.DeserializeObjectFromPrefs<List<PropsDiscountData>>(PrefKeys.PropsDiscountData) is { } stored)
            propsDiscountList = stored;
    }

    public void SavePropsDiscountList() => Utils.SerializeObjectToPrefs(PrefKeys.PropsDiscountData, propsDiscountList);

    public void Clear()
    {
        propsDiscountList.Clear();
        SavePropsDiscountList();
    }

    public void AddPropsDiscount(PropsType type, float discount, int minutes)
    {
        var begin = GetLastPropsDiscountByType(type)?.endTime ?? Now;
        propsDiscountList.Add(new PropsDiscountData { type = type, discount = discount, minutes = minutes, endTime = begin.AddMinutes(minutes) });
        SavePropsDiscountList();
    }

    public void CheckOutofdateState()
    {
        var now = Now;
        propsDiscountList.RemoveAll(entry => entry.endTime <= now);
    }

    /// <summary>Those that run or wait, in their order.</summary>
    public List<PropsDiscountData> GetPropsDiscountListByType(PropsType type)
    {
        CheckOutofdateState();
        return propsDiscountList.FindAll(entry => entry.type == type);
    }

    public PropsDiscountData? GetCurPropsDiscountByType(PropsType type) => GetPropsDiscountListByType(type).FirstOrDefault();
    public PropsDiscountData? GetLastPropsDiscountByType(PropsType type) => GetPropsDiscountListByType(type).LastOrDefault();
    public bool DiscountOverByType(PropsType type) => GetCurPropsDiscountByType(type) is null;

    /// <summary>When the last one ends.</summary>
    public DateTime GetDiscountEndtimeByType(PropsType type) => GetLastPropsDiscountByType(type)?.endTime ?? DateTime.MinValue;

    /// <summary>What the price is multiplied by now.</summary>
    public float GetPropsDiscountByType(PropsType type) => GetCurPropsDiscountByType(type)?.discount ?? 1;
}
