/*
 * Stages the savings cards for the samples: the shelf and the detail dialog share the account that
 * Begin prepares, while the announcement is given its content directly and needs none of it.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Shop;

static class SavingsCardSamples
{
    const int CoinCard = 15, EmeraldCard = 3000201;

    [Sample("Shop/UIShop/SavingsCards")]
    static void OnTheShelf()
    {
        Begin();
        UIShop.Open(ShopVisit.TopBar);
        UITopBar.Instance.Show(TopBarType.Coin | TopBarType.ACoin, false);
    }

    [Sample(UIModuleEnum.UISaveMoneyCard)]
    static void About()
    {
        Begin();
        UISaveMoneyCard.Open(EmeraldCard, SaveCardState.NotBuy);
    }

    [Sample(UIModuleEnum.UITipActivity_SaveCard)]
    static void Announcement() => UIManager.Instance.ShowUI(
        UIModuleEnum.UITipActivity_SaveCard, UITipActivity.About("Savings_Coins", "Thanksgiving_35", null, null, Const.GiftPath + "savings_coins"));

    /// <summary>One card is bought and pays today, the other one is on offer.</summary>
    static void Begin()
    {
        // The clock comes first, since the event's start and the purchase day are taken from it.
        // The heartbeat comes last: until then GetCardState answers Null for each card. The card
        // bought today is on day 0 with 0 settled, so no mail is sent.
        SystemClock.SetServerTime(SystemClock.Now);
        DataManager.userInfo.Level = 30;
        ServerDataManager.activityInfo.Add(new ActivityItem(EmeraldCard, (int)ActivityId.SaveMoneyCard, SystemClock.ServerTime - 60, 9 * SystemClock.secondsOfDay));
        SaveMoneyCardLogic.AddSaveCardRecord(CoinCard);
        ActivityManager.Instance.SaveMoneyCardLogic.OnHeardBeat();
    }
}
