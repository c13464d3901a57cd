namespace Petalwheel.ContentTool;

/// <summary>The villa as its source sheets describe it: areas, rooms, furniture and the tasks that build it.</summary>
public sealed class Villa
{
    const int Large = 2;

    public Villa(string content)
    {
        Areas = SourceSheet.Read(content, "areas").Rows;
        Themes = SourceSheet.Read(content, "themes").Rows;
        Tasks = [.. SourceSheet.Read(content, "tasks").Rows.Select(row => new VillaTask(row))];
        Rooms = [.. SourceSheet.Read(content, "rooms").Rows.Select(row => new Room(row))];
        Furniture = [.. SourceSheet.Read(content, "furniture").Rows.Select(row => new Furniture(row, this))];
        Decorations = [.. SourceSheet.Read(content, "decorations").Rows.Select(row => new Decoration(row, this))];
        foreach (var task in Tasks)
            PieceCalled(task.Object);

        if (Furniture.FirstOrDefault(static piece => piece.Tasks.Length == 0) is { } forgotten)
            throw new InvalidDataException($"furniture.tsv: no task of tasks.tsv builds {forgotten.Object}.");

        if (RoomsToMend.FirstOrDefault(room => !Furniture.Any(piece => piece.Room == room && piece.Size == Large)) is { } empty)
            throw new InvalidDataException($"furniture.tsv: {empty.Id} has no large piece, by which suits are known.");
    }

    public IReadOnlyList<SourceRow> Areas { get; }
    public IReadOnlyList<SourceRow> Themes { get; }
    public IReadOnlyList<Room> Rooms { get; }
    public IReadOnlyList<Furniture> Furniture { get; }

    /// <summary>What live events put into the villa.</summary>
    public IReadOnlyList<Decoration> Decorations { get; }
    public IReadOnlyList<VillaTask> Tasks { get; }

    public IEnumerable<Room> RoomsToMend => Rooms.Where(room => room.HasTasks);

    public Room RoomOfSkin(int skin) => Rooms.FirstOrDefault(room => room.Number == skin / 1000)
        ?? throw new InvalidDataException($"furniture.tsv: no room of rooms.tsv has the number {skin / 1000}, where {skin} stands.");

    public Room RoomOfTask(int task) => RoomsToMend.FirstOrDefault(room => task >= room.FirstTask && task <= room.LastTask)
        ?? throw new InvalidDataException($"tasks.tsv: no room of rooms.tsv has task {task}.");

    public Room RoomCalled(string id) => Rooms.FirstOrDefault(room => room.Id == id)
        ?? throw new InvalidDataException($"There is no room '{id}' in rooms.tsv{Spelling.Hint(id, Rooms.Select(static room => room.Id))}");

    public Furniture PieceCalled(string name) => Furniture.FirstOrDefault(piece => piece.Object == name)
        ?? throw new InvalidDataException($"There is no '{name}' in furniture.tsv{Spelling.Hint(name, Furniture.Select(static piece => piece.Object))}");

    /// <summary>The last main task before this one, 0 before the first.</summary>
    public int MainTaskBefore(int task) => Tasks.LastOrDefault(other => other.Id < task && !other.IsSide)?.Id ?? 0;

    /// <summary>The task whose end opens this one; 0 for the first of a chapter.</summary>
    public int TaskThatOpens(int task) => MainTaskBefore(task) is > 0 and var before && RoomOfTask(before).Chapter == RoomOfTask(task).Chapter ? before : 0;

    public bool ClosesChapter(int task) => Tasks.Last(other => RoomOfTask(other.Id).Chapter == RoomOfTask(task).Chapter).Id == task;

    /// <summary>The condition that holds once a task is finished; 0 always holds.</summary>
    public static int ConditionOfTask(int task) => task == 0 ? 0 : 4000 + task - 10000;
}

public sealed class Room(SourceRow row)
{
    public int Number { get; } = row.Int("num");
    public string Id { get; } = row["id"];
    public string English { get; } = row["EN"];
    public string Chinese { get; } = row["CHA"];
    public int Area { get; } = row.Int("area");
    public int Chapter { get; } = row.Int("chapter");
    public int FirstTask { get; } = row.Int("first");
    public int LastTask { get; } = row.Int("last");
    public bool HasTasks => FirstTask > 0;

    /// <summary>What the wheel on its door has to spell.</summary>
    public string Word { get; } = row["word"];
    public double[] Camera { get; } = [row.Number("x"), 0, row.Number("z"), 8];
}

public sealed class VillaTask(SourceRow row)
{
    public int Id { get; } = row.Int("id");
    public string Object { get; } = row["object"];
    public string English { get; } = row["EN"];
    public string Chinese { get; } = row["CHA"];
    public int Stars { get; } = row.Int("stars");
    public int Seconds { get; } = row.Int("seconds");
    public bool IsSide { get; } = row["kind"] == "side";

    /// <summary>What somebody writes when it is done; 0 for nothing.</summary>
    public int Letter { get; } = row.Int("letter");
}

/// <summary>A piece that tasks build, in as many variants as there are themes for it.</summary>
public sealed class Furniture(SourceRow row, Villa villa)
{
    public const double TapShake = 0.05;

    public int Skin { get; } = row.Int("skin");
    public string Object { get; } = row["object"];
    public string English { get; } = row["EN"];
    public string Chinese { get; } = row["CHA"];

    /// <summary>0 small, 1 medium, 2 large.</summary>
    public int Size { get; } = "SML".IndexOf(row["size"], StringComparison.Ordinal);
    public double[] Camera { get; } = [row.Number("x"), 0, row.Number("z"), row.Number("zoom")];

    /// <summary>How much it shakes when it is touched; below 0 it answers with a movement of its own.</summary>
    public double Shake { get; } = row["shake"] == "" ? TapShake : row.Number("shake");

    /// <summary>What belongs to one of its variants and comes and goes with it: "3 HallRunner".</summary>
    public (int Variant, string Object)? Brings { get; } = row["brings"].Split(' ') is [var variant, var thing] ? (int.Parse(variant), thing) : null;

    public Room Room => villa.RoomOfSkin(Skin);
    public int[] Tasks => [.. villa.Tasks.Where(task => task.Object == Object).Select(task => task.Id)];

    /// <summary>Festivals dress only the large pieces of the villa itself.</summary>
    public bool HasFestivalDress => Size == 2 && Room.Area == 0;
}

public sealed class Decoration(SourceRow row, Villa villa)
{
    public int Skin { get; } = row.Int("skin");
    public string Object { get; } = row["object"];
    public string English { get; } = row["EN"];
    public string Chinese { get; } = row["CHA"];

    /// <summary>So many, counted from 0, or their numbers if some are left out: "0 3".</summary>
    public IEnumerable<int> Variants { get; } = row["variants"].Split(' ') is [_, _, ..] numbers ? numbers.Select(int.Parse) : Enumerable.Range(0, row.Int("variants"));

    /// <summary>Its first variant does not have to be won.</summary>
    public bool IsFree { get; } = row["free"] == "yes";
    public string Kind { get; } = row["kind"];
    public int Task { get; } = row.Int("task");
    public double[] Camera { get; } = [row.Number("x"), 0, row.Number("z"), row.Number("zoom")];
    public Room Room { get; } = villa.RoomCalled(row["room"]);
}
