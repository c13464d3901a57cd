using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Makes the tables of the stories with choices: their lines, the clips that string scenes together, and the endings.</summary>
static class ChoiceTables
{
    const int Clovers = 9, FirstPhotoTask = 40000;
    const string Heroine = "linnet", Narrator = "";

    public static void Write(string content, TableFiles files, TextCollection texts)
    {
        var speakers = SourceSheet.Read(content, "roles").Rows.Where(static role => role["id"] == role["character"]).ToDictionary(static role => role["folder"], static role => role.Int("id"));
        speakers.Add(Narrator, 0);
        foreach (var voice in SourceSheet.Read(content, "voices").Rows)
        {
            speakers.Add(voice["name"], voice.Int("id"));
            texts.Add($"name_{voice["id"]}", voice["EN"], voice["CHA"]);
        }

        var scripts = StoryScript.ReadAll(content).ToArray();
        files.Add<TableChoice>([]);
        foreach (var script in scripts)
            files.Add<TableChoice>(LinesOf(script, speakers, texts), $"Choice{script.Id:0000}");

        files.Add<TableChoiceClip>(scripts.SelectMany(static script => script.Scenes, static (script, scene) => new TableCells
        {
            { "Id", scene.Groups[0].Id },
            { "StepStr", string.Join(',', script.GroupsFrom(scene).Select(static group => $"{group.Id}_{group.Background}")) },
        }));
        files.Add<TableChoiceEnd>(scripts.SelectMany(static script => script.Scenes.Where(static scene => scene.Ending is not null), static (script, scene) => new TableCells
        {
            { "Id", scene.Groups[^1].Id },
            { "EndGroupID", scene.Groups[^1].Id },
            { "PicTaskID", scene.Ending!.HasPhoto ? FirstPhotoTask + script.Id : 0 },
            { "NecessaryID", scene.Ending.Through.Select(name => script.Find(name, scene.Place).Groups[0].Id).ToArray() },
        }));
    }

    /// <summary>The marks by which the album knows that an ending has given its photo.</summary>
    public static IEnumerable<int> PhotoTasks(string content) =>
        StoryScript.ReadAll(content).Where(static script => script.Scenes.Exists(static scene => scene.Ending is { HasPhoto: true })).Select(static script => FirstPhotoTask + script.Id);

    static IEnumerable<TableCells> LinesOf(StoryScript script, Dictionary<string, int> speakers, TextCollection texts)
    {
        var id = script.Id * 10000;
        foreach (var scene in script.Scenes)
        {
            foreach (var group in scene.Groups)
            {
                foreach (var (index, line) in group.Lines.Index())
                {
                    id++;
                    var options = group == scene.Groups[^1] && index == group.Lines.Count - 1 ? scene.Options : [];
                    texts.Add($"Story_{id}", line.Text.English, line.Text.Chinese);
                    foreach (var (choice, option) in options.Index())
                        texts.Add($"Story_{id}_{choice + 1}", option.Text.English, option.Text.Chinese);

                    yield return new TableCells
                    {
                        { "Id", id },
                        { "GroupId", group.Id },
                        { "Index", index + 1 },
                        { "RoleId", speakers.TryGetValue(line.Speaker, out var role) ? role : throw new InvalidDataException($"{scene.Place}: nobody is called '{line.Speaker}'.") },
                        { "Position", (int)PositionOf(line, scene) },
                        { "Content", $"Story_{id}" },
                        { "SelectBtnData", options.Select(option => $"{script.Find(option.Scene, scene.Place).Groups[0].Id}:{(option.Clovers > 0 ? Clovers : 0)}:{option.Clovers}").ToArray() },
                        { "SelectBtnContent", options.Select((_, choice) => $"Story_{id}_{choice + 1}").ToArray() },
                        { "CutSceneName", index == 0 && group == scene.Groups[0] ? $"C_task{group.Id}" : "" },
                        { "RoleEmoj", line.Mood },
                        { "IsText", line.Manner is "text" or "thinks" ? 1 : 0 },
                    };
                }
            }
        }
    }

    static DialogPosition PositionOf(StoryLine line, StoryScene scene) => line.Manner switch
    {
        _ when line.Speaker == Narrator => DialogPosition.Middle,
        "" or "text" => line.Speaker == Heroine ? DialogPosition.Left : DialogPosition.Right,
        "left" => DialogPosition.Left,
        "right" => DialogPosition.Right,
        "spot" => DialogPosition.Spot,
        "thinks" => DialogPosition.Inner,
        "rings" => DialogPosition.Phone,
        "writes" => DialogPosition.Text,
        _ => throw new InvalidDataException($"{scene.Place}: nobody speaks '{line.Manner}'; write left, right, spot, text, thinks, rings or writes."),
    };
}
