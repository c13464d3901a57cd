namespace Petalwheel.Wordplay;

// Words that no board asked for, and what the found ones mean.
public partial class BasePlay
{
    /// <summary>The jar of bonus words.</summary>
    [Bind("UILayer/ExtraWord")] public SceneObject extraWordBtnObj = null!;
    [Bind("UILayer/ExtraWord")] protected ExtraBtnInfo extraBtn = null!;

    /// <summary>Comes with the first word.</summary>
    [Bind("UILayer/StatusBar (1)/Content/Dictionary")] protected SceneObject dicBtnObj = null!;

    PaidWords PaidWords => new(StatId, levelLayout.answer);

    protected virtual void ExtraAnswer(string answer)
    {
        ExtraAnswerAction?.Invoke();
        Hold(true);
        AddFlower(Table.GameConst.bonusAwardFlower, answerPreview.Place.Position);
        extraBtn.ExtraAnswer(answer, answerPreview.previewBg.Object, () => Hold(false), UiGetRewardExtra_closedEvent);
        answerPreview.RightAnimation();
    }

    /// <summary>A bonus word has flown into the jar, and the player has seen what it paid.</summary>
    protected virtual void UiGetRewardExtra_closedEvent()
    {
    }

    /// <summary>There is time to read.</summary>
    protected virtual bool OffersDictionary => true;

    void ShowDictionaryButton() => dicBtnObj.Active = OffersDictionary && alreadyFindAllWordList.Count > 0;

    void OpenDictionary() => UIDictionarys.Open(alreadyFindAllWordList, alreadyFindExtraWordList);

    void OpenBonusWords() => UIExtraWord.Open(alreadyFindExtraWordList, alreadyFindAllWordList);

    /// <summary>Explains the found word that runs through a cell.</summary>
    void Explain(Cell cell)
    {
        if (cell.AttachWords.Find(static word => word.hasFind) is { } found)
            UIDictionarys.Open(alreadyFindAllWordList, alreadyFindExtraWordList, found.answer);
    }
}
