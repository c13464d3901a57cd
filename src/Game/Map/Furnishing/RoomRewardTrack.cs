namespace Petalwheel.Map;

/// <summary>Presents on the way to a furnished room. The rooms have their turn one after the other; each present is given once.</summary>
public sealed class RoomRewardTrack
{
    static readonly Dictionary<string, string> reason = Const.FormatAction(DataAction.UnlockFurniture);

    static UserInfo Player => DataManager.userInfo;

    /// <summary>The room whose turn it is, and the last present that was given there; -1 before the first.</summary>
    static StoragePair<string, int> Saved => Player.curRoomRewardNode;

    static IEnumerable<TableUnlockFurnitureRewards> InOrder => Table.UnlockFurnitureRewards.GetAll().OrderBy(static row => row.RoomOrder);

    public TableUnlockFurnitureRewards Row { get; private set; } = null!;

    List<TableMapObj> fresh = [];

    /// <summary>How many pieces stand, how many of them are new since the last look, and how many there are. Things that always look alike are one.</summary>
    public int Built { get; private set; }
    public int Fresh => fresh.Count;
    public int Total { get; private set; }

    public int NextNode => Saved.Value + 1;
    public bool IsAllGiven => NextNode >= Row.Num.Length;
    public int Missing => IsAllGiven ? 0 : Row.Num[NextNode] - Built;

    /// <summary>The room after this one, if there is any.</summary>
    TableUnlockFurnitureRewards? Next => InOrder.FirstOrDefault(row => row.RoomOrder > Row.RoomOrder);

    /// <summary>Looks at the room whose turn it is. False when there is none, or nothing more can come of the last one.</summary>
    /// <param name="finished">The tasks that were finished since the last look.</param>
    public bool Look(List<int> finished)
    {
        if (Saved.Key is null or "")
        {
            if (InOrder.FirstOrDefault(static row => Table.MapRoom.Get(row.Id) is { IsOpen: true } room && !IsFinished(room)) is not { } first || !IsWhole(first))
                return false;

            TurnTo(first, finished);
            return true;
        }

        if (Table.UnlockFurnitureRewards.Get(Saved.Key) is not { } row || !IsWhole(row))
            return false;

        Row = row;
        Count(finished);
        return Fresh > 0 || !IsAllGiven || Next is not null;
    }

    /// <summary>The next present, if it is earned. It is the player's before anything can be seen of it.</summary>
    public Goods? TakeNext()
    {
        if (IsAllGiven || Missing > 0)
            return null;

        var reward = Row.Awards[NextNode];
        Saved.Value = NextNode;
        Player.Give(reward, reason);
        return reward;
    }

    /// <summary>Once a room is done and all its presents are given, the next one has its turn. True when that has come.</summary>
    public bool JudgeisChangeRoom()
    {
        if (!IsAllGiven || Table.MapRoom.Get(Row.Id) is not { } room || !IsFinished(room) || Next is not { } next)
            return false;

        TurnTo(next, []);
        return true;
    }

    static bool IsWhole(TableUnlockFurnitureRewards row)
    {
        if (row.Awards.Count == row.Num.Length)
            return true;

        Log.Error($"The presents of the room {row.Id} are not complete.");
        return false;
    }

    static bool IsFinished(TableMapRoom room) => room.taskId.All(DataManager.taskInfo.TaskIsFinshed);

    /// <summary>What was built there before is not paid afterwards.</summary>
    void TurnTo(TableUnlockFurnitureRewards row, List<int> finished)
    {
        Row = row;
        Count(finished);
        Saved.Key = row.Id;
        Saved.Value = Array.FindLastIndex(row.Num, count => count <= Built);
    }

    void Count(List<int> finished)
    {
        var things = Table.MapObj.GetAll().Where(thing => thing.District == Row.Id && thing is { SkinType: "Normal", SkinId: not 0 }).DistinctBy(static thing => thing.SkinId).ToList();
        Total = things.Count;
        Built = things.Count(static thing => Player.GetSkinIndex(thing.SkinId) >= 0);
        fresh = things.FindAll(thing => finished.Contains(LastTaskOf(thing)));
        foreach (var thing in fresh)
            TableBI.UnlockFurnitureRewards(LastTaskOf(thing), DataTransfer.SkinStyleId(thing.SkinId, Player.GetSkinIndex(thing.SkinId)), Built);
    }

    static int LastTaskOf(TableMapObj thing) => thing.TaskIds.Length > 1 ? TaskInfo.GetFinalTask(thing.TaskIds) : thing.TaskIds.FirstOrDefault();
}
