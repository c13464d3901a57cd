using System.Numerics;

namespace Petalwheel.Wordplay;

// What becomes of a word that was spelled, and when the level ends.
public partial class WordWindow
{
    readonly List<string> answersRightExtra = [], answersAllRight = [];
    Action<bool> results = null!;
    Action<int, int, int, int> updateProgress = null!;

    public AnswerPreview answerPreview { get; set; } = null!;

    /// <summary>The jar of bonus words.</summary>
    public ExtraBtnInfo extraBtn { get; set; } = null!;
    public Button dicBtn { get; set; } = null!;

    /// <summary>Says by how much the chain has grown, and flies to the height.</summary>
    public FlyingNumber ProgressTip { get; set; } = null!;
    public SceneObject SliderFill { get; set; } = null!;

    /// <summary>Says how many steps have come, and flies to the steps that are left.</summary>
    public FlyingNumber tipAddStep { get; set; } = null!;

    [NotCopied] public TableLevelUpStep LevelData { get; private set; } = null!;

    /// <summary>It is won or lost, and no word counts any more.</summary>
    [NotCopied] public bool IsOver { get; private set; }

    public bool IsWon => chain.IsWon;

    public bool CanGoBack => !IsOver && chain.Links.Count > 1;

    /// <summary>Not enough for the goal, unless the player takes words back or gets more steps.</summary>
    public bool IsOutOfReach => !IsOver && chain.CheckRemainStepFailToComplete();

    /// <summary>No word goes on from here, however many steps there are.</summary>
    public bool IsDeadEnd => chain.IsDeadEnd;

    /// <summary>Above the newest word, where it comes to rest.</summary>
    Vector3 AboveNewest => Place.ToWorldPoint(CurCenter + InView(chain.Links[^1].Highest) + new Vector3(0, LineAbove, 0));

    /// <summary>Begins a level anew; only the bonus words of an earlier try are kept.</summary>
    /// <param name="whenOver">Hears whether it is won.</param>
    /// <param name="whenChanged">Hears the steps that are left, the height before and now, and the goal.</param>
    public void InitWord(UIUpStepPlay screen, int level, Action<bool> whenOver, Action<int, int, int, int> whenChanged)
    {
        (upStepPlay, results, updateProgress) = (screen, whenOver, whenChanged);
        LevelData = Table.LevelUpStep.Get(level)!;
        chain = new WordChain(LevelData);
        IsOver = false;
        LoadProgress();
        Clear();
        way.Init(chain, screen.forceGuide);
        ShowProgress(0);
    }

    /// <summary>Whether the chain or the jar takes a word. Each one that is tried costs a step, but no mistake does while the player learns to climb.</summary>
    public bool Check(string word)
    {
        if (CheckAnswer(word))
            return true;

        if (upStepPlay.forceGuide.GetForceGuideisGuideing())
        {
            upStepPlay.forceGuide.TurnToNextGuideLevel(isNext: false);
            return false;
        }

        chain.SpendStep();
        way.HasMissed = chain.IsAnswer(word);
        if (CheckExtraAnswer(word))
            return true;

        AnswerError();
        return false;
    }

    /// <summary>Takes the last word back, and gives its step again.</summary>
    public void GoBack(Action whenGone)
    {
        var before = chain.CountHeight();
        if (!CanGoBack || !chain.Undo())
        {
            whenGone();
            return;
        }

        UpdateProgressTip(chain.CountHeight() - before);
        Loop.Routines.After(RemoveLast(), whenGone, this);
        ShowProgress(before);
    }

    /// <summary>
    /// More steps fly from their button to those that are left. A lost level goes on with them, and where no word goes on, the last one makes way for another.
    /// </summary>
    public void AddStep(int count)
    {
        IsOver = false;
        chain.AddSteps(count);
        if (IsDeadEnd)
            GoBack(static () => { });

        way.ResetNoOperateGuideArrow();
        tipAddStep.Show(count, upStepPlay.skill.AddStepHint!.Place.Position, upStepPlay.TopLeftWord, () => ShowProgress(chain.CountHeight()));
    }

    public void Replay()
    {
        InitWord(upStepPlay, LevelData.Id, results, updateProgress);
        Glide();
    }

    public void OpenDictionary() => UIDictionarys.Open(answersAllRight, answersRightExtra);

    protected override void OnCreated()
    {
        dicBtn.Clicked += OpenDictionary;
        extraBtn.Get<Button>()!.Clicked += () => UIExtraWord.Open(answersRightExtra, answersAllRight);
    }

    /// <summary>Hangs a word on the chain if it fits there.</summary>
    bool CheckAnswer(string word)
    {
        var before = chain.CountHeight();
        if (chain.Place(word) is not { } link)
            return false;

        chain.SpendStep();
        Add(link);
        Remember(word);
        answerPreview.RightAnimation();
        SoundPlay.PlaySFX(Table.Sound.sfx_match);
        UpdateProgressTip(chain.CountHeight() - before);
        if (!SetShowStep(before))
            ShowGuide();

        return true;
    }

    /// <summary>While a new bonus word flies into its jar, no word can be drawn. What it means for the level is judged when it is there.</summary>
    bool CheckExtraAnswer(string word)
    {
        if (chain.IsAnswer(word) || !LevelManager.IsBonusWord(word))
            return false;

        if (answersRightExtra.Contains(word))
        {
            ExistExtraAnswer();
            return true;
        }

        answersRightExtra.Add(word);
        Remember(word);
        SaveProgress();
        ShowProgress(chain.CountHeight());
        var line = upStepPlay.pan.lineDrawer;
        line.CanDraw = false;
        extraBtn.ExtraAnswer(word, answerPreview.previewBg.Object, () => line.CanDraw = true, AnswerError);
        answerPreview.RightAnimation();
        return true;
    }

    void ExistExtraAnswer()
    {
        answerPreview.ExistAnimation();
        SoundPlay.PlaySFX(Table.Sound.sfx_repeat);
        AnswerError();
    }

    /// <summary>A word has brought the chain no higher, and its step is gone.</summary>
    void AnswerError()
    {
        if (!SetShowStep(chain.CountHeight()))
            CheckAddStepInterruptGuide();
    }

    /// <summary>Shows where the player stands, and tells if that is the end. The height counts before the steps do.</summary>
    bool SetShowStep(int heightBefore)
    {
        IsOver = chain.IsWon || chain.IsLost;
        ShowProgress(heightBefore);
        if (IsOver)
            results(chain.IsWon);

        return IsOver;
    }

    void ShowProgress(int heightBefore)
    {
        way.ResetNoOperateGuideArrow(IsOver);
        dicBtn.Object.Active = answersAllRight.Count > 0;
        updateProgress(chain.StepsLeft, heightBefore, chain.CountHeight(), chain.Goal);
    }

    void UpdateProgressTip(int change) => ProgressTip.Show(change, AboveNewest, SliderFill);

    void Remember(string word)
    {
        if (!answersAllRight.Contains(word))
            answersAllRight.Add(word);
    }

    void SaveProgress() => UIUpStepPlay.Memory.Keep(new() { lastestlevel = LevelData.Id, answer = LevelData.Word, extraAnswers = answersRightExtra });

    void LoadProgress()
    {
        answersRightExtra.Clear();
        if (UIUpStepPlay.Memory.Read() is not { } progress)
            return;

        if (progress.lastestlevel == LevelData.Id && progress.answer == LevelData.Word)
            answersRightExtra.AddRange(progress.extraAnswers ?? []);
        else
            UIUpStepPlay.Memory.Clear();

        answersRightExtra.ForEach(Remember);
    }
}
