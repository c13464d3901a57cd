/*
 * Brings the cup into a known state and opens one of its screens for each sample. Most samples
 * call Begin first, add pennants where the screen tells of them, and open the screen last, because
 * these screens read the save while they open. The announcement needs no Begin, as it gets its
 * content as arguments.
 */
using Petalwheel.DevTools;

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
        // Adds to what the save holds for this season, so the screen tells 68 only if the count
        // was 0.
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 68);
        Cup.GetStageAward();
        UIManager.Instance.ShowUI(UIModuleEnum.UITournamentExchange);
    }

    [Sample(UIModuleEnum.UITournamentGetReward)]
    static void MoreLaurels()
    {
        Begin();
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 62);
        UITournamentGetReward.Open(4);
    }

    [Sample("Tournament/UITournamentGetReward/Burst")]
    static void LeafByLeaf()
    {
        Begin();
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 340);
        // 25 laurels make eleven leaves: ten with 2 each, and one with the 5 left over.
        var screen = UITournamentGetReward.Open(25)!;
        // The press waits because Fly ignores a tap until the wreath's "appear" has completed.
        screen.Loop.Routines.After(2, () => screen.Object.Child<Button>("click")?.Press(), screen);
    }

    [Sample(UIModuleEnum.UIConfirmTourTicketBuy)]
    static void NoTicketLeft()
    {
        Begin();
        UIManager.Instance.ShowUI(UIModuleEnum.UIConfirmTourTicketBuy);
    }

    [Sample("UIMainGameView/Cup")]
    static void SeasonRuns()
    {
        MainViewSamples.KnowTheVilla();
        Begin();
        DataManager.userInfo.UIMainGameRightToolBtnsPouchOpenState = true;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample("UITipActivity/Cup")]
    static void Announcement() => UIManager.Instance.ShowUI(nameof(UITipActivity), UITipActivity.About(
        "Event_16", "Event_16_Text", new Int2(SystemClock.Now, SystemClock.Now + 5 * SystemClock.secondsOfDay), null, "Texture/Activity/AnnouncementImage/TourMatch"));

    static void Begin()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Cup);
        (DataManager.userInfo.HonorPoints, DataManager.userInfo.HeadIconID) = (63, 1);
        // Steps are marked by threshold, the key that isGeted looks up; marking one again adds
        // nothing.
        foreach (var step in Table.TourMatchReward.GetAll().Take(3))
            TournamentActivityLogic.StorageData.SetGetHonorPoint(step.ThresholdValue);
    }
}
