/*
 * Checks the server's mails, calendar, rivals and contest against the tables, texts, screens and
 * pictures of the game. Check reads the files one after another and hands their nodes to the other
 * methods, which work on the raw JSON. In the calendar, everyRow holds the values that an event's
 * own row may leave out. Some cells of an event may be arrays with a value for each run, and
 * InTurn lets these be read like single values.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Ui;

namespace Petalwheel.ContentTool;

/// <summary>What the server hands out names goods, texts, conditions, levels and portraits that the game has.</summary>
static class ServerRules
{
    /// <summary>
    /// Comments and trailing commas are allowed in these files; with the default options the parser
    /// would throw on them.
    /// </summary>
    static readonly JsonDocumentOptions forgiving = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    /// <summary>
    /// The columns that everyRow and the rows of events may use, taken from the public properties
    /// of GMTableActivityConfig.
    /// </summary>
    static readonly string[] columns = [.. typeof(GMTableActivityConfig).GetProperties(BindingFlags.Instance | BindingFlags.Public).Select(static column => column.Name)];

    public static void Check(string content, Findings findings)
    {
        var folder = Path.Combine(content, "Server");
        // Content without a Server folder passes. Once the folder exists, the four files read
        // below must be there too, because Read throws on a missing one.
        if (!Directory.Exists(folder))
            return;

        foreach (var mail in Read(folder, "mails.json").AsArray())
            CheckMail(mail!, findings);

        // The keys are the names that LevelSheet may use in an event.
        var sheets = LevelFiles.ReadConfiguration(content);
        var calendar = Read(folder, "calendar.json");
        // The common values are checked once here, so a wrong column among them is not repeated
        // for each event.
        CheckColumns("Server/calendar.json, everyRow", calendar["everyRow"]!, findings);
        foreach (var plan in calendar["events"]!.AsArray())
        {
            // CheckEvent and CheckLook both need the row, so a plan without one is left out.
            if (plan!["row"] is not { } row)
                continue;

            CheckEvent($"{plan["family"]}", row, sheets, findings);
            CheckLook(plan, calendar["everyRow"]!, findings);
        }

        foreach (var head in Read(folder, "rivals.json")["heads"]!.AsArray().Select(head => (int)head!).Where(head => Table.Head.Get(head) is null))
            findings.Add($"Server/rivals.json: Head has no row {head}.");

        CheckContest(Read(folder, "contest.json"), findings);
    }

    /// <summary>Rivals of the contest can only wear what there is.</summary>
    static void CheckContest(JsonNode contest, Findings findings)
    {
        // Outfits come from the lists of all themes and from "always", each a string of numbers
        // that is split into the ids of clothes.
        var outfits = contest["themes"]!.AsObject().SelectMany(theme => theme.Value!.AsArray()).Concat(contest["always"]!.AsArray()).SelectMany(outfit => Table.string2ArrayInt($"{outfit}"));
        // "looks" holds lists of plain ids, which join those of the outfits. Distinct then reports
        // a missing id once, however many outfits use it.
        foreach (var id in outfits.Concat(contest["looks"]!.AsArray().SelectMany(list => list!.AsArray()).Select(id => (int)id!)).Distinct().Where(id => Table.Dress.Get(id) is null))
            findings.Add($"Server/contest.json: Dress has no row {id}.");
    }

    static void CheckMail(JsonNode mail, Findings findings)
    {
        var place = $"Server/mails.json, {mail["key"]}";
        foreach (var key in new[] { $"{mail["title"]}", $"{mail["content"]}" }.Where(key => !Texts.Exists(key)))
            findings.Add($"{place}: there is no text '{key}'");

        // Goods are parted by ; and their numbers by :, which becomes a comma for string2ArrayInt.
        // "5:10;7:1" gives [5, 10] and [7, 1], and only the first number of each is looked up. A
        // mail without an attachment gives an empty string and so no goods.
        foreach (var goods in $"{mail["attachment"]}".Split(';', StringSplitOptions.RemoveEmptyEntries).Select(goods => Table.string2ArrayInt(goods.Replace(':', ','))))
        {
            // Below 0 stand things that a letter does, not goods.
            if (goods[0] >= 0 && Table.Goods.Get(goods[0]) is null)
                findings.Add($"{place}: Goods has no row {goods[0]}");
        }
    }

    static void CheckEvent(string family, JsonNode row, Dictionary<string, int> sheets, Findings findings)
    {
        var place = $"Server/calendar.json, {family}";
        CheckColumns(place, row, findings);
        // Each value of UIName and LevelUI may itself name several screens, parted by commas, so
        // arrays are opened first and names split after.
        foreach (var screen in InTurn(row["UIName"]).Concat(InTurn(row["LevelUI"])).SelectMany(static names => $"{names}".Split(',')).Where(static name => name != "" && !UIManager.HasScreen(name)))
            findings.Add($"{place}: there is no screen {screen}");

        // Condition and CurrencyID are cast to a single number, so unlike UIName they cannot be
        // arrays.
        if (row["Condition"] is { } condition && !Conditions.Exists((int)condition))
            findings.Add($"{place}: there is no condition {condition}");

        if (row["CurrencyID"] is { } currency && (int)currency != 0 && Table.Goods.Get((int)currency) is null)
            findings.Add($"{place}: Goods has no row {currency}");

        foreach (var column in new[] { "PreTaskId", "LastTaskId" })
        {
            // An absent column comes out of InTurn as one null, which becomes task 0, and Missing
            // finds nothing wrong with that. OfType drops the null answers, so only real findings
            // remain.
            foreach (var what in InTurn(row[column]).Select(task => SceneRules.Missing(column, (int)(task ?? 0))).OfType<string>())
                findings.Add($"{place}, {column}: {what}");
        }

        // An absent or empty LevelSheet names no levels and passes.
        foreach (var levels in InTurn(row["LevelSheet"]).Select(static sheet => $"{sheet}").Where(levels => levels != "" && !sheets.ContainsKey(levels)))
            findings.Add($"{place}: there are no levels {levels}");
    }

    static void CheckColumns(string place, JsonNode row, Findings findings)
    {
        foreach (var column in row.AsObject().Select(static cell => cell.Key).Where(static name => !columns.Contains(name)))
            findings.Add($"{place}: there is no column {column}{Spelling.Hint(column, columns)}");
    }

    /// <summary>The values of a cell, of which each run takes the next.</summary>
    static IEnumerable<JsonNode?> InTurn(JsonNode? cell) => cell as JsonArray ?? (IEnumerable<JsonNode?>)[cell];

    /// <summary>What a player sees of an event before he opens it: its button, its announcement and their words.</summary>
    static void CheckLook(JsonNode plan, JsonNode usual, Findings findings)
    {
        // The event's own value goes before the one in everyRow, and then the placeholders are
        // filled: "{family}_Title" in the family Race becomes "Race_Title". A column that stands
        // in neither gives an empty string.
        string Of(string column) => $"{plan["row"]![column] ?? usual[column]}".Replace("{family}", $"{plan["family"]}").Replace("{type}", $"{plan["type"]}");

        // Only the value 0 turns the announcement off, so an event without PopAnnouncementType in
        // either place counts as announced.
        var (isAnnounced, hasPage) = (Of("PopAnnouncementType") != "0", Of("IsInActivityEntry") == "true");
        // A picture is asked for only where it would be seen: the announcement's if there is one,
        // the button's if the event has a page. The title and the help below are needed for
        // either.
        string[] pictures = [.. isAnnounced ? [Of("AnnouncementImagePath")] : Array.Empty<string>(), .. hasPage ? [PathMapper.getActivityEnterIcon(Of("EnterIcon"))] : Array.Empty<string>()];
        string[] texts = [.. isAnnounced ? [Of("AnnouncementText")] : Array.Empty<string>(), .. isAnnounced || hasPage ? [Of("Title"), Of("HelpDesc")] : Array.Empty<string>()];
        foreach (var picture in pictures.Where(static picture => !GameLoop.Current.Assets.Has(typeof(Sprite), picture)))
            findings.Add($"Server/calendar.json, {plan["family"]}: there is no picture {picture}");

        // Of does not fill {season}, so a key that still holds it cannot be looked up and is
        // passed over.
        foreach (var key in texts.Where(static key => key != "" && !key.Contains("{season}") && !Texts.Exists(key)))
            findings.Add($"Server/calendar.json, {plan["family"]}: there is no text '{key}'");
    }

    static JsonNode Read(string folder, string file) => JsonNode.Parse(File.ReadAllText(Path.Combine(folder, file)), documentOptions: forgiving)!;
}
