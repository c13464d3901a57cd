/*
 * Shows the daily sign-in and grants the day's card. OnAwake copies one item for each row of the
 * stage and day tables; after that Refresh only brings the bar, the buttons, the tip and these
 * items up to date from the shared DailySignLogic. A press goes through DailySignLogic.Ask, which
 * hands the day to Grant, and Grant claims it, opens the rewards and refreshes.
 */
namespace Petalwheel.Events;

/// <summary>Where the daily sign-in is claimed: seven postcards on their lines, one for each day, and the gifts for coming again.</summary>
public sealed class UIDailySign : BaseUI
{
    [Bind("Gifts/Bar/Fill")] Box imgProgressFill = null!;
    [Bind("Gifts/Stages")] SceneObject stageRewardContent = null!;
    [Bind("Gifts/Stages/Stage")] DailySignStageItem tempStageRewardItem = null!;
    [Bind("Days")] SceneObject dailySignItemContent = null!;
    [Bind("Days/Day")] DailySignItem tempDailySignItem = null!;
    [Bind("Claim")] Button btnClaim = null!;
    [Bind("Wheel")] SceneObject btnWheel = null!;
    [Bind("Film")] SceneObject btnWatchAds = null!;
    [Bind("Tomorrow")] SceneObject textTipSignIn = null!;

    /// <summary>The bar up to its first gift, the width that a gift covers, the way from gift to gift, and what lies before the bar.</summary>
    public float head, buffer, step, pre;

    [NotCopied] readonly List<DailySignStageItem> dailySignStageItemList = [];
    [NotCopied] readonly List<DailySignItem> dailySignItemList = [];

    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    protected override void OnAwake()
    {
        btnClaim.Clicked += OnBtnClaimClick;
        // The templates only serve to be copied: they are hidden here, and Add switches each copy
        // on.
        tempStageRewardItem.Object.Active = tempDailySignItem.Object.Active = false;
        foreach (var stage in Table.DailySignStage.GetAll())
            dailySignStageItemList.Add(Add(tempStageRewardItem, stageRewardContent, item => item.SetData(stage)));

        foreach (var (index, day) in Table.DailySign.GetAll().Index())
            dailySignItemList.Add(Add(tempDailySignItem, dailySignItemContent, item => item.SetData(index, day)));
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SignIn.isOpenUICheckInTurntable = true;
        Hear(EventKey.HeartBeat, LookForNextDay);
        Refresh();
    }

    /// <summary>The wheel may have been turned meanwhile.</summary>
    protected override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    /// <summary>Who is here when the server tells of another day can claim it.</summary>
    void LookForNextDay()
    {
        // Once the button shows, further heartbeats do nothing, which also keeps Refresh from
        // reporting the film button at each beat.
        if (SignIn.CanSign && !btnClaim.Object.Active)
            Refresh();
    }

    static T Add<T>(T model, SceneObject parent, Action<T> fill) where T : Component
    {
        var item = model.Object.Copy(parent).Get<T>()!;
        item.Object.Active = true;
        fill(item);
        return item;
    }

    void Refresh()
    {
        int[] nodes = [.. Table.DailySignStage.GetAll().Select(static stage => stage.Days)];
        imgProgressFill.Width = CommonUtil.NormalProgress(SignIn.TotalSignDays, nodes, head, buffer, step, pre);
        btnClaim.Object.Active = btnWheel.Active = SignIn.CanSign;
        btnWatchAds.Active = SignIn.HasBonus;
        if (btnWatchAds.Active)
            TableBI.Ad_ShowRewardVideoBtn(5);

        textTipSignIn.Active = !SignIn.CanSign && !SignIn.HasBonus;
        dailySignStageItemList.ForEach(static item => item.Refresh());
        dailySignItemList.ForEach(static item => item.Refresh());
    }

    void ToWheel() => UIManager.Instance.ShowUI(UIModuleEnum.UICheckInTurntable);

    void OnBtnClaimClick()
    {
        // Asked again at the press, as the state may have changed since the last Refresh.
        if (SignIn.CanSign)
            DailySignLogic.Ask(Grant);
    }

    void Grant(int days)
    {
        var today = DailySignLogic.AwardOf(days);
        var stage = SignIn.Claim(days, today, "DayReward", $"{days}", "0");
        // The stage's gift waits until the rewards are closed. Without a stage, or when no rewards
        // window opens, no gift window follows.
        if (UIGetReward.Open(today) is { } rewards && stage is not null)
        {
            rewards.StopQueue();
            // Stage ids must count from 1 in table order, as the list does from 0: stage 3 is
            // found at index 2. The place is read only when the rewards close.
            rewards.CloseCallBack += () => DailySignLogic.OpenGift(stage, dailySignStageItemList[stage.Id - 1].GiftPlace);
        }

        // Grant runs as a callback, so the window may be gone by then; the claim stands, and
        // OnShowBegin refreshes at the next showing.
        if (Object.Active)
            Refresh();
    }
}
