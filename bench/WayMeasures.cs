using System.Diagnostics;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Map;
using Petalwheel.Player;
using Petalwheel.Server;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Ui;
using Petalwheel.Wordplay;

namespace Petalwheel.Bench;

/// <summary>
/// What a visit feels like: from the start of the program over the title into a furnished villa, into a level and back, and on to another area. All of it
/// in a real window, with pictures, sound and server, at the game's own pace. Each visit is a process of its own. Frames are counted by the work of the game's own thread.
/// </summary>
static class WayMeasures
{
    const string Order = "visit";
    const int Visits = 3, LateLevel = 120, LateTask = 10075, Beach = 1;

    /// <summary>Name, unit, and the most that players should meet.</summary>
    static readonly (string Name, string Unit, double Most)[] goals =
    [
        ("start to the title, ready to press", "ms", 3500),
        ("memory of the program at the title", "MB", 450),
        ("\"Start\" to the open villa with all its pictures", "ms", 2200),
        ("longest frame on the way", "ms", 100),
        ("sent to the graphics card on the way", "MB", 150),
        ("memory of the program in the villa", "MB", 600),
        ("into a level", "ms", 1500),
        ("back into the villa", "ms", 1500),
        ("longest frame of both", "ms", 66),
        ("to another area", "ms", 2200),
        ("longest frame to there", "ms", 66),
    ];

    public static IEnumerable<Measure> Take()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-visit-").FullName;
        try
        {
            // The first visit makes the account and fills the folder of pictures.
            Visit.Ask(Order, folder);
            var visits = Enumerable.Range(0, Visits).Select(_ => Visit.Ask(Order, folder)).ToList();

            return [.. goals.Select((goal, row) => new Measure(goal.Name, Pace.Middle(visits.Select(visit => visit[row])), null, goal.Unit, goal.Most))];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public static bool IsAsked(string[] arguments) => Visit.IsAsked(arguments, Order, Go);

    static IEnumerator<Wait> Go(GameLoop loop, GameWindow window)
    {
        var watch = new Stopwatch();
        double last = 0, longest = 0, toRest = 3;

        while (GameController.Instance is not { Inited: true } || UIManager.Instance.GetUI(UIModuleEnum.UIGameLogin) is not { m_CurrentStage: UILifeCircle.ShowEnd })
            yield return Wait.Frame;

        Visit.Tell((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds);
        _ = Pace.Speed; // It takes a moment the first time.

        // Who has come so far is taught nothing, and has seen how the story begins.
        SROptions.Current.SkipGuide = true;
        if (DataManager.userInfo.Level < LateLevel)
        {
            DataManager.userInfo.Level = LateLevel;
            DataManager.taskInfo.CheatToSkipToTask(LateTask);
            StorageManager.User.IsShowPrivacyTip = true;
            AreaManager.Instance.refreshActiveState();
        }

        ChapterAwardInfo.FinishedAward.AddRange(DataManager.chapterAwardInfo.GetActiveAwards());
        RoomAwardInfo.FinishedAward.AddRange(DataManager.roomAwardInfo.GetActiveAwards());
        yield return Wait.Seconds(toRest);
        Visit.Tell(Environment.WorkingSet / 1e6);
        var sent = window.BytesSent;
        Begin();
        SceneLoadManager.Instance.LoadScene(SceneName.MapScene);
        while (!IsOpen())
            yield return Wait.Frame;

        Visit.Tell(watch.Elapsed.TotalMilliseconds);
        Visit.Tell(longest);
        Visit.Tell((window.BytesSent - sent) / 1e6);
        yield return Wait.Seconds(toRest);
        Visit.Tell(Environment.WorkingSet / 1e6);

        Begin();
        LevelManager.EnterGamePlay();
        while (!IsOpen())
            yield return Wait.Frame;

        Visit.Tell(watch.Elapsed.TotalMilliseconds);
        yield return Wait.Seconds(toRest);
        last = Pace.Worked;
        watch.Restart();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        while (!IsOpen())
            yield return Wait.Frame;

        Visit.Tell(watch.Elapsed.TotalMilliseconds);
        Visit.Tell(longest);
        yield return Wait.Seconds(toRest);

        Begin();
        AreaManager.Instance.openArea(Beach);
        while (!IsOpen())
            yield return Wait.Frame;

        Visit.Tell(watch.Elapsed.TotalMilliseconds);
        Visit.Tell(longest);
        StorageManager.User.CurrentAreaID = 0;
        ApplicationHelper.ApplicationQuit();

        void Begin()
        {
            watch.Restart();
            (last, longest) = (Pace.Worked, 0);
        }

        bool IsOpen()
        {
            longest = Math.Max(longest, (Pace.Worked - last) * Pace.Speed);
            last = Pace.Worked;
            return !SceneLoadManager.Instance.IsChanging && !TransitionManager.Instance.IsCovering && !loop.Pictures.Busy;
        }
    }
}
