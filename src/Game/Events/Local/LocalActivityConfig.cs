namespace Petalwheel.Events;

/// <summary>All events that the game runs by itself, in the order in which they are offered.</summary>
public sealed class LocalActivityConfig : DataAsset
{
    const int GroupOfRooms = 1, SecondGroup = 2;

    public List<ActivityConfigData> activityConfigs = [];

    /// <summary>By room, those that belong to it and come once.</summary>
    [NotSaved] public Dictionary<string, List<ActivityConfigData>> RoomDic { get; } = [];

    [NotSaved] public List<ActivityConfigData> Group2 { get; } = [];

    public void Init()
    {
        RoomDic.Clear();
        Group2.Clear();
        Group2.AddRange(activityConfigs.Where(config => config.GroupId == SecondGroup));
        foreach (var room in activityConfigs.GroupBy(config => config.RoomId))
            RoomDic[room.Key] = [.. room.Where(config => config is { GroupId: GroupOfRooms, IsLowestAward: false })];
    }

    protected override void OnLoaded() => Init();
}
