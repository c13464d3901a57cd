using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>The furniture shops for someone who has just furnished the hall.</summary>
static class ShopSamples
{
    const int Kitchen = 2, HallInTidewater = 11;

    [Sample("SkinShop/New/UISkinShop_New")]
    static void Flowers() => Open(SkinShopType.FlowerShop);

    [Sample("SkinShop/New/Rooms")]
    static void Rooms() => Open(SkinShopType.SuitShop);

    [Sample("SkinShop/UISkinShop")]
    static void AllSuits()
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShop, SkinShopType.SuitShop, false, false, false, false);
    }

    [Sample("SkinShop/Flowers")]
    static void FlowersBesideAllSuits()
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShop, SkinShopType.FlowerShop, false, false, false, false);
    }

    [Sample("SkinShop/New/UISkinShopSuit")]
    static void Suits()
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopSuit, Table.SuitRoom.Get(Kitchen));
    }

    [Sample("SkinShop/New/UISkinShopSuitDetail")]
    static void Pieces()
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShopSuitDetail, Table.SuitSkinShop.Get(HallInTidewater));
    }

    static void Open(SkinShopType type)
    {
        Prepare();
        UIManager.Instance.ShowUI(UIModuleEnum.UISkinShop_New, type, true, true, false, false);
    }

    static void Prepare()
    {
        AreaManager.Instance.init();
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
