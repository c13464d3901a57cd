/*
 * Shows a prompt for notification permission and reports its opening and either answer through
 * TableBI. Yes closes the prompt, then requests permission; only a granted request turns reminders
 * on in the save, and the first such grant also pays out the reward shown in the prompt.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Tasks;

/// <summary>Asks whether the game may remind the player, and thanks once for a yes.</summary>
public sealed class UILocalNotification : StackBaseUI
{
    [Bind("Bg/Award")] SceneObject awardObj1 = null!;
    [Bind("Bg/Award/Icon")] Picture awardImage1 = null!;
    [Bind("Bg/Award/Count")] Text detailAwardNum = null!;

    static StorageUserInfo Save => StorageManager.User;
    /// <summary>
    /// Read anew from the table's first row at each use, so the prompt and the payout follow the
    /// same row; the table must have at least one.
    /// </summary>
    static Goods Reward => Table.LocalNotification.GetAll()[0].notificationReward;

    [Sample("UILocalNotification")]
    static void Ask() => UIManager.Instance.ShowUI(UIModuleEnum.UILocalNotification);

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.NoticeUIAction(1, Save.ClickNotificationNum);
        awardObj1.Active = !Save.ReceiveNotificationAward;
        awardImage1.Sprite = CommonUtil.GetItemSprite(Reward.Kind);
        detailAwardNum.Value = CommonUtil.Times(Reward.Count);
    }

    void OnClickNo()
    {
        TableBI.NoticeUIAction(2, Save.ClickNotificationNum);
        Hide();
    }

    void OnClickYes()
    {
        TableBI.NoticeUIAction(3, Save.ClickNotificationNum);
        Hide();
        // A refusal ends here with the save unchanged, so the reward can still be earned at a
        // later prompt.
        if (!LocalNotificationManager.Instance.RequestPermission())
            return;

        Save.OpenNotification = true;
        ActivityManager.Instance.NotificationLogic.SetWhatWaits();
        if (Save.ReceiveNotificationAward)
            return;

        // This flag limits the reward to one per save and also hides the award when the prompt
        // next opens.
        Save.ReceiveNotificationAward = true;
        List<Goods> rewards = [Reward];
        DataManager.userInfo.Give(rewards, Const.FormatAction(DataAction.NotificationAward));
        UIGetReward.Open(rewards);
    }
}
