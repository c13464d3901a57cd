/*
 * Runs a climbing level by joining the window, which holds the board, to the wheel, the lesson,
 * the tools and the displays of steps and height. Startup connects them, and Begin follows once
 * the scene is open. CheckAnswer passes each spelled word to the window, which was given
 * UpdateProgress and Results to report back. Results leads to Win, or to an offer of more steps
 * whose refusal ends in GameFailed. Both wait in a routine kept in ending, which Replay can stop.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Wordplay;

/// <summary>A level of the story in which words climb to a height, with only so many tries.</summary>
public sealed class UIUpStepPlay : BaseUI, IBasePlay, ITeachesWords
{
    /// <summary>Its words suit the lesson.</summary>
    const int GuidedLevel = 18;
    const string HelpPage = "ui_help_7";
    const float BeforeWin = 2.2f, BeforeOffer = 1, BarSeconds = 1, BarLength = 372;

    [Bind("UILayer/WordArea")] public WordWindow window = null!;
    [Bind("UILayer/WordArea")] WayAhead way = null!;
    [Bind("UILayer/Guide")] public UIUpStepPlayForceGuide forceGuide = null!;
    [Bind("UILayer/PanArea")] public Pan pan = null!;
    [Bind("UILayer/AnswerPreview")] public AnswerPreview PreviewAnswer = null!;
    [Bind("UILayer/Skills")] public SkillController skill = null!;
    [Bind("UILayer/StatusBar (1)/Content/Level")] Text levelTxt = null!;
    [Bind("UILayer/StatusBar (1)/Content/Setting")] Button settingBtn = null!;

    /// <summary>The steps that are left.</summary>
    [Bind("UILayer/Steps")] public SceneObject TopLeftWord = null!;
    [Bind("UILayer/Steps/Num")] Text stepsLeft = null!;
    [Bind("UILayer/Steps/Text")] Text stepsCaption = null!;
    [Bind("UILayer/Height/Slider")] Slider bar = null!;
    [Bind("UILayer/Height/Goal/Text")] Text goal = null!;
    [Bind("UILayer/Height/Value")] SceneObject value = null!;
    [Bind("UILayer/Height/Value/Text")] Text height = null!;

    /// <summary>The way from the last word to the next screen. Nothing can be touched on it.</summary>
    [NotCopied] Routine? ending;

    [NotCopied] public Int2 ActivityId { get; set; } = new(0, 0);
    [NotCopied] public TableLevelDegree? CurLevelDifficulty { get; set; }
    [NotCopied] public Dictionary<string, string> BIAction { get; set; } = Const.FormatAction(DataAction.LevelInnerItem);
    [NotCopied] public Action? GameWinDicClick { get; set; }

    /// <summary>The lesson has to be over first.</summary>
    public bool IsShowReplay { get => !forceGuide.GetForceGuideisGuideing(); set { } }

    /// <summary>The player has learned to climb.</summary>
    public bool IsFinishEnterLevelTip { get => Saved.AlreadlyTip || SROptions.Current.SkipGuide; set => Saved.AlreadlyTip = value; }

    /// <summary>How far the lesson has come.</summary>
    public int CurForceGuideStepID { get => Saved.CurForceGuideStepID; set => Saved.CurForceGuideStepID = value; }

    /// <summary>
    /// An empty word is turned into null, so whoever asks has only one sign for "no word" to check.
    /// </summary>
    string? ITeachesWords.GetGuideSpellWord() => window.GetPlayGuideLineWord() is { Length: > 0 } word ? word : null;

    /// <summary>Only the bonus words: the chain begins anew.</summary>
    internal static LevelMemory Memory => LevelManager.MemoryOf(LevelManager.UPUP);

    static SpaciousLevelStorageData Saved => LevelManager.MainUpStepStorage;

    public void Startup()
    {
        // The order matters: ChooseLevel asks the lesson which level to load, so the lesson comes
        // first, and the wheel takes its letters from window.LevelData, so InitWord precedes
        // InitPanLayout.
        forceGuide.Init(this, window);
        skill.InitData(this);
        window.InitWord(this, ChooseLevel(GetCurLevel()), Results, UpdateProgress);
        levelTxt.Value = string.Format(LanguageTool.Get("Main_Level"), DataManager.userInfo.Level);
        UITopBar.Instance.Show(TopBarType.Coin, false);
        Run(pan.InitPanLayout(window.LevelData.Word, PanIsPointerDownCallBackAction, PanIsPointerUpCallBackAction));
        LevelStat.LoadStatData(0);
        GuideMananger.Tell(UIModuleEnum.UIUpStepPlay);
        SceneLoadManager.WhenOpen(Begin);
    }

    /// <summary>The same level from its beginning, unless it is won.</summary>
    public void Replay()
    {
        if (window.IsWon)
            return;

        // A pending offer is stopped first, or it would open over the level that has just begun
        // anew.
        ending?.Stop();
        window.Replay();
    }

    public bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null)
    {
        // After the end a word is turned down silently, without the animation and sound of a wrong
        // one.
        if (window.IsOver)
            return false;

        LevelStat.SetShi(SystemClock.Now);
        if (window.Check(answer))
            return true;

        PreviewAnswer.WrongAnimation(selectLetterList);
        SoundPlay.PlaySFX(Table.Sound.sfx_wrong);
        return false;
    }

    public void ExitLevel() =>
        LevelManager.Leave(0, GetCurLevel(), $"{CurLevelDifficulty?.WordSheet}_{LevelManager.MainCollectStorage.CurLevelID}", LevelManager.GoHome);

    public void AutoPlay()
    {
        if (window.GetPlayGuideLineWord() is { Length: > 0 } word)
            pan.lineDrawer.AutoDrawLine(word);
    }

    public void Release()
    {
    }

    /// <summary>
    /// The first level of the group counts: [41, 42] gives 41. Without a difficulty, or with an
    /// empty group, it is the guided level 18.
    /// </summary>
    public int GetCurLevel() => CurLevelDifficulty?.LevelGroup is [var first, ..] ? first : GuidedLevel;

    public void OpenHelp() => UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, HelpPage);

    public bool GetInterruptGuideLevelFinishState(UpStepInterruptGuideLevels tool) => SROptions.Current.SkipGuide || Saved.GetInterruptGuideLevelFinishState((int)tool);

    public void AddInterruptGuideLevel(UpStepInterruptGuideLevels tool) => Saved.AddInterruptGuideLevelID((int)tool);

    /// <summary>Who learns to climb needs only the wheel. A word can be taken back when there is one, and the player knows how.</summary>
    public void ShowTools()
    {
        skill.Object.Active = !forceGuide.GetForceGuideisGuideing();
        skill.GoBackHint!.Object.Active = window.CanGoBack && GetInterruptGuideLevelFinishState(UpStepInterruptGuideLevels.GoBack);
        // Taking a word back helps in two cases: the goal is out of reach, or no word goes on
        // though the level is not over. More steps alone would not open a dead end, so the other
        // tool beckons only in the first case.
        skill.GoBackHint.Beckon(window.IsOutOfReach || window is { IsOver: false, IsDeadEnd: true });
        skill.AddStepHint!.Beckon(window.IsOutOfReach);
    }

    protected override void OnAwake()
    {
        GameWinDicClick = window.OpenDictionary;
        settingBtn.Clicked += UIPlayGameSetting.Open;
        // The value's label rides along with the bar: at half its length it stands at 0.5 * 372 =
        // 186.
        bar.Changed += share => value.Box.AnchoredPosition = value.Box.AnchoredPosition with { Y = share * BarLength };
    }

    protected override void OnAndroidExit()
    {
        if (window.IsOver || !TakesBack())
            return;

        // A word that is being drawn is given up.
        pan.lineDrawer.CanDraw = false;
        ExitLevel();
    }

    /// <summary>The lesson has a level of its own, which stays the player's until it is won.</summary>
    int ChooseLevel(int level)
    {
        // Remembers which story level the lesson took over. If that was 7, level 7 keeps loading
        // the guided level 18 even after the lesson ends, so the player does not find other words
        // on return. A level without a row in LevelUpStep falls back to 18 too.
        if (forceGuide.GetForceGuideisGuideing())
            Saved.ForceGuideOverrideMainLevelID = level;

        return level == Saved.ForceGuideOverrideMainLevelID || Table.LevelUpStep.Get(level) is null ? GuidedLevel : level;
    }

    void Begin()
    {
        // Either the lesson takes the lead or the window glides, and only after the glide may the
        // automatic play draw a word.
        if (forceGuide.GetForceGuideisGuideing())
            forceGuide.TurnToNextGuideLevel(isNext: false);
        else
            window.Glide(AutoRunInit);
    }

    /// <summary>For developers: the chain climbs by itself.</summary>
    void AutoRunInit()
    {
        if (LevelManager.autoRunLevel)
            AutoPlay();
    }

    void PanIsPointerDownCallBackAction()
    {
        way.PanPointerDownActionCall();
        forceGuide.StopGuideSpellWordLineAni();
    }

    /// <param name="isTouchLetter">The press has spelled a word, and the board has judged it.</param>
    void PanIsPointerUpCallBackAction(bool isTouchLetter)
    {
        if (window.IsOver)
            return;

        way.PanPointerUpActionCall();
        // A press that spelled nothing calls the lesson up again without moving it on, because
        // pressing down had stopped its guiding line.
        if (!isTouchLetter)
            forceGuide.TurnToNextGuideLevel(isNext: false);
    }

    void UpdateProgress(int leftWord, int prePro, int pro, int proTotal)
    {
        stepsLeft.Set($"{leftWord}");
        stepsCaption.Value = LanguageTool.Get(leftWord == 1 ? "Chain_LastStep" : "Chain_Steps");
        goal.Set($"{proTotal}");
        ShowTools();
        // A change in steps alone must not restart the height animation. Zero is let through even
        // when unchanged, so that the display is also set at the foot of the climb.
        if (prePro == pro && pro != 0)
            return;

        height.CountTo(pro, BarSeconds).From(new(prePro)).Replacing();
        // The cast keeps the fraction: 3 of 12 gives 0.25, where whole numbers would give 0. A
        // climb beyond the goal stops at a full bar.
        bar.SlideTo(Math.Min(1, pro / (float)proTotal), BarSeconds).Replacing();
    }

    void Results(bool isWon)
    {
        if (isWon)
            Win();
        else
            After(BeforeOffer, OfferSteps);
    }

    void Win()
    {
        // The reward is given, the next level set and the memory cleared before the pause, so none
        // of this hangs on the animation. The list is kept because the win screen shows the same
        // stars later.
        List<Goods> stars = [new(window.LevelData.Star.Kind, window.LevelData.Star.Count, window.LevelData.Star.Item)];
        DataManager.userInfo.Give(stars, BIAction);
        LevelManager.HandleNextLevel();
        Memory.Clear();
        SoundPlay.PlaySFX(Table.Sound.sfx_win_effect);
        window.GameWinAnim();
        if (LevelManager.autoRunLevel)
            After(BeforeWin, LevelManager.AutoEnterGame);
        else
            After(BeforeWin, () => SmallTargetActivityLogic.ShowReached(Place.Position, () => GameWin.Open("UIGameWinUpStep", coins: 0, flowers: 0, stars[0])));
    }

    /// <summary>
    /// IsDeadEnd is read when the offer opens, after the pause.
    /// </summary>
    void OfferSteps() => UIConfirmUpStepFailedTips.Open(window.IsDeadEnd, () => window.AddStep(Table.GameConst.UpStepBuyStepOnceNum), GameFailed);

    void GameFailed()
    {
        // When no failure screen opens, the level is left at once; otherwise the player would be
        // stuck in a level that is over.
        if (UIGameFailed.Open(Replay, ExitLevel, null, UIGameFailed.TextKey.FAILED_introduce1, helpPage: HelpPage) is null)
            ExitLevel();
    }

    /// <summary>The level stands still until the last word has grown.</summary>
    void After(float seconds, Action next) => ending = Run(End(seconds, next));

    IEnumerator<Wait> End(float seconds, Action next)
    {
        // Input is held from the routine's first step, and the finally block releases it even if
        // the routine is disposed during the wait. In that case next does not run. It stands after
        // the block so that the following screen opens with input free again.
        var hold = Loop.InputBlocks.Hold("the chain has come to its end", this);
        try
        {
            yield return Wait.Seconds(seconds);
        }
        finally
        {
            hold.Release();
        }

        next();
    }
}
