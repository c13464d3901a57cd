namespace Petalwheel.ContentTool;

/// <summary>Proves that every word and every level keeps its rules.</summary>
public static class LevelCheck
{
    public static int Run(string content)
    {
        var findings = Look(content);
        foreach (var line in findings.Lines)
            Console.WriteLine(line);

        Console.WriteLine(findings.Lines.Count == 0 ? "Words and levels are sound." : $"{findings.Lines.Count} faults in words and levels.");
        return findings.Lines.Count == 0 ? 0 : 1;
    }

    public static Findings Look(string content)
    {
        var findings = new Findings();
        GlossaryRules.Check(Glossary.Read(content), NeverWords.Read(content), findings);
        return findings;
    }
}
