using System.Numerics;

namespace Petalwheel.Wordplay;

// Words win blossoms, and right ones in a row win more.
public partial class BasePlay
{
    const int ComboClosed = 8001;
    const float AwardPause = 2.2f, ComboAfter = 0.5f, AwardAfter = 2, AwardAtOnce = 0.7f, CatAfter = 2, OfferAfter = 1, SwapSeconds = 0.3f;
    const float BlossomAfter = 0.45f, BlossomGrows = 0.3f, BetweenBlossoms = 0.12f, BlossomFlight = 0.6f, Picked = 1.8f;
    const int MostBlossoms = 3;

    [Bind("UILayer/Combo")] public ComboInfo comboInfo = null!;

    /// <summary>Between here and the button that mends a row flies its thread.</summary>
    [Bind("UILayer/Combo/Circle")] public SceneObject ComboTuoweiEndPos = null!;
    [Bind("UILayer/Skills/ContinueCombo")] ComboHint comboHint = null!;
    [Bind("UILayer/WordArea/Cat")] GamePlayCatControl cat = null!;

    /// <summary>The blossoms of this level.</summary>
    [Bind("UILayer/StatusBar (1)/Content/Flowers/Text")] protected Text flowerTxt = null!;
    [Bind("UILayer/StatusBar (1)/Content/Flowers/Icon")] SceneObject blossom = null!;

    /// <summary>Where the buttons stand while nothing is to be mended.</summary>
    [NotCopied] Vector2? comboPosition, shufflePosition;

    /// <summary>Right words in a row; the combo that players see is one less.</summary>
    protected int comboTimes;

    /// <summary>The best combo of this level, as players see it.</summary>
    protected int m_HighestCombo;

    /// <summary>Combos count in this level.</summary>
    protected bool isCombo { get; private set; }

    /// <summary>The combo award of this level is won.</summary>
    protected bool isFinishCombo { get; private set; }

    /// <summary>The player's basket is full, and he knows.</summary>
    protected static bool DoCombosRest =>
        ConditionManager.Instance.CheckCondition(ComboClosed) && CounterManager.Instance.IsExistCountId(CounterManager.LimitFlowerSymbol);

    public int GetHighestCombo() => m_HighestCombo;

    public int GetContinueTime() => comboTimes;

    /// <summary>Goes on with a row of this length, as if it had never been broken.</summary>
    public void SetCurCombo(int combo)
    {
        comboTimes = combo;
        EndOffer();
        SaveLevelProgress();
        comboInfo.ShowCombo(comboTimes);
    }

    /// <summary>The button that mends a row takes the place of the one that mixes the letters, which steps aside for it.</summary>
    public void SwapComboAndShuffle(bool isOffered)
    {
        if (pan.ShuffleBtn is not { } shuffle)
            return;

        var (own, aside) = (shufflePosition ??= shuffle.Box.AnchoredPosition, comboPosition ??= comboHint.Box.AnchoredPosition);
        comboHint.Box.AnchoredPosition = own;
        shuffle.AnchorTo(isOffered ? aside : own, SwapSeconds).Replacing();
    }

    protected virtual void StatisticsCombo(bool isBreak, int times, bool isUp)
    {
        Loop.Routines.After(isCombo ? CatAfter : 0, () => cat.CommitAnswer(isCombo ? comboTimes : continuousTimes), this);
        if (!isCombo)
            return;

        if (isBreak)
            BreakCombo();
        else if (times > 0)
            RaiseCombo(times);
    }

    /// <summary>They are paid with the level. A few of them fly from where they have grown to their counter.</summary>
    public void AddFlower(int flower, Vector3 from)
    {
        AddResource(Table.GoodsId.Flower, flower);
        for (var left = Math.Min(flower, MostBlossoms); left > 0; left--)
        {
            var flying = blossom.Copy(flyParentTrans);
            (flying.Place.Position, flying.Place.LocalScale) = (from, Vector3.Zero);
            flying.ScaleTo(Picked, BlossomGrows).After(BlossomAfter + left * BetweenBlossoms).With(Ease.OutBack);
            flying.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(from, blossom.Place.Position, -1), blossom.Place.Position), BlossomFlight)
                .After(BlossomAfter + BlossomGrows + left * BetweenBlossoms).With(Ease.InCubic).Then(() =>
                {
                    flying.Destroy();
                    ShowFlowers();
                });
        }
    }

    void ShowFlowers()
    {
        flowerTxt.Set($"{totalGetFlowers}");
        flowerTxt.PunchScale(new Vector3(0.4f), 0.3, vibrato: 4, elasticity: 0).Replacing();
    }

    /// <summary>A word grows a blossom, and more of them the longer no mistake was made.</summary>
    void GrowFlowers(Word word) => AddFlower(
        Table.GameConst.normalWordAwardFlower + (DoCombosRest ? 0 : LevelManager.CalcComboFlower(continuousTimes)),
        word.cellList[word.cellList.Count / 2].Place.Position);

    protected void SetCombo(bool isOpen) => isCombo = comboInfo.Object.Active = isOpen;

    void ShowCombo()
    {
        gameWinDelay = 0;
        flowerTxt.Set($"{totalGetFlowers}");
        if (!isCombo)
            return;

        comboInfo.Init(Math.Max(comboTimes - 1, 0), m_HighestCombo);
        if (LevelStat.IsWaitCombo() && !isFinishCombo)
            comboHint.SetTip(true);
    }

    void RaiseCombo(int times)
    {
        comboTimes += times;
        if (comboTimes < 2)
            return;

        m_HighestCombo = Math.Max(m_HighestCombo, comboTimes - 1);
        EndOffer();
        if (LevelManager.CurComboAward is { } award && !isFinishCombo && m_HighestCombo >= award.comboMax)
            WinComboAward(award);

        var shown = comboTimes;
        Loop.Routines.After(ComboAfter, () =>
        {
            if (comboTimes >= shown)
                comboInfo.ShowCombo(shown);
        }, this);
    }

    /// <summary>Whoever had a row before the award was won may mend it once.</summary>
    void BreakCombo()
    {
        comboTimes = 0;
        if (LevelStat.IsWaitCombo())
            return;

        if (m_HighestCombo < 1 || isFinishCombo || !comboHint.IsOpen)
        {
            comboInfo.BreakCombo();
            return;
        }

        LevelStat.SetValue(LevelStat.WaitCombo, 1);
        SaveLevelProgress();
        comboInfo.SetContinueTip(m_HighestCombo);
        Loop.Routines.After(OfferAfter, () =>
        {
            if (LevelStat.IsWaitCombo())
                comboHint.SetTip(true);
        }, this);
    }

    void EndOffer()
    {
        if (!LevelStat.IsWaitCombo())
            return;

        LevelStat.SetValue(LevelStat.WaitCombo, -1);
        comboHint.SetTip(false);
    }

    /// <summary>It is paid with the win.</summary>
    void WinComboAward(ComboAward award)
    {
        isFinishCombo = LevelManager.IsFinishExtraAward = true;
        TableBI.ComboReward(StatId, GetCurLevel());
        var isLast = RemainAnswerCount == 0;
        if (isLast)
            gameWinDelay = AwardPause;

        Loop.Routines.After(isLast ? AwardAtOnce : AwardAfter, comboInfo.ShowExtraAward, this);
    }
}
