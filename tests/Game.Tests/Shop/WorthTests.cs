using System.Text.RegularExpressions;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Shop;

/// <summary>
/// Whoever pays gets something for it. A newcomer goes to a shop or an event and buys whatever carries a price. After them comes somebody to whom all that
/// belongs already, or for whom it lies ready elsewhere: it must not be sold to them.
/// </summary>
public sealed partial class WorthTests
{
    /// <summary>So many pieces, suits and runs of each event are tried. More of them find more.</summary>
    const int Seeds = 1;

    const int Plenty = 99_999;

    /// <summary>Furniture is sold over the villa, and more of it than samples can show.</summary>
    static readonly Dictionary<string, Action<Random>> furniture = new()
    {
        ["choice of variants"] = static chance => UISetSkin.Open(Pick(chance, Table.MapSkin.GetAll(), static style => style is { AreaID: 0, Idx: > 0, Price: > 0 }).SkinId),
        ["pieces of a suit"] = static chance => UISkinShopSuitDetail.Open(Pick(chance, Table.SuitSkinShop.GetAll(), static suit => Table.MapSkin.Get(suit.GoodId[0])!.AreaID == 0)),
    };

    readonly List<string> faults = [];

    static UserInfo Player => DataManager.userInfo;

    /// <summary>Also all events, and the samples of other furniture. Only the Penny Reels may give back less than they cost.</summary>
    public static TheoryData<string, int> Doors =>
    [
        .. furniture.Keys
            .Concat(Enum.GetNames<ActivityId>().Where(static activity => activity != nameof(ActivityId.SlotMachineCoin)))
            .Concat(Gallery.Names.Where(static name => NameOfShop().IsMatch(name)))
            .SelectMany(static door => Enumerable.Range(1, Seeds).Select(seed => (door, seed))),
    ];

    [Theory]
    [MemberData(nameof(Doors))]
    public void Whoever_pays_gets_something_that_was_not_theirs(string door, int seed)
    {
        var first = BuyAll(door, seed, static price => 2 * price);
        if (first.Count == 0)
        {
            Assert.False(furniture.ContainsKey(door), "Nothing is sold, or no price is recognized.");
            return;
        }

        foreach (var trade in BuyAll(door, seed, static price => price - 1))
            faults.Add($"{trade.Offer.Name} need not be paid in full.");

        HashSet<Thing> held = [.. first.SelectMany(static trade => trade.Things)];
        foreach (var (offer, things, gains) in BuyAll(door, seed, static _ => Plenty, held))
        {
            if (things.Count == 0 && gains.Count > 0 && gains.All(static gain => gain.Value >= Plenty && IsUsedUp(gain.Key)))
                faults.Add($"{offer.Name} is taken from who has enough for everything.");

            if (UserInfo.IsAskedFor(offer.Currency) && things.TrueForAll(held.Contains) && first.Exists(trade => trade.Offer.Name == offer.Name && trade.Things.Count > 0))
                faults.Add($"{offer.Name} is taken from who has it, or only has to fetch it.");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    /// <param name="purse">How much the player has when something costs so much.</param>
    /// <param name="held">What they have already, or what lies ready. None for a newcomer.</param>
    List<Trade> BuyAll(string door, int seed, Func<int, int> purse, HashSet<Thing>? held = null)
    {
        using var game = new TestGame { FrameRate = 10 };
        _ = game.Screens;
        Begin(held);
        var customer = new Customer(game, faults);
        List<Trade> trades = [];
        foreach (var way in WaysInto(door, seed))
        {
            HashSet<string> tried = [];
            while (Enter(way).Find(offer => tried.Add(offer.Name)) is { } offer)
            {
                if (customer.Buy(offer, purse(offer.Price)) is { } trade)
                    trades.Add(trade);
            }
        }

        return trades;

        List<Offer> Enter(Action way)
        {
            game.Screens.ClearUIStack();
            game.Screens.HideAllUI(immediately: true);
            game.Frame();
            if (held is not null)
                Currencies.All.ToList().ForEach(static currency => Player.SetGoodsCount(currency.Id, Plenty));

            way();
            game.Run(0.7);
            return customer.FindOffers();
        }
    }

    /// <summary>An event sells on its page, and more of its own currency beside it.</summary>
    static List<Action> WaysInto(string door, int seed)
    {
        if (furniture.TryGetValue(door, out var open))
        {
            AreaManager.Instance.init();
            MapManager.EntryMap();
            return [() => open(new Random(seed))];
        }

        if (!Enum.TryParse<ActivityId>(door, out var type))
            return [() => Gallery.Open(door)];

        if (ActivityManager.Instance.GetActivityLogic((int)type) is not { } activity)
            return [];

        EventRehearsal.Begin(activity, days: 13, run: 1 + seed % 3);
        return Currencies.Of(activity.CurrencyType)?.Shop is { } shop ? [activity.Show, () => UIManager.Instance.ShowUI(shop)] : [activity.Show];
    }

    static void Begin(HashSet<Thing>? held)
    {
        StorageManager.Instance.Init();
        UICommonLogic.Instance.Init();
        Player.Level = 30;
        Table.Task.GetAll().FindAll(static task => task.Type == TaskInfo.MainTask).ForEach(static task => DataManager.taskInfo.AddTaskIdToFinishedList(task.Id));
        CounterManager.Instance.RegisterCounterId(CounterManager.SkinShopNewSymbol, 0);
        if (held is null)
            return;

        // Levels have brought all sets, the stars of the daily puzzles reach everything, and so do the blossoms.
        var suits = Table.FurnitureSuits.GetAll();
        suits.ForEach(static suit => StorageManager.User.FurnitureSuitsExtraLevel[suit.Id] = Plenty);
        CounterManager.Instance.RegisterCounterId(CounterManager.DailyStarsSymbol, Plenty);
        var ready = suits.SelectMany(static suit => suit.Furniture)
            .Concat(Table.DailyAward.GetAll().Select(static row => row.Award.Item)).Concat(Table.SkinShop.GetAll().Select(static row => row.GoodId)).ToHashSet();
        foreach (var (kind, item) in held.Where(thing => thing.Kind != Table.GoodsId.Skin || !ready.Contains(thing.Item)))
            Player.ChangeGoodsCount(kind, 1, item, []);
    }

    /// <summary>An event's own currency is good for nothing when all is bought. Who likes to play on can always use more throws, tickets and hourglasses.</summary>
    static bool IsUsedUp(int goods) => Currencies.Of(goods) is { Sum: null }
        && goods != Table.GoodsId.Dice && goods != Table.GoodsId.TournamentTicket && goods != Table.GoodsId.TimeLimitedLevelTicket;

    static T Pick<T>(Random chance, List<T> all, Predicate<T> fits) => chance.GetItems(all.FindAll(fits).ToArray(), 1)[0];

    [GeneratedRegex("^(Dress|Shop|UIExchange)|(Shop|Suits|Dices)$|/UILocal")]
    private static partial Regex NameOfShop();
}
