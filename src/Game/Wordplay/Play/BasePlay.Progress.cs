namespace Petalwheel.Wordplay;

// What is kept of a level that is left half solved.
public partial class BasePlay
{
    const char Open = '1', Coin = '2', Hidden = '0';

    /// <summary>A text for each word, as the save keeps it; none for a fresh start.</summary>
    string[]? answerProgress;

    /// <summary>Where this kind of levels is kept. Without a memory it begins anew each time.</summary>
    protected virtual LevelMemory? Memory => LevelManager.Memory;

    /// <summary>A word that the player finds missing on coming back; none where the level begins anew.</summary>
    internal string? WaitingWord => Memory is { } memory ? memory.Read()?.notifyWord ?? NextWord()?.answer : null;

    protected virtual void ReadProgressData()
    {
        answerProgress = null;
        alreadyFindExtraWordList.AddRange(PaidWords.All);
        if (Memory?.Read() is { } saved && IsOfThisLevel(saved))
            TakeUp(saved);
        else
            ClearLevelProgress();
    }

    protected virtual void TakeUp(SpaciousMainCollectLevelProgress saved)
    {
        answerProgress = saved.answers;
        totalGetFlowers = saved.flower;
        (m_HighestCombo, comboTimes) = (saved.highestCombo, saved.comboTimes);
        isFinishCombo = LevelManager.IsFinishExtraAward = saved.isComboGift == 1;
        collectComponent?.CollectButterfly = saved.curCollect;
        alreadyFindExtraWordList.AddRange(saved.extraAnswers?.Except(alreadyFindExtraWordList) ?? []);
    }

    /// <summary>Opens what was solved before; on a fresh board lays out the coins.</summary>
    protected virtual void LoadLevelProgress()
    {
        if (answerProgress is { Length: > 0 } saved)
        {
            foreach (var (word, signs) in allWords.Zip(saved))
            {
                foreach (var (cell, sign) in word.cellList.Zip(signs))
                    Restore(cell, sign);
            }
        }
        else
        {
            ShowCoinWord();
        }

        var found = RefreshFindWordsState().ConvertAll(static word => word.answer);
        alreadyFindAnswerWordList.AddRange(found);
        alreadyFindAllWordList.AddRange([.. found, .. alreadyFindExtraWordList]);
        HandleActivityData();
    }

    /// <summary>Coins lie on the words that stand alone, while the level is new.</summary>
    protected virtual void ShowCoinWord()
    {
        if (!curLevelIsNewest)
            return;

        foreach (var cell in allWords.Where(static word => word is { isAloneWord: true, hasFind: false }).SelectMany(static word => word.cellList))
            cell.ShowCoin();
    }

    /// <summary>Where kinds of levels lay things on the board.</summary>
    protected virtual void HandleActivityData()
    {
    }

    /// <summary>Writes down how the level stands.</summary>
    protected void SaveLevelProgress()
    {
        if (!curLevelIsNewest || Memory is not { } memory)
            return;

        var progress = NewNote();
        answerProgress = [.. allWords.Select(static word => string.Concat(word.cellList.Select(SignOf)))];
        progress.lastestlevel = levelLayout.level;
        progress.flower = totalGetFlowers;
        progress.answers = answerProgress;
        progress.extraAnswers = alreadyFindExtraWordList;
        progress.answer = levelLayout.answer;
        progress.highestCombo = m_HighestCombo;
        progress.comboTimes = comboTimes;
        progress.notifyWord = allWords.Find(static word => !word.hasFind)?.answer ?? "";
        progress.isComboGift = isFinishCombo ? 1 : 0;
        memory.Keep(progress);
    }

    /// <summary>An empty record, but for what only this kind of levels has to keep.</summary>
    protected virtual LevelProgress NewNote() =>
        collectComponent is { CollectButterfly: var gathered } ? new SpaciousMainCollectLevelProgress { curCollect = gathered } : new LevelProgress();

    protected void ClearLevelProgress()
    {
        isFinishCombo = LevelManager.IsFinishExtraAward = false;
        Memory?.Clear();
        LevelStat.ClearStatData();
    }

    bool IsOfThisLevel(LevelProgress saved) =>
        saved.answer == levelLayout.answer && saved.lastestlevel == levelLayout.level && (string.IsNullOrEmpty(saved.md5) || saved.md5 == LevelManager.CurLevelMd5);

    void Restore(Cell cell, char sign)
    {
        if (sign == Coin)
        {
            cell.ShowCoin();
        }
        else if (sign == Open)
        {
            cell.Object.SetParent(cellShowTrans);
            cell.Restore();
        }
    }

    static char SignOf(Cell cell) => cell.hasFind ? Open : cell.hasCoin ? Coin : Hidden;
}
