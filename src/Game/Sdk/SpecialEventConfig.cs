namespace Petalwheel.Sdk;

/// <summary>What each marketing service calls the game's milestones.</summary>
public sealed class SpecialEventConfig : ConfigBase<SpecialEventConfig>
{
    public List<SpecialEvent> specialEvents = [];
    public List<SpecialEventParam> specialParams = [];

    public SpecialEvent? getEvent(string key) => specialEvents.Find(milestone => milestone.key == key);

    public SpecialEventParam? getParams(string key) => specialParams.Find(param => param.key == key);
}

public sealed class SpecialEvent
{
    public string key = "", description = "", appsflyerEvent = "", facebookEvent = "", firebaseEvent = "";
}

public sealed class SpecialEventParam
{
    public string key = "", description = "", appsflyerParam = "", facebookParam = "", firebaseParam = "";
}
