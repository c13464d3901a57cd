namespace Petalwheel.Map;

/// <summary>Knows all that events can put into an area. It stands in the area's root, above these things.</summary>
public sealed class DynamicMapManager : Component
{
    public void InitActivityType(ActivityId type) => ThingsOf(type).ForEach(static thing => thing.Init());

    public void RefreshActivityType(ActivityId type) => ThingsOf(type).ForEach(static thing => thing.Refresh());

    public void DestroyActivityType(ActivityId type) => ThingsOf(type).ForEach(static thing => thing.Leave());

    List<BaseDynamicMap> ThingsOf(ActivityId type) => Object.GetAllBelow<BaseDynamicMap>().FindAll(thing => thing.ActivityTypeId == type);
}
