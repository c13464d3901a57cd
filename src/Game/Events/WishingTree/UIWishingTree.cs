using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The tree with its presents, the gifts for many wishes, today's missions, and the wish.</summary>
public sealed class UIWishingTree : StackBaseUI, IEventScreen
{
    const int TotalSweepNum = 10, PresentsShown = 10028;
    const double FirstSweep = 0.07, LastSweep = 0.34, SelectSeconds = 0.5, GrowSeconds = 0.5, TipSeconds = 3;
    const double DuskSeconds = 0.3;
    const float Dusk = 0.55f, AboveGift = 116, FarthestTip = 196;

    [Bind("Time/Text")] UICountDown countDownTimer = null!;
    [Bind("Help")] Button btnHelp = null!;
    [Bind("Boxes")] SceneObject transBoxRoot = null!;
    [Bind("Bg/Bar/Fill")] Box sliderMaskRect = null!;
    [Bind("Bg/Bar/Gifts")] SceneObject giftList = null!;
    [Bind("Bg")] UIWishingTreeMission missions = null!;
    [Bind("Wish")] Button btnMakeAWish = null!;
    [Bind("Wish/Row/Text")] Text txtMakeAWish = null!;
    [Bind("Wish/Row/Coin")] SceneObject imgGoodsIcon = null!;
    [Bind("Wish/Row/Cost")] Text txtGoodsCost = null!;
    [Bind("Skip")] SceneObject btnSkipAni = null!;
    [Bind("Dusk")] Picture transPlaAniBlckBg = null!;
    [Bind("Next")] SceneObject btnNextGiftTip = null!;
    [Bind("Next/Text")] Text txtNextGiftTip = null!;

    /// <summary>How long the bar is.</summary>
    public float length = 560;

    /// <summary>The price of a wish, for who has enough coins and for who has too few.</summary>
    public Color CostColor = Color.White, LackColor = Color.White;

    /// <summary>The present of the wish that is being made, and the light that wanders to it.</summary>
    [NotCopied] UIWishingTreeGiftItem? targetItem;
    [NotCopied] Routine? sweep;
    [NotCopied] ScheduledCall? tipEnds;

    bool IsPlayingAni => targetItem is not null;

    static WishingTreeActivityLogic Logic => ActivityManager.Instance.WishingTreeActivityLogic;
    IActivityLogic IEventScreen.Event => Logic;

    protected override void OnOpen()
    {
        base.OnOpen();
        targetItem = null;
        btnNextGiftTip.Active = false;
        SetMaskPanel(false);
        missions.InitData(RefreshView);
        if (Logic.TryGetActivity(out var run))
            countDownTimer.SetData(run.activity_end, () => countDownTimer.SetEndText("EventEnded"), isServerTime: true);

        RefreshView();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        CheckCanGuide(static () => { });
    }

    protected override void OnResume()
    {
        base.OnResume();
        if (!IsPlayingAni)
            RefreshView();
    }

    /// <summary>Nobody leaves between a wish and its present: who wants to sees it at once.</summary>
    public override void Hide(bool immediately = false)
    {
        if (IsPlayingAni && !immediately)
            OnClickSkipAni();
        else
            base.Hide(immediately);
    }

    void RefreshView()
    {
        var presents = Logic.GetAllItemRewardData;
        foreach (var (box, present) in transBoxRoot.Children.Zip(presents))
            box.Get<UIWishingTreeGiftItem>()!.SetData(present);

        foreach (var (place, gift) in giftList.Children.Zip(Logic.GetAllItemExtraRewardData))
            place.Get<ExtraGiftBindItem>()!.SetData(Logic, gift);

        missions.ReLoadData();
        sliderMaskRect.Object.WidthTo(length * Logic.GetCurObtainedTreeGiftTotalNum / Math.Max(1, presents.Count), GrowSeconds).Replacing();
        RefreshBottom();
    }

    void RefreshBottom()
    {
        var wish = Logic.GetCurMakeWishData;
        btnMakeAWish.Greyed = wish is null;
        imgGoodsIcon.Active = txtGoodsCost.Object.Active = wish is { Consume: > 0 };
        txtMakeAWish.Value = LanguageTool.Get(wish switch { null => "Wish_Button_3", { Consume: 0 } => "Wish_Button_2", _ => "Wish_Button_1" });
        txtGoodsCost.Value = (wish?.Consume ?? 0).ToString();
        txtGoodsCost.Color = Logic.IsEnoughMakeWish ? CostColor : LackColor;
    }

    /// <summary>The present is the player's before the light begins to wander.</summary>
    void OnClickWishOnce()
    {
        if (IsPlayingAni || Logic.TellIfOver())
            return;

        if (!Logic.IsEnoughMakeWish)
        {
            ShowWaysToCoins();
            return;
        }

        UIWishingTreeGiftItem[] closed = [.. transBoxRoot.Children.Select(static box => box.Get<UIWishingTreeGiftItem>()!).Where(static box => box.dataInfo.rewardState == NormalRewardGetState.Lock)];
        if (Logic.MakeWish() is not { } present)
            return;

        targetItem = Array.Find(closed, box => box.dataInfo.ID == present.ID)!;
        btnNextGiftTip.Active = false;
        SetMaskPanel(true);
        sweep = Run(PlayWishAni(closed));
    }

    /// <summary>While the light wanders it is dark around the presents, nothing is sold, and a tap anywhere is for who can't wait.</summary>
    void SetMaskPanel(bool isWandering)
    {
        btnSkipAni.Active = isWandering;
        UITopBar.Instance.EnableBtnClick(TopBarType.WishingCOINS, !isWandering);
        transPlaAniBlckBg.FadeTo(isWandering ? Dusk : 0, DuskSeconds).Replacing();
    }

    /// <summary>Nobody is asked to buy coins while missions still pay some.</summary>
    void ShowWaysToCoins()
    {
        if (Logic.GetCurMakeWishData is null)
            return;

        if (Logic.MissionProxy.CheckAllMissionFinished)
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeWishingCOINS);
            return;
        }

        UISkinShopItemLockTip.Say(LanguageTool.Get("Wish_MissionsPay"), isLocked: false);
        missions.ShowNext();
    }

    /// <summary>The light wanders more and more slowly, and stops at the present. To the last one it goes at once.</summary>
    IEnumerator<Wait> PlayWishAni(UIWishingTreeGiftItem[] closed)
    {
        UIWishingTreeGiftItem? last = null;
        for (var step = closed.Length > 1 ? 1 : TotalSweepNum; step <= TotalSweepNum; step++)
        {
            UIWishingTreeGiftItem[] others = [.. closed.Where(box => box != last)];
            last = step == TotalSweepNum ? targetItem! : others[Utils.Random.Next(others.Length)];
            var seconds = double.Lerp(FirstSweep, LastSweep, Ease.InQuad.At((double)step / TotalSweepNum));
            last.PlaySweepAni(seconds, isFinal: step == TotalSweepNum);
            yield return Wait.Seconds(seconds);
        }

        last!.PlaySelectAni();
        yield return Wait.Seconds(SelectSeconds);

        OnGetTreeBoxReward();
    }

    void OnClickSkipAni()
    {
        sweep?.Stop();
        OnGetTreeBoxReward();
    }

    void OnGetTreeBoxReward()
    {
        if (targetItem is not { } box)
            return;

        targetItem = null;
        SetMaskPanel(false);
        RefreshView();
        if (UIGetReward.OpenBox(box.dataInfo.reward, box.Place.Position, box: box.dataInfo.Box) is not { } shown)
            return;

        shown.SetAutoOpenBoxState();
        shown.StopQueue();
        shown.CloseCallBack += () => CheckCanGuide(GoOn);
    }

    /// <summary>A gift that has been reached comes by itself; otherwise the player reads how far the next one is.</summary>
    void GoOn()
    {
        if (!this.Exists() || !IsOpen || IsPlayingAni)
            return;

        var gifts = giftList.Children.Select(static place => place.Get<ExtraGiftBindItem>()!).ToList();
        if (gifts.Find(static gift => gift.dataInfo.CheckCanGetExtraReward) is { } reached)
            reached.Claim(GoOn);
        else if (gifts.Find(static gift => gift.dataInfo.ExtraRewardState != NormalRewardGetState.IsGot) is { } next)
            OnClickNextGiftTip(next);
    }

    void OnClickNextGiftTip(ExtraGiftBindItem gift)
    {
        txtNextGiftTip.Value = string.Format(LanguageTool.Get("Wish_tips_2"), gift.dataInfo.WishNum - Logic.GetCurObtainedTreeGiftTotalNum);
        btnNextGiftTip.Place.Position = gift.Place.Position;
        var place = btnNextGiftTip.Box.AnchoredPosition;
        btnNextGiftTip.Box.AnchoredPosition = new Vector2(Math.Clamp(place.X, -FarthestTip, FarthestTip), place.Y + AboveGift);
        btnNextGiftTip.Active = true;
        tipEnds?.Stop();
        tipEnds = Loop.Routines.After(TipSeconds, HideTip, this);
    }

    void HideTip() => btnNextGiftTip.Active = false;

    /// <summary>Who is new here is shown the presents at first, and after a wish the missions.</summary>
    static void CheckCanGuide(Action then) => GuideMananger.Tell(
        DataManager.userInfo.AlreadyGuide.Contains(PresentsShown) ? "WishingTreeMissionButton" : "WishingTreeTreeGiftBox", then);

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), btnHelp);
}
