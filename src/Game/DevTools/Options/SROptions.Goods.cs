/*
 * Reads and sets how much the player has, and hands out the rewards of whole tables. Most setters
 * take the wanted total, which SetGoodsCount turns into a difference for Player.ChangeGoodsCount;
 * ExtraWordCount, Dices and Jetton are assigned to the player directly. The ranges and steps in
 * the attributes are applied by DebugOption, so code that sets one of these properties itself is
 * not held to them.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// What the player has. Counts change through the wallet, so everything that follows a real change follows these too.
public sealed partial class SROptions
{
    /// <summary>
    /// The choice is kept in the preferences under this key; under another key the option would
    /// start from 106 again.
    /// </summary>
    const string ChosenGoods = "tmp_MoneyId";
    const int FirstChosen = 106;

    static Dictionary<string, string> NoReason => Const.FormatAction(DataAction.Null);

    /// <summary>The goods that the next option counts.</summary>
    [Category(Login), DisplayName("设置货币ID")]
    public int SetMoneyId { get => CPlayerPrefs.GetInt(ChosenGoods, FirstChosen); set => CPlayerPrefs.SetInt(ChosenGoods, value); }

    /// <summary>
    /// Follows SetMoneyId: choosing other goods changes both what is shown here and what is set,
    /// and the refresh after each change brings the row up to date.
    /// </summary>
    [Category(Login), DisplayName("指定货币数量"), Increment(100), NumberRange(0, 999999)]
    public int SetMoneyIdCount { get => Player.GetGoodsCount(SetMoneyId); set => SetGoodsCount(SetMoneyId, value); }

    [Category(Login), DisplayName("花瓣"), Increment(100), NumberRange(0, 999999)]
    public int Flower { get => Player.Flowers; set => SetGoodsCount(Table.GoodsId.Flower, value); }

    /// <summary>
    /// The range reaches below zero, unlike the others here, so the panel lets a negative total
    /// through.
    /// </summary>
    [Category(Login), DisplayName("金币"), Increment(5000), NumberRange(-999999, 99999999)]
    public int Coin { get => Player.Coins; set => SetGoodsCount(Table.GoodsId.Coin, value); }

    [Category(Login), DisplayName("星星"), Increment(20), NumberRange(0, 9999)]
    public int Star { get => Player.Stars; set => SetGoodsCount(Table.GoodsId.Star, value); }

    [Category(Login), DisplayName("紫星星"), Increment(50), NumberRange(0, 99999999)]
    public int Crown { get => Player.Crowns; set => SetGoodsCount(Table.GoodsId.Crown, value); }

    [Category(Login), DisplayName("装饰币"), Increment(100), NumberRange(0, 99999999)]
    public int Ornament { get => Player.Ornaments; set => SetGoodsCount(Table.GoodsId.Ornament, value); }

    [Category(Login), DisplayName("绿票"), Increment(20), NumberRange(0, 99999999)]
    public int HuoDongBi { get => Player.ACoins; set => SetGoodsCount(Table.GoodsId.ACoin, value); }

    [Category(Login), DisplayName("锦标赛门票"), Increment(5), NumberRange(0, 999999)]
    public int TourTicket { get => Player.TournamentTicket; set => SetGoodsCount(Table.GoodsId.TournamentTicket, value); }

    [Category(Login), DisplayName("装修南瓜币"), Increment(5), NumberRange(0, 999999)]
    public int Renovation { get => Player.Renovation; set => SetGoodsCount(Table.GoodsId.Renovation, value); }

    [Category(Login), DisplayName("许愿币"), Increment(5), NumberRange(0, 999999)]
    public int WishingCOINS { get => Player.WishingCOINS; set => SetGoodsCount(Table.GoodsId.WishingCOINS, value); }

    [Category(Login), DisplayName("限时关卡门票"), Increment(5), NumberRange(0, 999999)]
    public int TimeLimitedLevelTicket { get => Player.TimeLimitedLevelTicket; set => SetGoodsCount(Table.GoodsId.TimeLimitedLevelTicket, value); }

    [Category(Login), DisplayName("装扮投票卷"), Increment(5), NumberRange(0, 999999)]
    public int AvatarLeaderboardTicket { get => Player.AvatarLeaderboardTicket; set => SetGoodsCount(Table.GoodsId.AvatarLeaderboardTicket, value); }

    /// <summary>
    /// Assigned without SetGoodsCount, so no difference is worked out and no reason is passed on;
    /// the same goes for Dices and Jetton.
    /// </summary>
    [Category(Login), DisplayName("积累额外词"), NumberRange(0, 12376)]
    public int ExtraWordCount { get => Player.ExtraWordCount; set => Player.ExtraWordCount = value; }

    [Category(Test), DisplayName("投骰子次数"), NumberRange(0, 999)]
    public int Dices { get => Player.Dices; set => Player.Dices = value; }

    [Category(Test), DisplayName("设置筹码数量"), Increment(100), NumberRange(0, 9999)]
    public int Jetton { get => Player.Jetton; set => Player.Jetton = value; }

    /// <summary>
    /// Goes through the whole table on each press without asking what was given before, so a second
    /// press asks for all the rewards again.
    /// </summary>
    [Category(Login), DisplayName("获得所有关卡进度奖励")]
    public void GetLevelProgressAwawrd() => Table.LevelProgressRewards.GetAll().ForEach(static row => Player.ChangeGoodsCount(row.Awards, NoReason));

    [Category(Events), DisplayName("获取老虎机所有奖励")]
    public void GetAllSlotMachineReward() => GMTable.SlotMachine.GetAll().ForEach(static row => Player.ChangeGoodsCount(row.Reward, NoReason));

    /// <summary>
    /// All dresses go into one call as a list, one piece of each, told apart by the dress id in the
    /// third place.
    /// </summary>
    [Category(Events), DisplayName("一键获取所有Avatar")]
    public void GetAllAvatarGM() =>
        Player.ChangeGoodsCount([.. Table.Dress.GetAll().Select(static dress => new Goods(Table.GoodsId.Avatar, 1, dress.Id))], []);

    /// <summary>
    /// ChangeGoodsCount takes a change, not a total: with 320 owned, a wanted 500 passes 180 and a
    /// wanted 200 passes -120.
    /// </summary>
    static void SetGoodsCount(int goodsId, int count) => Player.ChangeGoodsCount(goodsId, count - Player.GetGoodsCount(goodsId), -1, NoReason);
}
