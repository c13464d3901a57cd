/*
 * Compares the stars that the villa's main and side tasks cost with the stars that its levels pay,
 * and reports a shortfall. StarsOf decides for each level which source its stars come from, and
 * StarsIn adds up the stars in a goods text.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The villa can be finished with the stars that its levels pay.</summary>
static class StarRules
{
    const int Chain = 5;

    public static void Check(string content, Findings findings)
    {
        // Without the main level sheet there is nothing to compare, so the check ends without a
        // finding.
        if (!File.Exists(Path.Combine(content, LevelSheet.PathOf(LevelSheets.Main.Name))))
            return;

        // Reads each special sheet once; the Star of its first record stands for the whole sheet.
        // Since every filled WordSheet of LevelDegree is a key, the lookup in StarsOf finds it.
        var starsOfSheets = Table.LevelDegree.GetAll().Select(level => level.WordSheet).Where(sheet => sheet != "").Distinct()
            .ToDictionary(sheet => sheet, sheet => StarsIn(LevelFiles.ReadSheet(content, sheet)[0].Star));
        var paid = LevelFiles.ReadSheet(content, LevelSheets.Main.Name).Sum(level => StarsOf(level, Table.LevelDegree.Get(level.Id), starsOfSheets));
        var needed = Table.Task.GetAll().Where(TaskRules.IsInChain).Sum(task => task.Star);
        if (needed > paid)
            findings.Add($"Task.json: all tasks cost {needed} stars, but all levels together pay only {paid}.");
    }

    static int StarsOf(LevelRecord level, TableLevelDegree? special, Dictionary<string, int> sheets)
    {
        if (special is null)
            return StarsIn(level.Star);

        // The order decides: the first step of the level group comes before a word sheet, and the
        // level's own stars are the last resort.
        var own = special.Difficulty.field1 == Chain ? StarsIn($"{Table.LevelUpStep.Get(special.LevelGroup[0])?.Star}")
            : special.WordSheet != "" ? sheets[special.WordSheet]
            : StarsIn(level.Star);
        return own + special.Reward.Where(item => item.Kind == Table.GoodsId.Star).Sum(item => item.Count);
    }

    static int StarsIn(string goods) => Table.string2List_Triangle_int_int_int(goods).Where(item => item.Kind == Table.GoodsId.Star).Sum(item => item.Count);
}
