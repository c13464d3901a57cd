namespace Petalwheel.Shop;

/// <summary>
/// A button in a level: a film brings the next gift of the day. Between two films the player has to wait, each time longer, and after the last one the
/// button stays away until tomorrow. When there is a premiere, it invites to that after a moment.
/// </summary>
public sealed class WatchVideo : Component
{
    const string Wait = "WatchVideoSymbolCD", Premiere = "Texture/Films/premiere";
    const double PremiereAfter = 1.5, PopSeconds = 0.3;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Badge")] SceneObject badge = null!;
    [Bind("Badge/Text")] Text remainCount = null!;
    [Bind("Time")] SceneObject time = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;

    /// <summary>Films left today, and a moment of the day for which that holds.</summary>
    [NotCopied] Int2 adRecord = new(0, 0);
    [NotCopied] bool isPremiere;

    /// <summary>How many of the present step are left: a day goes in steps, each with its own number of films.</summary>
    int LeftInStep
    {
        get
        {
            var seen = Seen;
            foreach (var step in Table.AdsReward.GetAll())
            {
                if (seen < step.Times)
                    return step.Times - seen;

                seen -= step.Times;
            }

            return 0;
        }
    }

    /// <summary>The gifts of a day in their order, each with the seconds to wait after it.</summary>
    static List<(Goods Gift, int Wait)> Day => [.. Table.AdsReward.GetAll().SelectMany(static row => row.Reward.Zip(row.CD))];

    static StorageUserInfo Save => StorageManager.User;

    /// <summary>Nobody waits longer than for any gift, not even after the clock was set back.</summary>
    static bool IsTimeEnd => Save.CDRecord.GetValueOrDefault(Wait) - SystemClock.Now is var left && (left <= 0 || left > Day.Max(static gift => gift.Wait));

    int Seen => Day.Count - adRecord.field1;

    /// <summary>A level begins.</summary>
    public void InitData(bool isOpen)
    {
        Object.Active = isOpen && AdManager.IsOffered;
        if (!Object.Active)
            return;

        PariseWatchAdRecord();
        isPremiere = false;
        UpdataWatchAdRecord();
        Loop.Routines.After(PremiereAfter, OfferPremiere, this);
    }

    /// <summary>Reads how many films are left, all of them on a new day.</summary>
    void PariseWatchAdRecord()
    {
        adRecord = string.IsNullOrEmpty(Save.LevelWatchAdRecord) ? new Int2(0, 0) : Table.string2Int2(Save.LevelWatchAdRecord);
        if (adRecord.field1 > Day.Count || !SystemClock.Instance.SameDay(adRecord.field2, SystemClock.Now))
            adRecord = new Int2(Day.Count, SystemClock.Now);
    }

    protected override void OnCreated() => Object.Get<Button>()!.Clicked += PlayAdVideo;

    void PlayAdVideo()
    {
        if (isPremiere)
        {
            AdPreciousManager.Instance.playPreciousVideo("GamePlay", LevelManager.CurActivityId.Run, EndPremiere);
            return;
        }

        if (!IsTimeEnd)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("NoAds"));
            return;
        }

        var gift = Day[Seen].Gift;
        AdManager.Instance.ShowRewardAd(OPenGiftBox, AdReports.Describe(
            "GamePlay", AdStep.Click, AdScene.Level, goodsId: gift.Kind, goodsNum: gift.Count,
            levelAdCount: Seen + 1, activityId: LevelManager.CurActivityId.Run));
    }

    void OfferPremiere()
    {
        if (!AdPreciousManager.check())
            return;

        AdPreciousManager.Instance.ReportOffer("GamePlay", AdStep.ShowBtn, LevelManager.CurActivityId.Run);
        isPremiere = Object.Active = true;
        (badge.Active, time.Active) = (false, false);
        icon.Sprite = Res.LoadResource<Sprite>(Premiere);
        Object.ScaleTo(1, PopSeconds).From(new(System.Numerics.Vector3.Zero)).With(Ease.OutBack).Replacing();
    }

    void EndPremiere()
    {
        isPremiere = false;
        UpdataWatchAdRecord();
    }

    void OPenGiftBox()
    {
        var (gift, wait) = Day[Seen];
        adRecord = new Int2(adRecord.field1 - 1, adRecord.field2);
        Save.CDRecord[Wait] = SystemClock.Now + wait;
        List<Goods> gifts = [gift];
        DataManager.userInfo.Give(gifts, Const.FormatAction(DataAction.Ad));
        UpdataWatchAdRecord();
        UIGetReward.Open(gifts, LanguageTool.Get("Video_Title"));
    }

    void UpdataWatchAdRecord()
    {
        Save.LevelWatchAdRecord = $"{adRecord.field1}:{adRecord.field2}";
        Object.Active = adRecord.field1 > 0;
        if (!Object.Active)
            return;

        icon.Sprite = Day[Seen].Gift.Picture;
        remainCount.Set($"{LeftInStep}");
        TableBI.Ad_ShowRewardVideoBtn(1);
        SetCD();
    }

    void SetCD()
    {
        (badge.Active, time.Active) = (IsTimeEnd, !IsTimeEnd);
        if (!IsTimeEnd)
            countDown.SetData(Save.CDRecord[Wait], SetCD, isServerTime: false);
    }
}
