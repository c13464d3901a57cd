namespace Petalwheel.Events;

/// <summary>What the save keeps of one run of a live event: a few named values and numbers by key. Negative keys are the framework's own.</summary>
public sealed class LimitActivityData
{
    public int ActivityType, ID;
    public string? ballSelectTextureName, ballAwardRecord, ballProgress;
    public int ballFirstDayCompleteLevel, ballInitialDate, ballInitialLevel;
    public bool isRobotLevel;
    public string? levelSheet;
    public Dictionary<int, int> Dic = [];
}
