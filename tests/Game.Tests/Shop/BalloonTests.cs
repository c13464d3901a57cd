/*
 * Checks the gift balloon over the villa: when it comes, where it flies, when it hides and that
 * its gift is paid once. The constructor starts a served game against a NearServer, finishes the
 * first tasks, marks all lessons as seen and enters the map. Tests let time pass through ComeHome,
 * which announces the map scene again, and then watch Balloon and the logic behind it.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Shop;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Shop;

public sealed class BalloonTests : IDisposable
{
    const int Cove = 1, Hour = 3600;

    readonly NearServer server = new();
    readonly ServedGame game;

    public BalloonTests()
    {
        game = new ServedGame(server.Gateway);
        game.Start();
        StorageManager.User.Level = 20;
        foreach (var task in (int[])[10001, 10002, 10003, 10004, 10005, 10006])
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        // With every lesson saved, no guide is left to start during the flight.
        foreach (var lesson in Table.Guide.GetAll().Select(static step => step.Group).Distinct())
            DataManager.userInfo.SaveGuide(lesson);

        game.EnterVilla();
        game.Loop.Pictures.LoadAtOnce();
    }

    static AdsLovePackageLogic Logic => ActivityManager.Instance.AdsLovePackageLogic;
    static SceneObject Balloon => MapManager.viewRoot!.Object.GetBelow<AdsLovePackage>()!.Object.Child("Balloon")!;

    public void Dispose()
    {
        // The game goes first, since it was built on the server's gateway.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_balloon_comes_after_a_while_waits_when_it_is_tapped_and_gives_its_gift_once()
    {
        // Coming home at once brings no gift; an hour later one has been drawn.
        ComeHome();
        Assert.Null(Logic.LPTableCurRandomAward);
        ComeHome(later: Hour);
        game.Run(8);
        var gift = Logic.LPTableCurRandomAward!.RandomRewards[0];
        var before = DataManager.userInfo.GetGoodsCount(gift.Kind);

        Tap();
        var place = Balloon.Place.Position;
        game.Run(3);
        // While the window is open the balloon stands still. Closed without a film, it flies on to
        // the right and keeps its gift.
        Assert.Equal(place, Balloon.Place.Position);
        game.TurnTo(UIModuleEnum.UIAdsLovePackage);
        game.Press("Bg/Close");
        game.Run(3);
        Assert.True(Balloon.Place.Position.X > place.X);

        Tap();
        game.TurnTo(UIModuleEnum.UIAdsLovePackage);
        game.Press("Bg/Watch");
        game.Run(8);
        Assert.Equal(before + gift.Count, DataManager.userInfo.GetGoodsCount(gift.Kind));
        Assert.Equal((null, 1, false), (Logic.LPTableCurRandomAward, StorageManager.User.LovePackageAdsCount, Balloon.Active));
    }

    [Fact]
    public void It_goes_round_over_open_rooms_only_and_never_comes_to_the_cove()
    {
        // The second return, with no time passed, must not disturb the balloon that is already
        // due.
        ComeHome(later: Hour);
        ComeHome();
        var open = MapViewRoot.Rooms.Where(static room => CommonUtil.isRoomOpened(room.Id)).Select(static room => new Vector2(room.CameraPosSize[0], room.CameraPosSize[2])).ToList();
        var met = new HashSet<Vector2>();
        for (var seconds = 0; seconds < 300; seconds++)
        {
            game.Run(1);
            var place = new Vector2(Balloon.Place.Position.X, Balloon.Place.Position.Z);
            // A room counts as met within half a unit on the ground plane, so height is ignored.
            // Five minutes of flight must meet every open room and no closed one.
            met.UnionWith(MapViewRoot.Rooms.Select(static room => new Vector2(room.CameraPosSize[0], room.CameraPosSize[2])).Where(room => Vector2.Distance(room, place) < 0.5f));
        }

        Assert.Equal(open.ToHashSet(), met);

        EventDispatcher.TriggerEvent(EventKey.CutsceneStart, "a scene");
        Assert.False(Balloon.Active);
        EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, "a scene");
        // After the scene the balloon starts afresh at the left edge of the screen, where x is 0.
        Assert.Equal((true, 0), (Balloon.Active, (int)MapManager.Camera!.ToScreen(Balloon.Place.Position).X));

        AreaManager.Instance.changeArea(Cove);
        ComeHome(later: Hour);
        Assert.False(Logic.IsPlayingFlyBallonAni);
    }

    [Fact]
    public void It_waits_out_of_sight_while_a_room_is_photographed()
    {
        ComeHome(later: Hour);
        game.Run(5);
        var place = Balloon.Place.Position;
        game.Show("UIFinishRoom", "Hall");
        game.Run(3);
        Assert.False(Balloon.Active);

        ClearView();
        Assert.True(Balloon.Active);
        // It goes on from where it was: it has moved a little in the second that ClearView runs,
        // but has not started over.
        Assert.InRange(Vector3.Distance(place, Balloon.Place.Position), 0.1f, 1);
    }

    /// <summary>What else waits there is closed.</summary>
    void ComeHome(int later = 0)
    {
        // Time moves before the arrival is announced, so the arrival already sees the later hour.
        SystemClock.SetServerTime(SystemClock.ServerTime + later);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        ClearView();
    }

    void ClearView()
    {
        // What is waiting to pop up is dropped before the open screens are hidden, so that nothing
        // follows them.
        PopStackManager.Instance.Clear();
        game.Screens.HideAllUI(immediately: true);
        game.Run(1);
    }

    void Tap()
    {
        ClearView();
        // The place is read after ClearView, which lets the balloon fly for a second. The press
        // aims two units above its origin.
        game.PressAt(MapManager.Camera!.ToScreen(Balloon.Place.Position + new Vector3(0, 2, 0)));
        game.Run(1);
    }
}
