namespace Petalwheel.Wordplay;

/// <summary>
/// A screen on which a crossword is solved. This file tells how a level begins and is left; the others hold the board, the judging of words, the combo,
/// what is kept of a half solved level, and the win.
/// </summary>
public partial class BasePlay : BaseUI, IBasePlay, ITeachesWords
{
    const float LeaveAfter = 0.1f, AskAgain = 0.5f;

    [Bind("UILayer/StatusBar (1)")] public SceneObject StatusBarRT_New = null!;
    [Bind("UILayer/WordArea")] public SceneObject wordArea = null!;
    [Bind("UILayer/PanArea")] public Pan pan = null!;
    [Bind("UILayer/AnswerPreview")] public AnswerPreview answerPreview = null!;

    /// <summary>Letters on their way to the board.</summary>
    [Bind("UILayer/Flying")] public SceneObject flyParentTrans = null!;

    /// <summary>Lies over everything while the board is locked.</summary>
    [Bind("UILayer/Forbidden")] public SceneObject forbidenMask = null!;
    [Bind("UILayer/StatusBar (1)/Content/Level")] protected Text levelTxt = null!;
    [Bind("UILayer/StatusBar (1)/Content/Setting")] public Button m_SettingBtnObj_new = null!;

    bool isExiting, autoRunLevel;

    [NotCopied] public Int2 ActivityId { get; set; } = new(0, 0);
    [NotCopied] public TableLevelDegree? CurLevelDifficulty { get; set; }
    [NotCopied] public Dictionary<string, string> BIAction { get; set; } = [];
    [NotCopied] public Action? GameWinDicClick { get; set; }
    public virtual bool IsShowReplay { get; set; }

    /// <summary>The level's number inside a mode of its own; 0 in ordinary ones.</summary>
    [NotCopied] public int SpaciousLevelID { get; protected set; }

    /// <summary>The last word is found, and the win is on its way.</summary>
    [NotCopied] public bool isComplete { get; private set; }

    /// <summary>The player has not solved it before. Only then it is kept half solved.</summary>
    [NotCopied] public bool curLevelIsNewest { get; protected set; }

    protected LevelLayout levelLayout { get; private set; } = null!;

    /// <summary>Goods earned in this level, by id.</summary>
    [NotCopied] protected Dictionary<int, int> mTotalGetResourceDic { get; } = [];

    /// <summary>Called once the board stands as the player left it.</summary>
    protected Action? FinishLayout { get; set; }

    protected int totalGetFlowers { get => Earned(Table.GoodsId.Flower); set => mTotalGetResourceDic[Table.GoodsId.Flower] = value; }

    /// <summary>An event without a number of its own has that of its kind.</summary>
    public virtual int StatId => ActivityId.Run == 0 ? (int)ActivityId.Kind : ActivityId.Run;

    /// <summary>What stands over the board.</summary>
    protected virtual string Headline => string.Format(LanguageTool.Get(LevelManager.IsRiddle ? "Riddle_Number" : "Main_Level"), LevelManager.ShownLevel);

    protected string HardLevelKey => $"{CurLevelDifficulty?.WordSheet}_{SpaciousLevelID}";

    string? ITeachesWords.GetGuideSpellWord() => isComplete ? null : NextWord()?.answer;

    public virtual void Startup()
    {
        LoadLevelRes(CurLevelDifficulty);
        InitData();
        if (pan.Word != levelLayout.answer)
            Run(pan.InitPanLayout(levelLayout.answer, initedFinishCall: static () => GuideMananger.Tell("UICommonPlay")));

        Run(InitWordsLayout());
        LayoutFit();
    }

    /// <summary>Leaves without a win. What is solved waits in the save.</summary>
    public virtual void ExitLevel() => LevelManager.Leave(StatId, GetCurLevel(), HardLevelKey, GoHome);

    public virtual void Release() => collectComponent?.Release();

    public virtual void Replay()
    {
    }

    public virtual int GetCurLevel() => levelLayout.level;

    public virtual void OpenHelp()
    {
        if (collectComponent is null)
            UIGamePlayHelp.Open();
        else
            UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, CollectPlayComponent.HelpIcon);
    }

    /// <summary>The word that is to be found now. Where something is gathered there may be none for a moment.</summary>
    public Word? NextWord() => allWords.Find(IsCollect ? static word => word.isFire : static word => !word.hasFind);

    /// <summary>Draws the next word.</summary>
    public void AutoPlay()
    {
        if (NextWord() is { } next)
            pan.lineDrawer.AutoDrawLine(next.answer);
        else if (IsCollect)
            Loop.Routines.After(AskAgain, AutoPlay, this);
    }

    /// <summary>No word can be drawn and no cell pressed while it is locked.</summary>
    public void LockScreen(bool state)
    {
        Hold(state);
        if (state)
            pan.lineDrawer.ClearState();
    }

    public void AddResource(int pResourceID, int pCount) => mTotalGetResourceDic[pResourceID] = Earned(pResourceID) + pCount;

    protected override void OnAwake()
    {
        m_SettingBtnObj_new.Clicked += UIPlayGameSetting.Open;
        dicBtnObj.Get<Button>()!.Clicked += OpenDictionary;
        extraWordBtnObj.Get<Button>()!.Clicked += OpenBonusWords;
        GameWinDicClick = OpenDictionary;
        EventDispatcher.AddEventListener(EventKey.DictionaryCellEventKey, CellClick);
        EventDispatcher.AddEventListener(EventKey.LockGameScreen, LockScreen);
    }

    protected override void OnStarted() => isExiting = false;

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveEventListener(EventKey.DictionaryCellEventKey, CellClick);
        EventDispatcher.RemoveEventListener(EventKey.LockGameScreen, LockScreen);
    }

    protected override void OnAndroidExit()
    {
        if (isExiting || isComplete || !TakesBack())
            return;

        // A word that is being drawn is given up.
        isExiting = true;
        LockScreen(true);
        Loop.Routines.After(LeaveAfter, ExitLevel, this);
    }

    protected virtual void GoHome() => LevelManager.GoHome();

    /// <summary>Takes the level that the level manager has made current.</summary>
    protected void InitData()
    {
        ClearData();
        levelLayout = LevelManager.CurLevelData.levelLayout;
        LevelStat.LoadStatData(StatId);
        levelTxt.Value = Headline;
        OnInitData();
        collectComponent?.Init(this);
        BIAction = Const.FormatAction(DataAction.LevelInnerItem, "", $"{StatId}", $"{GetCurLevel()}", HardLevelKey);
        skillController.InitData(this);
        ShowCombo();
        TableBI.LevelByActivity(StatId, 1, GetCurLevel(), 0, [], HardLevelKey);
    }

    /// <summary>Where kinds of levels read what is special about them.</summary>
    protected virtual void OnInitData()
    {
        SetCombo(LevelManager.CurComboAward is not null && collectComponent is null && !DoCombosRest);
        ReadProgressData();
    }

    protected virtual void ClearData()
    {
        ClearBoard();
        ClearCollects();
        collectComponent?.ClearData();
        alreadyFindAllWordList.Clear();
        alreadyFindAnswerWordList.Clear();
        alreadyFindExtraWordList.Clear();
        (comboTimes, m_HighestCombo, continuousTimes) = (0, 0, 0);
        isComplete = isEnterTip = autoRunLevel = false;
        mTotalGetResourceDic.Clear();
        pan.lineDrawer.ClearState();
        LockScreen(false);
    }

    /// <summary>The same for a moment: words that are drawn meanwhile count when it is over.</summary>
    void Hold(bool state)
    {
        pan.lineDrawer.CanDraw = !state && !autoRunLevel;
        forbidenMask.Active = state || autoRunLevel;
    }

    int Earned(int goods) => mTotalGetResourceDic.GetValueOrDefault(goods);

    /// <summary>For developers: the board solves itself.</summary>
    void AutoRunInit()
    {
        autoRunLevel = LevelManager.autoRunLevel;
        if (!autoRunLevel)
            return;

        LockScreen(true);
        AutoPlay();
    }
}
