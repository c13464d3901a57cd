using System.Numerics;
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
    public static int Run(string[] arguments) => arguments switch
    {
        [] => Play(),
        ["shot", var name, var file, .. var options] => Shoot(name, file, options),
        ["gallery", var folder, .. var options] => ShootAll(folder, options),
        _ => Explain(),
    };

    /// <summary>Where everything of the game lies that this player has.</summary>
    static string Home { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Petalwheel");

    static int Play()
    {
        using var loop = MakeLoop();
        loop.Files.Persistent = Path.Combine(Home, "Player");
        loop.Prefs = new Prefs(Path.Combine(Home, "preferences.json"));
        loop.Reminders.Due += ReminderNotes.Show;
        using var window = new GameWindow(loop, "Petalwheel");
        using var sound = new SoundDevice(loop.Speaker);
        using var server = new HomeServer(Path.Combine(Home, "Server"));
        StartUp.Server = loop.Routines.Start(server.Start());
        loop.Scenes.Load(SceneName.Login);
        loop.App.HasUnfinishedBusiness = static () => HttpRequestTool.IsBusy;
        window.Run();
        return 0;
    }

    /// <summary>Opens a page, waits until its pictures are there and it has come to rest, and writes what it shows.</summary>
    static int Shoot(string name, string file, string[] options)
    {
        using var loop = MakeLoop();
        using var window = new GameWindow(loop, name, ReadSize(options), hidden: true);
        PrepareScreens();
        if (!Gallery.Open(name))
            Show(loop, name);

        var seconds = options.Select(option => double.TryParse(option, out var number) ? number : 0).FirstOrDefault(number => number > 0, 1);
        window.RunUntil(() => loop.Clocks.Real >= seconds && !loop.Pictures.Busy, atMostSeconds: seconds + 30);
        window.SavePicture(file);
        Console.WriteLine($"{file}: {name}, {loop.Stage.WindowSize.X} x {loop.Stage.WindowSize.Y}, {window.Batches} batches");
        return 0;
    }

    /// <summary>Writes a picture of every screen that has sample data.</summary>
    static int ShootAll(string folder, string[] options)
    {
        using var loop = MakeLoop();
        using var window = new GameWindow(loop, "Gallery", ReadSize(options), hidden: true);
        PrepareScreens();
        foreach (var name in Gallery.Names)
        {
            Gallery.Open(name);
            Wait(0.1);
            Gallery.Open(name);
            Wait(0.6);
            var file = Path.Combine(folder, name + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            window.SavePicture(file);
            Console.WriteLine(file);
            UIManager.Instance.DestroyAllUI();
        }

        return 0;

        // Until its pictures are there too: a message would be gone by then, so it is opened once more.
        void Wait(double seconds)
        {
            var end = loop.Clocks.Real + seconds;
            window.RunUntil(() => loop.Clocks.Real >= end && !loop.Pictures.Busy, atMostSeconds: 30);
        }
    }

    /// <summary>What screens need of the game: its tables, its texts, and the canvas that they stand on.</summary>
    static void PrepareScreens()
    {
        Res.instance.Init();
        Table.Init();
        StorageManager.Instance.Init();
        var meadow = new SceneObject("Meadow", UIManager.Make().MapLayer).Add<Picture>();
        (meadow.Sprite, meadow.Color) = (Sprite.Plain, Color.Parse("#8CC677"));
        (meadow.Box.AnchorMin, meadow.Box.AnchorMax) = (Vector2.Zero, Vector2.One);
    }

    /// <summary>A template by its path, or the first scene.</summary>
    static void Show(GameLoop loop, string name)
    {
        if (!loop.Assets.Has(AssetKind.Template, name))
        {
            FirstScene.Show(loop);
            return;
        }

        new SceneObject("Camera").Add<ViewCamera>();
        loop.Assets.Copy(name, UIManager.Instance.CommonLayer)?.Active = true;
    }

    static int Explain()
    {
        Console.WriteLine("""
            play                                           opens the game
            play shot NAME FILE.png [720x1280] [SECONDS]   writes a picture of a screen or template, so long after it opened
            play gallery FOLDER [720x1280]                 writes a picture of every screen
            """);
        return 1;
    }

    static GameLoop MakeLoop()
    {
        var loop = new GameLoop { TextLookup = static key => LanguageTool.Get(key) is { Length: > 0 } text ? text : key };
        loop.Log.Written += static line => Console.Error.WriteLine(line.Message);
        loop.Files.Packaged = FindContent();
        loop.Assets.Classes.Add(typeof(Table).Assembly);
        loop.Assets.Classes.PrepareBeside();
        loop.Assets.AddFolder(loop.Files.Packaged);
        Res.instance.Init();
        loop.Pictures.LoadBeside(Path.Combine(Home, "Pictures"));
        loop.Sounds.CacheFolder = Path.Combine(Home, "Music");
        return loop;
    }

    static Vector2 ReadSize(string[] options) =>
        options.Select(option => option.Split('x')).FirstOrDefault(parts => parts.Length == 2) is [var width, var height]
            ? new Vector2(int.Parse(width), int.Parse(height))
            : Stage.UsualSize;

    /// <summary>The folder "content", beside the program or above it.</summary>
    static string FindContent()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var content = Path.Combine(folder, "content");
            if (Directory.Exists(content))
                return content;
        }

        throw new WindowException("The folder 'content' is missing beside the program.");
    }
}
