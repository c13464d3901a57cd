namespace Petalwheel.Events;

/// <summary>The wheel beside the postcards: it signs the player in and gives a prize instead of the card, and turns once more for a film.</summary>
public sealed class UICheckInTurntable : BaseUI
{
    const string Mask = nameof(UICheckInTurntable);
    const int GiftId = 11005, FilmAtSignIn = 5;
    const double RestSeconds = 1, AllLit = 0.5;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Wheel")] PrizeWheel wheel = null!;
    [Bind("Wheel/Lamps")] TurnTableBlink blink = null!;
    [Bind("Sign")] SceneObject signBtn = null!;
    [Bind("Film")] SceneObject watchAdBtn = null!;
    [Bind("Tomorrow")] SceneObject endText = null!;

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;
    internal static TableGift Gift => Table.Gift.Get(GiftId)!;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        TableBI.UIAction(1, objs.Length == 1 ? 1 : 2, 28, 0);
        wheel.Fill(Gift.GiftGoods);
        PlayLightingDEfault();
        RefreshState();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
    }

    void RefreshState()
    {
        title.Value = LanguageTool.Get(SignIn.HasBonus ? "Sign_WheelTitle" : "Sign_WheelToday");
        signBtn.Active = SignIn.CanSign;
        watchAdBtn.Active = SignIn.HasBonus;
        endText.Active = !SignIn.CanSign && !SignIn.HasBonus;
        if (watchAdBtn.Active)
            TableBI.Ad_ShowRewardVideoBtn(FilmAtSignIn);
    }

    /// <summary>The lamps while the wheel stands still.</summary>
    void PlayLightingDEfault() => blink.OddEven(0.9, 2);

    /// <summary>All come on when the wheel starts, and then a light runs round with it.</summary>
    void TurningTableLights()
    {
        blink.AllLighting(AllLit);
        Loop.Routines.After(AllLit, () => blink.Blink(0.3, wheel.duration - AllLit), this);
    }

    void SignClick()
    {
        CommonUtil.PlayCommonBtnSound();
        DailySignLogic.Ask(Sign);
    }

    void Sign(int days)
    {
        var place = Draw();
        var stage = SignIn.Claim(days, [Gift.GiftGoods[place]], $"{days}", "0");
        StartTurn(place, stage is null ? null : () => DailySignLogic.OpenGift(stage, wheel.Place.Position));
    }

    void AdClick()
    {
        if (!SignIn.HasBonus)
        {
            RefreshState();
            return;
        }

        AdManager.Instance.ShowRewardAd(
            TurnForFilm, AdReports.Describe("DailySign", AdStep.Click, AdScene.SignIn, v1: $"{SignIn.SignDays}"));
    }

    /// <summary>Also when another day has begun during the film.</summary>
    void TurnForFilm()
    {
        var place = Draw();
        SignIn.TakeBonus(Gift.GiftGoods[place]);
        StartTurn(place, null);
    }

    /// <summary>A prize whose condition does not hold is only to be looked at.</summary>
    internal static int Draw() =>
        Utils.RandomByWeight([.. Gift.RandomGiftGoods.Zip(Gift.RandomConditon, static (weight, condition) => ConditionManager.Instance.CheckCondition(condition) ? weight : 0)]);

    /// <summary>The prize is the player's before the wheel turns to it.</summary>
    void StartTurn(int place, Action? then)
    {
        if (!Object.Active)
            return;

        signBtn.Active = watchAdBtn.Active = false;
        UIManager.Instance.MaskUI(true, Mask);
        TurningTableLights();
        wheel.Spin(place, () =>
        {
            blink.FlashLighting(0.6);
            Loop.Routines.After(RestSeconds, () => ShowAward(Gift.GiftGoods[place], then), this);
        });
    }

    void ShowAward(Goods prize, Action? then)
    {
        UIManager.Instance.MaskUI(false, Mask);
        RefreshState();
        PlayLightingDEfault();
        if (UIGetReward.Open([prize]) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack += then;
    }
}
