namespace Petalwheel.Events;

/// <summary>What the save keeps of the tournament, over all seasons.</summary>
public sealed class TourMatchActivityStorageData
{
    public bool _enterLevelTip;
    public int _curLevelCount, _boughtTicketGearValue, _lastOpenedActivityID;
    public List<int> HonorPointGetStages = [], LatelyLevel = [];
    public Dictionary<int, int> ActyButtferfly = [];
    public Dictionary<int, List<int>> stageHonorRewads = [];
    public Dictionary<int, int> JoinedSeasonRecords = [];
    public List<int> RankGetRewads = [];
    public List<PlayPlayerData> RankShowDressupData = [];
}

/// <summary>An outfit that was shown: its picture and what it consists of.</summary>
public sealed class PlayPlayerData
{
    public string? imageName, playJson;
}
