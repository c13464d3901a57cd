/*
 * Turns the story scripts into table rows and their texts. Write reads speakers and scripts first,
 * then adds one line table per story, and one table each for clips, endings and outfits over all
 * stories. Rows refer to scenes by group ids: a scene is entered by its first group, while its
 * choices and ending hang on its last. LinesOf numbers the rows of a story and collects their
 * texts on the way, so row ids and text keys come from the same counter.
 */
using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Makes the tables of the stories with choices: their lines, the clips that string scenes together, the endings and the outfits.</summary>
static class ChoiceTables
{
    /// <summary>
    /// Clovers is the middle number in the data of a button that costs some. A story's photo mark
    /// is FirstPhotoTask plus its id, so story 1 has 40001.
    /// </summary>
    const int Clovers = 9, FirstPhotoTask = 40000;
    /// <summary>
    /// Both are compared with the speaker that StoryScript reads from a line, so they must be
    /// spelled as it yields them.
    /// </summary>
    const string Heroine = "linnet", Narrator = "";

    public static void Write(string content, TableFiles files, TextCollection texts)
    {
        var speakers = ReadSpeakers(content, texts);
        // ReadAll is lazy and would parse the files again for each table, so the scripts are kept
        // in an array.
        var scripts = StoryScript.ReadAll(content).ToArray();
        files.Add<TableChoice>([]);
        foreach (var script in scripts)
            files.Add<TableChoice>(LinesOf(script, speakers, texts), $"Choice{script.Id:0000}");

        // One row for each scene, with the groups played up to the next choice or ending, through
        // scenes that simply follow. Groups 101 and 102 at background 1, then 105 at background 2,
        // give '101_1,102_1,105_2'. A ring of scenes without a choice throws here.
        files.Add<TableChoiceClip>(scripts.SelectMany(static script => script.Scenes, static (script, scene) => new TableCells
        {
            { "Id", scene.Groups[0].Id },
            { "StepStr", string.Join(',', script.GroupsFrom(scene).Select(static group => $"{group.Id}_{group.Background}")) },
        }));
        // The last group of the scene is the one that ends the story. All photo endings of a story
        // share one mark, and an ending without a photo has 0. NecessaryID holds the first groups
        // of the scenes named after 'end photo'.
        files.Add<TableChoiceEnd>(scripts.SelectMany(static script => script.Scenes.Where(static scene => scene.Ending is not null), static (script, scene) => new TableCells
        {
            { "Id", scene.Groups[^1].Id },
            { "EndGroupID", scene.Groups[^1].Id },
            { "PicTaskID", scene.Ending!.HasPhoto ? FirstPhotoTask + script.Id : 0 },
            { "NecessaryID", scene.Ending.Through.Select(way => GroupOf(script, way)).ToArray() },
        }));

        var suits = SourceSheet.Read(content, Path.Combine("Tables", "Dress")).Rows.ToDictionary(static dress => dress["Id"], static dress => dress["ChildId"]);
        // An outfit with suit 0 stands for anything else she wears and needs no row. The keys of
        // suits are text, hence the number is turned back into text.
        files.Add<TableChoiceSuit>(scripts.SelectMany(static script => script.Outfits).Where(static outfit => outfit.Suit > 0).Select(outfit => new TableCells
        {
            { "Id", outfit.Id },
            { "DressIDs", suits[$"{outfit.Suit}"] },
            { "BuySuitIDs", $"{outfit.Suit}" },
        }));
    }

    /// <summary>The marks by which the album knows that an ending has given its photo.</summary>
    public static IEnumerable<int> PhotoTasks(string content) =>
        StoryScript.ReadAll(content).Where(static script => script.Scenes.Exists(static scene => scene.Ending is { HasPhoto: true })).Select(static script => FirstPhotoTask + script.Id);

    /// <summary>The characters, and those who are only heard.</summary>
    static Dictionary<string, int> ReadSpeakers(string content, TextCollection texts)
    {
        // Only roles that are their own character count, so variants of one do not appear as
        // speakers. A folder or voice name that occurs twice throws.
        var speakers = SourceSheet.Read(content, "roles").Rows.Where(static role => role["id"] == role["character"]).ToDictionary(static role => role["folder"], static role => role.Int("id"));
        speakers.Add(Narrator, 0);
        foreach (var voice in SourceSheet.Read(content, "voices").Rows)
        {
            speakers.Add(voice["name"], voice.Int("id"));
            texts.Add($"name_{voice["id"]}", voice["EN"], voice["CHA"]);
        }

        return speakers;
    }

    static IEnumerable<TableCells> LinesOf(StoryScript script, Dictionary<string, int> speakers, TextCollection texts)
    {
        // Ids count on through the whole story, outfit rows included: story 1 starts at 10001. A
        // line put in between moves the ids and text keys of all later rows, and past 9999 rows
        // they would run into the next story's.
        var id = script.Id * 10000;
        foreach (var scene in script.Scenes)
        {
            foreach (var group in scene.Groups)
            {
                // Each group starts afresh, so nobody keeps a place from the group before.
                var (before, position) = ("", DialogPosition.Middle);
                foreach (var (index, line) in group.Lines.Index())
                {
                    // Must run before the speaker is remembered, as it compares with the line
                    // before. Without manners, linnet stands left, oswin after her right, and
                    // thimble after him left. Someone who speaks on without a manner keeps the
                    // place, even on the phone.
                    position = PositionOf(line, before, position, scene);
                    before = line.Speaker;
                    var cells = LineRow(++id, index, line, position, group, scene, speakers);
                    texts.Add($"Story_{id}", line.Text.English, line.Text.Chinese);
                    // The buttons belong to the very last line of the scene. A scene without
                    // options gets empty lists there.
                    if (group == scene.Groups[^1] && index == group.Lines.Count - 1)
                        AddOptions(cells, id, script, scene, texts);

                    yield return cells;
                }
            }

            // The outfit row comes after the last line, and takes the next id and index.
            if (scene.Outfits.Count > 0)
                yield return OutfitRow(++id, script, scene);
        }
    }

    /// <summary>
    /// An unknown speaker throws with the place of the scene. Only the first line of a scene names
    /// a cut scene, after its first group.
    /// </summary>
    static TableCells LineRow(int id, int index, StoryLine line, DialogPosition position, StoryGroup group, StoryScene scene, Dictionary<string, int> speakers) => new()
    {
        { "Id", id },
        { "GroupId", group.Id },
        { "Index", index + 1 },
        { "RoleId", speakers.TryGetValue(line.Speaker, out var role) ? role : throw new InvalidDataException($"{scene.Place}: nobody is called '{line.Speaker}'.") },
        { "Position", (int)position },
        { "Content", $"Story_{id}" },
        { "CutSceneName", index == 0 && group == scene.Groups[0] ? ChoiceEpisodeConfig.NameOf(group.Id) : "" },
        { "RoleEmoj", line.Mood },
        { "Offset", line.Offset },
        { "IsText", line.Manner is "text" or "thinks" ? 1 : 0 },
    };

    static void AddOptions(TableCells cells, int id, StoryScript script, StoryScene scene, TextCollection texts)
    {
        // Each button is target group, kind of price and price: '> sung 12' with sung at 104 gives
        // '104:9:12', a free choice to 103 '103:0:0'. Data and texts belong together by their
        // order, so both must run through the options alike.
        cells.Add("SelectBtnData", scene.Options.Select(option => $"{GroupOf(script, option.Way)}:{(option.Clovers > 0 ? Clovers : 0)}:{option.Clovers}").ToArray());
        cells.Add("SelectBtnContent", scene.Options.Select((_, index) => $"Story_{id}_{index + 1}").ToArray());
        foreach (var (index, option) in scene.Options.Index())
            texts.Add($"Story_{id}_{index + 1}", option.Text.English, option.Text.Chinese);
    }

    /// <summary>
    /// Here the middle number is the outfit's id, which is also its row in TableChoiceSuit. In
    /// story 1 the first suit has id 11 and gives '105:11:0' if it leads to 105; anything else has
    /// id 0.
    /// </summary>
    static TableCells OutfitRow(int id, StoryScript script, StoryScene scene) => new()
    {
        { "Id", id },
        { "GroupId", scene.Groups[^1].Id },
        { "Index", scene.Groups[^1].Lines.Count + 1 },
        { "SelectBtnData", scene.Outfits.Select(outfit => $"{GroupOf(script, outfit.Way)}:{outfit.Id}:0").ToArray() },
        { "Type", (int)ChoiceType.ChoiceSelcetSuit },
    };

    /// <summary>
    /// The first group always exists, because StoryScript refuses a scene in which nobody speaks.
    /// An unknown scene name throws in Find.
    /// </summary>
    static int GroupOf(StoryScript script, StoryWay way) => script.Find(way).Groups[0].Id;

    /// <summary>The heroine stands on the left. Others come from the right, or from where the one before them does not stand.</summary>
    static DialogPosition PositionOf(StoryLine line, string before, DialogPosition positionBefore, StoryScene scene) => line.Manner switch
    {
        _ when line.Speaker == Narrator => DialogPosition.Middle,
        "" when line.Speaker == before => positionBefore,
        "" or "text" => line.Speaker == Heroine || (line.Manner == "" && positionBefore == DialogPosition.Right) ? DialogPosition.Left : DialogPosition.Right,
        "left" => DialogPosition.Left,
        "right" => DialogPosition.Right,
        "spot" => DialogPosition.Spot,
        "thinks" => DialogPosition.Inner,
        "rings" => DialogPosition.Phone,
        "writes" => DialogPosition.Text,
        _ => throw new InvalidDataException($"{scene.Place}: nobody speaks '{line.Manner}'; write left, right, spot, text, thinks, rings or writes."),
    };
}
