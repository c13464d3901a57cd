namespace Petalwheel.Player;

/// <summary>Goods that are collected and spent. What comes and goes of them is seen to fly.</summary>
/// <param name="id">Their number, which the tables say.</param>
/// <param name="counter">What counts them in the top bar.</param>
public sealed class Currency(Func<TableGoodsId, int> id, TopBarType counter)
{
    public int Id => id(Table.GoodsId);
    public TopBarType Counter => counter;

    /// <summary>The screen that a tap on the counter opens: it has more of them, or tells how to earn them.</summary>
    public string? Shop { get; init; }

    /// <summary>They can be heard when they arrive.</summary>
    public bool Chinks { get; init; }

    /// <summary>A sum of them in words. Who has some is asked before a price is taken.</summary>
    public string? Sum { get; init; }

    /// <summary>What has not flown yet when a level is left is shown later, by the event that they belong to.</summary>
    public bool WaitsForEvent { get; init; }

    /// <summary>With so many of them the player can have all that they still buy. None where there is always more.</summary>
    public Func<int>? Wanted { get; init; }

    /// <summary>Nobody is sold more of them.</summary>
    public bool IsEnough => DataManager.userInfo.GetGoodsCount(Id) >= Wanted?.Invoke();

    public bool TellIfEnough()
    {
        if (IsEnough)
            UISkinShopItemLockTip.Say(LanguageTool.Get("Exchange_Enough"), isLocked: false);

        return IsEnough;
    }
}

/// <summary>
/// All currencies. A new one is a line here, and a counter in <c>UITopBar.xml</c> with its picture in <c>TopBar</c> beside it that flies.
/// </summary>
public static class Currencies
{
    public static IReadOnlyList<Currency> All { get; } =
    [
        new(static ids => ids.Coin, TopBarType.Coin) { Shop = UIModuleEnum.UIShop, Chinks = true, Sum = "Skin_Drop_Title11" },
        new(static ids => ids.Flower, TopBarType.Flower) { Shop = UIModuleEnum.UICurrencyTips, Sum = "Skin_Drop_Title12" },
        new(static ids => ids.Star, TopBarType.Star) { Shop = UIModuleEnum.UICurrencyTips },
        new(static ids => ids.Crown, TopBarType.Crown) { Shop = UIModuleEnum.UIExchangeVioletStar, Wanted = static () => PaidCutSceneLogic.StarsWanted },
        new(static ids => ids.ACoin, TopBarType.ACoin) { Shop = UIModuleEnum.UIShop, Sum = "Skin_Drop_Title6" },
        new(static ids => ids.Ornament, TopBarType.Ornament) { Shop = UIModuleEnum.UIExchangeOrnament, Sum = "Skin_Drop_Title15" },
        new(static ids => ids.GoldTicket, TopBarType.GoldTicket),
        new(static ids => ids.HonorPoints, TopBarType.HonorPoint),
        new(static ids => ids.TournamentTicket, TopBarType.TournamentTicket) { Shop = UIModuleEnum.UIConfirmTourTicketBuy },
        new(static ids => ids.AvatarLeaderboardTicket, TopBarType.AvatarLeadboardTicket),
        new(static ids => ids.Renovation, TopBarType.Renovation) { Shop = UIModuleEnum.UIExchangeRenovation, Wanted = static () => Events.RenovationActivityLogic.PotsWanted },
        new(static ids => ids.WishingCOINS, TopBarType.WishingCOINS) { Shop = UIModuleEnum.UIExchangeWishingCOINS, Wanted = static () => Events.WishingTreeActivityLogic.CoinsWanted },
        new(static ids => ids.TimeLimitedLevelTicket, TopBarType.TimeLimitedLevelTicket) { Shop = UIModuleEnum.UIExchangeTimeLimitedTicket },
        new(static ids => ids.ActivityTrade_26, TopBarType.Crystal) { WaitsForEvent = true },
        new(static ids => ids.ChallengeKey, TopBarType.Key) { Shop = "Activity/KeyChallenge/UIBuyKeyTip", Chinks = true, WaitsForEvent = true, Wanted = static () => KeyChallengeActivityLogic.KeysWanted },
        new(static ids => ids.Jetton, TopBarType.Jetton) { Chinks = true, WaitsForEvent = true },
        new(static ids => ids.Dice, TopBarType.None) { WaitsForEvent = true },
    ];

    static ActivityManager Events => ActivityManager.Instance;

    static readonly Dictionary<TopBarType, Currency> counted = All.Where(static currency => currency.Counter != TopBarType.None).ToDictionary(static currency => currency.Counter);

    public static Currency? Of(int goodsId) => All.FirstOrDefault(currency => currency.Id == goodsId);

    public static Currency? Of(TopBarType counter) => counted.GetValueOrDefault(counter);

    /// <summary>What the player is asked before a trade: each count and name, and both sums in words.</summary>
    public static string AskToTrade(Goods price, Goods gain, string? gainName = null)
    {
        var (priceName, name) = (CommonUtil.GetItemName(price.Kind), gainName ?? CommonUtil.GetItemName(gain.Kind));
        return string.Format(LanguageTool.Get("Skin_Drop_Title14"), price.Count, priceName, gain.Count, name, InWords(price, priceName), InWords(gain, name));
    }

    static string InWords(Goods sum, string name) => string.Format(LanguageTool.Get(Of(sum.Kind)?.Sum ?? $"Sum_{sum.Kind}"), sum.Count, name);
}
