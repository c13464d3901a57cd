/*
 * Writes the roles, an empty base table of dialogs, the choices and tales, and then the dialog
 * rows of the story sheet. Each row of that sheet gives a text under the key from KeyOf, and
 * LineRow puts the same key into the dialog row, which is how the game's row finds its words.
 * Acting works out the animations of a line from the line before it and from the sleepers in the
 * directions sheet. Rows and texts go into the collections handed to Write, which the caller
 * shares with the other tables.
 */
using Petalwheel.Player;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The characters and what they say.</summary>
static class StoryTables
{
    /// <summary>
    /// A line with this speaker keeps its text but gets no dialog row, as nobody speaks it.
    /// </summary>
    const int FullScreenCard = 0;

    public static void Write(Villa villa, string content, TableFiles files, TextCollection texts)
    {
        WriteRoles(content, files, texts);
        files.Add<TableDialog>([]);
        ChoiceTables.Write(content, files, texts);
        TaleTables.Write(content, files, texts);
        var lines = SourceSheet.Read(content, "story").Rows;
        foreach (var line in lines)
            texts.Add(KeyOf(line), line["en"], line["zh"]);

        // The people who end a task speak of the next one with their last words.
        var next = villa.Tasks.Where(task => !task.IsSide).ToLookup(task => villa.TaskThatOpens(task.Id), task => task.Id);
        // Cards are dropped before lines are paired below, so the speakers on either side of a
        // card count as neighbours.
        var spoken = lines.Where(line => line.Int("speaker") != FullScreenCard).ToArray();
        // The last line is the one with the highest number, wherever it stands in the sheet.
        var last = spoken.GroupBy(line => line.Int("group")).Select(group => group.MaxBy(line => line.Int("line"))).ToHashSet();
        // Pairs follow sheet order, so the lines of a group must stand together and in sequence.
        // The first line of a group is paired only with another group's line, gets no entry, and
        // is treated as an opening.
        var before = spoken.Zip(spoken.Skip(1)).Where(static pair => pair.First["group"] == pair.Second["group"]).ToDictionary(static pair => pair.Second, static pair => pair.First);
        var sleepers = SourceSheet.Read(content, "directions").Rows.ToDictionary(static row => row["group"], static row => row["sleeps"].Split(' '));
        // Adding a table replaces the file at its path, so all groups that share a file must go in
        // with one call.
        foreach (var file in spoken.GroupBy(line => FileOf(line.Int("group"))))
            files.Add<TableDialog>(file.Select(line => LineRow(line, Acting(line, before.GetValueOrDefault(line), sleepers.GetValueOrDefault(line["group"])), last.Contains(line) ? next[line.Int("group")].FirstOrDefault() : 0)), file.Key);
    }

    static string KeyOf(SourceRow line) => $"Dialog_{line["group"]}_{line["line"]}";

    static string FileOf(int group) =>
        TableDialog.FileOf(group) is { Length: > 0 } file ? file : throw new InvalidDataException($"story.tsv: the game looks nowhere for the lines of group {group}.");

    /// <summary>In the villa, too, one sees who speaks, and whoever spoke before listens. Somebody may sleep until they speak, or once they have.</summary>
    static string Acting(SourceRow line, SourceRow? before, string[]? sleeper)
    {
        var speaker = line["speaker"];
        // An opening line has nobody listening. A single name in the directions sleeps through it;
        // an empty cell splits into one empty string, which the pattern refuses.
        if (before is null)
            return sleeper is [{ Length: > 0 } asleep] ? $"{speaker}:talkloop,{asleep}:sleeploop" : $"{speaker}:talkloop";

        if (before["speaker"] == speaker)
            return $"{speaker}:talkloop";

        // With "7 later", a line by 5 that follows one by 7 gives "5:talkloop,7:sleeploop";
        // without it, 7 gets idleloop.
        var listens = sleeper is [var tired, "later"] && tired == before["speaker"] ? "sleeploop" : "idleloop";
        return $"{speaker}:talkloop,{before["speaker"]}:{listens}";
    }

    static TableCells LineRow(SourceRow line, string acting, int announced) => new()
    {
        { "Id", line.Int("group") * 100 + line.Int("line") },
        { "GroupId", line.Int("group") },
        { "Index", line.Int("line") },
        { "RoleId", line["speaker"] },
        { "Position", line["side"] == "left" ? 1 : 2 },
        { "Stranger", line["side"] == "dark" ? 1 : 0 },
        { "RoleEmoj", line["expression"] },
        { "Content", KeyOf(line) },
        { "ActiveTask", announced },
        { "ActorAnim", acting },
    };

    static void WriteRoles(string content, TableFiles files, TextCollection texts)
    {
        var roles = SourceSheet.Read(content, "roles").Rows;
        files.Add<TableRole>(roles.Select((role, order) => RoleRow(role, order + 1)));
        // Only a role that is its own character gets a folder row; variants of a character are
        // left out.
        files.Add<TableActionFolderConfig>(roles.Where(role => role["id"] == role["character"])
            .Select(role => new TableCells { { "Id", role["id"] }, { "ActionFolder", role["folder"] } }));
        foreach (var role in roles)
        {
            texts.Add($"name_{role["id"]}", role["EN"], role["CHA"]);
            texts.Add($"Relation_{role["id"]}", role["relation EN"], role["relation CHA"]);
            texts.Add($"Introduct_{role["id"]}", role["introduction EN"], role["introduction CHA"]);
        }
    }

    /// <summary>
    /// Variants get SortNum -1 but still use up a place in the count: a variant in the second row
    /// leaves the third role with 3.
    /// </summary>
    static TableCells RoleRow(SourceRow role, int order) => new()
    {
        { "Id", role["id"] },
        { "RoldId", role["character"] },
        { "Name", $"name_{role["id"]}" },
        { "Sex", role.Int("sex") },
        { "Relation", $"Relation_{role["id"]}" },
        { "HeadID", 100 + role.Int("character") },
        { "BgSpineName", $"{role["folder"]}_SkeletonData" },
        { "HalfSpineName", $"{role["folder"]}_SkeletonData" },
        { "HeadSpineName", $"{(role["speaks as"] == "" ? role["folder"] : role["speaks as"])}_SkeletonData" },
        { "ModelId", role["id"] == UserInfo.Heroine ? UserInfo.Heroine : role["folder"] },
        { "Introduct", $"Introduct_{role["id"]}" },
        { "TaskID", role.Int("task") },
        { "SortNum", role["id"] == role["character"] ? order : -1 },
        { "RoleTask", role["window"] },
        { "ModelScale", role.Number("scale") },
    };
}
