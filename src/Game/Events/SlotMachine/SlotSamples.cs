/*
 * Puts the slot machine's screens on show with prepared data. Each sample gets its event running
 * before it opens a screen, because the screens read the event while they open. The three samples
 * of the hall share Open, which works on the local event and has already made a spin when the
 * screen appears.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class SlotSamples
{
    [Sample("SlotMachine/UISlotMachines")]
    static void Fair()
    {
        EventRehearsal.Begin(ActivityManager.Instance.SlotMachineActivityLogic);
        ActivityManager.Instance.SlotMachineActivityLogic.Show();
    }

    [Sample(UIModuleEnum.UITipActivity_2)]
    static void Announcement()
    {
        var fair = ActivityManager.Instance.SlotMachineActivityLogic;
        EventRehearsal.Begin(fair);
        fair.TryGetActivity(out var run);
        UIManager.Instance.ShowUI(
            UIModuleEnum.UITipActivity_2, UITipActivity.About(fair.Title, fair.Config!.AnnouncementText, run, null, fair.Config.AnnouncementPicture, ("Event_Look", fair.Show)));
    }

    [Sample("Activity/SlotMachineCoin/UISlotMachinesCoin")]
    static void Pennies()
    {
        // The coins must be there before Buy, which gives false and moves nothing when the price
        // can't be paid.
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 640);
        EventRehearsal.Begin(ActivityManager.Instance.SlotMachineCoinLogic);
        ActivityManager.Instance.SlotMachineCoinLogic.Buy(out _);
        ActivityManager.Instance.SlotMachineCoinLogic.Show();
        UITopBar.Instance.Show(TopBarType.Coin, false);
    }

    [Sample("SlotMachine/UILocalSlotMachines")]
    static void Hall() => Open();

    [Sample("SlotMachine/UILocalSlotMachines/Shop")]
    static void SeedShop()
    {
        Open();
        ((UISlotMachines)UIManager.Instance.GetUI("SlotMachine/UILocalSlotMachines")!).OnClickShop();
    }

    /// <summary>Ten spins, just before their prizes burst out.</summary>
    [Sample("SlotMachine/UILocalSlotMachines/Ten")]
    static void TenSpins()
    {
        Open();
        // Exactly the price of ten spins, set after Open because the goods and the spin there
        // could change the count. With less, the press would lead to the offer to buy what is
        // missing.
        DataManager.userInfo.SetGoodsCount(ISlotMachine.SlotMachineTenTimes.Kind, ISlotMachine.SlotMachineTenTimes.Count);
        UIManager.Instance.GetUI("SlotMachine/UILocalSlotMachines")!.Object.Child<Button>("Ten")!.Press();
    }

    static void Open()
    {
        LocalActivityManager.Instance.Refresh();
        // The entry must be in the configuration: Find gives null when it is not, and the
        // exclamation mark checks nothing at run time.
        LocalActivityManager.Instance.SetRunningActy(LocalActivityManager.ConfigNew.activityConfigs.Find(static entry => entry.Id == 9015001)!);
        DataManager.userInfo.SetGoodsCount(166, 23);
        ((ISlotMachine)LocalActivityManager.Instance.LocalSlotMachineActivityLogic).Spin();
        UIManager.Instance.ShowUI("SlotMachine/UILocalSlotMachines");
    }
}
