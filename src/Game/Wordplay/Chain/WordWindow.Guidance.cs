namespace Petalwheel.Wordplay;

// What the player learns on the board, and when.
public partial class WordWindow
{
    /// <summary>The word that the lesson shows on the wheel; empty when none fits.</summary>
    public string GetPlayGuideLineWord() => IsOver ? "" : chain.Next?.Word ?? "";

    /// <summary>The letter of the chain from which that word goes on.</summary>
    public string GetGuideLineWordTopLetter() => GetPlayGuideLineWord() is [var first, .., var last] ? $"{(chain.NextClimbsRight ? first : last)}" : "";

    /// <summary>There is a word that a finger can show.</summary>
    public bool CheckPlayGuideLineAni() => GetPlayGuideLineWord() != "";

    public int AnswerRightCount() => chain.Links.Count;

    /// <summary>After a right word with which the level goes on.</summary>
    void ShowGuide()
    {
        if (upStepPlay.forceGuide.GetForceGuideisGuideing())
            Run(LeadOn());
        else if (AnswerRightCount() == 2)
            CheckGoBackInterruptGuide();
        else
            CheckAddStepInterruptGuide();
    }

    /// <summary>Nothing can be spelled until the word stands and the next hint is there.</summary>
    IEnumerator<Wait> LeadOn()
    {
        var hold = Loop.InputBlocks.Hold("the next hint is on its way", this);
        try
        {
            yield return Wait.Seconds(totalCells[^1].Count * Between + Grow);

            if (upStepPlay.CurForceGuideStepID < (int)UpStepForceGuideLevels.SpellThirdWord)
            {
                SetForceGuideWordBlankCellLayout();
                yield return Wait.Seconds(curGuideBlankCells.Count * Between + Grow);
            }
        }
        finally
        {
            hold.Release();
        }

        upStepPlay.forceGuide.TurnToNextGuideLevel(isNext: true);
    }

    /// <summary>Shows where the next word of the lesson will stand, with the one from which it goes on.</summary>
    void SetForceGuideWordBlankCellLayout()
    {
        if (chain.Next is not { } link)
            return;

        InitDraw(link);
        MoveTo(CenterOf(link));
    }

    void CheckGoBackInterruptGuide()
    {
        if (!upStepPlay.GetInterruptGuideLevelFinishState(UpStepInterruptGuideLevels.GoBack))
            upStepPlay.forceGuide.ShowInterrruptGuideGoBack();
    }

    /// <summary>When the last step won't do, and the player knows how to take words back.</summary>
    void CheckAddStepInterruptGuide()
    {
        if (chain.StepsLeft == 1 && chain.CheckRemainStepFailToComplete()
            && upStepPlay.GetInterruptGuideLevelFinishState(UpStepInterruptGuideLevels.GoBack)
            && !upStepPlay.GetInterruptGuideLevelFinishState(UpStepInterruptGuideLevels.AddLevel))
        {
            upStepPlay.forceGuide.ShowInterruptGuideAddStep();
        }
    }
}
