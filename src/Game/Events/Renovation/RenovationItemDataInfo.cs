namespace Petalwheel.Events;

/// <summary>A piece of furniture as it stands now: whether the player has it, and from when on it can be had.</summary>
public sealed record RenovationItemDataInfo(GMTableRenovation gmTable, bool obtainState, RenoSkinCDState CDState, int CDEndTime)
{
    public int ID => gmTable.Id;
    public int stageIndex => gmTable.Stage;
}

/// <summary>Of what is not on sale yet, only the next pieces tell when they will be.</summary>
public enum RenoSkinCDState
{
    UnLock,
    ShowCD,
    HideCD,
}
