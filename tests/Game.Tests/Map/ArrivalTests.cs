/*
 * Watches rooms, furniture and people while something new is put into the villa, and while
 * furniture is touched or moved. A piece shows either its still picture or a moving figure, and
 * most checks concern the moment when one takes over from the other. Two tests call LoadBeside
 * first, so that pictures arrive while frames go by and the gap before they are ready can be seen.
 * The constructor provides stars and flowers, and each test then finishes the tasks it needs
 * before entering the villa.
 */
using System.Numerics;
using Petalwheel.Map;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Map;

/// <summary>What is new in the villa comes into its place before everybody's eyes.</summary>
public sealed class ArrivalTests : IDisposable
{
    const int Door = 10001, Lamp = 10002;

    readonly TestGame game = new();

    public ArrivalTests()
    {
        StorageManager.Instance.Init();
        DataManager.userInfo.Stars = 10;
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Flower, 500);
    }

    static MapViewRoot Villa => MapManager.viewRoot!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_old_room_and_the_old_piece_stay_until_the_new_ones_can_be_seen()
    {
        game.EnterVilla();
        game.Loop.Pictures.LoadBeside(null);
        var (room, door) = (Villa.GetMapViewRoomByRoomID("Hall")!, Piece("HallDoor"));
        var broken = Picture(door);

        DataManager.taskInfo.AddTaskIdToFinishedList(Door);
        MapManager.ShowBuilt(Door);
        // Right after the call the old state must still stand, as the new pictures are not there
        // yet.
        Assert.Equal((broken, true, false), (Picture(door), room.Object.Child("Old")!.Active, room.Object.Child("New")!.Active));

        // Goes on until both the door and the room have changed, whichever comes first.
        while (Picture(door) == broken || room.Object.Child("Old")!.Active)
        {
            // In no frame may both rooms be hidden, or the player would see a hole.
            Assert.True(room.Object.Child("Old")!.Active || room.Object.Child("New")!.Active);
            game.Frame();
            // Loading takes real time, not game time, so the loop pauses briefly between frames.
            Thread.Sleep(1);
        }

        Assert.True(Picture(door)!.IsReady);
    }

    [Fact]
    public void People_step_aside_for_what_is_chosen_and_are_glad_of_it_before_they_speak()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(Door);
        game.EnterVilla();
        DataManager.taskInfo.StartTask(Lamp, 3);
        game.Select(2);
        game.Run(2);
        var lamp = Piece("HallLamp");
        var people = Villa.Object.GetAllBelow<MapViewActor>(inactiveToo: false);
        Assert.NotEmpty(people);
        // Takes a point 1.6 above each person's place as seen on the map, and requires the lamp to
        // be almost transparent there, so that it covers nobody.
        Assert.All(people, person => Assert.InRange(lamp.AlphaAt(Villa.SeenAt(person.Place.Position) + new Vector2(0, 1.6f)), 0, 0.3f));

        game.Press("Bottom/Sure");
        game.Run(1);
        // One second after the choice the villa is still busy with the arrival, and the talk has
        // to wait for it.
        Assert.Equal((false, false), (MapManager.IsSettled, game.Screens.IsUIVisible(UIModuleEnum.UIDialog)));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIDialog), "what they say", atMostSeconds: 3);
        Assert.True(MapManager.IsSettled);
    }

    [Fact]
    public void Furniture_moves_by_name_and_then_shows_its_picture_again()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([Door, Lamp]);
        game.EnterVilla();
        var lamp = Piece("HallLamp");
        MapManager.PlayObjAnim(lamp.ObjId, "not one of its movements");
        // An unknown name must leave the still picture on show and the figure hidden, or the lamp
        // would vanish.
        Assert.Equal((true, false), (lamp.Get<SpriteView>()!.Enabled, lamp.Object.GetBelow<Puppet>()!.Object.IsActiveInTree));

        MapManager.PlayObjAnim(lamp.ObjId, "swing");
        Assert.Equal((false, "swing"), (lamp.Get<SpriteView>()!.Enabled, lamp.Object.GetBelow<Puppet>()!.Current()!.Name));

        lamp.SetSelectedSkinAppear();
        // The figure may not exist at first, so the condition allows for null before it asks for
        // the movement's name.
        game.RunUntil(() => lamp.Object.GetBelow<Puppet>() is { } figure && figure.Current()!.Name == "appear", "the lamp to hang");
        game.RunUntil(() => lamp.Get<SpriteView>()!.Enabled, "the lamp to rest");
        // Once the picture is back the figure is removed, not merely hidden.
        Assert.Null(lamp.Object.GetBelow<Puppet>());
    }

    [Fact]
    public void What_hangs_answers_a_touch_by_swinging_once()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([Door, Lamp]);
        game.EnterVilla();
        var lamp = Piece("HallLamp");
        lamp.PointDown();
        lamp.PointUp();
        // A touch plays 'swop', a different movement from the 'swing' that is asked for by name
        // above.
        Assert.Equal("swop", lamp.Object.GetBelow<Puppet>()!.Current()!.Name);

        game.RunUntil(() => lamp.Get<SpriteView>()!.Enabled, "the lamp to rest");
        Assert.Null(lamp.Object.GetBelow<Puppet>());
    }

    [Fact]
    public void What_hangs_is_seen_until_all_of_it_can_swing()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([Door, Lamp]);
        game.EnterVilla();
        game.Loop.Pictures.LoadBeside(null);
        var lamp = Piece("HallLamp");
        lamp.PointDown();
        // The figure is not ready at this point, so hiding the picture already would leave an
        // empty place.
        Assert.True(lamp.Get<SpriteView>()!.Enabled);

        game.Await(() => !lamp.Get<SpriteView>()!.Enabled, "the lamp to swing");
        Assert.True(lamp.Object.GetBelow<Puppet>()!.IsReady);
    }

    /// <summary>Three doves of 1.6 s, half a second apart.</summary>
    [Fact]
    public void A_group_plays_one_after_the_other_and_ends_with_the_last()
    {
        game.EnterVilla();
        var doves = game.Loop.Assets.Copy("MapRooms/MapRoot/GardenLeft/GarDoves_0")!;
        var (group, told) = (doves.Get<SpineAction>()!, "");
        // The third dove starts after 1.0 s and takes 1.6 s, which makes 2.6 s and makes it the
        // last to finish.
        Assert.Equal((2.6, group.skeleAnims[2]), (Math.Round(SpineAction.GetSpineActionLength(group).Length, 3), SpineAction.GetSpineActionLength(group).Last));

        // Names are appended, so a second report would show up as a doubled word.
        group.PlayAnim("appear", name => told += name);
        game.Run(0.7);
        // At 0.7 s the second dove, due at 0.5 s, is out, and the third, due at 1.0 s, is not.
        Assert.Equal([true, true, false], group.skeleAnims.Select(static dove => dove.Object.Active));
        game.Run(1.7);
        // At 2.4 s the last dove is still moving, so nothing may be reported; the next step
        // reaches 2.8 s, past the end.
        Assert.Equal("", told);
        game.Run(0.4);
        Assert.Equal("appear", told);
    }

    static Sprite? Picture(MapViewObject piece) => piece.Get<SpriteView>()!.Sprite;

    /// <summary>
    /// Looks up the piece's room in the map configuration first, so it works only for pieces whose
    /// room is in the villa now on show.
    /// </summary>
    static MapViewObject Piece(string id) => Villa.GetMapViewRoomByRoomID(MapConfig.GetRoomByObjId(id))!.GetObj(id)!;
}
