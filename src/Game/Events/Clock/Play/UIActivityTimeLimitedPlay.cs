using static Petalwheel.Events.GamePlayMrsShirlySpineCtrl;

namespace Petalwheel.Events;

/// <summary>
/// A level against the clock. The clock starts when the board stands and the rules are read, and rests only while a bonus word is paid, a film runs or a hint explains something.
/// Nothing of such a level is kept when it is left.
/// </summary>
public sealed class UIActivityTimeLimitedPlay : UIActivityPlay
{
    const int UsualSeconds = 60, Stages = 3;
    const float SecondStageShare = 0.67f, LastStageSeconds = 10;
    const double FailPause = 1, FadeIn = 1, FadeOut = 0.5;

    /// <summary>The buttons that wear the colour of the level.</summary>
    static readonly string[] coloured =
        ["UILayer/StatusBar (1)/Content/Setting", "UILayer/Skills/MultilHint", "UILayer/Skills/AssignHint", "UILayer/Skills/NormalHint ", "UILayer/Skills/ShufflePan"];

    [Bind("Meadow")] Picture wall = null!;
    [Bind("Meadow/Top/Bar")] Picture bar = null!;
    [Bind("UILayer/PanArea/PanAreaBg")] Picture wheel = null!;
    [Bind("UILayer/StatusBar (1)/Content/Ribbon")] Picture ribbon = null!;
    [Bind("UILayer/StatusBar (1)/Content/Clock/Text")] Text txtTimeClock = null!;
    [Bind("UILayer/StatusBar (1)/Content/Clock/Mask")] Box rectSliderMask = null!;
    [Bind("UILayer/StatusBar (1)/Content/Clock/Mask/Fill")] Picture imgSliderFill = null!;
    [Bind("UILayer/StatusBar (1)/Content/Clock/Mask/Fade")] Picture imgSliderFillFade = null!;
    [Bind("UILayer/Skills/AssignHint")] AssignHint assignHint = null!;
    [Bind("UILayer/Hostess")] GamePlayMrsShirlySpineCtrl shirlySpineController = null!;

    /// <summary>The bar by how much time is left.</summary>
    public Sprite[] fills = [];

    /// <summary>What the level's number is written in, by difficulty.</summary>
    public Color[] numbers = [];

    [NotCopied] int scheduleStage, curLevelLimitedTimeSecond, shownSeconds;
    [NotCopied] bool isTimerClockEnable, isPauseTimeRiver;
    [NotCopied] double curLevelFinishTimeStamp, leftTime;
    [NotCopied] float sliderMaskTotalWidth;

    /// <summary>Between the end of the time and the screen that says so.</summary>
    [NotCopied] ScheduledCall? failing;

    protected override LevelMemory? Memory => null;
    protected override bool OffersDictionary => false;

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    /// <summary>The level of the ladder, and which of its boards this is.</summary>
    int Level => TransSheetLevelId2LevelId(GetCurLevel());
    int Variant => TransSheetLevelId2RandomIndex(GetCurLevel());

    public override void ExitLevel()
    {
        isTimerClockEnable = false;
        failing?.Stop();
        Logic.SetEndLevelChanllege(Level, isWon: false, isLeft: true);
        base.ExitLevel();
    }

    /// <summary>Lets the clock rest with the board locked, or run on with the time that was left.</summary>
    public void SetPauseStateTimeRiver(bool isPause)
    {
        if (isPauseTimeRiver == isPause)
            return;

        isPauseTimeRiver = isPause;
        curLevelFinishTimeStamp = Clocks.Real + leftTime;
        LockScreen(isPause);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        sliderMaskTotalWidth = rectSliderMask.Width;
    }

    protected override void OnInitData()
    {
        base.OnInitData();
        var row = Logic.GetItemLevelNodeDataById(Level)?.TableInfo;
        curLevelLimitedTimeSecond = row?.LimitTime ?? UsualSeconds;
        HandleActivityResInfo(row ?? new GMTableTimeLimitedLvl());
        levelTxt.Value = string.Format(LanguageTool.Get("Acitvity_LimitLevel_Tips4"), Level);
        SetCombo(false);
        (isTimerClockEnable, isPauseTimeRiver, scheduleStage) = (false, false, 1);
        imgSliderFill.Sprite = fills[0];
        imgSliderFillFade.Object.Active = false;
        rectSliderMask.Width = sliderMaskTotalWidth;
        SetText(curLevelLimitedTimeSecond);
        shirlySpineController.ChangeAniState(ShirlySpineAniName.idle);
        FinishLayout = Explain;
    }

    protected override void Update()
    {
        base.Update();
        if (!isTimerClockEnable || isPauseTimeRiver)
            return;

        if (AdManager.Instance.IsShowing || UIManager.Instance.IsUIVisible(UIModuleEnum.UIGuide))
        {
            curLevelFinishTimeStamp = Clocks.Real + leftTime;
            return;
        }

        leftTime = Math.Max(0, curLevelFinishTimeStamp - Clocks.Real);
        SetText((int)leftTime);
        SetSliderSchedule();
        if (leftTime <= 0)
            GameFailed();
    }

    /// <summary>A word that comes when the time is up opens nothing any more.</summary>
    protected override void GameComplete()
    {
        if (!isTimerClockEnable)
            return;

        isTimerClockEnable = false;
        shirlySpineController.ChangeAniState(ShirlySpineAniName.deyi_idle);
        base.GameComplete();
    }

    protected override void HandleNextLevel()
    {
        Logic.SetEndLevelChanllege(Level, isWon: true, isLeft: false);
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, ActivityId.Run, Level, 0, LevelManager.Reward);
        StorageManager.Instance.SaveToLocal(null);
    }

    protected override void ExtraAnswer(string answer)
    {
        SetPauseStateTimeRiver(true);
        base.ExtraAnswer(answer);
    }

    protected override void UiGetRewardExtra_closedEvent() => SetPauseStateTimeRiver(false);

    protected override void StatisticsCombo(bool isBreak, int times, bool isUp)
    {
    }

    /// <summary>Easy levels are played on a green morning, hard ones when the lamps burn red.</summary>
    void HandleActivityResInfo(GMTableTimeLimitedLvl row)
    {
        (wall.Sprite, bar.Sprite, ribbon.Sprite, wheel.Sprite) = (row.PictureOf("wall"), row.PictureOf("bar"), row.PictureOf("ribbon"), row.PictureOf("wheel"));
        levelTxt.OutlineColor = numbers[Math.Clamp(row.Stage - 1, 0, numbers.Length - 1)];
        var button = row.PictureOf("button");
        foreach (var place in coloured)
            Object.Child<Picture>(place)!.Sprite = button;

        assignHint.normalSprite = button;
    }

    void Explain()
    {
        if (Logic.IsFinishEnterLevelTip || UITimeLimitedLvlEnterLevelTip.Open(curLevelLimitedTimeSecond, "Acitvity_LimitLevel_Title4") is not { } tip)
        {
            SetBeginLevelChanllege();
            return;
        }

        Logic.IsFinishEnterLevelTip = true;
        tip.Callback = SetBeginLevelChanllege;
    }

    void SetBeginLevelChanllege()
    {
        Logic.SetBeginLevelChanllege(Level);
        leftTime = curLevelLimitedTimeSecond;
        curLevelFinishTimeStamp = Clocks.Real + leftTime;
        isTimerClockEnable = true;
    }

    static int TransSheetLevelId2LevelId(int board) => board / TimeLimitedLevelLogic.BoardsPerLevel;

    static int TransSheetLevelId2RandomIndex(int board) => board % TimeLimitedLevelLogic.BoardsPerLevel;

    void SetText(int seconds)
    {
        if (shownSeconds == seconds)
            return;

        shownSeconds = seconds;
        txtTimeClock.Set($"{seconds}");
    }

    /// <summary>The bar is as long as the time that is left, and changes its colour twice.</summary>
    void SetSliderSchedule()
    {
        var share = (float)(leftTime / curLevelLimitedTimeSecond);
        rectSliderMask.Width = sliderMaskTotalWidth * share;
        if ((scheduleStage == 1 && share < SecondStageShare) || (scheduleStage == 2 && leftTime < LastStageSeconds))
            SliderFillIconTransition();
    }

    /// <summary>The bar takes its next colour, and the hostess begins to worry.</summary>
    void SliderFillIconTransition()
    {
        scheduleStage = Math.Min(scheduleStage + 1, Stages);
        var next = fills[scheduleStage - 1];
        (imgSliderFillFade.Sprite, imgSliderFillFade.Alpha, imgSliderFillFade.Object.Active) = (next, 0, true);
        imgSliderFillFade.FadeTo(1, FadeIn).Replacing().Then(() =>
        {
            imgSliderFill.Sprite = next;
            imgSliderFillFade.FadeTo(0, FadeOut);
        });
        shirlySpineController.ChangeAniState((ShirlySpineAniName)(scheduleStage - 1));
    }

    protected override void GameFailed()
    {
        isTimerClockEnable = false;
        Logic.SetEndLevelChanllege(Level, isWon: false, isLeft: false);
        LockScreen(true);
        shirlySpineController.ChangeAniState(ShirlySpineAniName.huangzhang_idle);
        PreShowGameFailedView();
        var time = LevelStat.GetTotalTime;
        Report(4, time);
        ClearLevelProgress();
        var hold = Loop.InputBlocks.Hold("time is up", this);
        failing = Loop.Routines.After(FailPause, () =>
        {
            hold.Release();
            UIManager.Instance.ShowUI<UIGameFailedTimeLimited>(UIModuleEnum.UIGameFailedTimeLimited)?.SetData(() => UseTicketReplay(time), ExitLevel);
        }, this, realTime: true);
    }

    /// <summary>Closes whatever the player has open over the board, and picks no letter any more.</summary>
    void PreShowGameFailedView()
    {
        assignHint.CancelAssignStatus();
        DataManager.userInfo.ClearUncludeCurrency();
        var stack = UIManager.Instance.UIStack;
        foreach (var name in stack.Skip(stack.LastIndexOf(m_PrefabName) + 1).Reverse().ToList())
            UIManager.Instance.HideUI(name, immediately: true);
    }

    /// <summary>The same level on another board.</summary>
    void UseTicketReplay(int time)
    {
        Report(6, time);
        LevelManager.SetLevelCount(Logic.TypeID, Logic.ID, GetCurLevel() - Variant + TimeLimitedLevelLogic.OtherVariant(Variant), passed: false);
        Loop.InputBlocks.Hold("another board comes", this);
        OverAnimForSerialLevelsRound(LevelManager.NextLevel);
    }

    void Report(int state, int time) =>
        TableBI.LevelByActivity(ActivityId.Run, state, GetCurLevel(), time, [], Variant.ToString());
}
