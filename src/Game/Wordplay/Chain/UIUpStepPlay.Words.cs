/*
 * Sorts a spelled word into the chain or among the bonus words. Climb extends the chain and shows
 * the gain, while TakeBonusWord accepts words that LevelManager lists and the chain does not hold.
 * Both pass new words to Remember for the dictionary. ReadBonusWords brings saved bonus words back
 * for the same level.
 */
namespace Petalwheel.Wordplay;

// Words that climb, and others that the wheel can spell.
public partial class UIUpStepPlay
{
    readonly List<string> bonusWords = [], foundWords = [];

    bool Climb(string answer)
    {
        // Taken before the word is placed, since the number shown is the difference: from 4 to 7
        // it says +3.
        var before = chain.Height;
        if (chain.Place(answer) is not { } link)
            return false;

        board.Add(link);
        rise.Show(chain.Height - before, board.AboveNewest, value);
        Remember(answer);
        preview.RightAnimation();
        SoundPlay.PlaySFX(Table.Sound.sfx_match);
        GuideMananger.Tell("SpellWordSuccess");
        if (GuideMananger.Instance.CurentStep == StepOfGoal)
            Loop.Routines.After(GoalAfter, board.LookAtGoal, this);

        return true;
    }

    /// <summary>While a new one flies into its jar, no word can be drawn. What it means for the level is judged when it is there.</summary>
    bool TakeBonusWord(string answer)
    {
        if (!LevelManager.IsBonusWord(answer) || chain.Links.Any(link => link.Word == answer))
            return false;

        if (bonusWords.Contains(answer))
        {
            preview.ExistAnimation();
            SoundPlay.PlaySFX(Table.Sound.sfx_repeat);
            return true;
        }

        bonusWords.Add(answer);
        Remember(answer);
        // Saved before the flight starts, so the word does not depend on the animation reaching
        // its end.
        LevelManager.SaveSpaciousLevelProgress(LevelManager.UPUP, new() { lastestlevel = row.Id, answer = row.Word, extraAnswers = bonusWords });
        pan.lineDrawer.CanDraw = false;
        jar.ExtraAnswer(answer, preview.previewBg.Object, () => pan.lineDrawer.CanDraw = true, Judge);
        preview.RightAnimation();
        return true;
    }

    void Remember(string word)
    {
        if (!foundWords.Contains(word))
            foundWords.Add(word);
    }

    void ReadBonusWords()
    {
        bonusWords.Clear();
        // Both the id and the word of the level must match; otherwise the list stays empty.
        if (LevelManager.ReadSpaciousLevelProgress(LevelManager.UPUP) is { extraAnswers: { } saved } progress && progress.lastestlevel == row.Id && progress.answer == row.Word)
            bonusWords.AddRange(saved);

        foundWords.Clear();
        foundWords.AddRange(bonusWords);
    }

    void OpenDictionary() => UIDictionarys.Open(foundWords, bonusWords);

    void OpenBonusWords() => UIExtraWord.Open(bonusWords, foundWords);
}
