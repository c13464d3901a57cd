using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Leads by the hand who climbs for the first time: a picture of how it goes, three words that a finger draws, and the goal. Whoever leaves in between begins
/// there again.
/// </summary>
public sealed partial class UIUpStepPlayForceGuide : Component
{
    const string EnterTip = "UIs/GameWord/5";
    const float Dim = 0.75f, Away = 90, Bounce = 14;
    const float TipAtTop = 546, TipInMiddle = 60, TipAtBottom = -180;
    const double BeforeTap = 1;

    [Bind("Layer")] GroupFade guideRootCanGroup = null!;
    [Bind("Layer/Shade")] RectMask rectMask = null!;
    [Bind("Layer/Lifted")] SceneObject tempTransParent = null!;
    [Bind("Layer/GuideButton")] Box guideButton = null!;
    [Bind("Layer/Circle")] SceneObject circleImage = null!;
    [Bind("Layer/Finger")] SceneObject finger = null!;
    [Bind("Layer/Arrow")] SceneObject guideTipsArrowIcon = null!;
    [Bind("Layer/Tip")] SceneObject guideTipContext = null!;
    [Bind("Layer/Tip/Text")] Text guideTipText = null!;
    [Bind("Layer/Anywhere")] Button blackBgBtn = null!;

    /// <summary>What stands above the dark, and where it belongs.</summary>
    readonly List<(SceneObject Thing, SceneObject Parent, int Position)> lifted = [];

    UIUpStepPlay upStepPlay = null!;
    WordWindow window = null!;
    WordLesson? lesson;

    [NotCopied] public UpStepForceGuideLevels CurForceGuideLevel { get; private set; } = UpStepForceGuideLevels.Finished;

    /// <summary>It lies over the level.</summary>
    public bool IsShown => guideRootCanGroup.Object.Active;

    public bool GetForceGuideisGuideing() => CurForceGuideLevel != UpStepForceGuideLevels.Finished;

    public void Init(UIUpStepPlay play, WordWindow board)
    {
        (upStepPlay, window) = (play, board);
        CurForceGuideLevel = play.IsFinishEnterLevelTip ? UpStepForceGuideLevels.Finished : UpStepForceGuideLevels.ComeIn;
    }

    /// <summary>Shows the next step, or the same one again after a mistake.</summary>
    public void TurnToNextGuideLevel(bool isNext)
    {
        if (!GetForceGuideisGuideing())
            return;

        if (isNext)
        {
            Report((int)CurForceGuideLevel);
            CurForceGuideLevel++;
            upStepPlay.CurForceGuideStepID = (int)CurForceGuideLevel;
        }

        ShowForceGuideTargetLevel();
    }

    /// <summary>The player's finger is on the wheel: from now on it draws, and everything can be seen.</summary>
    public void StopGuideSpellWordLineAni()
    {
        if (lesson is null)
            return;

        var isPlayersTurn = upStepPlay.pan.m_bCanDrag;
        lesson.ClearAutoDrawLine();
        lesson = null;
        if (isPlayersTurn)
            upStepPlay.pan.lineDrawer.GuideMouseButtonDownFunc();

        PutBack();
        SetGuideMaskActive(isDark: false);
        circleImage.Active = finger.Active = false;
    }

    /// <summary>Nothing of the guide is left on the level.</summary>
    public void OnHideForceGuideMask()
    {
        StopGuideSpellWordLineAni();
        PutBack();
        guideRootCanGroup.Object.Active = false;
        UITopBar.Instance.Show(TopBarType.Coin, false);
        upStepPlay.ShowTools();
    }

    protected override void OnCreated() => blackBgBtn.Clicked += OnClickBg;

    protected override void Update() => lesson?.Watch();

    /// <summary>The level is left: the next one can be drawn on.</summary>
    protected override void OnDisabled()
    {
        lesson?.ClearAutoDrawLine();
        lesson = null;
    }

    static void Report(int step) => TableBI.Guild_succeed(step, "");

    void ShowForceGuideTargetLevel()
    {
        switch (CurForceGuideLevel)
        {
            case UpStepForceGuideLevels.ComeIn:
                ComeIn();
                break;
            case UpStepForceGuideLevels.TargetHightLine:
                ShowTargetHightLine();
                break;
            case UpStepForceGuideLevels.Finished:
                upStepPlay.IsFinishEnterLevelTip = true;
                Report((int)UpStepForceGuideLevels.Finished);
                OnHideForceGuideMask();
                break;
            default:
                ShowWord(isFirst: CurForceGuideLevel == UpStepForceGuideLevels.SpellFirstWord);
                break;
        }
    }

    void ComeIn()
    {
        if (UIEnterLevelTip.Open(EnterTip) is { } tip)
            tip.Callback = Begin;
        else
            Begin();

        void Begin()
        {
            Show(null, isDark: false);
            window.Glide(() => TurnToNextGuideLevel(isNext: true));
        }
    }

    /// <summary>A finger draws the next word on the wheel, again and again.</summary>
    void PlayGuideSpellWordLineAni() => lesson = new WordLesson(upStepPlay.pan, upStepPlay, finger);

    /// <summary>Shows how the next word is drawn. The first time everything else is dark but the board.</summary>
    void ShowWord(bool isFirst)
    {
        StopGuideSpellWordLineAni();
        if (!window.CheckPlayGuideLineAni())
        {
            TurnToNextGuideLevel(isNext: true);
            return;
        }

        if (isFirst)
            Lift(window.Object);

        Show(guideButton, isDark: isFirst);
        circleImage.Active = isFirst;
        PlayGuideSpellWordLineAni();
        SetGuideTipTextInfo();
    }

    void ShowTargetHightLine()
    {
        StopGuideSpellWordLineAni();
        window.LookAtGoal(() => PointAt(window.LineBound, isAbove: false));
        Show(window.LineBound.Box, isDark: true, waitsForTap: true);
        SetGuideTipTextInfo();
    }

    void SetGuideTipTextInfo()
    {
        var (word, letter) = ($"\"{window.GetPlayGuideLineWord()}\"", window.GetGuideLineWordTopLetter());
        switch (CurForceGuideLevel)
        {
            case UpStepForceGuideLevels.SpellFirstWord:
                Say(TipAtTop, "Hard_Level3_guide1", word);
                break;
            case UpStepForceGuideLevels.SpellSecondWord:
                Say(TipAtTop, "Hard_Level3_guide2", letter, word);
                break;
            case UpStepForceGuideLevels.SpellThirdWord:
                Say(TipAtTop, "Hard_Level3_guide3", letter);
                break;
            default:
                Say(TipAtBottom, "Hard_Level3_guide4");
                break;
        }
    }

    void OnClickBg()
    {
        if (CurForceGuideLevel == UpStepForceGuideLevels.TargetHightLine)
        {
            window.LookAtNewest();
            TurnToNextGuideLevel(isNext: true);
        }
        else if (CurInterruptGuideLevel == UpStepInterruptGuideLevels.GoBack)
        {
            FlyGoBackIconFlyAni();
        }
    }

    /// <summary>Lies over the level with a hole around a thing. Only what is in the hole or lifted out of the dark can be reached.</summary>
    /// <param name="waitsForTap">A tap anywhere leads on, but not one that was meant for the level.</param>
    void Show(Box? hole, bool isDark, bool waitsForTap = false)
    {
        UITopBar.Instance.Hide();
        guideRootCanGroup.Object.Active = true;
        goBackFlyIcon.Active = goBackTitleRoot.Active = circleImage.Active = finger.Active = guideTipsArrowIcon.Active = guideTipContext.Active = false;
        blackBgBtn.Object.Active = waitsForTap;
        rectMask.SetTarget(hole);
        SetGuideMaskActive(isDark);
        if (!waitsForTap)
            return;

        var hold = Loop.InputBlocks.Hold("something new is being read", this);
        Loop.Routines.After(BeforeTap, hold.Release, this, realTime: true);
    }

    void SetGuideMaskActive(bool isDark) => rectMask.FadeTo(isDark ? Dim : 0, 0.2).Replacing();

    void Say(float height, string key, params object[] args)
    {
        guideTipContext.Active = true;
        guideTipContext.Box.AnchoredPosition = new Vector2(0, height);
        guideTipText.Value = string.Format(LanguageTool.Get(key), args);
    }

    void PointAt(SceneObject thing, bool isAbove)
    {
        var side = isAbove ? 1 : -1;
        guideTipsArrowIcon.Active = true;
        guideTipsArrowIcon.Place.LocalTurn = new Vector3(0, 0, isAbove ? 180 : 0);
        guideTipsArrowIcon.Place.Position = thing.Place.Position;
        guideTipsArrowIcon.Box.AnchoredPosition += new Vector2(0, side * Away);
        guideTipsArrowIcon.PunchPosition(new Vector3(0, -side * Bounce, 0), 1, vibrato: 1, elasticity: 0.5).Repeating();
    }

    void Lift(SceneObject thing)
    {
        if (thing.Parent == tempTransParent)
            return;

        lifted.Add((thing, thing.Parent!, thing.Position));
        thing.SetParent(tempTransParent);
    }

    void PutBack()
    {
        foreach (var (thing, parent, position) in lifted)
        {
            thing.SetParent(parent);
            thing.Position = position;
        }

        lifted.Clear();
    }
}
