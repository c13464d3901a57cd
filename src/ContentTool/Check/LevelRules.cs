/*
 * Checks the tables about levels: their kinds and chains, progress rewards, word awards, hint
 * weights and help pages. Each table is wrapped in a SheetRules, whose chained calls run over the
 * rows at once and add what they find to the shared Findings. The rows of LevelDegree are kept,
 * because whether two levels share a chain can only be seen across rows.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class LevelRules
{
    /// <summary>
    /// The first three are values of Difficulty.field1, while TutorialChain is the Id of a row in
    /// LevelUpStep.
    /// </summary>
    const int Collect = 1, Rounds = 4, Chain = 5, TutorialChain = 18;

    /// <summary>
    /// The pairs of Difficulty.field1 and field2 that a level may have: (1, 2) passes, (1, 0) is
    /// reported.
    /// </summary>
    static readonly (int, int)[] kinds = [(0, 0), (0, 1), (0, 2), (Collect, 1), (Collect, 2), (Rounds, 4), (Chain, 5)];

    public static void Check(Findings findings)
    {
        // A chain level is looked up by the first number of its LevelGroup, or by 0 if the group
        // is empty, but only once LevelUpStep has rows. The row of pictures is field1 * 100 +
        // field2, so kind (4, 4) needs row 404 in LevelResource.
        var degrees = new SheetRules<TableLevelDegree, int>(Table.LevelDegree, findings)
            .Must("Difficulty", "is no kind of level", level => kinds.Contains((level.Difficulty.field1, level.Difficulty.field2)))
            .Must("Id", "the first level is a common one", level => level.Id != 1)
            .Must("LevelGroup", "names no chain", level => level.Difficulty.field1 != Chain || Table.LevelUpStep.Count() == 0 || Table.LevelUpStep.Get(level.LevelGroup.FirstOrDefault()) is not null)
            .Must("Difficulty", "has no row of pictures", level => Table.LevelResource.Get(level.Difficulty.field1 * 100 + level.Difficulty.field2) is not null)
            .Rows;
        foreach (var same in degrees.Where(level => level.Difficulty.field1 == Chain).GroupBy(level => level.LevelGroup.FirstOrDefault()).Where(group => group.Count() > 1))
            findings.Add($"LevelDegree.json: levels {string.Join(" and ", same.Select(level => level.Id))} play the same chain {same.Key}.");

        new SheetRules<TableLevelProgressRewards, int>(Table.LevelProgressRewards, findings)
            .Rises("Level", row => row.Level);
        // A single FuncArg must be the key of a text. Several arguments give an empty key, which
        // Text passes over.
        new SheetRules<TableLevelProgressMilestone, int>(Table.LevelProgressMilestone, findings)
            .Rises("Level", row => row.Level)
            .Must("FuncArg", "is empty", row => row.FuncArg.Length > 0)
            .Text("FuncArg", row => row.FuncArg.Length == 1 ? row.FuncArg[0] : "");
        new SheetRules<TableExtraWordAward, int>(Table.ExtraWordAward, findings)
            .Must("BonusNumber", "must be above 0", row => row.BonusNumber > 0);
        // Answers are parted by |. At least one must have exactly StartWordCount letters, and all
        // must be spelled from the letters of Word.
        new SheetRules<TableLevelUpStep, int>(Table.LevelUpStep, findings)
            .Must("StartWordCount", "no answer has so many letters", chain => chain.Answers.Split('|').Any(word => word.Length == chain.StartWordCount))
            .Must("Answers", "holds a word that the wheel does not spell", chain => chain.Answers.Split('|').All(word => Spells(chain.Word, word)));
        if (Table.LevelUpStep.Count() > 0 && Table.LevelUpStep.Get(TutorialChain) is null)
            findings.Add($"LevelUpStep.json: the tutorial plays row {TutorialChain}, which is missing.");

        new SheetRules<TableLevelAdSkill, int>(Table.LevelAdSkill, findings)
            .Must("Skills", "must hold three weights", rule => rule.Skills.Length == 3)
            .Must("Id", "is the number of a hint's goods", rule => rule.Id != Table.GoodsId.PaletteWordColorHint)
            .Must("TotalError", "a range is empty", rule => rule.TotalError.Length > 0 && rule.ContinueError.Length > 0 && rule.LimitLevel.Length > 0 && rule.Coin.Length > 0);
        // Type must be the page's place in the table plus one, so the third page needs 3.
        new SheetRules<TableGameHelp, int>(Table.GameHelp, findings)
            .Must("ConditionList", "must be as long as IconList", page => page.IconList.Length == page.ConditionList.Length)
            .Must("Type", "must count from 1", page => page.Type == Table.GameHelp.GetAll().IndexOf(page) + 1);
    }

    static bool Spells(string wheel, string word)
    {
        // Remove takes out one letter and returns false when none is left, so each letter of the
        // wheel serves once: TEA spells EAT but not TEE. The list is used up on the way and must
        // be made anew for each word.
        var letters = wheel.ToUpperInvariant().ToList();
        return word.ToUpperInvariant().All(letters.Remove);
    }
}
