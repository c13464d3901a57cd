namespace Petalwheel.Events;

/// <summary>One event that the game runs by itself, whatever the server does.</summary>
public sealed class ActivityConfigData : IActivityConfig
{
    public int Id { get; set; }

    /// <summary>The file of its own rows, beside the list of all events.</summary>
    public string sheet = "";
    public string LevelSheet { get; set; } = "";
    public string name = "";

    /// <summary>Must hold before it begins.</summary>
    public int Condition;
    public int ActivityType;
    public string Title { get; set; } = "";
    public string HelpDesc { get; set; } = "";
    public int Rank { get; set; }
    public string EnterIcon { get; set; } = "";
    public int PopAnnouncementType { get; set; }
    public string AnnouncementImagePath = "";
    public string AnnouncementText { get; set; } = "";
    public int PreTaskId { get; set; }
    public int LastTaskId { get; set; }
    public int CurrencyID { get; set; }
    public string FlyStartPath { get; set; } = "";
    public string FlyTargetPath { get; set; } = "";
    public string _preGoodSkinStr = "";
    public string TransitionAnim = "";
    public List<float> CamPosSize = [];
    public List<string> LevelUI = [];
    public string UIName { get; set; } = "";
    public string ExtraParams { get; set; } = "";
    public int Priority { get; set; }
    public bool IsInActivityEntry { get; set; }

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

    float[] IActivityConfig.CamPosSize => [.. CamPosSize];
    string[] IActivityConfig.HideList => [.. HideList];
    string IActivityConfig.AnnouncementPicture => PathMapper.getAnnouncementImage(AnnouncementImagePath);

    /// <summary>Furniture that is put in place when it begins.</summary>
    [NotSaved] public List<Goods> PreGoodSkin => field ??= Table.string2List_Triangle_int_int_int(_preGoodSkinStr);

    /// <summary>What can be won in it.</summary>
    [NotSaved] public List<Goods> AwardList => field ??= Table.string2List_Triangle_int_int_int(_awardStr);
}
