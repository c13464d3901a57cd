/*
 * Chooses from the command line how the program runs, and answers with 0 for success or 1 for
 * failure. Playing, robots and pictures build their GameLoop in MakeLoop; play and robots then
 * pass through Begin, which sets the save, starts the server and loads the login scene. After that
 * either PlayInWindow or RunUntil moves the frames. Play and RemindWhileClosed take turns at
 * WatchPlace and start one another through OwnProgram. StartUp, LanguageTool and the other static
 * helpers hold state beside the loop, so the order of these steps matters.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Player;
using Petalwheel.Tables;
using Petalwheel.Ui;

namespace Petalwheel.Desktop;

/// <summary>What the program can be asked to do on the command line.</summary>
static class Commands
{
    /// <summary>
    /// The arms are tried from the top, so the one for --random has to stand before the general
    /// robot arm, which would accept its arguments too. For Play only the first argument is
    /// matched: "--tall --debug" plays, while an unknown first word ends in Explain.
    /// </summary>
    public static int Run(string[] arguments) => arguments switch
    {
        [] or ["--debug" or "--tall" or "--scene" or Reminded, ..] => Play(arguments),
        [Remind] => RemindWhileClosed(),
        ["shot", var name, var file, .. var options] => Shoot(name, file, options),
        ["gallery", var folder, .. var options] => ShootAll(folder, options),
        ["robot", "--random", var seed, var steps] => LetChancePlay(int.Parse(seed), int.Parse(steps)),
        ["robot", .. var options] => LetRobotPlay(inWindow: options.Contains("--window")),
        _ => Explain(),
    };

    /// <summary>What the program only says to itself: to remind while the game is closed, and which reminder has opened it.</summary>
    public const string Remind = "remind";
    /// <summary>
    /// RemindWhileClosed passes this with a reminder's id behind it, and PlayUntilEnd reads the id
    /// again: "--reminded 12" opens reminder 12.
    /// </summary>
    const string Reminded = "--reminded";

    /// <summary>Where everything of the game lies that this player has.</summary>
    static string Home { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Petalwheel");

    /// <summary>Where the game and the watch for its reminders relieve each other.</summary>
    static string WatchPlace => Path.Combine(Home, "Reminders");

    /// <summary>Opens the game, for developers also with their panel, on the screen of a tall device, or in another scene.</summary>
    static int Play(string[] options)
    {
        // Null means that another copy holds Home. This run then ends before it makes a loop, so
        // two games do not work on one save.
        using var copy = OnlyCopy.Enter(Home, patience: TimeSpan.FromSeconds(3));
        if (copy is null)
        {
            Console.WriteLine("Petalwheel is open already: its window comes to the front.");
            return 0;
        }

        copy.Knocked += GameWindow.ComeToFront;
        bool isWatchNeeded;
        // The block has to end before OwnProgram.Start below, so that the new watch finds its
        // place given up. The copy is held longer, until the method returns.
        using (ReminderWatch.Relieve(WatchPlace))
            isWatchNeeded = PlayUntilEnd(options);

        if (isWatchNeeded)
            OwnProgram.Start(Remind);

        return 0;
    }

    /// <summary>Tells whether something is left of which the player wants to be reminded. A display that nobody sees has no such player.</summary>
    static bool PlayUntilEnd(string[] options)
    {
        // These are let go in reverse order: the server, the notes, then the loop, which the
        // handlers of the notes use.
        using var loop = MakeLoop(options);
        using var notes = new ReminderNotes(id =>
        {
            GameWindow.ComeToFront();
            // Opening a reminder works on the loop's state, so it is handed to the main thread and
            // not done inside the note's own callback.
            MainThreadDispatcher.Instance.ExecuteOnMainThread(() => loop.Reminders.Open(id));
        });
        loop.Reminders.Due += reminder => notes.Show(reminder);
        using var server = new HomeServer(Path.Combine(Home, "Server"));
        // SkipWhile leaves the option and all behind it, so index 1 is its value: "--tall --scene
        // Villa" gives "Villa". Without the option, or with nothing behind it, the goal is null.
        // It is set before Begin loads the first scene.
        StartUp.Goal = options.SkipWhile(static option => option != "--scene").ElementAtOrDefault(1);
        Begin(loop, server, Home);
        if (options.Contains("--debug"))
            GameConfig.DebugThisRun();

        // The id can only be opened after Begin has told the loop where its save lies. A missing
        // or unreadable number opens nothing.
        if (int.TryParse(options.SkipWhile(static option => option != Reminded).ElementAtOrDefault(1), out var reminder))
            loop.Reminders.Open(reminder);

        PlayInWindow(loop);
        // This is asked after the window has closed but before the loop is disposed, so it sees
        // what the player left behind.
        return !VirtualDisplay.IsUsed && loop.Reminders.Next is not null;
    }

    /// <summary>Sleeps until the player is to be reminded. A tap on the note opens the game.</summary>
    static int RemindWhileClosed()
    {
        // A bare loop is enough: the watch needs the save, the reminders and the clocks, but none
        // of the content that MakeLoop prepares. Wait blocks, which keeps the loop and the notes
        // alive while the watch stands.
        using var loop = new GameLoop();
        OpenSave(loop, Home);
        using var notes = new ReminderNotes(static id => OwnProgram.Start(Reminded, $"{id}"));
        ReminderWatch.Stand(loop.Reminders, loop.Clocks, WatchPlace, notes.Show).Wait();
        return 0;
    }

    /// <summary>Begins the game with the save, the preferences and the server's data of this folder.</summary>
    static void Begin(GameLoop loop, HomeServer server, string folder)
    {
        // The save comes first, because the scene and the server's routine run on it. The server
        // may still be starting when the login scene loads; StartUp.Server lets others see when it
        // is ready, as RunUntil does.
        OpenSave(loop, folder);
        StartUp.TellDamage = static () => ReminderNotes.Tell("The game's files are damaged. Please install it again; your villa is safe.\n游戏文件已损坏，请重新安装；你的庄园安然无恙。");
        StartUp.Server = loop.Routines.Start(server.Start());
        loop.Scenes.Load(SceneName.Login);
    }

    /// <summary>
    /// Both paths hang on the one folder, so a robot with a temporary folder leaves the player's
    /// save in Home alone.
    /// </summary>
    static void OpenSave(GameLoop loop, string folder)
    {
        loop.Files.Persistent = Path.Combine(folder, "Player");
        loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
    }

    static void PlayInWindow(GameLoop loop)
    {
        using var window = new GameWindow(loop, "Petalwheel");
        using var sound = new SoundDevice(loop);
        loop.App.HasUnfinishedBusiness = static () => HttpRequestTool.IsBusy;
        // Fetched here, on the thread that runs the window, because SayGoodbye runs on a signal's
        // thread and should do no more there than hand over its work.
        var main = MainThreadDispatcher.Instance;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, SayGoodbye);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, SayGoodbye);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, SayGoodbye);
        window.Run();

        // Whoever ends the program from outside loses no more than one who closes its window. Signals come on threads that belong to no game.
        void SayGoodbye(PosixSignalContext signal)
        {
            // Cancel stops the system's own ending of the process. Without it the program could be
            // gone before the main thread comes to the orderly quit.
            signal.Cancel = true;
            main.ExecuteOnMainThread(ApplicationHelper.ApplicationQuit);
        }
    }

    /// <summary>A new account goes through the first chapter by itself. Without a window that takes seconds.</summary>
    static int LetRobotPlay(bool inWindow)
    {
        // A fresh folder makes the account new. The loop and the server live inside the try block,
        // so they are closed before the finally deletes their files.
        var folder = Directory.CreateTempSubdirectory("petalwheel-robot-").FullName;
        try
        {
            using var loop = MakeLoop([], hasPictures: inWindow);
            using var server = new HomeServer(Path.Combine(folder, "Server"));
            var robot = new Robot(loop);
            robot.Did += Console.WriteLine;
            if (!inWindow)
            {
                var start = DateTimeOffset.Now;
                // The device's date follows the loop's Real seconds from one fixed start: at Real
                // 90 it stands a minute and a half later. It is set before Begin, so the login
                // scene already reads this clock.
                loop.Clocks.DeviceSource = () => start.AddSeconds(loop.Clocks.Real);
            }

            Begin(loop, server, folder);
            var play = loop.Routines.Start(robot.PlayFirstChapter());
            if (inWindow)
            {
                // The routine runs in the same loop as the play and quits the game when that ends,
                // which lets PlayInWindow return without a hand on the window.
                loop.Routines.Start(QuitAfter(play));
                PlayInWindow(loop);
            }

            // Without a window this is what moves the game. After a window in which the play was
            // finished it has nothing left to do.
            RunUntil(play, loop);
            // A finished routine alone is not success, since the robot keeps an error in Problem.
            // Not done and no Problem means that the game was closed early.
            var isDone = play.IsDone && robot.Problem is null;
            Console.WriteLine(isDone ? "The first chapter is done." : robot.Problem is null ? "The game was closed before the first chapter was done." : "An error ended the robot's play.");
            return isDone ? 0 : 1;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A player who does anything at all, in any place of the story and season of the year. Where he closes the game he comes back another day.</summary>
    static int LetChancePlay(int seed, int steps)
    {
        const int daysOfCalendar = 360, longestAbsence = 5, remembered = 30;
        // This one source decides the first day, the robot's choices and the absences, in that
        // order. One more call to it anywhere shifts all that a seed gives afterwards.
        var chance = new Random(seed);
        var folder = Directory.CreateTempSubdirectory("petalwheel-robot-").FullName;
        var day = new DateTimeOffset(2026, 1, 5, 18, 0, 0, TimeSpan.Zero).AddDays(chance.Next(daysOfCalendar));
        var lastSteps = new Queue<string>();
        var news = 0;
        try
        {
            // Each round is a new start of the game on the same folder, so the save is carried
            // over. If 500 steps are wanted and the robot closes the game after 120, the next
            // round gets 380.
            while (steps > 0)
            {
                using var loop = MakeLoop([], hasPictures: false);
                using var server = new HomeServer(Path.Combine(folder, "Server"));
                var robot = new Robot(loop);
                robot.Did += step =>
                {
                    // The queue outlives the rounds and keeps the latest 30 steps, so an error
                    // report can reach back past the last restart.
                    lastSteps.Enqueue(step);
                    if (lastSteps.Count > remembered)
                        lastSteps.Dequeue();
                };
                loop.Device.Browse = static _ => { };
                loop.Clocks.DeviceSource = () => day.AddSeconds(loop.Clocks.Real);
                Begin(loop, server, folder);
                // The server is told the loop's date before each frame, so that it and the game
                // agree on the day although neither follows the calendar of the machine.
                RunUntil(loop.Routines.Start(robot.PlayByChance(chance, steps)), loop, () => server.TellTime(loop.Clocks.Device));
                if (robot.Problem is not null)
                {
                    Console.WriteLine($"An error in season {day:d MMMM}, {steps - robot.Steps} steps before the end:\n{string.Join('\n', lastSteps)}\n{robot.Problem}");
                    return 1;
                }

                steps -= robot.Steps;
                news += robot.News;
                // Next leaves out its upper bound, so 0 to 4 whole days pass. They are added to
                // the clock at the end of this round, so the next one does not begin earlier.
                day = loop.Clocks.Device.AddDays(chance.Next(longestAbsence));
            }

            Console.WriteLine($"Every way led home, and nothing went wrong, though {news} times something came from outside.");
            return 0;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Plays without a window, as fast as the machine can. Only the server is given its time.</summary>
    static void RunUntil(IWaitable play, GameLoop loop, Action? eachFrame = null)
    {
        // A turn counts as a thirtieth of a second however short it really was: 900 turns are 30
        // seconds of play. The loop also ends when the game quits, so callers have to look at
        // IsDone themselves.
        const double frame = 1 / 30.0;
        while (!play.IsDone && !loop.App.HasQuit)
        {
            eachFrame?.Invoke();
            loop.RunFrame(frame);
            // The server's start and open requests need real time. Without this pause thousands of
            // frames could pass while an answer is on its way.
            if (StartUp.Server is { IsDone: false } || HttpRequestTool.IsBusy)
                Thread.Sleep(1);
        }
    }

    static IEnumerator<Wait> QuitAfter(IWaitable play)
    {
        yield return Wait.For(play);
        ApplicationHelper.ApplicationQuit();
    }

    /// <summary>Opens a screen, waits until it has come to rest, and writes what it shows.</summary>
    static int Shoot(string name, string file, string[] options)
    {
        using var loop = MakeLoop(options);
        using var camera = new ScreenCamera(loop, ReadSize(options) ?? loop.Stage.Size);
        // The name is tried as it stands, then as the last part of a path: "Shop" opens the first
        // known name that ends in "/Shop".
        if (!camera.Open(name) && !(camera.Names.FirstOrDefault(known => known.EndsWith("/" + name, StringComparison.Ordinal)) is { } path && camera.Open(path)))
        {
            // A name without a slash is compared with last parts only, since the folders in front
            // would make every full path look far from it.
            var ends = camera.Names.Select(static known => known[(known.LastIndexOf('/') + 1)..]).Distinct();
            var near = Spelling.Hint(name, name.Contains('/') ? camera.Names : ends);
            Console.Error.WriteLine($"There is no screen or template '{name}'{near}{(near == "" ? ". These are there:\n" + string.Join('\n', camera.Names) : "")}");
            return 1;
        }

        // The first option that reads as a number above 0 is the time in seconds; "720x1280" does
        // not parse and is passed over. Without one it is 1.
        camera.Wait(options.Select(static option => double.TryParse(option, out var number) ? number : 0).FirstOrDefault(static number => number > 0, 1));
        camera.Save(file);
        Console.WriteLine($"{file}: {name}, {loop.Stage.WindowSize.X} x {loop.Stage.WindowSize.Y}, {camera.Batches} batches");
        return 0;
    }

    /// <summary>Writes a picture of every screen, and sheets that show them side by side.</summary>
    static int ShootAll(string folder, string[] options)
    {
        const double toRest = 0.7;
        using var loop = MakeLoop(options);
        using var camera = new ScreenCamera(loop, ReadSize(options) ?? loop.Stage.Size);
        var sheets = new ContactSheets(loop);
        var first = options.SkipWhile(static option => option != "--from").ElementAtOrDefault(1) ?? "";
        // Only the names before the first match are dropped; later ones are taken whatever they
        // begin with. The array fixes the list before any screen opens.
        foreach (var name in camera.Names.SkipWhile(name => !name.StartsWith(first, StringComparison.Ordinal)).ToArray())
        {
            var file = Path.Combine(folder, name + ".png");
            camera.BeginAnew();
            camera.Open(name);
            camera.Wait(toRest);
            camera.Save(file);
            sheets.Add(name, file);
            Console.WriteLine(file);
        }

        // Sheets wait until all pictures are added, because Count depends on them. Numbers run
        // from 0 and file names from 1: 37 pictures give sheet-1 to sheet-3.
        for (var number = 0; number < sheets.Count; number++)
        {
            var file = Path.Combine(folder, $"sheet-{number + 1}.png");
            camera.Clear();
            sheets.Show(number, UIManager.Instance.CommonLayer);
            camera.Wait(toRest);
            camera.Save(file);
            Console.WriteLine(file);
        }

        return 0;
    }

    /// <summary>
    /// Run comes here for arguments that fit no other arm, and the 1 lets a calling script notice
    /// it.
    /// </summary>
    static int Explain()
    {
        Console.WriteLine("""
            play [--debug] [--tall] [--scene NAME]         opens the game; for developers with their panel, on a tall screen, in one scene
            play shot NAME FILE.png [720x1280] [SECONDS] [CHN] [--tall]
                                                           writes a picture of a screen or template, so long after it opened
            play gallery FOLDER [720x1280] [CHN] [--tall] [--from NAME]
                                                           writes a picture of every screen from this one on, and sheets of them
            play robot [--window]                          plays the first chapter by itself, and fails at the first error
            play robot --random SEED STEPS                 does anything that a player can do, and has to find home again and again
            """);
        return 1;
    }

    /// <param name="hasPictures">Where nobody looks, none are drawn: game time runs ahead of them there.</param>
    static GameLoop MakeLoop(string[] options, bool hasPictures = true)
    {
        // A key whose text is missing or empty is shown itself, so a gap in the tables can be seen
        // on the screen.
        var loop = new GameLoop { TextLookup = static key => LanguageTool.Get(key) is { Length: > 0 } text ? text : key };
        loop.Log.Written += static line => Console.Error.WriteLine(line.Message);
        loop.Files.Packaged = FindContent();
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.Classes.PrepareBeside();
        loop.Assets.AddFolder(loop.Files.Packaged);
        Res.instance.Init();
        if (hasPictures)
            loop.Pictures.LoadBeside(Path.Combine(Home, "Pictures"));
        loop.Sounds.CacheFolder = Path.Combine(Home, "Music");
        if (options.Contains("--tall"))
        {
            loop.Stage.Fit(Stage.TallSize, Stage.TallSize);
            DataManager.Instance.SimulateChinScreen = true;
        }

        // The word on the command line is the name of the enum member, in capitals; renaming the
        // member changes the option.
        if (Array.Exists(options, static option => option == nameof(LangType.CHN)))
            LanguageTool.SetLangType(LangType.CHN);

        return loop;
    }

    /// <summary>
    /// Takes the first option that is two whole numbers around a single x: "720x1280" fits, "1x2x3"
    /// does not. On null the callers use the stage's size, which --tall has already changed by
    /// then.
    /// </summary>
    static Vector2? ReadSize(string[] options)
    {
        foreach (var option in options)
        {
            if (option.Split('x') is [var left, var right] && int.TryParse(left, out var width) && int.TryParse(right, out var height))
                return new Vector2(width, height);
        }

        return null;
    }

    /// <summary>The folder "content", beside the program or above it.</summary>
    static string FindContent()
    {
        // Climbs until GetDirectoryName gives null above the root, and the nearest folder wins. If
        // BaseDirectory ends in a separator, the first step only removes that.
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var content = Path.Combine(folder, "content");
            if (Directory.Exists(content))
                return content;
        }

        throw new WindowException("The folder 'content' is missing beside the program.");
    }
}
