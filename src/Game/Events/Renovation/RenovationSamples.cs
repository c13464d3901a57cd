using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class RenovationSamples
{
    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;

    [Sample("Activity/Renovation/UIRenovation")]
    static void TwoPiecesBought()
    {
        EventRehearsal.Begin(Design);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, 40);
        foreach (var row in RenovationActivityLogic.GetAllItemInfos().Take(2))
            Design.Buy(row);

        Design.Show();
        UITopBar.Instance.Show(TopBarType.Renovation, false);
    }

    [Sample("Activity/Renovation/UIExchangeRenovation")]
    static void PaintForEmeralds() => UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeRenovation);
}
