namespace Petalwheel.Story;

/// <summary>What a step of a clip does: lets people speak, changes the background, or ends the story.</summary>
public enum ChoiceStepType { Dialog, Transition, End }

public sealed record ChoiceStepConfig(ChoiceStepType stepType, string[] addtionParams);

/// <summary>What happens from one choice to the next.</summary>
public sealed record ChoiceClipConfig(string clipName, List<ChoiceStepConfig> steps);

/// <summary>All clips of all stories.</summary>
public sealed record ChoiceEpisodeConfig(List<ChoiceClipConfig> clips)
{
    /// <summary>
    /// A clip is a list of groups and their backgrounds, "101_3,102". The background changes before people speak; the story ends after a clip whose last
    /// group is an ending.
    /// </summary>
    public static ChoiceEpisodeConfig FromTables()
    {
        var endings = Table.ChoiceEnd.GetAll().Select(static ending => ending.EndGroupID).ToHashSet();
        return new ChoiceEpisodeConfig(Table.ChoiceClip.GetAll().ConvertAll(row =>
        {
            var groups = Table.string2ArrayString(row.StepStr);
            List<ChoiceStepConfig> steps = [.. groups.SelectMany(StepsOf)];
            var last = groups[^1].Split('_')[0];
            if (endings.Contains(Number(last)))
                steps.Add(new ChoiceStepConfig(ChoiceStepType.End, [last]));

            return new ChoiceClipConfig(NameOf(Number(groups[0].Split('_')[0])), steps);
        }));
    }

    /// <summary>The clip that begins with a group.</summary>
    public static string NameOf(int group) => $"C_task{group:00}";

    static IEnumerable<ChoiceStepConfig> StepsOf(string element)
    {
        var parts = element.Split('_');
        if (parts.Length > 1)
            yield return new ChoiceStepConfig(ChoiceStepType.Transition, ["BG" + parts[1].PadLeft(3, '0')]);

        yield return new ChoiceStepConfig(ChoiceStepType.Dialog, [parts[0]]);
        if (parts.Length > 2)
            yield return new ChoiceStepConfig(ChoiceStepType.End, [parts[2]]);
    }

    static int Number(string text) => int.Parse(text);
}
