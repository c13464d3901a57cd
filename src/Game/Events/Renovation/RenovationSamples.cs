using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class RenovationSamples
{
    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;

    [Sample("Activity/Renovation/UIRenovation")]
    static void TwoPiecesBought()
    {
        Begin();
        foreach (var piece in Design.GetAllItemInfos().Take(2))
            Design.Buy(piece.gmTable);

        Design.Show();
        UITopBar.Instance.Show(TopBarType.Renovation, false);
    }

    [Sample("Activity/Renovation/Rules")]
    static void Rules()
    {
        TwoPiecesBought();
        UIManager.Instance.GetUI(Design.Config!.UIName)!.Object.Child("Rules")!.Active = true;
    }

    [Sample("Activity/Renovation/UIRenovationMasterSetSkin")]
    static void StairsForTheFeast()
    {
        ChoosingSamples.BuildHall();
        Begin();
        UIRenovationMasterSetSkin.Open(Design.GetAllItemInfos()[0].gmTable);
    }

    [Sample("Activity/Renovation/UIExchangeRenovation")]
    static void PaintForEmeralds()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeRenovation);
    }

    [Sample("UIEnterLevelTip/Design")]
    static void PaintPots() => UIEnterLevelTip.Open(Const.ActivityUIPath + "CommonUI/27");

    static void Begin()
    {
        EventRehearsal.Begin(Design);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, 40);
    }
}
