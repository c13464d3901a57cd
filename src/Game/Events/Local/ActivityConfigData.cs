namespace Petalwheel.Events;

/// <summary>One event that the game runs by itself, whatever the server does.</summary>
public sealed class ActivityConfigData
{
    public int Id;

    /// <summary>The file of its own rows, beside the list of all events.</summary>
    public string sheet = "";
    public string LevelSheet = "", name = "";

    /// <summary>Must hold before it begins.</summary>
    public int Condition;
    public int ActivityType;
    public string Title = "", HelpDesc = "";

    /// <summary>Of its announcement among all that pop up.</summary>
    public int Rank;
    public string EnterIcon = "";

    /// <summary>0 tells nobody, 2 tells the player every day, anything else once.</summary>
    public int PopAnnouncementType;
    public string AnnouncementImagePath = "", AnnouncementText = "";

    /// <summary>The tasks whose cutscenes open and close it.</summary>
    public int PreTaskId, LastTaskId;

    /// <summary>The goods that are collected for it; 0 for none.</summary>
    public int CurrencyID;
    public string FlyStartPath = "", FlyTargetPath = "";
    public string _preGoodSkinStr = "";
    public string TransitionAnim = "";
    public List<float> CamPosSize = [];
    public List<string> LevelUI = [];
    public string UIName = "", ExtraParams = "";
    public int Priority;
    public bool IsInActivityEntry;

    /// <summary>Of each group one event runs at a time.</summary>
    public int GroupId;

    /// <summary>It comes again and again when nothing else is left.</summary>
    public bool IsLowestAward;
    public string _awardStr = "";
    public List<string> HideList = [];

    /// <summary>In seconds, like the pause of its group afterwards.</summary>
    public int Duration;
    public string RoomId = "";
    public int CounterId, LevelCount;
    public int CD;

    /// <summary>Furniture that is put in place when it begins.</summary>
    [NotSaved] public List<Triangle<int, int, int>> PreGoodSkin => field ??= Table.string2List_Triangle_int_int_int(_preGoodSkinStr);

    /// <summary>What can be won in it.</summary>
    [NotSaved] public List<Triangle<int, int, int>> AwardList => field ??= Table.string2List_Triangle_int_int_int(_awardStr);
}
