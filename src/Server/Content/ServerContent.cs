using System.Text.Json.Nodes;

namespace Petalwheel.Server.Content;

/// <summary>What designers and writers decide, read from the folder <c>content</c> when it is first needed.</summary>
sealed class ServerContent(string folder)
{
    readonly Lazy<SheetBook> sheets = new(() => ReadSheets(Path.Combine(folder, "Server")));
    readonly Lazy<List<MailPlan>> mails = new(() => ContentFile.ReadObject<List<MailPlan>>(Path.Combine(folder, "Server", "mails.json")));
    readonly Lazy<RivalBook> rivals = new(() => ContentFile.ReadObject<RivalBook>(Path.Combine(folder, "Server", "rivals.json")));
    readonly Lazy<ContestBook> contest = new(() => ContentFile.ReadObject<ContestBook>(Path.Combine(folder, "Server", "contest.json")));
    readonly Lazy<JsonObject> constants = new(() => ContentFile.Read(Path.Combine(folder, "Server", "constants.json")).AsObject());
    readonly Lazy<Dictionary<string, int>> levels = new(() => ReadLevels(Path.Combine(folder, "GameData", "LevelData", "Level_En.json")));
    readonly Lazy<Dictionary<int, int>> storyLevels = new(() => ReadConditions(Path.Combine(folder, "GameData", "ConditionData", "ConditionConfig.json")));
    readonly Lazy<Glossary> words = new(() => Glossary.Read(Path.Combine(folder, "Words", "glossary.tsv")));
    readonly Lazy<WordNet> otherWords = new(() => new(folder));

    public IReadOnlyList<EventPlan> Events => Sheets.Programme.Events;
    public SheetBook Sheets => sheets.Value;
    public IReadOnlyList<MailPlan> Mails => mails.Value;
    public RivalBook Rivals => rivals.Value;
    public ContestBook Contest => contest.Value;
    public JsonObject Constants => constants.Value;

    /// <summary>Reads what designers write, so that whoever starts the server hears of a mistake, and not the first player.</summary>
    public void Check()
    {
        if (!Directory.Exists(Path.Combine(folder, "Server")))
            throw new DirectoryNotFoundException($"{Path.GetFullPath(folder)} has no folder Server. The setting Content takes the game's folder \"content\".");

        _ = (Sheets, Mails, Rivals, Contest, Constants);
    }

    /// <summary>What a word means: our own glossary comes first.</summary>
    public IReadOnlyList<Meaning> Explain(string word) => words.Value.Explain(word) is { Count: > 0 } own ? own : otherWords.Value.Explain(word);

    /// <summary>A page that players read in their browser.</summary>
    public string PageOf(string name) => File.ReadAllText(Path.Combine(folder, "Server", name + ".html"));

    /// <summary>A file of the art packages beside this folder, or null when it is not there.</summary>
    public string? Package(string file) => Path.GetFullPath(Path.Combine(folder, "..", "art", "node_modules", file)) is var path && File.Exists(path) ? path : null;

    /// <summary>How many levels a run has of its own; no end when it has none or they are not here.</summary>
    public int LevelsOf(EventRun run) => run.Plan.Row?["LevelSheet"] is JsonValue sheet && levels.Value.TryGetValue(sheet.GetValue<string>(), out var count) ? count : int.MaxValue;

    /// <summary>How far in the story a player must be to take part in a run; out of reach when that is not known here.</summary>
    public int StoryLevelOf(EventRun run) =>
        run.Plan.Row?["Condition"] is JsonValue condition && storyLevels.Value.TryGetValue(condition.GetValue<int>(), out var level) ? level : int.MaxValue;

    static Dictionary<string, int> ReadLevels(string path) =>
        File.Exists(path) ? ContentFile.Read(path)["list"]!.AsArray().ToDictionary(static sheet => (string)sheet!["SheetName"]!, static sheet => (int)sheet!["Max"]!) : [];

    /// <summary>Of the game's conditions only those that ask for a level of the story.</summary>
    static Dictionary<int, int> ReadConditions(string path)
    {
        if (!File.Exists(path))
            return [];

        var file = ContentFile.Read(path);
        var levels = file["Conditions"]!.AsArray().Where(static row => (string?)row!["class"] == "CommonLevelCondition")
            .ToDictionary(static row => (int)row!["Id"]!, static row => int.Parse((string)row!["Args"]!));
        return file["ConditionDatas"]!.AsArray().Where(row => row!["CheckList"] is JsonArray { Count: 1 } list && levels.ContainsKey((int)list[0]!))
            .ToDictionary(static row => (int)row!["Id"]!, row => levels[(int)row!["CheckList"]![0]!]);
    }

    static SheetBook ReadSheets(string folder)
    {
        var sheets = Path.Combine(folder, "sheets");
        return new SheetBook(
            ContentFile.ReadObject<Programme>(Path.Combine(folder, "calendar.json")),
            Directory.Exists(sheets) ? Directory.GetFiles(sheets, "*.json").Order(StringComparer.Ordinal).ToDictionary(file => Path.GetFileNameWithoutExtension(file), ContentFile.Read) : []);
    }

    /// <summary>The folder <c>content</c> of this program: beside it or above it.</summary>
    public static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "Server")))
                return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException($"No folder content/Server beside or above {AppContext.BaseDirectory}. Name it with the setting Content.");
    }
}
