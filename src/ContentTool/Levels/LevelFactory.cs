using System.Collections.Concurrent;

namespace Petalwheel.ContentTool;

/// <summary>Makes every level file anew, always the same ones.</summary>
public sealed class LevelFactory
{
    const string Remade = "Words/remade.txt", PaletteGroup = "LevelGroupPalette";

    readonly WordBook words;
    readonly WheelCatalog catalog;
    readonly string content;
    readonly ConcurrentDictionary<string, string> files = new();

    /// <summary>What the others have regard to: as it is made anew, or else as it stands in its file.</summary>
    IReadOnlyList<Chain>? chains;
    readonly ConcurrentDictionary<LevelSheet, IEnumerable<Board>> boards = new();

    public LevelFactory(string content)
    {
        this.content = content;
        words = WordBook.Read(content);
        catalog = new(words);
    }

    /// <summary>Text by path below the content folder.</summary>
    public IReadOnlyDictionary<string, string> Files => files;

    public void MakeAll()
    {
        chains = new ChainMaker(words, catalog).Make();
        foreach (var (path, text) in ChainMaker.Write(chains).Files)
            files[path] = text;

        foreach (var sheet in LevelSheets.Story)
            MakeSheet(sheet);
        Parallel.ForEach(LevelSheets.All.Except(LevelSheets.Story), sheet => MakeSheet(sheet));
        MakeDailyBoards();
        MakePalettes();
        WriteConfiguration();
    }

    /// <summary>Answers the text of the sheet's file.</summary>
    public string MakeSheet(LevelSheet sheet)
    {
        var made = MakeBoards(sheet);
        boards[sheet] = made.Values;
        return files[LevelSheet.PathOf(sheet.Name)] = sheet.Write(made);
    }

    /// <summary>Gives one level another board and leaves all others alone. A line in a file remembers it for the next time when all are made.</summary>
    public void Remake(LevelSheet sheet, int id)
    {
        var levels = LevelFiles.ReadSheet(content, sheet.Name);
        var place = levels.ToList().FindIndex(level => level.Id == id) + 1;
        if (place == 0)
            throw new InvalidDataException($"{sheet.Name} has no level {id}.");

        if (sheet == LevelSheets.Main && HandmadeBoards.Read(content).ContainsKey(place))
            throw new InvalidDataException($"{sheet.Name} {id} is drawn by hand, in {HandmadeBoards.File}.");

        var maker = new SheetMaker(words, catalog, sheet, MetBeside(sheet));
        foreach (var (index, level) in levels.Index())
            maker.Keep(index + 1, level.Board);
        maker.Make(place, sheet.PlanOf(place), ReadRemade(sheet.Name).Count(other => other == place) + 1);

        files[LevelSheet.PathOf(sheet.Name)] = sheet.Write(maker.Boards);
        File.AppendAllText(Path.Combine(content, Remade), $"{sheet.Name} {place}\n");
    }

    void MakeDailyBoards()
    {
        foreach (var (place, board) in MakeBoards(LevelSheets.Daily))
            files[LevelFiles.DailyBoard(place - 1)] = new LevelRecord(place - 1, board).Layout + "\n";
    }

    void MakePalettes()
    {
        var maker = new PaletteMaker(words, catalog, content);
        foreach (var sheet in PaletteMaker.Sheets)
            files[LevelSheet.PathOf(sheet)] = LevelSheet.Write(sheet, maker.MakeRows(sheet).Select(level => level.ToJson()), [], PaletteGroup);
        foreach (var (index, variants) in maker.MakeMosaics().Index())
            files[LevelSheet.PathOf($"{index + 1}")] = LevelSheet.Write($"{index + 1}", variants.Select(level => level.ToJson()), [], PaletteGroup);
    }

    /// <summary>First all boards in their order; then those that somebody wanted another edition of, so that the others stay as they are.</summary>
    IReadOnlyDictionary<int, Board> MakeBoards(LevelSheet sheet)
    {
        var maker = new SheetMaker(words, catalog, sheet, MetBeside(sheet));
        var handmade = sheet == LevelSheets.Main ? HandmadeBoards.Read(content) : [];
        foreach (var (place, board) in handmade)
            maker.Keep(place, board);

        for (var place = 1; place <= sheet.Count; place++)
        {
            if (!handmade.ContainsKey(place))
                maker.Make(place, sheet.PlanOf(place));
        }

        var editions = new Dictionary<int, int>();
        foreach (var place in ReadRemade(sheet.Name))
            maker.Make(place, sheet.PlanOf(place), editions[place] = editions.GetValueOrDefault(place) + 1);

        return maker.Boards;
    }

    /// <summary>Word chains stand between the levels of the story, and so do its sheets that are made earlier.</summary>
    List<MetBoard> MetBeside(LevelSheet sheet) => sheet.MetAt is null ? [] :
    [
        .. MetBoard.Of(chains ??= ChainMaker.Read(content)),
        .. LevelSheets.Story.TakeWhile(other => other != sheet).SelectMany(other => MetBoard.Of(other, boards.GetOrAdd(other, ReadBoards))),
    ];

    IEnumerable<Board> ReadBoards(LevelSheet sheet) => [.. LevelFiles.ReadSheet(content, sheet.Name).Select(level => level.Board)];

    IEnumerable<int> ReadRemade(string sheet) => File.ReadLines(Path.Combine(content, Remade))
        .Select(line => line.Split(' ')).Where(line => line[0] == sheet).Select(line => int.Parse(line[1]));

    void WriteConfiguration()
    {
        var lists = string.Join(",\n", LevelSheets.All.Select(sheet => (sheet.Name, sheet.Count)).Concat(PaletteMaker.Sheets.Select(sheet => (sheet, PaletteMaker.Count)))
            .Select(sheet => $"{{\"SheetName\": \"{sheet.Item1}\", \"Max\": {sheet.Item2}}}"));
        foreach (var language in (string[])["En", "DE"])
            files[$"GameData/LevelData/Level_{language}.json"] = $"{{\"class\": \"LevelConfig\", \"Language\": \"En\", \"list\": [\n{lists}\n]}}\n";
    }
}
