/*
 * Draws the buttons and the consent toggle for trying ZQDSdk, and logs what comes back. OnCreated
 * sets the first online parameters, starts the module in debug mode and then registers the two
 * listeners; OnStarted reads the consent that the toggle shows. The listeners do not log at once:
 * they queue an action through Later, and the next Update runs the queue and empties it. That
 * queue is shared between threads and is touched only under its lock.
 */
using System.Diagnostics;

namespace Petalwheel.DevTools;

/// <summary>Calls every operation of the module for reports with values that never change. The log tells what became of them.</summary>
public sealed partial class DemoGui : ToolPanel
{
    const int Gap = 20, ButtonHeight = 80, PerRow = 3;

    /// <summary>What other threads have told. They are told in turn how many seconds the game has run.</summary>
    readonly List<Action<string>> actionlist = [];
    int onlineTimeParamsValue = 1, scrollPosition;
    bool toggleValue;

    protected override string Title => "ZQDSdk";

    /// <summary>For times in the log: whole seconds, or milliseconds.</summary>
    public static long GetTimeStamp(int bflag)
    {
        var passed = DateTime.UtcNow - DateTime.UnixEpoch;
        // Zero gives milliseconds, any other value seconds: 1.2 seconds after the epoch is 1200
        // with 0, and 1 with 1.
        return (long)Math.Round(bflag != 0 ? passed.TotalSeconds : passed.TotalMilliseconds);
    }

    protected override void OnCreated()
    {
        ZQDSdk.setOnlineTimeParams(new() { ["Awake"] = "aaa", ["Awake2"] = "33", ["Awake3"] = "ddd" });
        Start(isDebug: true);
        ZQDSdk.setOnAttributeListener(new MyListener(this));
        ZQDSdk.setHttpCallback(new MyHttpCallback(this));
    }

    protected override void OnStarted()
    {
        toggleValue = ZQDSdk.isUserAgreePrivatePolicy();
        Log1($" private policy is agreed ? {toggleValue}");
    }

    protected override void Update()
    {
        var time = Clocks.Real.ToString();
        // The lock is held while the actions run, so other threads wait in Later until the queue
        // is empty again. An action must not call Later itself: the lock lets its own thread in,
        // and the changed list would break the loop.
        lock (actionlist)
        {
            foreach (var action in actionlist)
                GameLoop.Guard(this, () => action(time));

            actionlist.Clear();
        }
    }

    protected override void OnFocus(bool focused) => Log1($"focus = {focused}");

    protected override void OnPause(bool paused)
    {
        using var process = Process.GetCurrentProcess();
        Log1($"OnApplicationPause  Process.GetCurrentProcess().ProcessName = {process.ProcessName}");
        Log1($"OnApplicationPause  Process.GetCurrentProcess().ProcessId = {process.Id}");
    }

    protected override void DrawTool(PanelGui gui)
    {
        (gui.Spacing, gui.FontSize) = (Gap, 17);
        using var view = gui.Scroll(ref scrollPosition, 0, gui.WindowHeight - 80);
        // Three buttons and the two gaps between them fill the row: a room of 640 gives (640 - 40)
        // / 3 = 200 for each.
        var width = (gui.RoomWidth - (PerRow - 1) * Gap) / PerRow;
        foreach (var row in buttons.Chunk(PerRow))
        {
            using var group = gui.Row();
            foreach (var (label, call) in row)
            {
                if (!gui.Button(label, width, ButtonHeight))
                    continue;

                Tell($"{label}: {GetTimeStamp(0)}");
                call(this);
            }
        }

        // The same state coming back means that nobody pressed, so the module is told of the
        // consent only when it changes.
        if (gui.Toggle(toggleValue, "agree private policy") == toggleValue)
            return;

        toggleValue = !toggleValue;
        Tell($"agree private policy is {toggleValue}");
        ZQDSdk.setUserIsAgreePrivatePolicy(toggleValue);
    }

    static void Start(bool isDebug)
    {
        var settings = ParamConfig.Instance;
        ZQDSdk.init(settings.ZQD_AppId_Android, settings.ZQD_BI_AppKey_Android, settings.ZQD_BI_SignWay, isDebug);
    }

    static void Log1(string msg) => Log.Info(msg);

    static void deviceInfoCallBack(string? deviceInfoJson) => Log1("deviceInfoJson=" + deviceInfoJson);

    /// <summary>From any thread.</summary>
    void Later(Action<string> action)
    {
        lock (actionlist)
            actionlist.Add(action);
    }

    sealed class MyListener(DemoGui panel) : ZqOnattributeChangedListener
    {
        public void onAttributionChanged(string jsonAttr) => panel.Later(time => Log1($" || attr={jsonAttr} >> curname = {time}"));
    }

    sealed class MyHttpCallback(DemoGui panel) : ZqHttpCallback
    {
        public void onReponse(int code, string request, string mResponse) => panel.Later(_ => Log1(code == 200 ? "HTTP SUCCESS." : "HTTP FAILED."));
    }
}
