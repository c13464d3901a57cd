/*
 * Opens the screens in which furniture is chosen, previewed, won or bought, each with the progress
 * it needs. Most samples call BuildHall first, which gives currencies, finishes the first tasks
 * and enters the map. A few screens open without a villa behind them.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>The choice of furniture over the villa.</summary>
static class ChoosingSamples
{
    /// <summary>
    /// The first three number pieces of furniture, the last a row of the suit shop. SkinStyleId
    /// joins a piece and a variant into the one style number that goods and previews take.
    /// </summary>
    const int Bench = 1003, Stairs = 1004, Desk = 5003, HallInNocturne = 13;

    [Sample("UISetSkin")]
    static void Variants()
    {
        BuildHall();
        DataManager.userInfo.AddSkin(Stairs, 5, []);
        MapManager.LookSkin(Stairs, 0, 0);
        // Starts on the variant that was given to the player just above, so it is shown as owned.
        UISetSkin.Open(Stairs, start: 5);
    }

    /// <summary>One staircase comes with a carpet.</summary>
    [Sample("Villa/StairCarpet")]
    static void StairCarpet()
    {
        BuildHall();
        UISetSkin.Open(Stairs, start: 3);
    }

    [Sample("UIMapSetSkin")]
    static void WholeVilla()
    {
        BuildHall();
        MapManager.LookSkin(Stairs, 0, 0);
        UIMapSetSkin.Open();
    }

    /// <summary>One piece is built, and a finger points to it.</summary>
    [Sample("UIMapSetSkin/First")]
    static void FirstPiece()
    {
        // Finishes only the tasks up to 10001, where BuildHall goes on to 10006.
        AreaSamples.Build(AreaSamples.Home, 10001);
        UIMapSetSkin.Open();
    }

    [Sample("UIPreviewFurniture")]
    static void StairsNotYetOwned()
    {
        BuildHall();
        // Variant 5 is not added to the player first, unlike in Variants.
        Previews.Show([DataTransfer.SkinStyleId(Stairs, 5)]);
    }

    [Sample("Villa/DeskOfClosedLibrary")]
    static void InClosedRoom()
    {
        BuildHall();
        ActivityManager.Instance.HandBookLogic.Init();
        Previews.Show(new Goods(Table.GoodsId.Skin, 1, DataTransfer.SkinStyleId(Desk, 2)));
    }

    [Sample("UIReward/Furniture")]
    static void InAGift()
    {
        BuildHall();
        // The third value tells which one of its kind is given; for furniture it is the style, so
        // piece and variant travel in one number. Coins need none.
        List<Goods> gift = [new(Table.GoodsId.Skin, 1, DataTransfer.SkinStyleId(Stairs, 5)), new(Table.GoodsId.Profile, 1, 3), new(Table.GoodsId.Coin, 50)];
        UIReward.Open(gift, new Vector3(0, -1, 0), 60);
    }

    [Sample("UILongPressPro")]
    static void Resting() => UILongPressPro.Open(new Vector2(360, 640))!.SetPro(0.7f);

    [Sample("UIWatchAds")]
    static void ForCloversOrAFilm()
    {
        // The level is set before the screen opens, so that the screen finds it already there.
        DataManager.userInfo.Level = 20;
        UIWatchAds.Open(Bench, 1, []);
    }

    [Sample("UIConfirmPurchaseSkin")]
    static void Suit()
    {
        BuildHall();
        UIConfirmPurchaseSkin.Open(Table.SuitSkinShop.Get(HallInNocturne)!);
    }

    [Sample("Tips/UIGainNewFurniture")]
    static void Won() => UIGainNewFurniture.Open(DataTransfer.SkinStyleId(Bench, 2));

    [Sample("UISkinShopItemLockTip")]
    static void Locked() => UISkinShopItemLockTip.Say("Opens after level 17");

    /// <summary>
    /// Unlike AreaSamples.Build, this names no area: init takes the saved one if it is open, or
    /// else area 0, and the map is entered there.
    /// </summary>
    internal static void BuildHall()
    {
        UICommonLogic.Instance.Init();
        AreaManager.Instance.init();
        // 86 of each is what the purchase screens compare with their prices: a suit for 86 can be
        // paid, one for 87 cannot.
        foreach (var goods in (int[])[Table.GoodsId.Ornament, Table.GoodsId.Flower, Table.GoodsId.ACoin])
            DataManager.userInfo.SetGoodsCount(goods, 86);

        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        // Comes after the loop, so that the gifts of the tasks just finished count as taken too.
        ChapterAwardInfo.FinishedAward.AddRange(DataManager.chapterAwardInfo.GetActiveAwards());
        RoomAwardInfo.FinishedAward.AddRange(DataManager.roomAwardInfo.GetActiveAwards());
        MapManager.EntryMap();
    }
}
