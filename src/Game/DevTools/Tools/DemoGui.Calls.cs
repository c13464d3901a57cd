/*
 * Holds the table of buttons that DrawTool lays out, and the helpers its entries share. A press
 * runs the entry's delegate with the panel as its argument, and the delegate sends sample values
 * to ZQDSdk, either directly or through a helper that fills in what similar calls have in common.
 * Of the panel's own fields, the entries change just onlineTimeParamsValue, so the other calls
 * send the same values at each press, apart from times.
 */
namespace Petalwheel.DevTools;

// What the buttons do, in their order.
public sealed partial class DemoGui
{
    /// <summary>
    /// DrawTool cuts this list into rows of three, so an entry put in the middle shifts those after
    /// it; the blank lines show where rows end. The table is static, so an entry that needs a
    /// panel's state, as AddOnlineTime does, has to take it from its argument.
    /// </summary>
    static readonly (string Label, Action<DemoGui> Call)[] buttons =
    [
        ("初始化接口", static _ => Start(isDebug: false)),
        ("正式支付上报", static _ => Buy(isTest: false)),
        ("归因数据存储到BI", static _ => ZQDSdk.sendAttributeData("appsflyer", """
            {"media_source":"test","agency":"","af_siteid":"1","af_status":"Non-organic","campaign":"Auto_1_2_3_4_5_Fb+Meta","campaign_id":"7","af_channel":"test","af_sub1":"a","af_sub2":"b"}
            """)),

        ("登录事件", static _ => ZQDSdk.logEventLogin("in", "google", "nameLogin", 500151451, 55652124, "", "userlevel-10", 122, 123, 124, new() { ["userId"] = "5210045", ["key1"] = "" })),
        ("设置TAG", static _ => ZQDSdk.setTags(["cc", "ace", "accd"])),
        ("注册事件", static _ => ZQDSdk.logEventRegist("facebook", "", null)),

        ("测试支付事件", static _ => Buy(isTest: true)),
        ("完成新手引导", static _ => ZQDSdk.logEventCompletedTutorial("1", "2", "facebook", "levelid-1", "", "a", 3, "newUser", new() { ["time"] = "5000" })),
        ("自定义事件", static _ => ReportError()),

        ("添加in/out附加参数", static panel => panel.AddOnlineTime()),
        ("激励入口展示", static _ => TrackAd("type-0", "", "", "adDisplayEvent", "s16888")),
        ("激励入口点击", static _ => TrackAd("type-1", "adid", "levelid", "adClickEvent", "rul5555")),

        ("激励广告展示", static _ => TrackAd("type-2", "adid", "levelid", "adDisplayEvent", "url16777")),
        ("激励领奖", static _ => TrackAd("type-5", "adid", "levelid", "adClickEvent", "urld666")),
        ("加载完成", static _ => ZQDSdk.trackEventLoading(true, new() { ["trackEventLoading"] = "urld666" })),

        ("登录关卡", static _ => TrackLevel("levelIn", "", new() { ["trackLevelIn"] = "rul5555", ["trackLevelIn2"] = "rul5dfd555" })),
        ("完成关卡", static _ => TrackLevel("LevelDone", "activityid", new() { ["trackLevelDone"] = "999", ["trackLevelDone2"] = "rul5dfd888555" })),
        ("道具购买", static _ => TrackProduct("Get", "", "", "a", "trackPropPurchase")),

        ("道具使用", static _ => TrackProduct("consume", "propname", "scene", "b", "trackPropUse")),
        ("获取设备信息", static _ => ZQDSdk.getDeviceInfo(deviceInfoCallBack)),
        ("新增用户", static _ => ZQDSdk.sendNewUserEvent(NewUser)),

        ("获取归因数据", static _ => Log1("attribution: " + ZQDSdk.getAttributeWithChannel(ZQDSdk.AttributeChannel.AppsFlyer))),
        ("上报ccpa", static _ => ZQDSdk.trackCCPA(true, new() { ["yourCustomKey"] = "yourCustomVal" })),
        ("发送appsflyer event", static _ => ZQDSdk.logAppsFlyerCustomEvent("TEST_EVENT", NewUser)),
    ];

    /// <summary>
    /// Built anew at each use, so the two entries that send it do not share one dictionary.
    /// </summary>
    static Dictionary<string, string> NewUser => new()
    {
        ["level"] = "10", ["levelnow"] = "9", ["leftcoin"] = "100", ["playerid"] = "a100000001", ["lefthint1"] = "1", ["lefthint2"] = "2", ["lefthint3"] = "3",
    };

    static void Buy(bool isTest) => ZQDSdk.logEventPurchase("google", "coins_1", "", 499, 499, "USD", isTest, isTrial: false, isScalp: isTest, []);

    static void ReportError()
    {
        Log1($"logCustomEvent start{GetTimeStamp(0)}");
        // The exception is never thrown, so its text holds the type and the message but no stack
        // trace.
        ZQDSdk.logCustomEvent("name", "name", new() { ["p1"] = new InvalidOperationException("message").ToString(), ["p2"] = "1", ["p3"] = "teststr" });
        // With 0 the stamps are in milliseconds, so the two lines in the log show how long the
        // call held this thread.
        Log1($"logCustomEvent end{GetTimeStamp(0)}");
    }

    /// <summary>A higher level with each press.</summary>
    void AddOnlineTime()
    {
        // Counts before it sends: from 1, the first press sends level 2 with the key level22, the
        // next one level 3 with level23. The second key is therefore a new one at each press.
        onlineTimeParamsValue++;
        ZQDSdk.setOnlineTimeParams(new() { ["level"] = $"{onlineTimeParamsValue}", [$"level2{onlineTimeParamsValue}"] = "startlevel" });
    }

    static void TrackAd(string type, string ad, string level, string key, string value) =>
        ZQDSdk.trackAd(type, "adtype", "entryid", ad, "adplatform", "positionid", level, "userlevel", "toplevelid", 100, 101, 102, new() { [key] = value });

    static void TrackLevel(string type, string activity, Dictionary<string, string> values) =>
        ZQDSdk.trackLevel(type, "levelid", "userlevel", activity, 5, "Normal", "result", "source", "a", 10, "toplevelid", 4511685, 666865, 333, values);

    /// <summary>
    /// The key should differ from userid, ip and pannel. The initializer assigns in order, so a
    /// later entry of the same name would replace the value without an error.
    /// </summary>
    static void TrackProduct(string type, string name, string scene, string group, string key) =>
        ZQDSdk.trackProduct(type, "proptype", "propid", name, 2, 3, scene, "levelid", "userlevel", "uniqueid", "source", group, "toplevelid", "inlevel",
            new() { [key] = "5210045", ["userid"] = "5214301", ["ip"] = "192.0.2.1", ["pannel"] = "1" });
}
