/*
 * Writes the runs of the tale event, and the title and introduction of each tale in two languages.
 * Runs take the rows of the tales sheet in order and start over after the last, so moving a row
 * changes which run tells it.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The tales of the town: each run of their event tells the next one, and begins again after the last.</summary>
static class TaleTables
{
    const int FirstRun = 1200001, Runs = 39, FromLevel = 1027;

    public static void Write(string content, TableFiles files, TextCollection texts)
    {
        // Keyed by text, as the sheet names its stories; a tale without a script ends in a missing
        // key.
        var scripts = StoryScript.ReadAll(content).ToDictionary(static script => $"{script.Id}");
        var tales = SourceSheet.Read(content, "tales").Rows;
        foreach (var tale in tales)
        {
            texts.Add($"Tale_{tale["story"]}", tale["title EN"], tale["title CHA"]);
            texts.Add($"Tale_{tale["story"]}_Text", tale["introduction EN"], tale["introduction CHA"]);
        }

        // With 5 tales, runs 0 and 5 share the first story and its texts, but have ids 1200001 and
        // 1200006.
        files.Add<TableStoryActivity>(Enumerable.Range(0, Runs).Select(run => (Run: run, Story: tales[run % tales.Count]["story"])).Select(row => new TableCells
        {
            { "Id", FirstRun + row.Run },
            { "Title", $"Tale_{row.Story}" },
            { "Introduction", $"Tale_{row.Story}_Text" },
            { "Picture", "tale" },
            { "PosterName", $"tale_{row.Story}" },
            { "StorySplit", scripts[row.Story].Scenes.Where(static scene => scene.IsPart).Select(static scene => scene.Groups[0].Id).ToArray() },
            { "ConditionID", FromLevel },
            { "SortIndex", row.Run + 1 },
        }));
    }
}
