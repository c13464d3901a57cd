/*
 * Builds every generated file in memory and then either writes the files or reports those that
 * differ. Make hands one TableFiles and one TextCollection to the writers in turn, most of which
 * also draw on the same Villa. Run and Stale both start from a complete Make, so a sheet that is
 * refused stops the run before anything is written.
 */
namespace Petalwheel.ContentTool;

/// <summary>Makes the regular tables of content/TableJsons from the short sheets in content/Sources, where each fact stands once.</summary>
public static class TableBuild
{
    public static TableFiles Make(string content)
    {
        var files = new TableFiles();
        var texts = new TextCollection();
        var villa = new Villa(content);
        ConstantTables.Write(content, files, texts);
        MapTables.Write(villa, files, texts);
        SkinTables.Write(villa, files, texts);
        TaskTables.Write(villa, content, files, texts);
        LevelTables.Write(files, texts);
        StoryTables.Write(villa, content, files, texts);
        ConditionTables.Write(content, files);
        StageTemplates.Write(villa, content, files);
        SuitPictures.Write(villa, content, files);
        AreaPictures.Write(villa, content, files);
        SuitTables.Write(villa, files);
        PeopleTables.Write(villa, content, files);
        var cutscenes = new CutsceneTemplates(villa, content);
        cutscenes.Write(files);
        cutscenes.WriteOpenings(files);
        cutscenes.WriteEvents(files);
        PlainTables.Write(content, files);
        // The order in which a folder lists its files is not guaranteed, so sorting by ordinal
        // keeps the output the same on every machine.
        foreach (var sheet in Directory.GetFiles(Path.Combine(content, "Sources", "Texts"), "*.tsv").Order(StringComparer.Ordinal))
        {
            foreach (var row in SourceSheet.Read(content, Path.Combine("Texts", Path.GetFileNameWithoutExtension(sheet))).Rows)
                texts.Add(row["key"], row["EN"], row["CHA"]);
        }

        // This has to stay last: texts reach the files only here, and one added afterwards would
        // be missing from them.
        texts.WriteTo(files);
        return files;
    }

    /// <summary>Tables that say something else than their sheets.</summary>
    public static IEnumerable<string> Stale(string content) =>
        MadeFiles.Stale(content, Make(content).Files);

    public static int Run(string content)
    {
        var written = MadeFiles.Write(content, Make(content).Files);
        Console.WriteLine(written == 0 ? "All tables are up to date." : $"{written} tables written.");
        return 0;
    }
}
