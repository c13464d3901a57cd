namespace Petalwheel.Events;

/// <summary>The page of an event among all others.</summary>
/// <param name="priority">Lower ones come first.</param>
/// <param name="pagePath">Its name, as that of a screen.</param>
public sealed record ActivityEntryConfig(int id, int endTime, int priority, string pagePath, IActivityLogic logic)
{
    public int activityType => logic.TypeID;
}
