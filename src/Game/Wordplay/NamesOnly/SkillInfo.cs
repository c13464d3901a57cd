// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Wordplay;

/// <summary>Hints come and go by <see cref="ChangePropCount"/>, their discounts by <see cref="propsDisInfo"/>.</summary>
public sealed partial class SkillInfo
{
    public int PaletteRandomHintCount { get => GetPropCount(Ids.PaletteRandomHint); set => SetPropCount(Ids.PaletteRandomHint, value); }
    /// <summary>
    /// The count is given as a positive number and negated here: 3 reaches ChangePropCount as -3,
    /// together with act. The other Minus methods do the same for their own kind of hint.
    /// </summary>
    public void MinusHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.RandomHint, -count, act);
    public void MinusDirectedHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.AppointedHint, -count, act);
    public void MinusMultiHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.MultiHint, -count, act);
    public void MinusComboHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.ComboHint, -count, act);
    public void MinusGoBackHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.UpStepGoBack, -count, act);
    public void MinusAddStepHintCount(int level, int count, Dictionary<string, string> act) => ChangePropCount(Ids.UpStepAddStep, -count, act);
    /// <summary>
    /// Adds to the count directly, without ChangePropCount, so there is no act to pass along as
    /// there is when hints are taken.
    /// </summary>
    public void PlusHintCount(int count) => hintsCount += count;
    public void PlusDirectedCount(int count) => directedHintsCount += count;

    /// <summary>Whoever gets one can use it from then on.</summary>
    public void PlusMultiHintCount(int count)
    {
        multiHintsCount += count;
        // The unlock does not depend on the amount, so a count of 0 opens the hint too. The flag
        // is written just when it is still down.
        if (!multiHintUnlock)
            multiHintUnlock = true;
    }

    public void AddDirectedHintDiscountData(float discount, int minutes) => AddDiscount(PropsType.DIRECTED_HINT, discount, minutes);
    public void AddMultiHintDiscountData(float discount, int minutes) => AddDiscount(PropsType.MULTI_HINT, discount, minutes);
    /// <summary>
    /// The store answers whether the discount is over, so the result is turned round: true means
    /// that it still runs.
    /// </summary>
    public bool IsDirectedHintDiscountTime() => !propsDisInfo.DiscountOverByType(PropsType.DIRECTED_HINT);
    public bool IsMultiHintDiscountTime() => !propsDisInfo.DiscountOverByType(PropsType.MULTI_HINT);
    /// <summary>
    /// Asks the same store and type as IsDirectedHintDiscountTime, so both speak of one discount.
    /// </summary>
    public DateTime GetDirectedHintDiscountEndTime() => propsDisInfo.GetDiscountEndtimeByType(PropsType.DIRECTED_HINT);
    public DateTime GetMultiHintDiscountEndTime() => propsDisInfo.GetDiscountEndtimeByType(PropsType.MULTI_HINT);
}
