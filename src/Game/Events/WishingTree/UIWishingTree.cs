using System.Globalization;

namespace Petalwheel.Events;

/// <summary>The tree with its presents, the gifts for many wishes, today's missions, and the wish.</summary>
public sealed class UIWishingTree : StackBaseUI
{
    const int HelpCorner = 1, TotalSweepNum = 8;
    const double SweepSeconds = 0.16, GrowSeconds = 0.5;
    const string Mask = nameof(UIWishingTree);

    [Bind("Time/Text")] UICountDown countDownTimer = null!;
    [Bind("Help")] Button BtnHelp = null!;
    [Bind("Boxes")] SceneObject TransBoxRoot = null!;
    [Bind("Bg/Bar/Fill")] Box sliderMaskRect = null!;
    [Bind("Bg/Bar/Gifts")] SceneObject giftList = null!;
    [Bind("Bg/Missions/Viewport/Content")] SceneObject MissionInfoParent = null!;
    [Bind("Bg/Missions/Viewport/Content/Mission")] UIWishingTreeMissionItem ItemTemplate = null!;
    [Bind("Wish")] SceneObject BtnMakeAWish = null!;
    [Bind("Wish/Row/Text")] Text TxtMakeAWish = null!;
    [Bind("Wish/Row/Coin")] SceneObject ImgGoodsIcon = null!;
    [Bind("Wish/Row/Cost")] Text TxtGoodsCost = null!;

    /// <summary>How long the bar is.</summary>
    public float length = 560;

    [NotCopied] readonly List<UIWishingTreeMissionItem> missions = [];
    [NotCopied] bool isWishing;

    static WishingTreeActivityLogic Logic => ActivityManager.Instance.WishingTreeActivityLogic;

    protected override void OnAwake()
    {
        ItemTemplate.Object.Active = false;
        foreach (var mission in Logic.MissionProxy.GetAllCurChallengeLibList())
        {
            var row = ItemTemplate.Object.Copy(MissionInfoParent);
            (row.Active, row.Name) = (true, $"{mission.Id}");
            missions.Add(row.Get<UIWishingTreeMissionItem>()!);
            missions[^1].SetData(this, mission);
        }
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        isWishing = false;
        if (Logic.TryGetActivity(out var run))
            countDownTimer.SetData(run.activity_end, EndPlay, isServerTime: true);

        RefreshView();
    }

    protected override void OnResume()
    {
        base.OnResume();
        if (!isWishing)
            RefreshView();
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        UIManager.Instance.MaskUI(false, Mask);
    }

    internal void RefreshView()
    {
        foreach (var (box, present) in TransBoxRoot.Children.Zip(WishingTreeActivityLogic.Presents))
            box.Get<UIWishingTreeGiftItem>()!.SetData(present, Logic.IsTreeRewardObtained(present.Id));

        foreach (var (place, gift) in giftList.Children.Zip(WishingTreeActivityLogic.Gifts))
            place.Get<UIWishingTreeExtraGift>()!.SetData(Logic, gift);

        missions.ForEach(static mission => mission.RefreshView());
        sliderMaskRect.Object.WidthTo(length * Logic.GetCurObtainedTreeGiftTotalNum / Math.Max(1, WishingTreeActivityLogic.Presents.Count), GrowSeconds).Replacing();
        RefreshBottom();
    }

    void RefreshBottom()
    {
        var wish = Logic.GetCurMakeWishData;
        BtnMakeAWish.Active = wish is not null && Logic.IsOpen;
        ImgGoodsIcon.Active = TxtGoodsCost.Object.Active = wish is { ConsumeNum: > 0 };
        TxtMakeAWish.Value = LanguageTool.Get(wish is { ConsumeNum: 0 } ? "Wish_Button_2" : "Wish_Button_1");
        TxtGoodsCost.Value = (wish?.ConsumeNum ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    void EndPlay()
    {
        countDownTimer.SetEndText("EventEnded");
        BtnMakeAWish.Active = false;
        UIManager.Instance.HideUI(UIModuleEnum.UIExchangeWishingCOINS);
    }

    /// <summary>The present is the player's before the light begins to wander, and nobody leaves before it is shown.</summary>
    void OnClickWishOnce()
    {
        if (isWishing || Logic.TellIfOver())
            return;

        if (!Logic.IsEnoughMakeWish)
        {
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeWishingCOINS);
            return;
        }

        UIWishingTreeGiftItem[] closed = [.. TransBoxRoot.Children.Select(static box => box.Get<UIWishingTreeGiftItem>()!).Where(static box => !box.IsOpen)];
        if (Logic.MakeWish() is not { } present)
            return;

        isWishing = true;
        UIManager.Instance.MaskUI(true, Mask);
        var target = Array.Find(closed, box => box.Id == present.Id)!;
        for (var step = 0; step < TotalSweepNum; step++)
        {
            var box = step == TotalSweepNum - 1 ? target : closed[Utils.Random.Next(closed.Length)];
            Loop.Routines.After(step * SweepSeconds, () => box.PlaySweepAni(SweepSeconds), this);
        }

        Loop.Routines.After(TotalSweepNum * SweepSeconds + SweepSeconds, () => ShowPresent(target, present), this);
    }

    void ShowPresent(UIWishingTreeGiftItem box, GMTableWishingTree present)
    {
        isWishing = false;
        UIManager.Instance.MaskUI(false, Mask);
        RefreshView();
        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetRewardWithBox, present.Award, box.Place.Position, LanguageTool.Get("AWARD"))?.StopQueue();
    }

    void OnClickHelp() => UIManager.Instance.ShowUI("UIUnlockTip", LanguageTool.Get(Logic.HelpDesc), BtnHelp.Place.Position, HelpCorner);
}
