/*
 * Runs the game's own draws many times and logs the share of each result, ordered by its index.
 * Each option hands TryOut two functions: one that draws an index, and one that names what lies at
 * that index.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// Tries out chances: draws as often as the first argument says, gives nothing, and logs how often each thing came.
public sealed partial class SROptions
{
    const int UsualDraws = 10_000;

    static ISlotMachine Reels => ActivityManager.Instance.SlotMachineActivityLogic;

    [Category(Chances), DisplayName("签到转盘频率")]
    public void Gailv() => TryOut(UICheckInTurntable.Draw, static place => $"{UICheckInTurntable.Gift.GiftGoods[place]}");

    [Category(Chances), DisplayName("大富翁转盘频率")]
    public void TestWheel() => TryOut(MonopolyActivityLogic.DrawWheel, static place => $"{MonopolyActivityLogic.WheelGift.GiftGoods[place]}");

    [Category(Chances), DisplayName("老虎机各组频率")]
    public void GaiLv() => TryOut(static () => Utils.RandomByWeight(Reels.GroupWeight), static group => $"{group + 1}");

    /// <summary>Within the group that the second argument names.</summary>
    [Category(Chances), DisplayName("老虎机奖励频率 组填参数2")]
    public void GaiL()
    {
        // The group is compared as text, so an argument that fits no group leaves no rows, and
        // nothing is drawn or logged.
        var rows = Reels.Rows.Where(row => $"{row.Group}" == Args2).ToList();
        if (rows.Count > 0)
            TryOut(() => Utils.RandomByWeight(rows.ConvertAll(Reels.WeightOf)), place => $"{rows[place].Id}");
    }

    void TryOut(Func<int> draw, Func<int, string> name)
    {
        // Text that is no whole number, and zero or less, give the usual 10,000 draws.
        var draws = int.TryParse(Args1, out var wanted) && wanted > 0 ? wanted : UsualDraws;
        // Results that never came are missing from the log, not listed with 0. One that came 2,500
        // times in 10,000 draws is logged as 0.25.
        foreach (var drawn in Enumerable.Range(0, draws).Select(_ => draw()).CountBy(static place => place).OrderBy(static place => place.Key))
            Log.Info($"{name(drawn.Key)} => {(float)drawn.Value / draws:0.###}");
    }
}
