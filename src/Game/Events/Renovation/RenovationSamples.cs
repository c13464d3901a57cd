/*
 * Sets up the renovation event in fixed states, so that its page, rules and windows can be seen
 * without playing for them. Most samples go through Begin, which starts a rehearsed run with 40
 * paint pots, and then use the real RenovationActivityLogic. EverythingWon prepares a run of its
 * own with more paint, and PaintPots needs none.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class RenovationSamples
{
    static RenovationActivityLogic Design => ActivityManager.Instance.RenovationActivityLogic;

    [Sample("Activity/Renovation/UIRenovation")]
    static void TwoPiecesBought()
    {
        Begin();
        // Pieces not yet obtained come first, and the list is complete before the loop, so buying
        // does not disturb it. Where the paint falls short, Buy only returns false.
        foreach (var piece in Design.GetAllItemInfos().Take(2))
            Design.Buy(piece.gmTable);

        Design.Show();
        UITopBar.Instance.Show(TopBarType.Renovation, false);
    }

    /// <summary>Nothing is left to buy; how the finest piece came can be seen again.</summary>
    [Sample("Activity/Renovation/UIRenovation/Furnished")]
    static void EverythingWon()
    {
        const int arbour = 10031, lastStage = 9 * SystemClock.secondsOfDay;
        DataManager.taskInfo.AddTaskIdToFinishedList(arbour);
        EventRehearsal.Begin(Design, days: 13);
        // Buy refuses a piece before its sale start: nine days on, one with UnLockDays 9 can be
        // bought, one with 10 could not.
        SystemClock.SetServerTime(SystemClock.ServerTime + lastStage);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Renovation, 130);
        Design.GetAllItemInfos().ForEach(static piece => Design.Buy(piece.gmTable));
        // Gifts come after the purchases, since TakeStageReward gives nothing until enough pieces
        // are obtained.
        RenovationActivityLogic.GetAllStageList().ForEach(static stage => Design.TakeStageReward(stage));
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
