/*
 * Checks the characters, dialogs, story chapters and paid cutscenes. Check begins with the roles,
 * whose rows it groups by RoldId so that CheckWindows can compare the variants of one character.
 * It then goes through the dialog files one at a time and ends with CheckBook.
 */
using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class StoryRules
{
    static readonly string[] dialogFiles = ["Dialog_1", "Dialog_2", "Dialog_3"];

    public static void Check(Findings findings)
    {
        var roles = new SheetRules<TableRole, string>(Table.Role, findings)
            .Shows("Id", role => PathMapper.getNPCIconByID(role.Id))
            .Shows("Id", role => PathMapper.getCharacterRolePicByID(role.Id))
            .Rows;
        foreach (var variants in roles.GroupBy(role => role.RoldId))
            CheckWindows(variants.Key, [.. variants], findings);

        foreach (var file in dialogFiles)
        {
            // The table works on the file chosen last, so this must come before the rules. After
            // the loop the last dialog file stays chosen.
            Table.Dialog.SpecifyFile(file);
            new SheetRules<TableDialog, int>(Table.Dialog, findings)
                .Must("GroupId", "belongs into another file", line => TableDialog.FileOf(line.GroupId) == file);
        }

        CheckBook(findings);
    }

    /// <summary>The stories that the player reads beside the villa's own.</summary>
    static void CheckBook(Findings findings)
    {
        new SheetRules<TableStoryBook, int>(Table.StoryBook, findings)
            .Must("Id", "must be below 10000", chapter => chapter.Id <= 9999)
            .Must("RoleID", "has no volume", chapter => Table.StoryVolume.Get(chapter.RoleID) is not null)
            .Must("StartGroupID", "has no lines", chapter => Table.Choice.GetChoiceListByGroupID(chapter.StartGroupID).Count > 0);
        // The pack must be the first item in the Content of its store product. A missing product
        // or an empty Content gives null and is reported as well.
        new SheetRules<TablePaidCutSceneConfig, int>(Table.PaidCutSceneConfig, findings)
            .Holds(1)
            .Must("StoreId", "sells another pack", pack => Table.Store.Get(pack.StoreId)?.Content.FirstOrDefault()?.Item == pack.Id);
    }

    /// <summary>At any point of the story exactly one variant of a character is in force.</summary>
    static void CheckWindows(string character, TableRole[] variants, Findings findings)
    {
        // A lone variant without windows has no other to clash with.
        if (variants.Length == 1 && variants[0].RoleTask.Count == 0)
            return;

        // Each window runs from its key to its value. When one window begins where another ends,
        // both sorted lists are equal: 0 to 5 and 5 to 0 give 0, 5 twice. With 0 to 5 and 6 to 0
        // the ends are 0, 5 but the beginnings 0, 6, which is reported.
        var ends = variants.SelectMany(role => role.RoleTask.Values).Order().ToArray();
        var beginnings = variants.SelectMany(role => role.RoleTask.Keys).Order().ToArray();
        // Among several variants, one without any window is reported even if the others fit
        // together.
        if (!ends.SequenceEqual(beginnings) || variants.Any(role => role.RoleTask.Count == 0))
            findings.Add("Role", character, "RoleTask", "the windows of its variants leave a gap or overlap");
    }
}
