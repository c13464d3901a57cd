/*
 * Chooses the level's data and carries painted words, bonus words and the crayon's colour over
 * from one visit to the next. HandleProgressData rebuilds the word lists and the layout from the
 * save at startup; SaveProgress writes the same state back when it changes. Both compare or store
 * _detail.md5, so the level must be loaded first.
 */
namespace Petalwheel.Wordplay;

// Which level is played, and what the save knows of it.
public abstract partial class PalettePlayBase
{
    public void SaveProgress() => LevelMemory.OfEvent.Text = FieldCodec.Write(new PaletteProgress
    {
        info = wordinfo,
        letters = _detail.Word,
        extraWords = _findExtraWord,
        level = _level,
        md5 = _detail.md5,
        curLetterColor = CurSelectLetterColor,
    });

    /// <summary>Chooses the level by its number.</summary>
    protected virtual PaletteLevelDetail LoadLevelData()
    {
        var sheet = Sheet(LevelManager.GetLevelSheet((int)ActivityId.Kind, ActivityId.Run));
        // A level beyond the sheet plays its last one: with a Max of 120, level 130 loads 120
        // while _level stays 130.
        return sheet.GetLevelDetail(Math.Min(_level, sheet.Max))!;
    }

    /// <summary>What was painted before, if it is still this level.</summary>
    protected virtual PaletteProgress? LoadProgress()
    {
        if (LevelMemory.OfEvent.Read<PaletteProgress>() is { } saved && saved.md5 == _detail.md5)
            return saved;

        ClearProgress();
        return null;
    }

    protected static LevelGroupPalette Sheet(string name) =>
        Res.LoadResource<LevelGroupPalette>($"{LevelConfig.Folder}En/{name}") ?? throw new InvalidOperationException($"There are no levels {name}.");

    /// <summary>The words, and what the player has painted before.</summary>
    void HandleProgressData()
    {
        // Must precede LoadProgress, which clears the statistics again when no save matches.
        LevelStat.LoadStatData(ActivityId.Run);
        var progress = LoadProgress();
        RestoreColor(progress?.curLetterColor ?? "");
        _rightWordsLib.AddRange(_detail.Answers.Except(progress?.info.Select(static info => info.word) ?? []));
        _findExtraWord.AddRange(PaidWords.All.Union(progress?.extraWords ?? []).Except(_detail.Answers));
        _allFindWord.AddRange(_findExtraWord);
        InitWordsLayout(progress?.info ?? []);
        // Comes after the layout, because what is still wanted depends on the words just restored,
        // and a returned crayon saves the lists filled above.
        TakeCrayonBack();
        DicBtn.Object.Active = _allFindWord.Count > 0;
    }

    void ClearProgress()
    {
        LevelStat.ClearStatData();
        LevelMemory.OfEvent.Clear();
    }
}
