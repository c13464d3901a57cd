using Petalwheel.DevTools;

namespace Petalwheel.Map;

/// <summary>The choice of furniture over the villa.</summary>
static class ChoosingSamples
{
    const int Bench = 1003;

    [Sample("UISetSkin")]
    static void Variants()
    {
        BuildHall();
        MapManager.LookSkin(Bench, 0, 0);
        UIManager.Instance.ShowUI(UIModuleEnum.UISetSkin, Bench);
    }

    static void BuildHall()
    {
        UICommonLogic.Instance.Init();
        AreaManager.Instance.init();
        foreach (var goods in (int[])[Table.GoodsId.Ornament, Table.GoodsId.Flower, Table.GoodsId.ACoin])
            DataManager.userInfo.SetGoodsCount(goods, 86);

        for (var task = 10001; task <= 10006; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        MapManager.EntryMap();
    }
}
