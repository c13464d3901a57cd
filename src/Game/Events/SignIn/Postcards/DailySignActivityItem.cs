/*
 * Draws one day of the sign-in event from its table row and the player's claims. SetData comes
 * first: it keeps the logic and the row and makes one small item per reward. Refresh then sorts
 * the day into claimed, today, missed or still to come, and sets the marks, the face and the small
 * items to match. Claiming itself happens in DailySignActivityLogic.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The postcard of a day: what comes with it, and whether it was taken. Its picture is seen from its day on.</summary>
public sealed class DailySignActivityItem : Component
{
    [Bind("Day")] Text textDay = null!;
    [Bind("Face")] Picture face = null!;
    [Bind("Goods")] Row goods = null!;
    [Bind("Goods/Item")] SceneObject tmpBotItem = null!;
    [Bind("Today")] SceneObject today = null!;
    [Bind("Have")] SceneObject imgHave = null!;
    [Bind("Tip")] SceneObject imgTips = null!;

    /// <summary>How large the goods are when there are several.</summary>
    public float several = 0.7f;

    [NotCopied] DailySignActivityLogic logic = null!;
    [NotCopied] GMTableDailySign dailySignData = null!;

    /// <summary>Not everybody knows what a gold ticket is good for.</summary>
    bool HoldsTicket => dailySignData.Reward.Exists(static reward => reward.Kind == Table.GoodsId.GoldTicket);

    public void SetData(DailySignActivityLogic logic, GMTableDailySign day)
    {
        (this.logic, dailySignData) = (logic, day);
        textDay.Value = string.Format(LanguageTool.Get("Daily_Day"), day.Id);
        foreach (var (place, item) in tmpBotItem.Repeat(day.Reward.Count).Index())
            item.Get<DailySignItemBot>()!.SetData(day.Reward[place], isFirst: place == 0);

        goods.Object.Place.LocalScale = new Vector3(day.Reward.Count > 1 ? several : 1);
    }

    public void Refresh()
    {
        // Set first, because the lines below read its Active as the claimed state.
        imgHave.Active = logic.IsClaimed(dailySignData);
        imgTips.Active = HoldsTicket && !imgHave.Active;
        today.Active = !imgHave.Active && DailySignActivityLogic.Today == dailySignData;
        face.Sprite = Res.LoadResource<Sprite>(PathMapper.getDailySignIcon(imgHave.Active || today.Active ? $"postcard-{dailySignData.Id}" : "postcard-back"));
        // Today's row may hold a moment that has already passed, so today is ruled out before the
        // times are compared.
        var isMissed = !imgHave.Active && !today.Active && dailySignData.ServerTime < SystemClock.ServerTime;
        foreach (var item in goods.Object.GetAllBelow<DailySignItemBot>())
            item.RefreshState(isMissed);
    }

    void Look()
    {
        // A day with a ticket answers with an explanation, and its list of rewards does not open.
        if (HoldsTicket)
            UISkinShopItemLockTip.Say(LanguageTool.Get("Activity_Sign_tips"), isLocked: false);
        else
            UIReward.Open(dailySignData.Reward, goods.Place.Position, 60f);
    }
}
