/*
 * Fills the bonus word screen. Open hands two word lists to Show, which rebuilds the numbered list
 * and then has ShowProgress draw the bar and the award. Stage works out the progress anew from the
 * player's running count, both for the screen and for GetRewardStageInfo. The lists are kept so
 * that OpenDictionary can pass them on.
 */
namespace Petalwheel.Wordplay;

/// <summary>Lists the bonus words of a level, and shows how many are missing for the next award.</summary>
public sealed class UIExtraWord : BaseUI
{
    [Bind("Bg/Progress")] Slider progressImg = null!;
    [Bind("Bg/Progress/Text")] Text progressTxt = null!;
    [Bind("Bg/Award/Icon")] Picture awardIcon = null!;
    [Bind("Bg/Award/Count")] Text awardCount = null!;
    [Bind("Bg/Words/Viewport/Content")] SceneObject wordsContent = null!;
    [Bind("Bg/Words/Word")] Text wordTxtClone = null!;
    [Bind("Bg/Words/None")] SceneObject none = null!;
    [Bind("Bg/Dictionary")] SceneObject dicBtnObj = null!;

    [NotCopied] List<string> findExtraWords = [], findWords = [];

    public static void Open(List<string> bonusWords, List<string> found) =>
        UIManager.Instance.ShowUI<UIExtraWord>(UIModuleEnum.UIExtraWord, screen => screen.Show(bonusWords, found), Const.LevelUIPath);

    /// <summary>The award that is under way: how many words it takes, and how many of them are found.</summary>
    public static void GetRewardStageInfo(out int stageNum, out int deltaMod) => stageNum = Stage(out deltaMod).BonusNumber;

    void Show(List<string> bonusWords, List<string> found)
    {
        (findExtraWords, findWords) = (bonusWords, found);
        dicBtnObj.Active = found.Count > 0;
        none.Active = bonusWords.Count == 0;
        foreach (var old in wordsContent.Children.ToArray())
            old.DestroyNow();

        foreach (var (number, word) in bonusWords.Index())
        {
            // The template sits outside the content object, so clearing the old lines leaves it in
            // place.
            var line = wordTxtClone.Object.Copy(wordsContent);
            line.Active = true;
            line.Get<Text>()!.Value = $"{number + 1}. {word.ToUpperInvariant()}";
        }

        ShowProgress();
    }

    void ShowProgress()
    {
        var stage = Stage(out var done);
        progressTxt.Set($"{done}/{stage.BonusNumber}");
        // The cast keeps the fraction: 3 of 10 gives 0.3, where a division of whole numbers would
        // give 0.
        progressImg.Value = stage.BonusNumber == 0 ? 0 : (float)done / stage.BonusNumber;
        awardIcon.Sprite = stage.Award[0].Picture;
        awardCount.Value = CommonUtil.Times(stage.Award[0].Count);
    }

    void OpenDictionary() => UIDictionarys.Open(findWords, findExtraWords, whenFound: () => Hide());

    /// <summary>
    /// Takes each full stage off the count and returns the first one not yet full. Reaching the
    /// number exactly moves on to the next stage. The table needs at least one row.
    /// </summary>
    static TableExtraWordAward Stage(out int done)
    {
        done = DataManager.userInfo.ExtraWordCount;
        var stages = Table.ExtraWordAward.GetAll();
        foreach (var stage in stages)
        {
            if (done < stage.BonusNumber)
                return stage;

            done -= stage.BonusNumber;
        }

        // Past the table the last stage repeats: with stages of 5 and 10, a count of 28 leaves 13,
        // which shows as 3 of 10.
        var last = stages[^1];
        done = last.BonusNumber == 0 ? done : done % last.BonusNumber;
        return last;
    }
}
