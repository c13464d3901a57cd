/*
 * Tests what happens to furniture won for a room that is still closed: it waits in a package, is
 * shown in its room for a moment, and leaves the package when the room opens. The constructor
 * finishes the first six tasks and initialises LockObjPackageLogic before it enters the villa.
 * Most tests add a style to the player and look at the package, the padlocks or the desk in the
 * library. PopStackManager shows the wins one after another, pausing and blocking input meanwhile.
 */
using System.Numerics;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Map;

public sealed class PackageTests : IDisposable
{
    const int Desk = 5003, Tidewater = 1;

    readonly TestGame game = new();

    public PackageTests()
    {
        StorageManager.Instance.Init();
        Finish(10001, 10006);
        ActivityManager.Instance.LockObjPackageLogic.Init();
        game.EnterVilla();
    }

    static UserInfo Player => DataManager.userInfo;
    static LockObjPackageLogic Logic => ActivityManager.Instance.LockObjPackageLogic;

    /// <summary>
    /// A piece of a closed room may have no variant at all; that is read as 0 here.
    /// </summary>
    int Shown => MapManager.viewRoot!.GetMapViewRoomByRoomID("Library")!.GetObj("LibDesk")!.SkinIndex ?? 0;

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_won_for_a_closed_room_waits_there_until_it_can_be_put_up()
    {
        var style = DataTransfer.SkinStyleId(Desk, Tidewater);
        Player.AddSkin(style, []);
        Player.AddSkin(DataTransfer.SkinStyleId(1003, Tidewater), []);
        // Two styles were added but only the desk waits, because the bench 1003 stands in a room
        // that is already open.
        Assert.Equal([style], StorageManager.User.LockRoomsData["Library"].skinIDs.Values.SelectMany(static styles => styles));
        Assert.Equal((1, true), (Logic.GetLockObjSkinCount(), Logic.ISRED));

        Logic.AddForNewLockFurnitureList(style);
        Assert.False(Logic.ISRED);

        Finish(10007, 10035);
        // Adding tasks to the list is followed by both events, raised by hand, and after them
        // nothing of the library may remain in the package or in storage.
        EventDispatcher.TriggerEvent(EventKey.TaskFinished, 10035);
        EventDispatcher.TriggerEvent(EventKey.OnRoomUnlock, "Library");
        Assert.Equal((0, false, false), (Logic.GetLockObjSkinCount(), Logic.ISRED, StorageManager.User.LockRoomsData.ContainsKey("Library")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_won_variant_is_seen_in_its_room_for_a_moment_and_the_player_is_free_again(bool stays)
    {
        var before = Shown;
        var style = DataTransfer.SkinStyleId(Desk, Tidewater);
        Player.AddSkin(style, []);
        // The lookup groups the styles by room; here its only key is the library.
        PopStackManager.Instance.PushFlySkin(new[] { style }.ToLookup(static _ => "Library"));
        PopStackManager.Instance.Pop();
        game.Run(1);
        Assert.Equal((Tidewater, true, true), (Shown, PopStackManager.Instance.IsPause, game.Loop.InputBlocks.Any));

        // The show ends by itself after a while or at once through HideLockRoom. No time passes
        // after that call, so variant, pause and input block must be reset within it.
        if (stays)
            game.Run(4);
        else
            MapManager.HideLockRoom();

        Assert.Equal((before, false, false), (Shown, PopStackManager.Instance.IsPause, game.Loop.InputBlocks.Any));
    }

    [Fact]
    public void What_was_won_for_a_closed_place_keeps_nothing_else_waiting()
    {
        // The jetty is first in the lookup and Pop is called only once. The desk must be seen
        // after a second all the same, so a place that cannot be shown may not hold up the next.
        PopStackManager.Instance.PushFlySkin(new[] { (Room: "Jetty", Style: 11001001), (Room: "Library", Style: DataTransfer.SkinStyleId(Desk, Tidewater)) }
            .ToLookup(static won => won.Room, static won => won.Style));
        PopStackManager.Instance.Pop();
        game.Run(1);
        Assert.Equal(Tidewater, Shown);
    }

    [Fact]
    public void What_is_won_in_a_level_is_in_the_package_at_home()
    {
        LevelManager.EnterGamePlay();
        game.Arrive();
        Player.AddSkin(DataTransfer.SkinStyleId(Desk, Tidewater), []);
        // The style was added while the villa was not on screen, so the padlock's package must
        // come from what is saved and not from an event that it heard.
        game.EnterVilla();
        game.TurnTo(UIModuleEnum.UILockRoom);
        Assert.Equal((true, false), (game.Find("Locks/Library/Package").Active, game.Find("Locks/Salon/Package").Active));
    }

    [Fact]
    public void Wherever_the_player_looks_no_padlock_lies_under_the_portrait()
    {
        game.TurnTo(UIModuleEnum.UIMainGameView);
        var portrait = game.Find("Portrait").Box;
        game.TurnTo(UIModuleEnum.UILockRoom);
        var signs = game.Find("Locks").Children.Where(static sign => sign.Active).ToArray();
        var room = Table.MapRoom.Get("Library")!.CameraPosSize;
        for (var step = 0; step < 800; step++)
        {
            // Scans a grid of 40 by 20 points around the room: x runs from -10 to 9.5 in halves, z
            // from -10 to 9 in whole steps, as step / 40 is an integer division. Step 45, for
            // example, gives x - 7.5 and z - 9.
            MapManager.LookAtPos(new Vector3(room[0] + step % 40 / 2f - 10, room[1], room[2] + step / 40 - 10), 0);
            game.Run(0.05);
            // A padlock shrunk to nothing may lie there, since it can be neither seen nor tapped.
            Assert.DoesNotContain(signs, sign => sign.Place.LocalScale.X > 0 && portrait.Covers(sign.Box.StageCenter));
        }

        MapManager.LookRoom("Library", 0);
        game.Run(0.5);
        // Guards against the easy way out: with the room in the middle of the view its padlock
        // must have its full size.
        Assert.Equal(1, game.Find("Locks/Library").Place.LocalScale.X);
    }

    [Fact]
    public void In_a_wide_window_a_padlock_also_hangs_and_is_tapped_beside_the_stage()
    {
        game.Loop.Stage.FitWindow(new Vector2(1600, 900));
        var room = Table.MapRoom.Get("Library")!.CameraPosSize;
        MapManager.LookAtPos(new Vector3(room[0] + 5, room[1], room[2]), 0);
        game.Run(1);
        game.TurnTo(UIModuleEnum.UILockRoom);
        // Makes sure that the padlock really hangs outside the stage, without which the press
        // below would prove nothing.
        Assert.False(game.Loop.Stage.Contains(game.Find("Locks/Library").Box.StageCenter));
        game.Press("Locks/Library");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISkinShopItemLockTip));
    }

    [Fact]
    public void Nobody_walks_about_while_furniture_is_chosen_also_after_a_look_into_the_package()
    {
        Player.AddSkin(DataTransfer.SkinStyleId(Desk, Tidewater), []);
        game.Show(UIModuleEnum.UIMapSetSkin);
        game.Run(1);
        game.Press("Bag");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UILockObjPackage);
        game.Press($"Bg/Rooms/Viewport/Content/Library/Items/{DataTransfer.SkinStyleId(Desk, Tidewater)}/Preview");
        game.Run(1);
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UIPreviewFurniture), ArePeopleSeen()));

        // The first Escape leaves the preview and the second the package. People must stay hidden
        // then, because the choice underneath is still open; they return only with the third.
        Close();
        Close();
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UIMapSetSkin), ArePeopleSeen()));
        Close();
        Assert.True(ArePeopleSeen());

        void Close()
        {
            game.Press(Key.Escape);
            game.Run(1);
        }

        static bool ArePeopleSeen() => MapManager.viewRoot!.GetActor(UserInfo.Heroine)!.Object.IsActiveInTree;
    }

    static void Finish(int first, int last)
    {
        for (var task = first; task <= last; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);
    }
}
