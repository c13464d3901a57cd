/*
 * Opens the shop, the piggy bank and the exchange dialogs as samples. Where a screen needs special
 * data, the method changes the account or the tables first and opens the screen last. Open and
 * OpenBank hold the steps that several samples share.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Shop;

/// <summary>The shop's dialogs with something in them.</summary>
static class ShopSamples
{
    [Sample("Shop/UIShop")]
    static void Shop() => Open(2);

    [Sample("Shop/UIShop/Baskets")]
    static void Baskets() => Open(1);

    [Sample("Shop/UIShop/Extra")]
    static void ExtraOfAnEvent()
    {
        var teacups = ActivityManager.Instance.AccumulationActivity;
        EventRehearsal.Begin(teacups);
        // With two dollar signs only doubled braces are filled in, so the single braces of the
        // JSON stay as they are.
        GMManager.Fill(nameof(GMTable.BindStore), $$"""[{ "Id": {{teacups.ID}}, "StoreId": 11, "ExtraContent": "202:1:12002" }]""");
        Open(1);
    }

    [Sample("Shop/UIShop/StarBasket")]
    static void StarBasket()
    {
        foreach (var task in Table.Task.GetAll().Where(static task => !TaskInfo.isPayTask(task)))
            DataManager.taskInfo.AddTaskIdToFinishedList(task.Id);
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Star, 80);
        Open(1);
    }

    [Sample("Shop/UIShop/Stories")]
    static void Stories()
    {
        DataManager.userInfo.Level = 30;
        Open(4);
    }

    [Sample("PiggyBank/UIPiggyBank")]
    static void HalfFullBank()
    {
        OpenBank(470);
        UIManager.Instance.ShowUI(UIModuleEnum.UIPiggyBank);
    }

    [Sample("PiggyBank/UIGetPiggyBankCoin")]
    static void CoinsForTheBank()
    {
        OpenBank(0);
        UIGetPiggyBankCoin.Open(40, static () => { });
    }

    [Sample("UIMainGameView/PiggyBank")]
    static void BankOverTheVilla()
    {
        MainViewSamples.KnowTheVilla();
        OpenBank(470);
        UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameView);
    }

    [Sample("UIExchangeOrnament")]
    static void Clovers() => UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeOrnament);

    [Sample("Shop/UIExchangeVioletStar")]
    static void VioletStars()
    {
        // Adds 1 of the goods under the Id of the first PaidCutSceneConfig row, so that table
        // needs a row.
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.PaidCutScene, 1, Table.PaidCutSceneConfig.Head()!.Id, []);
        UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeVioletStar);
    }

    [Sample("Tips/UINotEnoughCurrencyTips")]
    static void NoStars() => UINotEnoughCurrencyTips.Open(Table.GoodsId.Star, "NotEnough_star_Title");

    /// <summary>
    /// The number is cast to ShopTab: 1 is Gifts, 2 Coins and 4 Stories.
    /// </summary>
    static void Open(int tab)
    {
        UIShop.Open(ShopVisit.TopBar, (ShopTab)tab);
        UITopBar.Instance.Show(TopBarType.Coin | TopBarType.ACoin, false);
    }

    /// <summary>
    /// Needs at least one PiggyBank row, whose TriggerLevel becomes the player's level.
    /// </summary>
    static void OpenBank(int coins)
    {
        DataManager.userInfo.Level = Table.PiggyBank.Head()!.TriggerLevel;
        // The value is dropped, so the read matters only for what the getter itself does. Coins
        // are written afterwards, so their count is the one that stays.
        _ = PiggyBank.Current;
        StorageManager.User.PiggyBankCoin = coins;
    }
}
