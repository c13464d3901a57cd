/*
 * Takes a spelled word through the board's answers, then the bonus words, and treats what is left
 * as a mistake. Spelled answers and hints meet in MultiCellsHint, which opens cells and returns
 * the words this completes, and in ComboWordHandle, which books those words, raises the combo,
 * saves and checks for the end of the level. The found-word lists and continuousTimes are shared
 * with the other parts of the class, which derive the remaining answers, blossoms and dictionary
 * from them.
 */
namespace Petalwheel.Wordplay;

// How words are judged, and how cells open.
public partial class BasePlay
{
    const float PetalsAfter = 0.3f;

    /// <summary>
    /// A board word enters the first two lists, a bonus word the first and third. The answer list
    /// gets one entry per completed Word, even for equal answers, because RemainAnswerCount
    /// subtracts its length from allWords.Count.
    /// </summary>
    protected readonly List<string> alreadyFindAllWordList = [], alreadyFindAnswerWordList = [], alreadyFindExtraWordList = [];

    /// <summary>Right words since the last mistake.</summary>
    protected int continuousTimes;

    public Action? RightAnswerAction { get; set; }
    public Action? WrongAnswerAction { get; set; }
    public Action? ExistAnswerAction { get; set; }
    public Action? ExtraAnswerAction { get; set; }

    /// <summary>Who asked the player to pick a cell gets it.</summary>
    public Action<Cell>? CellPicked { get; set; }

    public bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null)
    {
        LevelStat.SetShi(SystemClock.Now);
        // An automatic run gets false for a repeated or unknown word, without bonus check, sound
        // or broken combo.
        if (autoRunLevel)
            return !alreadyFindAnswerWordList.Contains(answer) && CheckNormalAnswer(answer);

        if (CheckNormalAnswer(answer) || CheckExtraAnswer(answer))
            return true;

        WrongAnswer(answer, selectLetterList);
        return false;
    }

    /// <summary>A hint opens one cell.</summary>
    public void OneHintOperation(Cell cell) => MultiHintOperation([cell]);

    public void MultiHintOperation(List<Cell> cells) => ComboWordHandle(MultiCellsHint(cells));

    protected virtual bool CheckNormalAnswer(string answer)
    {
        var matches = allWords.FindAll(word => word.answer == answer);
        foreach (var word in matches)
        {
            if (word.hasFind)
                ExistRightAnswer(word);
            else
                RightAnswer(word);
        }

        return matches.Count > 0;
    }

    protected virtual bool CheckExtraAnswer(string answer)
    {
        if (!LevelManager.IsBonusWord(answer))
            return false;

        // A repeated bonus word still returns true, so CheckAnswer does not count it as a mistake.
        if (alreadyFindExtraWordList.Contains(answer))
        {
            ExistExtraAnswer(answer);
            return true;
        }

        PaidWords.Add(answer);
        alreadyFindExtraWordList.Add(answer);
        alreadyFindAllWordList.Add(answer);
        ExtraAnswer(answer);
        ShowDictionaryButton();
        SaveLevelProgress();
        return true;
    }

    /// <summary>A new word: its letters fly to their cells.</summary>
    protected virtual void RightAnswer(Word word)
    {
        RightAnswerAction?.Invoke();
        SoundPlay.PlaySFX(word.isAloneWord ? Table.Sound.sfx_extra_collect : Table.Sound.sfx_match);
        var boxes = answerPreview.txtArrays;
        for (var i = 0; i < word.cellList.Count; i++)
        {
            // Letters beyond the last preview box share it: with 3 boxes, a word of 5 letters
            // starts from boxes 0, 1, 2, 2, 2.
            var box = boxes[Math.Min(i, boxes.Length - 1)];
            word.cellList[i].PlayShow(i, box.Place.Position, box.FontSize, word.cellList.Count);
        }

        answerPreview.RightAnimation();
        var complete = MultiCellsHint(word.cellList);
        if (!autoRunLevel)
            GuideMananger.Tell("SpellWordSuccess");

        ComboWordHandle(complete);
    }

    protected virtual void WrongAnswer(string answer, List<PanLetter>? selectLetterList)
    {
        WrongAnswerAction?.Invoke();
        answerPreview.WrongAnimation(selectLetterList);
        SoundPlay.PlaySFX(Table.Sound.sfx_wrong);
        LevelStat.PlusValue(LevelStat.TotalError, 1);
        LevelStat.PlusValue(LevelStat.ConerrorAnswer, 1);
        skillController.AdTip?.AnalysisLevelAdSkill();
        StatisticsCombo(true, 0, true);
        StatisticsContinuousRightAnswer(isBreak: true);
        SaveLevelProgress();
    }

    protected virtual void ExistRightAnswer(Word word)
    {
        ExistExtraAnswer(word.answer);
        word.ExistAnimtion();
    }

    protected virtual void ExistExtraAnswer(string answer)
    {
        ExistAnswerAction?.Invoke();
        answerPreview.ExistAnimation();
        SoundPlay.PlaySFX(Table.Sound.sfx_repeat);
    }

    /// <summary>Opens cells; returns the words that are complete now.</summary>
    protected virtual List<Word> MultiCellsHint(List<Cell> cells)
    {
        foreach (var cell in cells)
        {
            cell.FindCell();
            cell.Object.SetParent(cellShowTrans);
        }

        // Runs once after all cells are open, so the result also holds crossing words that these
        // cells happened to complete.
        var complete = RefreshFindWordsState();
        MultiCellsHintHook(cells);
        return complete;
    }

    protected virtual void MultiCellsHintHook(List<Cell> cells)
    {
    }

    /// <summary>Right words in a row, since the last mistake.</summary>
    void StatisticsContinuousRightAnswer(bool isBreak) => continuousTimes = isBreak ? 0 : continuousTimes + 1;

    protected virtual void RightWordHandle(Word word)
    {
        alreadyFindAllWordList.Add(word.answer);
        alreadyFindAnswerWordList.Add(word.answer);
        // Logged before the row grows: the first right word after a mistake is recorded with 0,
        // while GrowFlowers below already counts 1.
        LevelStat.StatLevelWord(word.answer, SystemClock.Now, true, alreadyFindAnswerWordList.Count, continuousTimes);
        LevelStat.SetValue(LevelStat.ConerrorAnswer, 0);
        StatisticsContinuousRightAnswer(isBreak: false);
        GrowFlowers(word);
        Loop.Routines.After(PetalsAfter, () => word.cellList.ForEach(static cell => cell.DoPlayFlowerEffect()), this);
    }

    void ComboWordHandle(List<Word> list)
    {
        // Booking comes before the combo, since a combo award checks RemainAnswerCount to learn
        // whether this was the last word. Two words completed by one cell raise the combo by 2.
        list.ForEach(RightWordHandle);
        if (list.Count > 0)
            StatisticsCombo(false, list.Count, true);

        ShowDictionaryButton();
        // Needed even when no word was completed, as a hint may have opened a cell.
        SaveLevelProgress();
        CheckComplete();
    }

    void CellClick(Cell cell)
    {
        if (cell.IsOffered)
            CellPicked?.Invoke(cell);
        else
            Explain(cell);
    }

    /// <summary>The words that have become complete since the last call.</summary>
    List<Word> RefreshFindWordsState() => allWords.FindAll(static word => !word.hasFind && word.CheckHasFind());
}
