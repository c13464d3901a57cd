/*
 * Brings a screen, a list or the villa into motion in a game of its own, then leaves the judging
 * to RunSteadily, so there are hardly any assertions to be seen here. What a test does beforehand,
 * such as opening and waiting, is not meant to count. Movement that has to go on during the
 * measured frames is passed as beforeEach.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Map;

namespace Petalwheel.Tests;

/// <summary>A game that takes memory in every frame stumbles now and then, when that is cleared up.</summary>
public sealed class SteadyScreenTests : IDisposable
{
    /// <summary>Less than a second: what tells the time may take a new text each second.</summary>
    const int Frames = 25;

    readonly TestGame game = new();

    public SteadyScreenTests()
    {
        game.Root = game.Screens.Object;
        StorageManager.Instance.Init();
    }

    public static TheoryData<string> Names => [.. Gallery.Names];

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void An_open_screen_takes_no_memory(string name)
    {
        Gallery.Open(name);
        // Three seconds let the opening movements end, so that only a resting screen is measured.
        game.Run(3);

        game.RunSteadily(Frames);
    }

    [Fact]
    public void The_title_takes_no_memory()
    {
        Gallery.Open("UIGameLogin");

        game.RunSteadily();
    }

    [Fact]
    public void Drawing_a_word_takes_no_memory()
    {
        Gallery.Open(Gallery.First);
        var wheel = game.Find("Common/First/Wheel").Box.StageCenter;
        game.Down(game.Find("Common/First/Wheel/P").Box.StageCenter);
        var angle = 0f;

        // Cos is worked out first and moves the angle on, so Sin sees the same new angle. At 0.2
        // radians a frame the finger needs about 31 frames for a circle of radius 60.
        game.RunSteadily(beforeEach: () => game.MoveTo(wheel + new Vector2(MathF.Cos(angle += 0.2f), MathF.Sin(angle)) * 60));
    }

    [Fact]
    public void Flinging_a_list_takes_no_memory()
    {
        Gallery.Open("Gallery/Sounds");
        game.Run(1);
        var (rows, frame) = (game.Find("Common/First/Sounds/Rows").Box.StageCenter, 0);

        game.RunSteadily(beforeEach: () =>
        {
            // It drags at frames 0, 60, 120 and so on. The count has already gone up when the
            // direction is chosen: 1 gives 300, 61 gives -300, 121 gives 300 again, so the list
            // swings to and fro and does not stick at one end.
            if (frame++ % 60 == 0)
                game.Drag(rows, rows + new Vector2(0, frame % 120 == 1 ? 300 : -300));
        });
    }

    [Fact]
    public void The_villa_with_four_walkers_takes_no_memory()
    {
        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.RunUntil(() => MapManager.isInMap && !SceneLoadManager.Instance.IsChanging, "the villa");
        game.Screens.HideUI(UIModuleEnum.UIMainGameView);
        MapManager.viewRoot!.Object.GetAllBelow<MapViewActor>().ForEach(static villager => villager.freeze()); // What they say at each place is made anew.
        var walkers = new List<MapAgent>();
        foreach (var name in (string[])["linnet", "oswin", "calla", "hollis"])
        {
            var person = new SceneObject(name, MapManager.viewRoot!.Object);
            var puppet = person.Add<Puppet>();
            puppet.Data = game.Loop.Assets.Get<PuppetData>($"Roles/Cast/{name}");
            puppet.Play(0, "walk", loop: true);
            walkers.Add(person.Add<MapAgent>());
        }

        var side = 5f;
        game.RunSteadily(beforeEach: () =>
        {
            // New goals are given only when all four have arrived, so the slowest sets the pace.
            // The first goal is at -5, the next at 5, and each walker keeps a lane of its own
            // along Z.
            if (!walkers.TrueForAll(static walker => walker.RemainingDistance < 0.1f))
                return;

            side = -side;
            for (var i = 0; i < walkers.Count; i++)
                walkers[i].SetDestination(new Vector3(side, 0, i));
        });
    }
}
