/*
 * Loads the content without a window and gathers all faults in one Findings object. Look sets up a
 * game loop, reads the tables and lets each group of rules add what it finds, while errors from
 * the game's log are collected alongside. Run adds the tables that no longer match their sheets,
 * prints the lines and turns them into an exit code.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>
/// Loads every table and follows every reference. In the game a missing row is silently skipped; here it is found and named.
/// </summary>
public static class ContentCheck
{
    /// <summary>
    /// Returns 0 when nothing was found and 1 otherwise, so a calling script can stop on faults.
    /// </summary>
    public static int Run(string content)
    {
        var findings = Look(content);
        foreach (var table in TableBuild.Stale(content))
            findings.Add($"{table} says something else than its sheet: run 'tables'.");

        foreach (var line in findings.Lines)
            Console.WriteLine(line);

        Console.WriteLine(findings.Lines.Count == 0 ? "The content is sound." : $"{findings.Lines.Count} faults in the content.");
        return findings.Lines.Count == 0 ? 0 : 1;
    }

    public static Findings Look(string content)
    {
        var findings = new Findings();
        void Listen(LogLine line)
        {
            if (line.Kind >= LogKind.Error)
                findings.AddFromGame(line.Message);
        }

        using var loop = new GameLoop();
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.AddFolder(content);
        // Listening starts before the first table is read, so that errors while loading count too.
        // The finally block ends it even after an early return or an exception; otherwise a second
        // Look would also feed the old findings.
        Log.Book.Written += Listen;
        try
        {
            Table.Init();
            // The rules below work on loaded rows, so with unreadable tables only the findings so
            // far are returned.
            if (!TableShape.CanBeRead(content, findings))
                return findings;

            foreach (var table in Table.All)
                findings.ReadFrom($"{table.GetType().Name["Table".Length..]}.json", table.Init);

            Texts.Check(content, findings);
            ColumnRules.Check(content, findings);
            ConstantRules.Check(findings);
            MapRules.Check(findings);
            SkinRules.Check(findings);
            TaskRules.Check(content, findings);
            GuideRules.Check(findings);
            StarRules.Check(content, findings);
            LevelRules.Check(findings);
            StoryRules.Check(findings);
            ChoiceRules.Check(findings);
            ShopRules.Check(findings);
            PeopleRules.Check(findings);
            ClothesRules.Check(findings);
            EventRules.Check(findings);
            ServerRules.Check(content, findings);
            EventSheetRules.Check(content, findings);
            LocalEventRules.Check(findings);
        }
        finally
        {
            Log.Book.Written -= Listen;
        }

        return findings;
    }
}
