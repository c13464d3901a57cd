/*
 * Opens the shop windows one by one for trying them out, with a player who has something to see
 * there. A method marked with Sample first runs Prepare, directly or through Open, and then pushes
 * its window, because level, goods and skins decide what the window shows. Prepare writes into the
 * shared DataManager.userInfo and taskInfo, not into a copy.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>The furniture shops for someone who has just furnished the hall.</summary>
static class ShopSamples
{
    /// <summary>
    /// Keys of two different tables: Kitchen belongs to SuitRoom, HallInTidewater to SuitSkinShop.
    /// Both rows must exist, since the windows read them as soon as they are shown.
    /// </summary>
    const int Kitchen = 2, HallInTidewater = 11;

    [Sample("SkinShop/New/UISkinShop_New")]
    static void Flowers() => Open(SkinShopType.FlowerShop);

    [Sample("SkinShop/New/Rooms")]
    static void Rooms() => Open(SkinShopType.SuitShop);

    [Sample("SkinShop/UISkinShop")]
    static void AllSuits()
    {
        Prepare();
        UISkinShop.OpenAllSuits(SkinShopType.SuitShop);
    }

    [Sample("SkinShop/Flowers")]
    static void FlowersBesideAllSuits()
    {
        Prepare();
        UISkinShop.OpenAllSuits(SkinShopType.FlowerShop);
    }

    [Sample("SkinShop/New/UISkinShopSuit")]
    static void Suits()
    {
        Prepare();
        UISkinShopSuit.Open(Table.SuitRoom.Get(Kitchen)!);
    }

    [Sample("SkinShop/New/UISkinShopSuitDetail")]
    static void Pieces()
    {
        Prepare();
        UISkinShopSuitDetail.Open(Table.SuitSkinShop.Get(HallInTidewater)!);
    }

    static void Open(SkinShopType type)
    {
        Prepare();
        UISkinShop_New.Open(type, isNeedFlowerRed: true, isNeedSuitRoomRed: true);
    }

    static void Prepare()
    {
        AreaManager.Instance.init();
        // Registered just when it is missing. From here on blossoms are counted and not paid.
        if (!SkinShopLogic.IsNewSkinShop)
            CounterManager.Instance.RegisterCounterId(CounterManager.SkinShopNewSymbol, 0);

        DataManager.userInfo.Level = 20;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Flower, 260);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Ornament, 40);
        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        DataManager.userInfo.AddSkin(1004, 2, []);
    }
}
