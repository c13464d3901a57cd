namespace Petalwheel.Wordplay;

/// <summary>The pictures in which a level can differ from others, as <see cref="TableLevelResource"/> names them.</summary>
public static class LevelResName
{
    public const string Meadow = "Meadow", TopBar = "TopBar", SettingIconNew = "SettingIconNew";
    public const string PanBG = "PanBG", PanLetterIcon = "PanLetterIcon", ShuffleIcon = "ShuffleIcon";

    /// <summary>Of the board: a cell that shows its letter, and one that hides it.</summary>
    public const string WordAreaBG = "WordAreaBG", CelIcon = "CelIcon", CellNotShowIcon = "CellNotShowIcon";

    /// <summary>Of the hints, by their goods. The third is another while it waits for a cell.</summary>
    public const string Skill_101Icon = "Skill_101Icon", Skill_102Icon = "Skill_102Icon", Skill_103Icon = "Skill_103Icon", Skill_103CancelIcon = "Skill_103CancelIcon",
        Skill_105Icon = "Skill_105Icon";

    /// <summary>Of the announcement of a hard level.</summary>
    public const string AwardPanelBG = "AwardPanelBG", AwardPanelShow = "AwardPanelShow", AwardItemIcon = "AwardItemIcon";
}
