/*
 * Sets up game state and opens screens for named samples, one method for each name. The methods
 * write to shared singletons such as DataManager and StorageManager, so what one sets is still
 * there for code that runs later. State is written before ShowUI, since the screens read it as
 * they begin to show.
 */
using System.Numerics;
using Petalwheel.DevTools;

namespace Petalwheel.Ui;

static class MainViewSamples
{
    [Sample("UIMainGameView")]
    static void OverTheVilla()
    {
        KnowTheVilla();
        // A button is wanted only if its unlock level is below this one: 13 passes, 14 does not.
        DataManager.userInfo.Level = 14;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 1250);
        ActivityManager.Instance.MailLogic.AddNewMail(6);
        StorageManager.User.ExistProfile[5] = 0;
        SystemClock.SetServerTime(1_800_000_000);
        ActivityManager.Instance.DailySignLogic.SignState = 1;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample("UIMainGameView/StoryTold")]
    static void AfterTheLastLevel()
    {
        KnowTheVilla();
        EventRehearsal.Begin(ActivityManager.Instance.RankActivityLogic);
        // One past the greatest level, so that no level of the story is left; were the greatest
        // 300, this gives 301.
        DataManager.userInfo.Level = LevelManager.GetMaxLevel(0, 0) + 1;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    /// <summary>The player has seen how the shop and the furniture open.</summary>
    internal static void KnowTheVilla()
    {
        UICommonLogic.Instance.Init();
        StorageManager.User.ShopUnlockEffect = 1;
        StorageManager.User.GlobalCounter[CounterManager.GlobalSetSkinTipSymbol] = 0;
        DataManager.userInfo.HeadIconID = 1;
    }

    [Sample("UITown")]
    static void Places()
    {
        const int opensCove = 10050;
        // Recorded before the areas are set up and the screen asks which of them are active.
        DataManager.taskInfo.AddTaskIdToFinishedList(opensCove);
        AreaManager.Instance.init();
        UIManager.Instance.ShowUI(UIModuleEnum.UITown);
    }

    [Sample("UIUnlockTip")]
    static void Rules() =>
        UIUnlockTip.Open("Find words to gather shells. Whoever has most on Sunday gets the golden oar.", new Vector3(1.5f, 2, 0));

    [Sample("UIUnlockEffect")]
    static void NewFeature() => UIManager.Instance.ShowUI("UIUnlockEffect", new Vector3(2, -4, 0), null);

    [Sample("UINewDay")]
    static void Morning() => UIManager.Instance.ShowUI(UIModuleEnum.UINewDay);
}
