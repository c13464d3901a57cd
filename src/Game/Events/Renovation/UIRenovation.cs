namespace Petalwheel.Events;

/// <summary>The furniture of a room by design, and the gifts for having enough of it.</summary>
public sealed class UIRenovation : StackBaseUI, IEventScreen
{
    const double GrowSeconds = 0.8;

    /// <summary>From the beginning of the bar to the first gift, and from one to the next.</summary>
    public float head = 150, step = 150;

    [Bind("Time/Text")] UICountDown timer = null!;
    [Bind("Play")] SceneObject btnEnterLevel = null!;
    [Bind("Way/Bar/Fill")] Box sliderMaskRect = null!;
    [Bind("Way/Gifts")] SceneObject gifts = null!;
    [Bind("Rows/Row")] UIRenovationItem itemTemplete = null!;
    [Bind("Again")] SceneObject btnFinalCutScene = null!;
    [Bind("Again/Icon")] Picture finalIcon = null!;
    [Bind("Rules")] SceneObject btnFirstTips = null!;
    [Bind("Rules/Card/Text")] Text rules = null!;

    [NotCopied] List<StageGiftBindItem> giftList = [];
    [NotCopied] List<int> stages = [];

    internal static RenovationActivityLogic Logic => ActivityManager.Instance.RenovationActivityLogic;
    IActivityLogic IEventScreen.Event => Logic;

    protected override void OnOpen()
    {
        base.OnOpen();
        stages = RenovationActivityLogic.GetAllStageList();
        giftList = gifts.GetAllBelow<StageGiftBindItem>();
        foreach (var (gift, stage) in giftList.Zip(stages))
            gift.SetData(stage);

        if (Logic.TryGetActivity(out var run))
            timer.SetData(run.activity_end, () => timer.SetEndText("EventEnded"), isServerTime: true);

        rules.Value = LanguageTool.Get(Logic.HelpDesc);
        btnFirstTips.Active = false;
        btnEnterLevel.Active = Logic.HasLevels;
        btnFinalCutScene.Active = Logic.IsFinaleInVilla;
        finalIcon.Sprite = RenovationActivityLogic.GetFinaleRewardDataTable()?.SkinReward.Picture;
        sliderMaskRect.Width = Width();
        RefreshItemsState();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        CheckCanGetCurStageGift();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        DealCanExchangeRedPoint();
    }

    /// <summary>The rules lie over the page and close first.</summary>
    protected override void OnAndroidExit()
    {
        if (btnFirstTips.Active && TakesBack())
            OnClickCloseTips();
        else
            base.OnAndroidExit();
    }

    public void RefreshItemsState()
    {
        var pieces = Logic.GetAllItemInfos();
        foreach (var (place, row) in itemTemplete.Object.Repeat(pieces.Count).Index())
        {
            row.Name = $"Row {place + 1}";
            row.Get<UIRenovationItem>()!.SetData(this, pieces[place]);
        }
    }

    /// <summary>The player goes into the villa; nothing else is to come first.</summary>
    public void CloseUI()
    {
        stopPop = true;
        Hide(true);
    }

    /// <summary>Who has seen what can be bought needs no badge to tell it again.</summary>
    static void DealCanExchangeRedPoint()
    {
        if (Logic.IsRedPointOpenUICanExchangSkin)
            (Logic.IsRedPointOpenUICanExchangSkin, Logic.IsRedPointCloseUINotExchangedSkin) = (false, true);
    }

    void CheckCanGetCurStageGift()
    {
        var stage = Logic.CurShowingRewardStageIndex;
        if (Logic.TakeStageReward(stage))
            OnGetStageReward(stage);
    }

    /// <summary>The gifts that the player has reached come one after the other, and the finest piece is shown in its place.</summary>
    void OnGetStageReward(int stage)
    {
        sliderMaskRect.Object.WidthTo(Width(), GrowSeconds).Replacing();
        var (reward, box) = (RenovationActivityLogic.GetStageRewardByIndex(stage)!, giftList[stages.IndexOf(stage)]);
        box.RefreshGiftState();
        if (UIGetReward.OpenBox(reward, box.Place.Position) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack = () =>
        {
            if (RenovationActivityLogic.GetFinaleRewardDataTable() is { } finest && reward.Exists(goods => CommonUtil.IsSkin(goods) && goods.Item == finest.SkinReward.Item))
                ShowFinest(finest);
            else
                CheckCanGetCurStageGift();
        };
    }

    void ShowFinest(GMTableRenovation piece)
    {
        CloseUI();
        Logic.OnPlayCutSceneInstallFuniture(piece);
    }

    float Width() => CommonUtil.NormalProgress(stages.Sum(static stage => Logic.GetStageScheduleByIndex(stage)?.field1 ?? 0), [.. stages.Select(RenovationActivityLogic.PiecesFor)], head, 0, step, 0);

    /// <summary>Shows once more how the finest piece came into the villa.</summary>
    void OnClickFinalCutScene()
    {
        var finest = RenovationActivityLogic.GetFinaleRewardDataTable()!;
        CloseUI();
        Logic.PlayReward(finest.PostCutSceneId, () => MapManager.SetSkin(DataTransfer.GetSkinId(finest.SkinReward.Item), -1));
    }

    void OnClickHelp() => ShowRules(true);

    void OnClickCloseTips() => ShowRules(false);

    /// <summary>They take the whole screen.</summary>
    void ShowRules(bool isShown)
    {
        btnFirstTips.Active = isShown;
        UITopBar.Instance.Show(isShown ? TopBarType.None : m_TopBarType, false);
    }

    void OnClickPreView()
    {
        var config = Logic.Config;
        Previews.Show([.. GMTable.Renovation.GetAll().SelectMany(static row => row.StageReward.Prepend(row.SkinReward)), .. config?.PreGoodSkin ?? []], config?.CamPosSize, false, config?.HideList);
    }

    void OnClickEnterLvl() => Logic.EnterActivityLvl();
}
