namespace Petalwheel.Wordplay;

// Right words in a row, and what they win.
public partial class BasePlay
{
    const int ComboClosed = 8001, LimitTipSeen = -4;
    const float LongPause = 4;

    /// <summary>Right words in a row; the combo that players see is one less.</summary>
    protected int comboTimes;

    /// <summary>The best combo of this level, as players see it.</summary>
    protected int m_HighestCombo;

    /// <summary>Combos count in this level.</summary>
    protected bool isCombo { get; set; }

    /// <summary>The combo award of this level is won.</summary>
    protected bool isFinishCombo { get; private set; }

    public int GetHighestCombo() => m_HighestCombo;

    public int GetContinueTime() => comboTimes;

    protected virtual void StatisticsCombo(bool isBreak, int times, bool isUp)
    {
        if (!isCombo)
            return;

        if (isBreak)
        {
            comboTimes = 0;
            return;
        }

        comboTimes += times;
        m_HighestCombo = Math.Max(m_HighestCombo, comboTimes - 1);
        if (LevelManager.CurComboAward is { } award && !isFinishCombo && comboTimes > award.comboMax)
            WinComboAward(award);
    }

    void OpenCombo() => isCombo = LevelManager.CurComboAward is not null
        && !(ConditionManager.Instance.CheckCondition(ComboClosed) && StorageManager.User.GlobalCounter.ContainsKey(LimitTipSeen));

    void ShowCombo()
    {
    }

    /// <summary>It is paid with the win.</summary>
    void WinComboAward(ComboAward award)
    {
        isFinishCombo = LevelManager.IsFinishExtraAward = true;
        if (RemainAnswerCount == 0)
            gameWinDelay = LongPause;

        if (award.award is [var first, ..] && first.V1 == Table.GoodsId.Flower)
            AddFlower(first.V2);
    }
}
