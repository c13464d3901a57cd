/*
 * Answers how many of each helper the player holds and what one costs. Counts pass straight
 * through to the player's goods by id, so the state held here is just the unlock flag and the
 * discounts. Make loads both from the prefs before it hands the instance out. Costs are worked out
 * anew at each read, and those of three hints go through the discount that runs at that moment.
 */
namespace Petalwheel.Wordplay;

/// <summary>What helps in a level: how much of it the player has, and what it costs otherwise. The wallet keeps the counts.</summary>
public sealed partial class SkillInfo
{
    bool hasMultiHint;

    public PropsDiscountInfo propsDisInfo { get; } = new();

    /// <summary>The hint for several letters can be used.</summary>
    public bool multiHintUnlock
    {
        get => hasMultiHint;
        // Field and prefs change together; the getter reads just the field, which Initilize fills.
        set => CPlayerPrefs.SetBool(PrefKeys.MultiHint_Unlock, hasMultiHint = value);
    }

    public int hintsCount { get => GetPropCount(Ids.RandomHint); set => SetPropCount(Ids.RandomHint, value); }
    public int directedHintsCount { get => GetPropCount(Ids.AppointedHint); set => SetPropCount(Ids.AppointedHint, value); }
    public int multiHintsCount { get => GetPropCount(Ids.MultiHint); set => SetPropCount(Ids.MultiHint, value); }
    public int comboHintsCount { get => GetPropCount(Ids.ComboHint); set => SetPropCount(Ids.ComboHint, value); }
    public int UpStepGoBack { get => GetPropCount(Ids.UpStepGoBack); set => SetPropCount(Ids.UpStepGoBack, value); }
    public int UpStepAddStep { get => GetPropCount(Ids.UpStepAddStep); set => SetPropCount(Ids.UpStepAddStep, value); }
    public int PaletteWordColorCount { get => GetPropCount(Ids.PaletteWordColorHint); set => SetPropCount(Ids.PaletteWordColorHint, value); }
    public int PaletteLetterColorCount { get => GetPropCount(Ids.PaletteLetterColorHint); set => SetPropCount(Ids.PaletteLetterColorHint, value); }

    /// <summary>
    /// Two reads can differ when a discount ends between them.
    /// </summary>
    public int hintCost => Discounted(Prices.RandomHintCoin, PropsType.HINT);
    public int directedHintCost => Discounted(Prices.AppointedHintCoin, PropsType.DIRECTED_HINT);
    public int multiHintCost => Discounted(Prices.MultiHintCoin, PropsType.MULTI_HINT);
    public int comboCost => Prices.ComboHintCoin;
    public int GoBackCost => Prices.GoBack;
    public int AddStepCost => Prices.AddStep;
    public int PaletteRandomCost => Prices.PaletteRandomHint;
    public int PaletteWordColorCost => Prices.PaletteWordColorHint;
    public int PaletteLetterColorCost => Prices.PaletteLetterColorHint;

    static TableGoodsId Ids => Table.GoodsId;
    static TableGameConst Prices => Table.GameConst;
    static UserInfo Player => DataManager.userInfo;

    public static SkillInfo Make()
    {
        var info = new SkillInfo();
        info.Initilize();
        return info;
    }

    public void Initilize()
    {
        // Without a stored value the hint counts as unlocked.
        hasMultiHint = CPlayerPrefs.GetBool(PrefKeys.MultiHint_Unlock, true);
        propsDisInfo.Init();
    }

    public int GetPropCount(int goodId) => Player.GetGoodsCount(goodId);

    public void ChangePropCount(int goodId, int count, Dictionary<string, string> act) => Player.ChangeGoodsCount(goodId, count, -1, act);

    public void AddHintDiscountData(float discount, int minutes) => AddDiscount(PropsType.HINT, discount, minutes);

    public bool IsHintDiscountTime() => !propsDisInfo.DiscountOverByType(PropsType.HINT);

    /// <summary>
    /// The end of the whole queue, not of the running discount: two of 30 minutes granted at 12:00
    /// give 13:00. With none left it is DateTime.MinValue.
    /// </summary>
    public DateTime GetHintDiscountEndTime() => propsDisInfo.GetDiscountEndtimeByType(PropsType.HINT);

    /// <summary>Ends all discounts.</summary>
    public void clear() => propsDisInfo.Clear();

    static void SetPropCount(int goodId, int count) => Player.SetGoodsCount(goodId, count);

    /// <summary>
    /// Only the first unexpired discount counts, and without one the factor is 1. MathF.Round takes
    /// halves to the even number: 25 at 0.5 is 12.5 and costs 12, while 35 gives 17.5 and costs 18.
    /// </summary>
    int Discounted(int price, PropsType type) => (int)MathF.Round(propsDisInfo.GetPropsDiscountByType(type) * price);

    void AddDiscount(PropsType type, float discount, int minutes)
    {
        // Stored before the event, so that a listener who reads the cost already finds the new
        // entry.
        propsDisInfo.AddPropsDiscount(type, discount, minutes);
        EventDispatcher.TriggerEvent(PropsDiscountData.PropsDiscountData_Change_Vlaue, type);
    }
}
