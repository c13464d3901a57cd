/*
 * Holds the table that maps a milestone and its parameters to the names three services use, and
 * sends a milestone to all three. SpecialEventLogger finds the entry by key and calls its log,
 * which looks up each parameter here again.
 */
namespace Petalwheel.Sdk;

/// <summary>What each marketing service calls the game's milestones.</summary>
public sealed class SpecialEventConfig : ConfigBase<SpecialEventConfig>
{
    public List<SpecialEvent> specialEvents = [];
    public List<SpecialEventParam> specialParams = [];

    /// <summary>
    /// The first entry with this key wins; without one the answer is null.
    /// </summary>
    public SpecialEvent? getEvent(string key) => specialEvents.Find(milestone => milestone.key == key);

    public SpecialEventParam? getParams(string key) => specialParams.Find(param => param.key == key);
}

public sealed class SpecialEvent
{
    public string key = "", description = "", appsflyerEvent = "", facebookEvent = "", firebaseEvent = "";

    /// <summary>Each service hears of it under its own names. What has none goes by the game's, in small letters.</summary>
    public void log(Dictionary<string, string> pValues)
    {
        DebugUtil.Log("log special event:" + key);
        FirebaseTool.LogFirebaseEvent(firebaseEvent, Translate(static param => param.firebaseParam));
        ZQDSdk.logAppsFlyerCustomEvent(appsflyerEvent, Translate(static param => param.appsflyerParam));
        var told = Translate(static param => param.facebookParam);
        // A purchase goes out by amount and currency instead of facebookEvent, so PayAction must
        // bring both values or this throws, after the other two services were told.
        if (key == nameof(SpecialEventKey.PayAction))
            FBTool.logFbPurchase(float.Parse(pValues[nameof(SpecialParamKey.PayAction_Revenue)]), pValues[nameof(SpecialParamKey.PayAction_Currency)], told);
        else
            FBTool.logFbEvent(facebookEvent, told);

        // Without an entry PayAction_Currency becomes payaction_currency. Two parameters that end
        // under one name throw.
        Dictionary<string, string> Translate(Func<SpecialEventParam, string> name) => pValues.ToDictionary(
            value => SpecialEventConfig.Instance.getParams(value.Key) is { } param ? name(param) : value.Key.ToLowerInvariant(), static value => value.Value);
    }
}

public sealed class SpecialEventParam
{
    public string key = "", description = "", appsflyerParam = "", facebookParam = "", firebaseParam = "";
}
