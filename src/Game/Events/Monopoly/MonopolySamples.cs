/*
 * Brings the promenade into chosen states and opens its windows. Begin comes first in each scene,
 * directly or through OnTheWay or Open, and leaves a rehearsed run with pebbles to spend. The
 * scenes then act on the one shared MonopolyActivityLogic, so what they change stays changed.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class MonopolySamples
{
    static MonopolyActivityLogic Walk => ActivityManager.Instance.MonopolyActivityLogic;

    [Sample("Activity/Monopoly/UIMonopoly")]
    static void OnTheWay()
    {
        Begin();
        for (var level = 0; level < 7; level++)
            EventDispatcher.TriggerEvent(EventKey.MainLevelChange, level, level + 1);

        // Takes one waiting batch off GetDiceByPassLevel, if there is one. The dice stay with the
        // player, since OnLevelWon has already paid them.
        Walk.TakeLevelDice();
        Walk.Throw();
        // Ends on the same tile wherever the throw led. With 20 tiles, 3 needs 25 % 20 = 5 steps
        // and 12 needs 16, and both reach 8.
        Walk.Walk((28 - Walk.CurrStep) % MonopolyActivityLogic.Tiles.Count, isCostDices: false);
        Walk.Show();
    }

    /// <summary>A second later the die falls, and Comma sets out.</summary>
    [Sample("Activity/Monopoly/UIMonopoly/Throw")]
    static void Thrown()
    {
        OnTheWay();
        GameLoop.Current.Routines.After(1, static () => EventDispatcher.TriggerEvent(EventKey.OnPlayDices, 5, true));
    }

    [Sample("Activity/Monopoly/UIMonopolyBigWin")]
    static void Jackpot() => Open(TileKind.BigWin);

    [Sample("Activity/Monopoly/UIMonopolyWatchAds")]
    static void Film() => Open(TileKind.Film);

    [Sample("Activity/Monopoly/UIMonopolyLuckyWheel")]
    static void Wheel() => Open(TileKind.Wheel);

    [Sample("Activity/Monopoly/UIMonopolyChallenge")]
    static void Puzzle() => Open(TileKind.Level);

    [Sample("Activity/Monopoly/UIMonopolyDiscountGift")]
    static void Stall() => Open(TileKind.Gift);

    [Sample("Activity/Monopoly/UIMonopolyDoubleReward")]
    static void Double() => Open(TileKind.Double);

    [Sample("Activity/Monopoly/UIMonopolyGetReward")]
    static void Doubled()
    {
        Begin();
        UIMonopolyGetReward.Open(new(Table.GoodsId.Coin, 15), times: 2);
    }

    [Sample("Activity/Monopoly/UIMonopolyProp")]
    static void Choice()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIMonopolyProp);
    }

    [Sample("Activity/Monopoly/UIMonopolyShop")]
    static void Shop()
    {
        Begin();
        Walk.Offers().First(static offer => offer.Most == 3).Buy();
        UIManager.Instance.ShowUI(UIModuleEnum.UIMonopolyShop);
    }

    [Sample("Activity/Monopoly/UIExchangeDices")]
    static void DiceForEmeralds()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeDices);
    }

    static void Begin()
    {
        EventRehearsal.Begin(Walk);
        // Called for its effect: on a new day it refills the free throw, without which Throw gives
        // null to a player who has no dice.
        Walk.IsSameDay();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Jetton, 57);
    }

    static void Open(TileKind kind)
    {
        Begin();
        // Takes the first tile of that kind and throws if there is none. Nothing here walks to it.
        UIMonopoly.Open(MonopolyActivityLogic.Tiles.First(tile => tile.Kind == kind));
    }
}
