namespace Petalwheel.Events;

/// <summary>How one run of an event looks and behaves. Its number is that of the run in the calendar.</summary>
public sealed class GMTableActivityConfig : GMRow<GMTableActivityConfig>, IActivityConfig
{
    /// <summary>The sheet with the run's own rows, named family and number.</summary>
    public string sheet { get; private set; } = "";

    /// <summary>"_" leaves the choice to the library of levels.</summary>
    public string LevelSheet { get; private set; } = "";
    public string name { get; private set; } = "";
    public int Condition { get; private set; }
    public int ActivityType { get; private set; }
    public string Title { get; private set; } = "";
    public string HelpDesc { get; private set; } = "";

    /// <summary>Lower ones are announced first.</summary>
    public int Rank { get; private set; }
    public string EnterIcon { get; private set; } = "";

    /// <summary>0 never: it opens by itself, once. 1 when the player first sees it, 2 also once a day.</summary>
    public int PopAnnouncementType { get; private set; }
    public string AnnouncementImagePath { get; private set; } = "";
    public string AnnouncementText { get; private set; } = "";

    /// <summary>Tasks whose cutscenes open and close the event.</summary>
    public int PreTaskId { get; private set; }
    public int LastTaskId { get; private set; }
    public int CurrencyID { get; private set; }
    public string FlyStartPath { get; private set; } = "";
    public string FlyTargetPath { get; private set; } = "";
    public List<Goods> PreGoodSkin { get; private set; } = [];
    public string TransitionAnim { get; private set; } = "";
    public float[] CamPosSize { get; private set; } = [];
    public string[] HideList { get; private set; } = [];

    /// <summary>The play screens of its levels by their kind.</summary>
    public string[] LevelUI { get; private set; } = [];
    public string UIName { get; private set; } = "";
    public string ExtraParams { get; private set; } = "";

    /// <summary>The order of its page among the events; lower ones come first.</summary>
    public int Priority { get; private set; }
    public bool IsInActivityEntry { get; private set; }

    string IActivityConfig.AnnouncementPicture => AnnouncementImagePath;
}
