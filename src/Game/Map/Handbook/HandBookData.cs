namespace Petalwheel.Map;

/// <summary>A page of the furniture handbook: one room and its suits.</summary>
public sealed class HandBookData(int id, TableHandbookArea row)
{
    public int ID => id;
    public TableHandbookArea tableArea => row;
    public bool IsUnLock { get; private set; } = IsOpen(row);

    public void UpdateUnLockState() => IsUnLock = IsOpen(row);

    static bool IsOpen(TableHandbookArea row) => row.OpenCondition == 0 || DataManager.taskInfo.TaskIsFinshed(row.OpenCondition);
}

/// <summary>A suit of furniture in the handbook, and how much of it the player has.</summary>
public sealed class SubHandBookData(int id, TableHandbookSuit row, List<int> skins)
{
    public int ID => id;
    public TableHandbookSuit tableSuit => row;

    /// <summary>The page that lists it and the number of its room; 0 when none does.</summary>
    public int AreaDataID { get; private set; }
    public int AreaRoomID { get; private set; }

    /// <summary>How many variants the player had when they were last sorted.</summary>
    public int ScheduleNum { get; private set; }

    /// <summary>Its variants, those that the player has first. Suits of one number share them.</summary>
    public List<int> FurnitureSkins => skins;

    public bool IsComplete => skins.Count > 0 && ScheduleNum == skins.Count;

    public void UpdateSubDataInfo(int areaDataId, int areaRoomId)
    {
        (AreaDataID, AreaRoomID) = (areaDataId, areaRoomId);
        SortFurnitureSkins();
    }

    public void SortFurnitureSkins()
    {
        if (skins.Count == 0)
        {
            Log.Error($"The suit {row.SuitId} of the handbook has no furniture.");
            return;
        }

        List<int> sorted = [.. skins.OrderByDescending(HandBookLogic.CheckFurnitureSkinGotState)];
        skins.Clear();
        skins.AddRange(sorted);
        ScheduleNum = skins.Count(HandBookLogic.CheckFurnitureSkinGotState);
    }
}
