using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Makes the cutscenes of tasks and of rooms that open: where to look, what has been built, whether its look is chosen now, who is there, and who says what.</summary>
sealed class CutsceneTemplates(Villa villa, string content)
{
    const int BegunGroups = 5000, RoomGroups = 30100, MostPeople = 4;

    /// <summary>So far in front of people the camera looks, for each unit that it sees.</summary>
    const double AbovePortraits = 0.37;

    /// <summary>How far the camera sees to either side, for each unit up and down.</summary>
    const double HalfWidth = 9 / 16.0;

    /// <summary>Until then what was built has to be seen, so that its look can be chosen.</summary>
    const double AfterChoice = 1.85;

    /// <summary>The word has been found, and its door is still closed.</summary>
    const double AfterRiddle = 1.7;

    const int LookSeconds = 3;

    /// <summary>When they begin to talk, and when all has been said.</summary>
    static readonly Dictionary<string, double> talksAt = new() { ["TaskDone"] = 2, ["TaskBegun"] = 1.2, ["RoomOpens"] = 1.6, ["ChapterOpens"] = 2.9, ["EventScene"] = 1.4 };
    const double AfterTalk = 2.36;

    const double Shoulder = 0.4, FarthestView = 7.5, WayIn = 2.2;

    /// <summary>A narrator, and somebody who only writes until she comes home.</summary>
    static readonly string[] absent = ["0", "10"];

    /// <summary>What is still said in the scene of a chapter's last task, before its photo is taken.</summary>
    static readonly Dictionary<int, int> lastWords = new() { [10062] = 30202, [10075] = 30203 };

    readonly ILookup<int, SourceRow> lines = SourceSheet.Read(content, "story").Rows.ToLookup(static line => line.Int("group"));
    readonly Dictionary<int, SourceRow> directions = SourceSheet.Read(content, "directions").Rows.ToDictionary(static row => row.Int("group"));
    readonly SourceSheet footprints = SourceSheet.Read(content, "footprints");
    readonly ILookup<string, string> things = SourceSheet.Read(content, "stage").Rows.ToLookup(static row => row["room"], static row => row["object"]);
    readonly ILookup<int, SourceRow> photos = SourceSheet.Read(content, Path.Combine("Tables", "Photo")).Rows.ToLookup(static photo => photo.Int("ActiveTask"));

    public void Write(TableFiles files)
    {
        foreach (var task in villa.Tasks)
        {
            var path = $"Cutscenes/{villa.RoomOfTask(task.Id).Chapter}/{(task.IsSide ? "T_side_task" : "T_task")}{task.Id}";
            var piece = villa.PieceCalled(task.Object);
            var choice = piece.Tasks[^1] == task.Id ? $"<Change of=\"Story/Villa/Choice\" SkinId=\"{piece.Skin}\"/>" : "<Remove of=\"Story/Villa/Choice\"/>";
            files.Add(path + ".xml", Scene("TaskDone", piece, task.Id, [LastLook(piece), $"<Change of=\"Story/Villa/Built\" taskId=\"{task.Id}\"/>", choice, .. PhotosOf(task.Id), .. GiftOf(task.Id), .. LetterOf(task)]));
            if (task.Seconds > 0)
                files.Add(path + "_s.xml", Scene("TaskBegun", piece, task.Id + BegunGroups, [CountdownOf(piece, task.Id)]));
        }
    }

    /// <summary>A room opens for the first time.</summary>
    public void WriteOpenings(TableFiles files)
    {
        foreach (var room in villa.RoomsToMend.Where(room => lines.Contains(RoomGroups + room.Number)))
        {
            var first = villa.Tasks.First(task => task.Id == room.FirstTask);
            var piece = villa.PieceCalled(first.Object);
            files.Add($"Cutscenes/10001/T_h_task{RoomGroups + room.Number}.xml", Scene(BeginsChapter(room) ? "ChapterOpens" : "RoomOpens", piece, RoomGroups + room.Number, [DoorOf(room)]));
        }
    }

    /// <summary>The first door of a chapter tells its name, any other the room's.</summary>
    string DoorOf(Room room) => BeginsChapter(room)
        ? $"<Change of=\"Story/Villa/Door\" word=\"{room.Word}\" chapter=\"{room.Chapter}\" title=\"ChapterName_{room.Chapter}\"/>"
        : $"<Change of=\"Story/Villa/Door\" word=\"{room.Word}\" title=\"Room_{room.Number}\"/>";

    bool BeginsChapter(Room room) => villa.RoomsToMend.First(other => other.Chapter == room.Chapter) == room;

    /// <summary>
    /// An event begins, or is over. Wherever the player is in the story, its place is there already. In between, a piece that was won can appear in its
    /// place, and a decoration beside it, such as a dish on its table.
    /// </summary>
    public void WriteEvents(TableFiles files)
    {
        foreach (var scene in SourceSheet.Read(content, "scenes").Rows)
        {
            var piece = villa.PieceCalled(scene["object"]);
            files.Add($"Cutscenes/10001/{TaskTables.CutsceneOf(scene)}.xml", Scene("EventScene", piece, scene.Int("task"), scene["appears"] == "yes" ? [AppearanceOf(scene.Int("task"), piece)] : EntranceOf(scene["shows"])));
        }
    }

    /// <summary>When all has been said, the player sees where the event has its place.</summary>
    static string[] EntranceOf(string place) => place.Split(' ') is [var x, var z]
        ? [$"<Group name=\"Entrance\"><Track><CameraShot at=\"1.5\" length=\"0.6\" place=\"{x} 0 {z}\" viewSize=\"5\"/></Track></Group>"]
        : [];

    /// <summary>A decoration is not there before, even if the player has just arrived.</summary>
    string AppearanceOf(int task, Furniture piece)
    {
        var decoration = villa.Decorations.FirstOrDefault(decoration => decoration.Task == task);
        var hidden = decoration is null ? "" : $"<SetObjSkinIdx at=\"0\" ObjId=\"{decoration.Object}\" Index=\"-1\"/>";
        return $"<Group name=\"Won\"><Track>{hidden}<TaskBuiltEvent at=\"1\" taskId=\"{decoration?.Task ?? piece.Tasks[^1]}\"/></Track></Group>";
    }

    static string CountdownOf(Furniture piece, int task) =>
        $"<Change of=\"Story/Villa/Countdown\" taskId=\"{task}\" place=\"{piece.Camera[0]} 0 {piece.Camera[2]}\"/>";

    /// <summary>When all has been said, the camera comes back to what was built, and rests on its room even if that hangs high.</summary>
    static string LastLook(Furniture piece)
    {
        const double behindMiddle = 2;
        var z = Math.Min(piece.Camera[2], piece.Room.Camera[2] + behindMiddle);
        return $"<Change of=\"Story/Villa/LastLook\" place=\"{piece.Camera[0]} {piece.Camera[1]} {z}\" viewSize=\"{piece.Camera[3]}\"/>";
    }

    /// <summary>Taken when everything has been said.</summary>
    IEnumerable<string> PhotosOf(int task)
    {
        var talk = lastWords.TryGetValue(task, out var group) ? $"{PlaceOf(group, 2.2, 0.15)}<DialogEvent at=\"2.3\" DialogId=\"{group}\"/>" : "";
        return photos[task].Select(photo => $"<Group name=\"Album\"><Track>{talk}<PopPhotoEvent at=\"2.4\" PhotoId=\"{photo["Id"]}\"/></Track></Group>");
    }

    /// <summary>The light in which people meet, the music, a piece of furniture that moves, the place if it is another than the villa, and what is seen of another one before they talk, or once they have solved a riddle. Time may have passed in the dark; in the end somebody may have a reward, or leave the player to look and listen.</summary>
    string[] MoodOf(string kind, int group)
    {
        if (!directions.TryGetValue(group, out var direction))
            return [];

        var light = direction["light"] switch { "night" => "<NightMode at=\"0.1\"/>", "evening" => "<EveningMode at=\"0.1\"/>", _ => "" };
        var music = direction["music"] is { Length: > 0 } tune
            ? $"<PlaySoundAtPointAudioEvent at=\"1\" Clip=\"{Known(tune)}\" IsMusic=\"true\"/><PlayBGMusicEvent at=\"2.5\"/>"
            : "";
        var glimpse = Backdrop(direction["glimpse"], kind == "RoomOpens" ? AfterRiddle : AfterChoice, 0.1, LookSeconds);
        var place = kind == "TaskDone" ? PlaceOf(group, AfterChoice, 0.5) : PlaceOf(group, 0.2, 2.15);
        var moves = direction["moves"].Split(' ') is [var skin, var name] ? $"<PlaySkinAnimEvent at=\"1.9\" SkinId=\"{skin}\" AnimName=\"{name}\"/>" : "";
        var dark = direction["dark"] == "yes" ? "<BlackScreenEvent at=\"0\" fadeTime=\"0.45\" wait=\"0.1\"/>" : "";
        var reward = direction["reward"] is { Length: > 0 } id ? $"<ShowRewardEvent at=\"2.45\" RewardID=\"{id}\"/>" : "";
        var waits = direction["waits"] == "yes" ? "<WaitingForOperationEvent at=\"2.38\"/>" : "";
        var items = dark + light + music + glimpse + moves + place + reward + waits;
        return items == "" ? [] : [$"<Group name=\"Mood\"><Track>{items}</Track></Group>"];
    }

    static string Known(string tune) => typeof(TableSound).GetProperty(tune) is not null
        ? tune
        : throw new InvalidDataException($"directions.tsv: there is no music {tune}{Spelling.Hint(tune, typeof(TableSound).GetProperties().Select(static sound => sound.Name))}");

    string PlaceOf(int group, double at, double length) => Backdrop(WordOf(group, "place"), at, length);

    static string Backdrop(string scenery, double at, double length, int hold = 0) => scenery == ""
        ? ""
        : $"<BackdropAction at=\"{at}\" length=\"{length}\"{(hold > 0 ? $" hold=\"{hold}\"" : "")} scenery=\"{scenery}\"/>";

    /// <summary>The last piece of a chapter appears between dark bars, and after the photo comes the gift.</summary>
    string[] GiftOf(int task) => villa.ClosesChapter(task)
        ? ["<Group name=\"Gift\"><Track><BlackBarAction at=\"0\" length=\"1.7\"/><ChapterAwardEvent at=\"2.55\"/></Track></Group>"]
        : [];

    /// <summary>It is read at once. After a chapter's photo and gift it waits in the mail box instead.</summary>
    string[] LetterOf(VillaTask task) => task.Letter == 0 || villa.ClosesChapter(task.Id)
        ? []
        : [$"<Group name=\"Post\"><Track><ReceiveNewMailEvent at=\"2.45\" MailID=\"{task.Letter}\"/></Track></Group>"];

    string Scene(string kind, Furniture piece, int group, string[] more)
    {
        var people = PeopleOf(group);
        var who = people.Length == 0 ? "" : $" MapActors=\"{string.Join("; ", people.Select(static person => person.Id))}\"";
        var places = PlacesOf(piece, people);
        var (x, z, size) = ViewOf(piece, places);
        string[] parts =
        [
            $"<Change of=\"Story/Villa/View\" place=\"{x} 0 {z}\" viewSize=\"{size}\"/>",
            .. more,
            .. MoodOf(kind, group),
            TalkOf(group),
            .. HeldIn(group, talksAt[kind]),
            .. people.Zip(places, (person, place) => Stand(piece, kind, group, person, place, Goal(group, person.Id, people, places))),
        ];
        var length = GiftIn(group) is null ? "" : " duration=\"3.6\"";
        return $"<Cutscene base=\"Cutscenes/{kind}\"{length}{who}>\n  {string.Join("\n  ", parts)}\n</Cutscene>\n";
    }

    /// <summary>They talk where they stand, or on the telephone.</summary>
    string TalkOf(int group) =>
        !lines.Contains(group) ? "<Remove of=\"Story/People/Talk\"/>"
        : CallFrom(group) is { Length: > 0 } place ? $"<Remove of=\"Story/People/Talk\"/><Group name=\"Call\"><Track><VideoChatEvent at=\"2\" DialogId=\"{group}\" BgID=\"{place}\"/></Track></Group>"
        : $"<Change of=\"Story/People/Talk\" DialogId=\"{group}\"/>";

    /// <summary>The number of the place from which somebody calls; empty when all are here.</summary>
    string CallFrom(int group) => WordOf(group, "calls from");

    /// <summary>Those who speak, and those who only listen. Who calls is elsewhere, and whoever is in the dark is not seen yet.</summary>
    (string Id, bool IsLeft)[] PeopleOf(int group)
    {
        var speakers = lines[group].Where(static line => !absent.Contains(line["speaker"]) && line["side"] != "dark").DistinctBy(static line => line["speaker"]).Take(MostPeople)
            .Select(static line => (Id: line["speaker"], IsLeft: line["side"] == "left")).Where(person => person.IsLeft || CallFrom(group) == "");
        var listeners = WordOf(group, "with").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return [.. speakers, .. listeners.Select(static (id, index) => (id, index % 2 == 1))];
    }

    /// <summary>They stand beside the piece.</summary>
    IReadOnlyList<(double X, double Z)> PlacesOf(Furniture piece, (string Id, bool IsLeft)[] people) =>
        StandingIn(piece.Room).Around(piece, people.Select(static person => person.IsLeft));

    /// <summary>People and their work are seen in the upper half, above the portraits and what is said. From farther away when they stand far apart.</summary>
    static (double X, double Z, double Size) ViewOf(Furniture piece, IReadOnlyList<(double X, double Z)> places)
    {
        if (places.Count == 0)
            return (piece.Camera[0], piece.Camera[2], piece.Camera[3]);

        var x = (piece.Camera[0] + places.Average(static place => place.X)) / 2;
        var size = Math.Clamp((places.Max(place => Math.Abs(place.X - x)) + Shoulder) / HalfWidth, piece.Camera[3], FarthestView);
        return (Math.Round(x, 2), Math.Round(places.Average(static place => place.Z) - AbovePortraits * size, 2), Math.Round(size, 1));
    }

    /// <summary>They look at the piece, and at each other. Some come walking, or while another place is seen; some turn round to the others or go somewhere when all has been said.</summary>
    string Stand(Furniture piece, string kind, int group, (string Id, bool IsLeft) person, (double X, double Z) place, (double X, double Z)? goal)
    {
        var turn = person.IsLeft ? 90 : -90;
        var (x, z) = (Math.Round(place.X, 2), Math.Round(place.Z, 2));
        var isNew = IsAmong(group, "enters", person.Id);
        var comesUnseen = isNew && WordOf(group, "glimpse") != "";
        var comes = isNew && !comesUnseen;
        var turns = IsAmong(group, "turns", person.Id);
        var (fromX, fromZ) = comes ? StandingIn(piece.Room).Nearest(piece.Room, (x + (person.IsLeft ? -WayIn : WayIn), z - 1)) : (x, z);
        string[] steps =
        [
            If(true, $"<PlaceActor at=\"0\" place=\"{Math.Round(fromX, 2)} 0 {Math.Round(fromZ, 2)}\" turn=\"0 {(turns ? -turn : turn)} 0\"/>"),
            If(comesUnseen, $"<Absence at=\"0\" length=\"{AfterChoice + 0.1:0.##}\"/>"),
            If(comes, $"<SetDestinationEvent at=\"0.1\" place=\"{x} 0 {z}\" turn=\"0 {turn} 0\"/>"),
            If(turns, $"<TurnToTransfromEvent at=\"{talksAt[kind] - 0.05:0.##}\" turn=\"0 {turn} 0\"/>"),
            If(goal is not null, $"<SetDestinationEvent at=\"{AfterTalk}\" willPause=\"true\" place=\"{goal?.X:0.##} 0 {goal?.Z:0.##}\" turn=\"0 {(goal?.X < x ? -90 : 90)} 0\"/>"),
            If(Leaves(group, person.Id) is not null, $"<UnloadActorEvent at=\"{AfterTalk + 0.1:0.##}\" ActorId=\"{person.Id}\"/>"),
        ];
        return $"<Group name=\"Person-{person.Id}\" actor=\"@/{villa.Areas[piece.Room.Area]["root"]}/Actors/{person.Id}\"><Track>{string.Concat(steps)}</Track></Group>";

        static string If(bool isSo, FormattableString item) => isSo ? FormattableString.Invariant(item) : "";
    }

    /// <summary>Where somebody goes in the end: away, or to the one who gets what they hold.</summary>
    (double X, double Z)? Goal(int group, string person, (string Id, bool IsLeft)[] people, IReadOnlyList<(double X, double Z)> places)
    {
        const double armsLength = 0.95;
        if (Leaves(group, person) is { } away)
            return away;

        if (GiftIn(group) is not { } gift || gift.From != person)
            return null;

        var (from, to) = (places[Array.FindIndex(people, one => one.Id == person)], places[Array.FindIndex(people, one => one.Id == gift.To)]);
        return (to.X + (from.X > to.X ? armsLength : -armsLength), to.Z);
    }

    /// <summary>Something small that is in somebody's hand while they talk, and in another's when they have met.</summary>
    string[] HeldIn(int group, double talk) => GiftIn(group) is not var (from, to, picture)
        ? []
        :
        [
            $"<Object name=\"Held\" active=\"false\" scale=\"1.3\"><SpriteView sprite=\"{picture}\"/></Object>",
            $"<Group name=\"Handing\" actor=\"@~/Held\"><Track><ChangeModelSetParent at=\"{talk - 0.1:0.##}\" ActorID=\"{from}\"/><ChangeModelSetParent at=\"{AfterTalk + 0.3:0.##}\" ActorID=\"{to}\"/></Track></Group>",
        ];

    (string From, string To, string Picture)? GiftIn(int group) => WordOf(group, "gives").Split(' ') is [var from, var to, var picture] ? (from, to, picture) : null;

    (double X, double Z)? Leaves(int group, string person) => WordOf(group, "leaves").Split(' ') is [var who, var x, var z] && who == person
        ? (double.Parse(x), double.Parse(z))
        : null;

    bool IsAmong(int group, string column, string person) => WordOf(group, column).Split(' ').Contains(person);

    string WordOf(int group, string column) => directions.TryGetValue(group, out var direction) ? direction[column] : "";

    Standing StandingIn(Room room) => new(footprints, [.. things[room.Id]]);
}
