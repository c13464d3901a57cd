using System.Globalization;

namespace Petalwheel.ContentTool;

/// <summary>Makes the cutscenes of tasks and of rooms that open: where to look, what has been built, whether its look is chosen now, who is there, and who says what.</summary>
sealed class CutsceneTemplates(Villa villa, string content)
{
    const int BegunGroups = 5000, RoomGroups = 30100, MostPeople = 4;

    /// <summary>A narrator, and somebody who only writes.</summary>
    static readonly string[] absent = ["0", "10"];

    /// <summary>What is said about the photo of a chapter's last task.</summary>
    static readonly Dictionary<int, int> afterPhotos = new() { [10062] = 30202, [10075] = 30203 };

    /// <summary>Lamps are lit at night.</summary>
    static readonly int[] nights = [10050, 10053, 10071, 10075];

    readonly ILookup<int, SourceRow> lines = SourceSheet.Read(content, "story").Rows.ToLookup(static line => line.Int("group"));
    readonly SourceSheet footprints = SourceSheet.Read(content, "footprints");
    readonly ILookup<int, SourceRow> photos = SourceSheet.Read(content, Path.Combine("Tables", "Photo")).Rows.ToLookup(static photo => photo.Int("ActiveTask"));

    public void Write(TableFiles files)
    {
        foreach (var task in villa.Tasks)
        {
            var path = $"Cutscenes/{villa.RoomOfTask(task.Id).Chapter}/{(task.IsSide ? "T_side_task" : "T_task")}{task.Id}";
            var piece = villa.Furniture.First(piece => piece.Object == task.Object);
            var choice = piece.Tasks[^1] == task.Id ? $"<Change of=\"Story/Villa/Choice\" SkinId=\"{piece.Skin}\"/>" : "<Remove of=\"Story/Villa/Choice\"/>";
            files.Add(path + ".xml", Scene("TaskDone", piece, task.Id, [$"<Change of=\"Story/Villa/Built\" taskId=\"{task.Id}\"/>", choice, .. NightOf(task.Id), .. PhotosOf(task.Id), .. GiftOf(task.Id)]));
            if (task.Seconds > 0)
                files.Add(path + "_s.xml", Scene("TaskBegun", piece, task.Id + BegunGroups, []));
        }
    }

    /// <summary>A room opens for the first time.</summary>
    public void WriteOpenings(TableFiles files)
    {
        foreach (var room in villa.RoomsToMend.Where(room => lines.Contains(RoomGroups + room.Number)))
        {
            var first = villa.Tasks.First(task => task.Id == room.FirstTask);
            var piece = villa.Furniture.First(piece => piece.Object == first.Object);
            files.Add($"Cutscenes/10001/T_h_task{RoomGroups + room.Number}.xml", Scene("RoomOpens", piece, RoomGroups + room.Number, []));
        }
    }

    /// <summary>
    /// An event begins, or is over. Wherever the player is in the story, its place is there already. In between, a piece that was won can appear in its place.
    /// </summary>
    public void WriteEvents(TableFiles files)
    {
        foreach (var scene in SourceSheet.Read(content, "scenes").Rows)
        {
            var piece = villa.Furniture.First(piece => piece.Object == scene["object"]);
            string[] won = scene["appears"] == "yes" ? [$"<Group name=\"Won\"><Track><TaskBuiltEvent at=\"1\" taskId=\"{piece.Tasks[^1]}\"/></Track></Group>"] : [];
            files.Add($"Cutscenes/10001/T_h_task{scene["task"]}.xml", Scene("EventScene", piece, scene.Int("task"), won));
        }
    }

    static string[] NightOf(int task) => nights.Contains(task) ? ["<Group name=\"Night\"><Track><NightMode at=\"0.1\"/></Track></Group>"] : [];

    /// <summary>Taken when everything has been said.</summary>
    IEnumerable<string> PhotosOf(int task)
    {
        var talk = afterPhotos.TryGetValue(task, out var group) ? $"<DialogEvent at=\"2.5\" DialogId=\"{group}\"/>" : "";
        return photos[task].Select(photo => $"<Group name=\"Album\"><Track><PopPhotoEvent at=\"2.4\" PhotoId=\"{photo["Id"]}\"/>{talk}</Track></Group>");
    }

    /// <summary>After the photo.</summary>
    string[] GiftOf(int task) => villa.ClosesChapter(task) ? ["<Group name=\"Gift\"><Track><ChapterAwardEvent at=\"2.55\"/></Track></Group>"] : [];

    string Scene(string kind, Furniture piece, int group, string[] more)
    {
        var people = lines[group].Where(static line => !absent.Contains(line["speaker"])).DistinctBy(static line => line["speaker"]).Take(MostPeople).ToArray();
        var who = people.Length == 0 ? "" : $" MapActors=\"{string.Join("; ", people.Select(static line => line["speaker"]))}\"";
        string[] parts =
        [
            string.Create(CultureInfo.InvariantCulture, $"<Change of=\"Story/Villa/View\" place=\"{piece.Camera[0]} {piece.Camera[1]} {piece.Camera[2]}\" viewSize=\"{piece.Camera[3]}\"/>"),
            .. more,
            lines.Contains(group) ? $"<Change of=\"Story/People/Talk\" DialogId=\"{group}\"/>" : "<Remove of=\"Story/People/Talk\"/>",
            .. Places(piece, people),
        ];
        return $"<Cutscene base=\"Cutscenes/{kind}\"{who}>\n  {string.Join("\n  ", parts)}\n</Cutscene>\n";
    }

    /// <summary>Those who speak stand beside the piece and look at it.</summary>
    IEnumerable<string> Places(Furniture piece, SourceRow[] people)
    {
        var root = villa.Areas[piece.Room.Area]["root"];
        var things = villa.Furniture.Where(other => other.Room == piece.Room).Select(static other => other.Object).ToArray();
        return people.Zip(new Standing(footprints, things).Around(piece, people.Select(IsLeft)), (person, place) => string.Create(
            CultureInfo.InvariantCulture,
            $"<Group name=\"Person-{person["speaker"]}\" actor=\"@/{root}/Actors/{person["speaker"]}\"><Track><PlaceActor at=\"0\" place=\"{Math.Round(place.X, 2)} 0 {Math.Round(place.Z, 2)}\" turn=\"0 {(IsLeft(person) ? 90 : -90)} 0\"/></Track></Group>"));
    }

    static bool IsLeft(SourceRow line) => line["side"] == "left";
}
