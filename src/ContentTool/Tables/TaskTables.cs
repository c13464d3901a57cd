/*
 * Gathers tasks from the villa, its decorations, story packs, scenes, ending photos and favours
 * into one task table, with a row builder for each kind. Adding a table replaces its file, so all
 * kinds must go in with a single call. Write then adds the names under the keys that the rows
 * refer to, the offers that lower star costs, and the chapters with their awards. Columns that do
 * not concern a kind of task are left out of its row.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The chain of tasks that mends the villa, and what belongs to it.</summary>
static class TaskTables
{
    /// <summary>
    /// The first three and Favour go into the Type column, while pack tasks bring their own type
    /// from the sheet. Decorations, scenes, photos and favours belong to no chapter of the villa
    /// and share EventChapter.
    /// </summary>
    const int MainTask = 1, SideTask = 2, EventTask = 3, Favour = 2001, EventChapter = 900;
    /// <summary>
    /// The pack range also divides the decorations: those with a task below it get a DecorationRow,
    /// the others are covered by the rows of the packs sheet.
    /// </summary>
    const int FirstPackTask = 50001, LastPackTask = 59999, VioletStars = 4;
    /// <summary>
    /// The chapter number is added to this, so closing chapter 3 gives gift 1004.
    /// </summary>
    const int FirstChapterGift = 1001;
    /// <summary>
    /// LastOfAll is never written: it is replaced by the highest task number of the villa, so the
    /// offers reach new tasks by themselves. All is written as it is, in place of a number of
    /// stars.
    /// </summary>
    const int FirstTask = 10001, FirstTaskWithOffers = 10007, LastOfAll = 0, All = -1;

    /// <summary>Coins that end a build at once, by its length in seconds.</summary>
    static readonly (int Seconds, int Coins)[] hurry =
        [(0, 0), (90, 5), (120, 6), (300, 10), (600, 15), (900, 20), (1200, 25), (1800, 30), (3600, 50), (5400, 65), (7200, 80)];

    /// <summary>Stars that a film takes off a task, by what it costs. The cheapest tasks of a story pack are free then.</summary>
    static readonly (int First, int Last, int Lowest, int Highest, int Off)[] starOffers =
    [
        (FirstTaskWithOffers, LastOfAll, 7, 12, 3), (FirstTaskWithOffers, LastOfAll, 13, 17, 4), (FirstTaskWithOffers, LastOfAll, 18, 99, 6),
        (FirstPackTask, LastPackTask, 1, 4, All), (FirstPackTask, LastPackTask, 5, 8, 2), (FirstPackTask, LastPackTask, 9, 99, 3),
    ];

    public static void Write(Villa villa, string content, TableFiles files, TextCollection texts)
    {
        var packs = SourceSheet.Read(content, "packs").Rows;
        var favours = SourceSheet.Read(content, "favours").Rows;
        // Keyed by task, so a second scene for the same task stops the build with an exception.
        var scenes = SourceSheet.Read(content, "scenes").Rows.ToDictionary(static scene => scene.Int("task"));
        // A scene whose task already belongs to a decoration gets no row of its own, since that
        // would repeat the Id. For decorations below the pack range the scene only fills in
        // EndBuild.
        files.Add<TableTask>([
            .. villa.Tasks.Select(task => TaskRow(task, villa)),
            .. villa.Decorations.Where(static piece => piece.Task < FirstPackTask).Select(piece => DecorationRow(piece, scenes.ContainsKey(piece.Task))),
            .. packs.Select(task => PackRow(task, villa)),
            .. scenes.Values.Where(scene => villa.Decorations.All(piece => piece.Task != scene.Int("task"))).Select(scene => SceneRow(scene, villa)),
            .. ChoiceTables.PhotoTasks(content).Select(PhotoRow),
            .. favours.Select(FavourRow)]);
        // Each name is stored twice, as "Task_10001" and as plain "10001"; the rows here use the
        // first.
        foreach (var task in villa.Tasks)
        {
            texts.Add($"Task_{task.Id}", task.English, task.Chinese);
            texts.Add($"{task.Id}", task.English, task.Chinese);
        }

        // Names of pack decorations are left to the next loop, which takes them from the packs
        // sheet under the same kind of key.
        foreach (var piece in villa.Decorations.Where(static piece => piece.Task < FirstPackTask))
            texts.Add($"Task_{piece.Task}", piece.English, piece.Chinese);

        foreach (var task in packs.Concat(favours))
            texts.Add($"Task_{task["task"]}", task["EN"], task["CHA"]);

        // Ids follow the position in starOffers, so putting an offer in the middle renumbers those
        // after it.
        files.Add<TableTaskAds>(starOffers.Select((offer, index) => new TableCells
        {
            { "Id", index + 1 },
            { "TaskRange", new[] { offer.First, offer.Last == LastOfAll ? villa.Tasks.Max(static task => task.Id) : offer.Last } },
            { "CosumeRange", new[] { offer.Lowest, offer.Highest } },
            { "DeductCount", offer.Off },
        }));
        files.Add<TableTaskAdsCondition>([new TableCells { { "Id", 1 }, { "TaskSpan", 2 }, { "TimeSpan", 1800 }, { "LimitCountPerDay", 3 } }]);

        var chapters = SourceSheet.Read(content, "chapters").Rows;
        files.Add<TableChapterAward>(chapters.Select(chapter => ChapterRow(chapter.Int("chapter"))));
        foreach (var chapter in chapters)
            texts.Add($"ChapterName_{chapter["chapter"]}", chapter["EN"], chapter["CHA"]);
    }

    /// <summary>
    /// The first two amounts grow with the chapter and the rest are fixed: chapter 2 gives
    /// "1:200:0,3:90:0,5:10:0,101:1:0".
    /// </summary>
    static TableCells ChapterRow(int chapter) => new()
    {
        { "Id", chapter },
        { "ChapterName", $"ChapterName_{chapter}" },
        { "Award", $"1:{100 + 50 * chapter}:0,3:{50 + 20 * chapter}:0,5:10:0,101:1:0" },
    };

    static TableCells TaskRow(VillaTask task, Villa villa)
    {
        var room = villa.RoomOfTask(task.Id);
        // A piece that takes several tasks joins them through GroupPre, which holds the first of
        // its tasks, in that first task's own row too. A piece with one task has 0 there.
        var piece = villa.PieceCalled(task.Object);
        // Zero means that no task opens this one, and Active is then left empty. The event rows
        // have -1 there instead.
        var before = villa.TaskThatOpens(task.Id);
        // A task that takes time has two cutscenes, such as T_task10001_s when building starts and
        // T_task10001 when it ends. One that takes no time has only the second.
        var cutscene = (task.IsSide ? "T_side_task" : "T_task") + task.Id;
        return new TableCells
        {
            { "Id", task.Id },
            { "Type", task.IsSide ? SideTask : MainTask },
            { "Chapter", room.Chapter },
            { "Active", before == 0 ? "" : $"{before}" },
            { "GroupPre", piece.Tasks.Length > 1 ? piece.Tasks[0] : 0 },
            { "AreaID", room.Area },
            { "Icon", $"{task.Object}_0" },
            { "Star", task.Stars },
            { "CurrencyType", 0 },
            { "BuildTime", task.Seconds },
            { "SpeedUp", CoinsFor(task) },
            { "StartBuild", task.Seconds > 0 ? cutscene + "_s" : "" },
            { "EndBuild", cutscene },
            { "TaskName", $"Task_{task.Id}" },
            { "TaskShortName", "" },
            { "TaskMail", task.Letter },
            { "CamPosSize", piece.Camera },
            { "chapterGift", villa.ClosesChapter(task.Id) ? FirstChapterGift + room.Chapter : 0 },
            { "SkipDialog", task.Id != FirstTask },
        };
    }

    /// <summary>
    /// Takes the first step that is at least as long as the build, so 100 seconds cost the 6 coins
    /// of the 120 step. That needs hurry sorted by rising seconds, and the last step is the longest
    /// build allowed.
    /// </summary>
    static int CoinsFor(VillaTask task) =>
        task.Seconds <= hurry[^1].Seconds ? hurry.First(step => step.Seconds >= task.Seconds).Coins : throw new InvalidDataException($"tasks.tsv: task {task.Id} takes longer than {hurry[^1].Seconds} seconds.");

    /// <summary>Most of them simply appear; a few are put up in a scene.</summary>
    static TableCells DecorationRow(Decoration piece, bool hasScene) => new()
    {
        { "Id", piece.Task },
        { "Type", EventTask },
        { "Chapter", EventChapter },
        { "Active", -1 },
        { "AreaID", piece.Room.Area },
        { "Icon", $"{piece.Object}_0" },
        { "EndBuild", hasScene ? $"T_h_task{piece.Task}" : "" },
        { "TaskName", $"Task_{piece.Task}" },
        { "CamPosSize", piece.Camera },
        { "SkipDialog", true },
    };

    /// <summary>Named after its task, unless it is known by another name.</summary>
    internal static string CutsceneOf(SourceRow scene) => "T_h_task" + (scene["name"] is { Length: > 0 } own ? own : scene["task"]);

    /// <summary>Done when an event has begun, or has been closed.</summary>
    static TableCells SceneRow(SourceRow scene, Villa villa)
    {
        // The scene has no place of its own: area and camera come from the piece named in its
        // object column.
        var place = villa.PieceCalled(scene["object"]);
        return new TableCells
        {
            { "Id", scene.Int("task") },
            { "Type", EventTask },
            { "Chapter", EventChapter },
            { "Active", -1 },
            { "AreaID", place.Room.Area },
            { "EndBuild", CutsceneOf(scene) },
            { "CamPosSize", place.Camera },
            { "SkipDialog", true },
        };
    }

    /// <summary>A task of a story pack. The first one only begins the story.</summary>
    static TableCells PackRow(SourceRow task, Villa villa) => new()
    {
        { "Id", task.Int("task") },
        { "Type", task.Int("type") },
        { "Chapter", task.Int("chapter") },
        { "Active", task["before"] },
        { "AreaID", PlaceOf(task, villa).Area },
        { "Icon", task["object"] == "" ? "" : $"{task["object"]}_0" },
        { "Star", task.Int("stars") },
        { "CurrencyType", VioletStars },
        { "EndBuild", $"T_f_task{task["task"]}" },
        { "TaskName", $"Task_{task["task"]}" },
        { "CamPosSize", villa.Decorations.FirstOrDefault(piece => piece.Object == task["object"])?.Camera ?? PlaceOf(task, villa).Camera },
        { "SkipDialog", true },
    };

    /// <summary>Where a pack plays: in the room of what it builds, its opening beside that.</summary>
    static Room PlaceOf(SourceRow task, Villa villa) => villa.Decorations.First(piece => piece.Task == task.Int("task") || piece.Task == task.Int("task") + 1).Room;

    /// <summary>It brings goods instead of costing stars, and is offered while its condition holds.</summary>
    static TableCells FavourRow(SourceRow favour) => new()
    {
        { "Id", favour.Int("task") },
        { "Type", Favour },
        { "Chapter", EventChapter },
        { "Active", -1 },
        { "AreaID", favour.Int("condition") },
        { "Icon", favour["icon"] },
        { "Star", favour.Int("count") },
        { "CurrencyType", favour.Int("goods") },
        { "TaskName", $"Task_{favour["task"]}" },
    };

    /// <summary>Done when an ending has given its photo.</summary>
    static TableCells PhotoRow(int task) => new()
    {
        { "Id", task },
        { "Type", EventTask },
        { "Chapter", EventChapter },
        { "Active", -1 },
        { "SkipDialog", true },
    };
}
