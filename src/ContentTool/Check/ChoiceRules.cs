/*
 * Checks the stories with choices by playing all their ways on paper. Check first looks at the
 * clips and their backgrounds, then gives each story number found in the clip ids a Reader of its
 * own. The Reader checks the story's lines, and Follow goes from group to clip to the choices at
 * its end, collecting the groups and endings it meets. What was not collected is reported
 * afterwards, so those reports depend on Follow having finished.
 */
using Petalwheel.Boot;
using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>Stories with choices: whatever the player chooses leads on, and in the end to one of several endings.</summary>
static class ChoiceRules
{
    /// <summary>
    /// A way whose Count is 0 is the one for a player in other clothes, and each choice of Type 0
    /// needs at least one.
    /// </summary>
    const int NoOutfit = 0, FewestEndings = 2;

    static readonly string[] moods = ["calm", "happy", "laughing", "sad", "surprised", "cross", "thoughtful"];

    public static void Check(Findings findings)
    {
        // Clips are found by name from here on; two clips of the same name would end the check
        // with an exception.
        var clips = ChoiceEpisodeConfig.FromTables().clips.ToDictionary(static clip => clip.clipName);
        new SheetRules<TableChoiceClip, int>(Table.ChoiceClip, findings)
            .Must("StepStr", "every group needs a background", static clip => clip.StepStr.Split(',').All(static group => group.Contains('_')));
        // The first parameter of a transition names the place. Distinct keeps a place that many
        // clips share from being reported many times.
        foreach (var place in clips.Values.SelectMany(static clip => clip.steps).Where(static step => step.stepType == ChoiceStepType.Transition).Select(static step => step.addtionParams[0]).Distinct())
        {
            if (!GameLoop.Current.Assets.Has(AssetKind.Puppet, PathMapper.getStoryBackgroundByName(place)))
                findings.Add($"Stories play at {place}, which nobody has drawn.");
        }

        // The story is the clip id without its last two digits: clips 301 and 302 both belong to
        // story 3, which is read once.
        foreach (var story in Table.ChoiceClip.GetAll().Select(static clip => clip.Id / 100).Distinct())
            new Reader(story, clips, findings).Read();
    }

    /// <summary>Takes every way through one story.</summary>
    sealed class Reader(int story, Dictionary<string, ChoiceClipConfig> clips, Findings findings)
    {
        readonly HashSet<int> groups = [], endings = [];

        public void Read()
        {
            _ = Table.Choice.GetChoiceListByGroupID(story * 100);
            // The numbers nest: in story 3 the groups run from 300 to 399 and the line ids from
            // 30000 to 39999. Roles from 1000 on are exempt from the mood and role rules and need
            // a text name_ with their number instead.
            new SheetRules<TableChoice, int>(Table.Choice, findings)
                .Must("Id", "belongs into another file", line => line.Id / 10000 == story && line.GroupId / 100 == story)
                .Must("SelectBtnContent", "must be as many as the choices", line => line.Type != 0 || line.SelectBtnContent.Length == line.SelectBtnData.Count)
                .Must("SelectBtnData", "has no way for other clothes", line => line.Type == 0 || line.SelectBtnData.Exists(static way => way.Count == NoOutfit))
                .Must("RoleEmoj", "is no mood that people know", line => line.RoleId is 0 or >= 1000 || moods.Contains(line.RoleEmoj))
                .Refers("RoleId", Table.Role, line => line.RoleId is 0 or >= 1000 ? "" : $"{line.RoleId}")
                .Text("RoleId", line => line.RoleId >= 1000 ? $"name_{line.RoleId}" : "");
            // A story begins at its group 1, so story 3 starts at 301.
            Follow(story * 100 + 1);
            if (endings.Count < FewestEndings)
                findings.Add($"Story {story}: only {endings.Count} endings can be reached.");

            // These are the groups that have lines but were met neither as the start of a clip nor
            // as a dialog within one.
            foreach (var group in Table.Choice.GetAll().Select(static line => line.GroupId).Distinct().Except(groups))
                findings.Add($"Story {story}: nothing leads to group {group}.");

            foreach (var ending in Table.ChoiceEnd.GetAll().Where(ending => ending.EndGroupID / 100 == story))
            {
                // An ending with a photo needs just one of its NecessaryID groups to be among
                // those met.
                if (ending.PicTaskID > 0 && !ending.NecessaryID.Any(groups.Contains))
                    findings.Add("ChoiceEnd", ending.Id, "NecessaryID", "lies on no way through the story, so nobody finds the photo");
            }
        }

        /// <summary>
        /// Goes through the clip that a group begins, then calls itself for each choice at its end.
        /// The clip is named by the first line of the group; a group without lines gives an empty
        /// name.
        /// </summary>
        void Follow(int first)
        {
            var name = Table.Choice.GetChoiceListByGroupID(first).FirstOrDefault()?.CutSceneName ?? "";
            if (!clips.TryGetValue(name, out var clip))
            {
                findings.Add($"Story {story}: group {first} begins no clip.");
                return;
            }

            // A group already met is not followed again. This ends stories that lead back to
            // themselves, and ways that join are walked once.
            if (!groups.Add(first))
                return;

            List<TableChoice> lines = [];
            foreach (var step in clip.steps)
            {
                if (step.stepType == ChoiceStepType.End)
                {
                    // An End step closes this way: later steps are not looked at, and no choice is
                    // demanded.
                    endings.Add(int.Parse(step.addtionParams[0]));
                    return;
                }

                if (step.stepType != ChoiceStepType.Dialog)
                    continue;

                // The lines still come from the dialog before this one. A choice must stand in the
                // last dialog, because only there are its ways followed.
                if (lines.Exists(static line => line.SelectBtnData.Count > 0))
                    findings.Add($"Story {story}: {name} goes on after a choice.");

                groups.Add(int.Parse(step.addtionParams[0]));
                lines = Table.Choice.GetChoiceListByGroupID(int.Parse(step.addtionParams[0]));
            }

            // The last line of the last dialog must offer the choice, and the Kind of each way is
            // the group it leads to.
            if (lines.LastOrDefault() is not { SelectBtnData: { Count: > 0 } ways })
                findings.Add($"Story {story}: {name} leads nowhere.");
            else
                ways.ForEach(way => Follow(way.Kind));
        }
    }
}
