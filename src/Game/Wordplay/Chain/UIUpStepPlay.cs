using Petalwheel.DevTools;
using System.Globalization;

namespace Petalwheel.Wordplay;

/// <summary>A level of the story in which words climb to a height, with only so many tries.</summary>
public sealed partial class UIUpStepPlay : BaseUI, IBasePlay, ITeachesWords
{
    internal const int GuideOfSpelling = 51800, GuideOfTakingBack = 51901;
    const int GuidedLevel = 18, GuideOfSteps = 51903, StepOfGoal = 51806;
    const float BeforeEnd = 2.2f, BarSeconds = 1, BarLength = 372, GoalAfter = 1.4f;
    const string EnterTip = "UIs/GameWord/5", Offer = "Tips/UIConfirmUpStepFailedTips";

    [Bind("UILayer/WordArea")] WordWindow board = null!;
    [Bind("UILayer/WordArea")] WayAhead way = null!;
    [Bind("UILayer/PanArea")] Pan pan = null!;
    [Bind("UILayer/AnswerPreview")] AnswerPreview preview = null!;
    [Bind("UILayer/StatusBar (1)/Content/Level")] Text levelTxt = null!;
    [Bind("UILayer/StatusBar (1)/Content/Setting")] Button settings = null!;
    [Bind("UILayer/StatusBar (1)/Content/Dictionary")] Button dictionary = null!;
    [Bind("UILayer/ExtraWord")] ExtraBtnInfo jar = null!;
    [Bind("UILayer/Steps/Num")] Text stepsLeft = null!;
    [Bind("UILayer/Steps/Text")] Text stepsCaption = null!;
    [Bind("UILayer/MoreSteps")] FlyingNumber moreSteps = null!;
    [Bind("UILayer/Height/Slider")] Slider bar = null!;
    [Bind("UILayer/Height/Goal/Text")] Text goal = null!;
    [Bind("UILayer/Height/Value")] SceneObject value = null!;
    [Bind("UILayer/Height/Value/Text")] Text height = null!;
    [Bind("UILayer/Rise")] FlyingNumber rise = null!;
    [Bind("UILayer/Skills/GoBack")] GoBack goBack = null!;
    [Bind("UILayer/Skills/AddStep")] AddStep addStep = null!;
    [Bind("UILayer/Skills/WatchVideo")] WatchVideo video = null!;

    [NotCopied] WordChain chain = null!;
    [NotCopied] TableLevelUpStep row = null!;

    /// <summary>The way from the last word to the next screen. Nothing can be touched on it.</summary>
    [NotCopied] Routine? ending;

    [NotCopied] public Int2 ActivityId { get; set; } = new(0, 0);
    [NotCopied] public TableLevelDegree? CurLevelDifficulty { get; set; }
    [NotCopied] public Dictionary<string, string> BIAction { get; set; } = Const.FormatAction(DataAction.LevelInnerItem);
    [NotCopied] public Action? GameWinDicClick { get; set; }

    /// <summary>The lesson has to be over first.</summary>
    public bool IsShowReplay { get => !IsLesson; set { } }

    /// <summary>It is won or lost, and no word counts any more.</summary>
    [NotCopied] public bool IsOver { get; private set; }

    /// <summary>The first words are led by the hand. Mistakes cost nothing meanwhile, and only the words of the chain count.</summary>
    static bool IsLesson => GuideMananger.Instance is { CurentGoupId: 0 or GuideOfSpelling } guide && !guide.HasGuideId(GuideOfSpelling) && !SROptions.Current.SkipGuide;

    public bool CanTakeBack => !IsOver && chain.Links.Count > 1;

    string? ITeachesWords.NextWord => IsOver ? null : chain.Next?.Word;

    public void Startup()
    {
        row = Table.LevelUpStep.Get(GetCurLevel()) ?? Table.LevelUpStep.Get(GuidedLevel)!;
        levelTxt.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Main_Level"), DataManager.userInfo.Level);
        goBack.InitData(this);
        addStep.InitData(this);
        video.InitData(DataManager.userInfo.Level > Table.UnlockConfig.WatchVideo_Open_Level);
        UITopBar.Instance.Show(TopBarType.Coin, false);
        Run(pan.InitPanLayout(row.Word));
        LevelStat.LoadStatData(0);
        ReadBonusWords();
        Prepare();
        SceneLoadManager.WhenOpen(Explain);
    }

    /// <summary>The same level from its beginning, unless it is won.</summary>
    public void Replay()
    {
        if (chain.IsWon)
            return;

        Prepare();
        board.Begin();
    }

    public bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null)
    {
        if (IsOver)
            return false;

        LevelStat.SetShi(SystemClock.Now);
        var isLesson = IsLesson;
        var isRight = Climb(answer) || (!isLesson && TakeBonusWord(answer));
        if (isRight || !isLesson)
            chain.SpendStep();

        if (!isRight)
        {
            preview.WrongAnimation(selectLetterList);
            SoundPlay.PlaySFX(Table.Sound.sfx_wrong);
        }

        ShowProgress();
        if (pan.lineDrawer.CanDraw)
            Judge();

        return isRight;
    }

    /// <summary>Takes the last word back.</summary>
    public bool TakeBack()
    {
        var before = chain.Height;
        if (IsOver || !chain.Undo())
            return false;

        rise.Show(chain.Height - before, board.AboveNewest, value);
        board.RemoveLast();
        ShowProgress();
        return true;
    }

    public void AddSteps(int count)
    {
        IsOver = false;
        chain.AddSteps(count);
        moreSteps.Show(count, addStep.Place.Position, stepsLeft, ShowProgress);
    }

    public void ExitLevel()
    {
        TableBI.LevelByActivity(0, 2, GetCurLevel(), 0, null, $"{CurLevelDifficulty?.WordSheet}_{LevelManager.MainCollectStorage.CurLevelID}");
        LevelStat.QuitLevelStat();
        DataManager.userInfo.ClearUncludeCurrency();
        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        LevelManager.playType = PlayType.Null;
    }

    public void AutoPlay()
    {
        if (chain.Next is { } next)
            pan.lineDrawer.AutoDrawLine(next.Word);
    }

    public void Release()
    {
    }

    public int GetCurLevel() => CurLevelDifficulty?.LevelGroup is [var first, ..] ? first : GuidedLevel;

    public void OpenHelp() => UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, "ui_help_7");

    protected override void OnAwake()
    {
        settings.Clicked += OpenSettings;
        dictionary.Clicked += GameWinDicClick = OpenDictionary;
        jar.Get<Button>()!.Clicked += OpenBonusWords;
        bar.Changed += share => value.Box.AnchoredPosition = value.Box.AnchoredPosition with { Y = share * BarLength };
    }

    protected override void OnAndroidExit()
    {
        if (!IsOver && UIManager.Instance.IsTopUI(this) && Loop.Keys.TakeBack())
            ExitLevel();
    }

    void Prepare()
    {
        ending?.Stop();
        chain = new WordChain(row);
        IsOver = false;
        board.Init(chain, row.StartWordCount);
        goal.Set($"{chain.Goal}");
        ShowProgress();
    }

    /// <summary>Who climbs for the first time reads how it goes, and then sees it. Who leaves in between begins there again.</summary>
    void Explain()
    {
        if (IsLesson && UIEnterLevelTip.Open(EnterTip) is { } tip)
            tip.Callback = board.Begin;
        else
            board.Begin();
    }

    void ShowProgress()
    {
        way.Begin(IsOver ? null : chain);
        dictionary.Object.Active = foundWords.Count > 0;
        stepsLeft.Set($"{chain.StepsLeft}");
        stepsCaption.Value = LanguageTool.Get(chain.StepsLeft == 1 ? "Chain_LastStep" : "Chain_Steps");
        height.Set($"{chain.Height}");
        addStep.Beckon(!IsOver && chain.IsOutOfReach);
        goBack.Beckon(CanTakeBack && (chain.IsOutOfReach || chain.IsDeadEnd));
        bar.SlideTo(Math.Min(1, chain.Height / (float)chain.Goal), BarSeconds).Replacing();
    }

    /// <summary>The height counts before the tries do.</summary>
    void Judge()
    {
        if (chain.IsWon)
            Win();
        else if (chain.IsLost)
            After(OfferSteps);
        else
            ShowHelp();
    }

    void Win()
    {
        List<Goods> stars = [new(row.Star.Kind, row.Star.Count, row.Star.Item)];
        DataManager.userInfo.Give(stars, BIAction);
        LevelManager.HandleNextLevel();
        LevelManager.ClearSpaciousLevelProgress(LevelManager.UPUP);
        SoundPlay.PlaySFX(Table.Sound.sfx_win_effect);
        board.Celebrate();
        After(() => GameWin.Open("UIGameWinUpStep", coins: 0, flowers: 0, stars[0]));
    }

    void OfferSteps() => UIManager.Instance.ShowUI<UIConfirmUpStepFailedTips>(Offer)?.SetData(
        () => AddSteps(Table.GameConst.UpStepBuyStepOnceNum),
        GameFailed);

    void GameFailed()
    {
        if (UIGameFailed.Open(Replay, ExitLevel, null, UIGameFailed.TextKey.FAILED_introduce1) is null)
            ExitLevel();
    }

    /// <summary>Each kind of help is shown once, when it is first of use; the first steps more are a gift.</summary>
    void ShowHelp()
    {
        var guide = GuideMananger.Instance;
        if (chain.Links.Count == 2 && !guide.HasGuideId(GuideOfTakingBack))
        {
            guide.CustomTrigger("ChainTakeBack");
        }
        else if (chain is { StepsLeft: 1, IsOutOfReach: true } && !guide.HasGuideId(GuideOfSteps))
        {
            guide.CustomTrigger("ChainAddSteps");
            addStep.IsGift = guide.CurentGoupId == GuideOfSteps;
        }
    }

    /// <summary>The level stands still until the last word has grown.</summary>
    void After(Action next)
    {
        IsOver = true;
        way.Begin(null);
        ending = Run(End(next));
    }

    IEnumerator<Wait> End(Action next)
    {
        var hold = Loop.InputBlocks.Hold("the chain has come to its end", this);
        try
        {
            yield return Wait.Seconds(BeforeEnd);
        }
        finally
        {
            hold.Release();
        }

        next();
    }

    static void OpenSettings() => UIManager.Instance.ShowUIFrom<BaseUI>("UIPlayGameSetting", Const.LevelUIPath);
}
