using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Core;
using Petalwheel.DevTools;
using Petalwheel.Engine;
using Petalwheel.Engine.Desktop;
using Petalwheel.Map;
using Petalwheel.Player;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Ui;

namespace Petalwheel.Desktop;

/// <summary>Takes pictures of screens and templates while nobody plays. It has a time and a chance of its own, so that equal screens give equal pictures.</summary>
sealed class ScreenCamera : IDisposable
{
    const double Frame = 1 / 30.0;
    const int Patience = 30_000;
    static readonly DateTimeOffset day = new(2026, 5, 20, 10, 0, 0, TimeSpan.Zero);

    readonly GameLoop loop;
    readonly GameWindow window;
    SceneObject meadow = null!;
    ViewCamera lens = null!;
    SceneObject? copy;
    double now;

    public ScreenCamera(GameLoop loop, Vector2 size)
    {
        this.loop = loop;
        window = new GameWindow(loop, "Petalwheel", size, hidden: true);
        loop.Clocks.DeviceSource = () => day.AddSeconds(now);
        BeginAnew();
    }

    /// <summary>Nobody has played yet, and nothing that another sample did is remembered.</summary>
    public void BeginAnew()
    {
        var (language, hasNotch) = (LanguageTool.GetLangType(), DataManager.Instance.SimulateChinScreen);
        foreach (var thing in loop.Scenes.Everything().ToArray())
            thing.Destroy();

        loop.Locals.Forget();
        Table.Init();
        loop.Prefs = new Prefs();
        LanguageTool.SetLangType(language);
        DataManager.Instance.SimulateChinScreen = hasNotch;
        Res.instance.Init();
        StorageManager.Instance.Init();
        StorageManager.User.HeadIconID = Table.GameConst.defaultHeadIcon;
        copy = null;
        meadow = new SceneObject("Meadow", UIManager.Make().MapLayer);
        (meadow.Box.AnchorMin, meadow.Box.AnchorMax) = (Vector2.Zero, Vector2.One);
        var grass = meadow.Add<Picture>();
        (grass.Sprite, grass.Color) = (Sprite.Plain, Color.Parse("#8CC677"));
        meadow.Add<FillsStage>();
        lens = new SceneObject("Camera").Add<ViewCamera>();
    }

    /// <summary>Calls to the graphics card for the last picture.</summary>
    public int Batches => window.Batches;

    /// <summary>Everything that there is to see: what has sample data, then the other templates.</summary>
    public IEnumerable<string> Names
    {
        get
        {
            var samples = Gallery.Names.ToArray();
            return samples.Concat(loop.Assets.PathsOf(AssetKind.Template).Where(path =>
                (path.StartsWith("Gallery/", StringComparison.Ordinal) || path.StartsWith("UIs/", StringComparison.Ordinal)) && path != "UIs/UIRoot"
                && !Array.Exists(samples, sample => path == sample || path.EndsWith("/" + sample, StringComparison.Ordinal))));
        }
    }

    /// <summary>Opens it alone, over a meadow or over the villa if its sample builds that. False when there is nothing of this name.</summary>
    public bool Open(string name)
    {
        Clear();
        if (Gallery.Open(name))
        {
            LetCurtainOpen();
            meadow.Active = lens.Enabled = !MapManager.isInMap;
            return true;
        }

        if (!loop.Assets.Has(AssetKind.Template, name) || loop.Assets.Get<Template>(name) is not { } template)
            return false;

        meadow.Active = template.BelongsOnCanvas;
        copy = template.Copy(template.BelongsOnCanvas ? UIManager.Instance.CommonLayer : null);
        copy.Active = true;
        copy.Get<Cutscene>()?.Play(onlyWhenPaused: false);
        return true;
    }

    /// <summary>Lets time pass on the screen. It stands still while pictures are on their way.</summary>
    public void Wait(double seconds)
    {
        for (var end = now + seconds; now < end;)
        {
            window.Frame(now += Frame);
            for (var start = Environment.TickCount64; loop.Pictures.Busy && Environment.TickCount64 - start < Patience;)
            {
                Thread.Sleep(1);
                window.Frame(now);
            }
        }
    }

    /// <summary>A sample that goes to the villa does so behind petals, and whatever waits to be announced there stays away.</summary>
    void LetCurtainOpen()
    {
        const double longest = 10;
        for (var end = now + longest; now < end && (SceneLoadManager.Instance.IsChanging || !TransitionManager.Instance.IsFinishPlaying());)
        {
            PopStackManager.Instance.Clear();
            Wait(Frame);
        }
    }

    public void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        window.SavePicture(file);
    }

    public void Dispose() => window.Dispose();

    /// <summary>Closes all that is open, and lets what hangs on it notice.</summary>
    public void Clear()
    {
        copy?.Destroy();
        UIManager.Instance.DestroyAllUI();
        foreach (var thing in UIManager.Instance.CommonLayer.Children.Where(static thing => thing.Active && thing.Get<BaseUI>() is null).ToArray())
            thing.Destroy();

        MapManager.ExitMap(isForce: true);
        meadow.Active = lens.Enabled = true;
        loop.Speaker.StopAll();
        loop.Random = new Random(1);
        Wait(2 * Frame);
    }
}
