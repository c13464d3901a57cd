/*
 * Picks the action for the words typed after levels and answers its exit code. Checking, exporting
 * and drawing work from the files as they stand, while make and remake let a LevelFactory collect
 * new texts in memory, which Write then hands to MadeFiles.
 */
namespace Petalwheel.ContentTool;

/// <summary>Everything about words and boards: <c>levels …</c></summary>
static class LevelsCommand
{
    /// <summary>
    /// A pattern fits only with the right number of words, so remake without a level ends in Help.
    /// Numbers that do not parse throw.
    /// </summary>
    public static int Run(string content, string[] words) => words switch
    {
        ["check"] => LevelCheck.Run(content),
        ["remake", var sheet, var level] => Remake(content, LevelSheets.Find(sheet), int.Parse(level)),
        ["export", .. var folder] => LevelTablesExport.Run(content, folder is [var other] ? other : LevelTablesExport.UsualFolder),
        ["mosaic", var file] => PaintedMosaic.Run(file),
        ["show", var sheet, var level] => Show(content, sheet, int.Parse(level)),
        ["sheet", var sheet, var first, var last, var file] => Draw(content, sheet, int.Parse(first), int.Parse(last), file),
        ["words"] => BonusList.Run(content),
        ["make"] => Make(content),
        _ => Help(),
    };

    static int Show(string content, string sheet, int id)
    {
        // Find comes first so that a mistyped sheet is answered with the names there are. The
        // level is sought by id, not place: the seventh of ClockLevels is 2002.
        var level = LevelFiles.ReadSheet(content, LevelSheets.Find(sheet).Name).FirstOrDefault(level => level.Id == id)
            ?? throw new InvalidDataException($"{sheet} has no level {id}.");
        Console.WriteLine($"{sheet} {id}, wheel {string.Join(' ', level.Board.Wheel.AsEnumerable())}\n");
        foreach (var line in level.Board.ToLines().Split('\n'))
            Console.WriteLine(string.Join(' ', line.Replace('.', '·').AsEnumerable()));
        Console.WriteLine($"\n{string.Join(", ", level.Board.Answers.Select(answer => answer.Word + (answer.IsAlone ? " (alone)" : "")))}");
        return 0;
    }

    static int Draw(string content, string sheet, int first, int last, string file)
    {
        // Both ends are included and are ids, so 1001 to 1005 draws the first five of ClockLevels.
        // The name goes straight to the file, without Find.
        BoardPicture.Save([.. LevelFiles.ReadSheet(content, sheet).Where(level => level.Id >= first && level.Id <= last).Select(level => ($"{level.Id}", level.Board))], file);
        return 0;
    }

    static int Make(string content)
    {
        var factory = new LevelFactory(content);
        factory.MakeAll();
        return Write(content, factory.Files);
    }

    static int Remake(string content, LevelSheet sheet, int id)
    {
        var factory = new LevelFactory(content);
        // Also adds a line to the list of remade levels, so each call asks for the next edition:
        // with one line already there for this place, it makes edition 2.
        factory.Remake(sheet, id);
        // Must come before Show, which reads the sheet from its file and would otherwise print the
        // old board.
        Write(content, factory.Files);
        return Show(content, sheet.Name, id);
    }

    static int Write(string content, IReadOnlyDictionary<string, string> files)
    {
        // The count covers what was written, and 0 means that nothing was; either way the command
        // succeeds.
        var written = MadeFiles.Write(content, files);
        Console.WriteLine(written == 0 ? "All levels are as they were." : $"{written} files written.");
        return 0;
    }

    /// <summary>
    /// Answers 1, so a script notices a mistyped command.
    /// </summary>
    static int Help()
    {
        Console.WriteLine("""
            levels check                            proves every word and every level
            levels make                             makes all levels anew, always the same ones
            levels remake SHEET LEVEL               gives one level another board and leaves the others alone
            levels show SHEET LEVEL                 prints a board, for example Word 42
            levels sheet SHEET FIRST LAST FILE.png  draws many boards on one picture
            levels export [FOLDER]                  writes the tables that the level viewers of the game read
            levels mosaic FILE                      checks what the palette editor has saved, and prints it as Words/mosaics.txt wants it
            levels words                            makes the list of bonus words
            """);
        return 1;
    }
}
