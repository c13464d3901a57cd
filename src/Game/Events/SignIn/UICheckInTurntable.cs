namespace Petalwheel.Events;

/// <summary>The wheel beside the postcards: who has taken today's card may turn it once more for a film.</summary>
public sealed class UICheckInTurntable : BaseUI
{
    const string Mask = nameof(UICheckInTurntable);
    const int giftId = 11005;
    const double RestSeconds = 1;

    [Bind("Wheel")] PrizeWheel wheel = null!;
    [Bind("Wheel/Lamps")] TurnTableBlink blink = null!;
    [Bind("Film")] SceneObject WatchAdBtn = null!;
    [Bind("Tomorrow")] SceneObject EndText = null!;

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;
    static TableGift Gift => Table.Gift.Get(giftId)!;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        wheel.Fill(Gift.GiftGoods);
        blink.OddEven(0.9, 2);
        RefreshState();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
    }

    void RefreshState()
    {
        WatchAdBtn.Active = SignIn.HasBonus;
        EndText.Active = !SignIn.HasBonus;
    }

    void AdClick()
    {
        AdManager.Instance.ShowRewardAd(
            TurnWheel, CommonUtil.AdFormatParams("DailySign", AdStep.Click, AdScene.SignIn, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, 0, "", "", $"{SignIn.SignDays}"));
    }

    /// <summary>The prize is the player's before the wheel turns to it.</summary>
    void TurnWheel()
    {
        if (!SignIn.HasBonus)
            return;

        var place = Utils.RandomByWeight([.. Gift.RandomGiftGoods.Zip(Gift.RandomConditon, static (weight, condition) => ConditionManager.Instance.CheckCondition(condition) ? weight : 0)]);
        var prize = Gift.GiftGoods[place];
        SignIn.TakeBonus(prize);
        RefreshState();
        UIManager.Instance.MaskUI(true, Mask);
        blink.Blink(0.3, wheel.duration);
        wheel.Spin(place, () =>
        {
            blink.FlashLighting(0.6);
            Loop.Routines.After(RestSeconds, () => ShowAward(prize), this);
        });
    }

    void ShowAward(Goods prize)
    {
        UIManager.Instance.MaskUI(false, Mask);
        blink.OddEven(0.9, 2);
        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, new List<Goods> { prize }, LanguageTool.Get("AWARD"))?.StopQueue();
    }
}
