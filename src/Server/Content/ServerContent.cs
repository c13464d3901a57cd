using System.Text.Json.Nodes;

namespace Petalwheel.Server.Content;

/// <summary>What designers and writers decide, read from the folder <c>content</c> when it is first needed.</summary>
sealed class ServerContent(string folder)
{
    readonly Lazy<List<EventPlan>> events = new(() => ContentFile.ReadList<EventPlan>(Path.Combine(folder, "Server", "calendar.json"), file => file["events"]));
    readonly Lazy<SheetBook> sheets = new(() => ReadSheets(folder));
    readonly Lazy<List<MailPlan>> mails = new(() => ContentFile.ReadList<MailPlan>(Path.Combine(folder, "Server", "mails.json"), file => file));
    readonly Lazy<RivalBook> rivals = new(() => ContentFile.ReadObject<RivalBook>(Path.Combine(folder, "Server", "rivals.json")));
    readonly Lazy<ContestBook> contest = new(() => ContentFile.ReadObject<ContestBook>(Path.Combine(folder, "Server", "contest.json")));
    readonly Lazy<JsonObject> constants = new(() => ContentFile.Read(Path.Combine(folder, "Server", "constants.json")).AsObject());
    readonly Lazy<Glossary> words = new(() => Glossary.Read(Path.Combine(folder, "Words", "glossary.tsv")));

    public IReadOnlyList<EventPlan> Events => events.Value;
    public SheetBook Sheets => sheets.Value;
    public IReadOnlyList<MailPlan> Mails => mails.Value;
    public RivalBook Rivals => rivals.Value;
    public ContestBook Contest => contest.Value;
    public JsonObject Constants => constants.Value;
    public Glossary Words => words.Value;

    static SheetBook ReadSheets(string folder)
    {
        var calendar = Path.Combine(folder, "Server", "calendar.json");
        return new SheetBook(
            Path.Combine(folder, "Server", "sheets"),
            ContentFile.ReadList<EventPlan>(calendar, file => file["events"]),
            ContentFile.Read(calendar)["everyRow"]!.AsObject());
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
