/*
 * Stages the cup's screens as samples: a level, its success animation, the win page, the rules and
 * the failure page. The level and the win page first begin a rehearsal of the cup, whose state
 * they read; the last two open directly.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class CupLevelSamples
{
    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    [Sample("UIActivityTourMatchPlay")]
    static void OnTheQuay()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Cup);
        TournamentActivityLogic.IsFinishEnterLevelTip = true;
        // The count and the current activity are set before InitGame starts the level.
        LevelManager.SetLevelCount(Cup.TypeID, Cup.ID, 7, passed: false);
        LevelManager.CurActivityId = new(Cup.TypeID, Cup.ID);
        LevelManager.InitGame(PlayType.ACTIVITY, Cup.TypeID, Cup.ID, 0);
    }

    [Sample("UIActivityTourMatchPlay/Won")]
    static void AllCaught()
    {
        // The animation needs a running level with a collecting component in it.
        OnTheQuay();
        ((BasePlay)LevelManager.CurBasePlay!).Object.GetBelow<CollectPlayComponent>()!.PlayCollectSuccessAnim("idleButterfly");
    }

    [Sample("GameWord/UILevel/UIGameWinTour")]
    static void FivePennants()
    {
        UICommonLogic.Instance.Init();
        EventRehearsal.Begin(Cup);
        DataManager.userInfo.NoAdExp = int.MaxValue;
        // The page is told that 5 of the stored pennants are new, so with nothing stored before,
        // its bar starts at 23 - 5 = 18.
        TournamentActivityLogic.StorageData.AddButterfly(Cup.ID, 23);
        Cup.GetStageAward();
        UIManager.Instance.ShowUI("GameWord/UILevel/UIGameWinTour", new List<Goods> { new(Table.GoodsId.Coin, 5), new(Table.GoodsId.Flower, 9) }, new List<Goods> { new(Cup.CurrencyType, 5) });
    }

    [Sample("UIEnterLevelTip/Cup")]
    static void Rules() => UIEnterLevelTip.Open("UIs/ActivityUIs/CommonUI/16");

    [Sample("Tips/UIGameFailed/Cup")]
    static void TooFew() => UIGameFailed.Open(null, null, null, UIGameFailed.TextKey.FAILED_introduce2, hasHelp: false, Table.GoodsId.TournamentTicket)!
        .SetFailedData(6, 4, CommonUtil.GetItemSprite(162));
}
