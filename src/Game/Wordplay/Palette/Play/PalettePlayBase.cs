using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// A screen on which words are painted. Each letter of the wheel has a colour, a word takes that of its first letter, and pours into the glass of that colour.
/// Full glasses win the level. This file tells how a level begins and is left; the others judge words, keep them, teach, and lead to the win.
/// </summary>
public abstract partial class PalettePlayBase : BaseUI, IBasePlay, ITeachesWords
{
    const float TipSeconds = 5;

    [Bind("UILayer/PanArea")] public SpellPaletteWordArea SpellWordComponent = null!;
    [Bind("UILayer/AnswerPreview")] protected AnswerPreview AnswerPre = null!;
    [Bind("UILayer/WordArea")] protected SceneObject WordArea = null!;
    [Bind("UILayer/WordArea/Word")] protected PaletteWord wordClone = null!;
    [Bind("UILayer/Flying")] protected SceneObject FlyTrans = null!;
    [Bind("UILayer/WordArea/Glasses")] SceneObject glassRect = null!;
    [Bind("UILayer/WordArea/Glasses/Row")] SceneObject glassRow = null!;
    [Bind("UILayer/WordArea/Glasses/Row/Glass")] PaletteGlass templateGlass = null!;
    [Bind("UILayer/ExtraWord")] protected ExtraBtnInfo ExtraInfo = null!;
    [Bind("UILayer/Skills")] protected SkillController Skill = null!;
    [Bind("UILayer/Skills/RandomWordColorHint")] protected RandomWordColorHint RandomWordColorHint = null!;
    [Bind("UILayer/Skills/SelectSpellLetterColorHint")] SelectSpellLetterColorHint selectSpellLetterColorHint = null!;
    [Bind("UILayer/StatusBar (1)")] protected SceneObject StatusBarRect = null!;
    [Bind("UILayer/StatusBar (1)/Content/Level")] Text levelText = null!;
    [Bind("UILayer/StatusBar (1)/Content/Setting")] Button settingBtn = null!;
    [Bind("UILayer/StatusBar (1)/Content/Dictionary")] protected Button DicBtn = null!;

    /// <summary>The page of the help that explains this kind of levels, and what a player reads who is new to it.</summary>
    public string HelpIconName = "", TipPath = "";

    /// <summary>The places for words lie in it.</summary>
    public SceneObject WordAreaContent = null!;

    /// <summary>In the order in which they came.</summary>
    [NotCopied] protected readonly List<PaletteWord> Words = [];

    [NotCopied] protected PaletteLevelDetail _detail = null!;
    [NotCopied] protected int _level;

    [NotCopied] double tipDue;

    [NotCopied] public Int2 ActivityId { get; set; } = new(0, 0);
    [NotCopied] public TableLevelDegree? CurLevelDifficulty { get; set; }
    [NotCopied] public Dictionary<string, string> BIAction { get; set; } = [];
    [NotCopied] public Action? GameWinDicClick { get; set; }
    public bool IsShowReplay { get; set; } = true;

    /// <summary>Every glass is full.</summary>
    [NotCopied] public bool IsOver { get; private set; }

    /// <summary>The glasses by their colours, from the left.</summary>
    [NotCopied] public Dictionary<string, PaletteGlass> GlassDic { get; } = [];

    public List<string> colorIds => _detail.TargetColor;

    /// <summary>Asks who leaves, and tells what becomes of the words that are painted.</summary>
    protected virtual string QuestionAtLeaving => "Hard_Level4_Quit";

    string? ITeachesWords.GetGuideSpellWord() => IsOver ? null : GetCanSpellWord(isAnyLetter: false)?.Word;

    string ITeachesWords.GetGuideSpellWordColorStr() => GetCanSpellWord(isAnyLetter: false) is { } next ? Paint.NameOf(next.ColorId).ToLowerInvariant() : "";

    public virtual void Startup()
    {
        BaseDataInit();
        HandleProgressData();
        SpellWordComponent.Init(_detail.Word, _detail.LetterColor, () => SceneLoadManager.WhenOpen(ShowEnterLevelTipOrGuide));
        UITopBar.Instance.Show(TopBarType.Coin, false);
        RestartTip();
        CheckComplete();
    }

    /// <summary>Leaves without a win.</summary>
    public void ExitLevel()
    {
        TableBI.UIAction(1, 2, 52, ActivityId.Run);
        if (UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmExitLevelTip) is { } question)
            question.SetData(static () => { }, Leave, LanguageTool.Get(QuestionAtLeaving), "UI_Push_Later", "UI_Push_Yes", isOkHarmless: true);
        else
            Leave();
    }

    /// <summary>The same level from its beginning.</summary>
    public void Replay()
    {
        TableBI.LevelByActivity(ActivityId.Run, 5, _level, LevelStat.GetTotalTime, [], "");
        ClearProgress();
        Release();
        Startup();
    }

    public virtual void Release()
    {
        IsOver = false;
        foreach (var glass in GlassDic.Values)
            glass.Object.DestroyNow();

        GlassDic.Clear();
        Words.ForEach(static place => place.Object.DestroyNow());
        Words.Clear();
        wordinfo.Clear();
        _rightWordsLib.Clear();
        _allFindWord.Clear();
        _findExtraWord.Clear();
        AnswerPre.Clear();
    }

    public void AutoPlay()
    {
        if (!IsOver && GetCanSpellWord(isAnyLetter: false) is { } next)
            SpellWordComponent.pan.lineDrawer.AutoDrawLine(next.Word);
    }

    public int GetCurLevel() => _level;

    public void OpenHelp() => UIGamePlayHelp.Open(GamePlayHelpType.HardLevel, HelpIconName);

    /// <summary>Lays out the places for words, with those that are painted.</summary>
    protected abstract void InitWordsLayout(List<WordInfo> painted);

    protected PaletteWord AddPlace(Action<PaletteWord> whenPressed)
    {
        var place = wordClone.Object.Copy(WordAreaContent).Get<PaletteWord>()!;
        (place.Object.Active, place.Clicked) = (true, whenPressed);
        Words.Add(place);
        return place;
    }

    protected override void OnAwake()
    {
        settingBtn.Clicked += UIPlayGameSetting.Open;
        ExtraInfo.Object.Get<Button>()!.Clicked += () => UIExtraWord.Open(_findExtraWord, _allFindWord);
        DicBtn.Clicked += () => UIDictionarys.Open(_allFindWord, _findExtraWord);
    }

    /// <summary>Who looks long for a word is shown its first letter's colour.</summary>
    protected override void Update()
    {
        base.Update();
        if (SpellWordComponent.pan.m_bCanDrag)
            RestartTip();

        if (IsOver || Clocks.Game < tipDue)
            return;

        RestartTip();
        TipAnim();
    }

    protected override void OnAndroidExit()
    {
        if (IsOver || !TakesBack())
            return;

        // A word that is being drawn is given up.
        SpellWordComponent.pan.lineDrawer.GiveUp();
        ExitLevel();
    }

    protected virtual void TipAnim()
    {
        if (GetCanSpellWord(isAnyLetter: false) is { } next)
            SpellWordComponent.PlayTipAnim(next.ColorId);
    }

    protected void RestartTip() => tipDue = Clocks.Game + TipSeconds;

    /// <summary>The level's number, its glasses and its tools.</summary>
    void BaseDataInit()
    {
        _level = LevelManager.curLevel;
        _detail = LoadLevelData();
        levelText.Value = string.Format(LanguageTool.Get("Main_Level"), _level);
        BIAction = Const.FormatAction(DataAction.LevelInnerItem, "", $"{ActivityId.Run}", $"{_level}", "");
        FillShelf();
        InitLayout();
        Skill.InitData(this);
        InitSkill();
    }

    /// <summary>A tall screen has room for a larger wheel.</summary>
    void InitLayout()
    {
        if (Utils.IsChinScreen())
            SpellWordComponent.Place.LocalScale = Vector3.One;
    }

    void FillShelf()
    {
        foreach (var (color, target) in _detail.TargetColor.Zip(_detail.Target))
        {
            var glass = templateGlass.Object.Copy(glassRow).Get<PaletteGlass>()!;
            glass.Object.Name = color;
            glass.Object.Active = true;
            glass.Init(color, target);
            GlassDic.Add(color, glass);
        }
    }

    void Leave() => LevelManager.Leave(ActivityId.Run, _level, "", LevelManager.GoHome);
}
