namespace Petalwheel.Map;

/// <summary>Knows all that events can put into an area. It stands in the area's root, above these things.</summary>
public sealed class DynamicMapManager : Component
{
    public void RefreshActivityType(ActivityId type)
    {
        foreach (var thing in Object.GetAllBelow<BaseDynamicMap>())
        {
            if (thing.ActivityTypeId == type)
                thing.Refresh();
        }
    }
}
