using Petalwheel.DevTools;
using Petalwheel.Ui;

namespace Petalwheel.Events;

static class PrizeSamples
{
    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    [Sample(UIModuleEnum.UITournamentHonorPoint)]
    static void OneStepWaits()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UITournamentHonorPoint);
    }

    [Sample(UIModuleEnum.UITournamentRewardShow)]
    static void Prizes()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UITournamentRewardShow);
    }

    [Sample(UIModuleEnum.UITournamentExchange)]
    static void PennantsToLaurels()
    {
        Begin();
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 68);
        Cup.GetStageAward();
        UIManager.Instance.ShowUI(UIModuleEnum.UITournamentExchange);
    }

    [Sample(UIModuleEnum.UITournamentGetReward)]
    static void MoreLaurels()
    {
        Begin();
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 62);
        UIManager.Instance.ShowUI(UIModuleEnum.UITournamentGetReward, 4);
    }

    [Sample(UIModuleEnum.UIConfirmTourTicketBuy)]
    static void NoTicketLeft()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIConfirmTourTicketBuy);
    }

    static void Begin()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Cup);
        DataManager.userInfo.HonorPoints = 63;
        foreach (var step in Table.TourMatchReward.GetAll().Take(3))
            TournamentActivityLogic.StorageData.SetGetHonorPoint(step.ThresholdValue);
    }
}
