namespace Petalwheel.Tasks;

/// <summary>Which rooms are finished, so that each is celebrated once.</summary>
public sealed class RoomAwardInfo
{
    /// <summary>The rooms whose end was seen.</summary>
    public static StorageList<string> FinishedAward => StorageManager.Instance.GetStorage<StorageRoomAwardInfo>().FinishedAward;

    /// <summary>Notes the rooms around the player that are finished now. Gives the one that the last task finished, or the empty text.</summary>
    public string getFinishedRoomId() => TakeFinished().FindLast(static room => room.taskId.Contains(DataManager.taskInfo.curTaskID))?.Id ?? "";

    /// <summary>Whoever left while the last scene of a room was playing finds its photograph in the villa.</summary>
    public void OfferWaiting()
    {
        if (TakeFinished() is [.., var last])
            PopStackManager.Instance.EnQueue(UIModuleEnum.UIFinishRoom, last.Id);
    }

    /// <summary>The finished rooms of all areas whose end was not seen yet.</summary>
    public List<string> GetActiveAwards() => [.. NewlyFinished().Select(static room => room.Id)];

    static List<TableMapRoom> TakeFinished()
    {
        var rooms = NewlyFinished().Where(static room => AreaManager.Instance.currentArea.Contains(room.num)).ToList();
        rooms.ForEach(static room => FinishedAward.Add(room.Id));
        return rooms;
    }

    static IEnumerable<TableMapRoom> NewlyFinished() => Table.MapRoom.GetAll().Where(static room =>
        room is { IsOpen: true, giftId: not 0, taskId.Length: > 0 } && !FinishedAward.Contains(room.Id) && room.taskId.All(DataManager.taskInfo.TaskIsFinshed));
}
