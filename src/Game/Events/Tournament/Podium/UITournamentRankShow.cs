namespace Petalwheel.Events;

/// <summary>
/// The podium of a season that is over: the three best in the outfits that they have chosen for it. Who is one of them can choose another one.
/// Opened with: 1 when it came by itself, 2 from the button in the villa.
/// </summary>
public sealed partial class UITournamentRankShow : BaseUI
{
    const int Opened = 13, Record = 14, Reward = 15, Honour = 16, Dressed = 17;
    const string NoTime = "-1";

    [Bind("roleRoot/role1")] UITourImgDragItem first = null!;
    [Bind("roleRoot/role2")] UITourImgDragItem second = null!;
    [Bind("roleRoot/role3")] UITourImgDragItem third = null!;
    [Bind("myRankRoot/rank")] Text ownRank = null!;
    [Bind("myRankRoot")] SceneObject myRankRoot = null!;
    [Bind("Front/timeRoot")] SceneObject timeRoot = null!;
    [Bind("Front/timeRoot/timeBg")] SeasonTime timeBg = null!;
    [Bind("Front/timeRoot/DelaySeasonTips")] SceneObject delaySeasonTips = null!;
    [Bind("bt_upmyplay")] SceneObject dressButton = null!;
    [Bind("bt_reward/Red")] SceneObject prizeWaits = null!;
    [Bind("bt_rongyu/Red")] SceneObject laurelsWait = null!;
    [Bind("Confetti")] Emitter confetti = null!;

    [NotCopied] int mode;

    static TournamentActivityLogic tour => ActivityManager.Instance.TournamentActivityLogic;

    /// <summary>What the player shows here, or wears in the villa until an outfit is chosen for the podium.</summary>
    static PlayPlayerData Own => TournamentActivityLogic.GetSeltDressupData().FirstOrDefault() ?? new PlayPlayerData { playJson = AvatarSystem.HeroinesOutfit };

    UITourImgDragItem[] roleImgs => field ??= [first, second, third];

    protected override void OnAwake() => PrepareStage();

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        mode = objs.At(0, 0);
        ownRank.Value = "";
        dressButton.Active = myRankRoot.Active = prizeWaits.Active = false;
        laurelsWait.Active = TournamentActivityLogic.HasHonorReward;
        Array.ForEach(roleImgs, static item => item.Object.Active = false);
        SetRoleInitSettingInfo();
        ShowTime();
        TableBI.UIAction(1, mode, Opened, tour.ID);
        var opening = Turn;
        tour.GetThreePlayerDatas((isGood, podium) =>
        {
            if (opening != Turn)
                return;

            if (isGood)
                InitView(podium!);
            else if (!first.Object.Active)
                GiveUp();
        });
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        CheckShowDelaySeasonConfimDialog();
    }

    protected override void OnResume()
    {
        base.OnResume();
        laurelsWait.Active = TournamentActivityLogic.HasHonorReward;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        Array.ForEach(roleImgs, static item => item.Release3dModelActor());
        tour.ClearRankShowDressData();
        tour.UpdateActivity();
    }

    void GiveUp()
    {
        UISkinShopItemLockTip.Say(LanguageTool.Get("Failed to get data"), isLocked: false);
        Hide();
    }

    internal void InitView(RankPlayDatasServer podium)
    {
        var rank = podium.own.rank;
        ownRank.Value = rank == 0 ? LanguageTool.Get("TourMatch_17") : string.Format(LanguageTool.Get("TourMatch_18"), rank);
        IsShowMyPlayPanel(GetTourItemByRank(rank) is not null);
        foreach (var winner in podium.dressup_list)
            SetRoleInfo(winner, winner.rank == rank ? Own : winner.Dressups?.FirstOrDefault());

        prizeWaits.Active = tour.SeasonReward.Count > 0;
        confetti.Play();
        SoundPlay.PlaySFX(Table.Sound.sfx_win_effect);
        tour.CheckReUpLoadDressupData();
    }

    /// <summary>Who is not on the podium reads their place instead.</summary>
    void IsShowMyPlayPanel(bool isOnPodium) => (dressButton.Active, myRankRoot.Active) = (isOnPodium, !isOnPodium);

    void SetRoleInfo(RankPlayData2 winner, PlayPlayerData? outfit)
    {
        if (GetTourItemByRank(winner.rank) is not { } item)
            return;

        item.Object.Active = true;
        item.Name = RankItem.NameOf(winner.Userinfo ?? new RankUserInfo());
        item.Dress(outfit);
    }

    /// <summary>How long it is until the next season; and when there is none for long, that.</summary>
    void ShowTime()
    {
        var isKnown = tour.TryGetActivity(out var season);
        timeRoot.Active = isKnown && tour.Config!.ExtraParams != NoTime;
        delaySeasonTips.Active = tour.CheckIsDelaySeason();
        timeBg.Object.Active = !delaySeasonTips.Active;
        if (isKnown)
            timeBg.Show("TourMatch_16", season!.activity_end, season.activity_show_end, fills: true, "Thanksgiving_30");
    }

    /// <summary>Says once a day that the cup rests.</summary>
    static void CheckShowDelaySeasonConfimDialog()
    {
        if (!tour.CheckIsDelaySeason() || SystemClock.Instance.SameDay(TournamentActivityLogic.IsDelaySeasonConfirmCDTime, SystemClock.Now))
            return;

        TournamentActivityLogic.IsDelaySeasonConfirmCDTime = SystemClock.Now;
        UIConfirmTips.Tell(LanguageTool.Get("TourMatch_20"));
    }

    /// <summary>The prizes are shown, and the player's own is given.</summary>
    void OpenPreReward()
    {
        prizeWaits.Active = false;
        OpenOver(UIModuleEnum.UITournamentRewardShow, Reward);
    }

    void OpenRongYu() => OpenOver(UIModuleEnum.UITournamentHonorPoint, Honour);

    void OnOpenHisRank() => OpenOver(UIModuleEnum.UITournamentRecord, Record);

    /// <summary>When the player comes back, an outfit that the server has not taken yet is sent again.</summary>
    void OpenOver(string screen, int control) => UIManager.Instance.ShowUI(screen, mode, control)?.closedEvent += tour.CheckReUpLoadDressupData;

    /// <summary>Lets the player dress for the podium, beginning with what they show there now.</summary>
    void UpMyPlay() => UIManager.Instance.ShowUI<UIDress>(UIModuleEnum.UIDress)?.SetIsUpLoadPlay(true, UploadPlay, Own.playJson!);

    void UploadPlay(string picture, byte[]? pixels, string clothes)
    {
        if (pixels is null)
            return;

        var outfit = new PlayPlayerData { imageName = picture, playJson = clothes };
        tour.ShowOutfit(outfit, pixels);
        GetTourItemByRank(tour.MyRank)?.Dress(outfit);
        TableBI.UIAction(1, mode, Dressed, tour.ID);
    }
}
