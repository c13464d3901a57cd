/*
 * Steers the testers' scenes for suits, skin cameras and other areas by presses at fixed pixels,
 * and reads the outcome from the map: the active pieces, the place of the camera, the saved text,
 * the current area. The constructor makes storage, output folder, common UI logic and areas ready
 * first. A test then loads its scene with GoTo, which lets it settle, and gives its panel pixels
 * to At before it presses.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Tables;

namespace Petalwheel.Tests.DevTools;

/// <summary>The testers' tools above the villa. A point of the stage is a pixel of their panels, from the upper left.</summary>
public sealed class VillaToolTests : TestGame
{
    public VillaToolTests()
    {
        StorageManager.Instance.Init();
        ToolFiles.Folder = Path.Combine(Loop.Files.Persistent, "out");
        Screens.Object.Get<UICommonLogic>()!.Init();
        AreaManager.Instance.init();
    }

    [Fact]
    public void A_suit_stands_alone_in_its_room_and_the_way_through_all_is_a_circle()
    {
        const int back = 42, on = 108, line = 67;
        GoTo(SceneName.SuitPreview);
        PressAt(At(on, line));
        Run(0.5);

        var room = MapManager.viewRoot!.GetMapViewRoomByRoomID("Hall")!;
        // Both sides are sorted, so order does not matter, but one active piece too many or too
        // few in the Hall fails.
        var suit = Table.MapSkin.GetAll().FindAll(static skin => skin.SuitID == 1001).ConvertAll(static skin => (skin.ObjId, (int?)skin.Idx));
        Assert.Equal(suit.Order(), room.Pieces.Where(static thing => thing.Object.Active).Select(static thing => (thing.ObjId, thing.SkinIndex)).Order());

        var place = MapManager.camPos;
        PressAt(At(back, line));
        PressAt(At(back, line));
        Assert.NotEqual(place, MapManager.camPos);
        PressAt(At(on, line));
        Assert.Equal(place, MapManager.camPos);
    }

    [Fact]
    public void A_corrected_camera_is_kept_and_saved()
    {
        const int on = 108, alter = 457, good = 302, save = 533, line = 119;
        GoTo(SceneName.SkinCameras);
        PressAt(At(on, 67));
        PressAt(At(on, line));
        var worked = MapManager.camPos;
        PressAt(At(alter, line));
        MapManager.LookAtPos(new Vector3(1.5f, 0, -2.25f), 0);
        MapManager.SetCamSize(4, 0);
        PressAt(At(good, line));
        PressAt(At(on, line));
        Assert.NotEqual(worked, MapManager.camPos);
        PressAt(At(save, line));

        var saved = File.ReadAllLines(Path.Combine(ToolFiles.Folder, "test.txt"));
        // The numbers set above come back as x, y, z and then size: 1.5, 0, -2.25 and 4.
        Assert.Equal(" 1002    1.50,0,-2.25,4.00", saved[2]);
        // The first line is left out, since the sort reads a number from the start of each line.
        Assert.Equal(saved.Skip(1).OrderBy(static text => int.Parse(text.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0])), saved.Skip(1));

        var clock = MapManager.viewRoot!.GetMapViewRoomByRoomID("Hall")!.GetObj("HallClock")!;
        MapManager.LookAtSeen(MapManager.Camera!.ToScreen(clock.Middle), 0);
        // Moving the camera shifts the clock on the screen, so its point is worked out again
        // before the mouse goes there.
        var seen = MapManager.Camera!.ToScreen(clock.Middle);
        MoveTo(seen);
        Loop.Input.Report(new InputNote(InputKind.Pressed, seen, Button: 1));
        Frame();
        Assert.NotNull(clock.Object.Get<MapObjectSeletedEffect>());
    }

    [Fact]
    public void Other_areas_are_a_click_away()
    {
        DataManager.taskInfo.CheatToSkipToTask(Table.Task.GetAll().FindLast(static task => task.Type == 1)!.Id);
        AreaManager.Instance.refreshActiveState();
        GoTo(SceneName.SuitPreview);
        PressAt(At(360, 67));
        Arrive();
        Run(1);

        Assert.Equal("Beach", AreaManager.Instance.currentRootName);
        Assert.NotNull(MapManager.viewRoot!.GetMapViewRoomByRoomID("Jetty"));
    }

    void GoTo(string scene)
    {
        SceneLoadManager.Instance.LoadScene(scene);
        Arrive();
        Run(1);
    }

    /// <summary>
    /// Panels count y from the top, the stage from the bottom: on a stage 1000 high, At(42, 67) is
    /// (42, 933).
    /// </summary>
    Vector2 At(float x, float y) => new(x, Loop.Stage.Size.Y - y);
}
