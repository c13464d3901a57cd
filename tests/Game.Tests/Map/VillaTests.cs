/*
 * Plays scenes in the villa and checks what the player sees there: pieces and their stages,
 * building times, people and their words, camera, touch and story. The constructor sets up storage
 * and enters the villa; the tests then change tasks or skins in the stored data and let the villa
 * catch up, often through ComeHome, which leaves and enters it again. Waiting is done in game time
 * with Run and RunUntil. Villa and Player read static state, which the screens and managers share,
 * so the order of steps within a test matters.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Map;

public sealed class VillaTests : IDisposable
{
    const int FirstTask = 10001;

    readonly TestGame game = new();

    public VillaTests()
    {
        StorageManager.Instance.Init();
        game.EnterVilla();
    }

    /// <summary>
    /// Set only once the villa has been entered, which the constructor does before a test uses it.
    /// </summary>
    static MapViewRoot Villa => MapManager.viewRoot!;
    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_finished_task_is_seen_in_the_villa_and_the_traces_of_the_storm_go()
    {
        var task = Table.Task.Get(FirstTask)!;
        // Tasks don't name their pieces; the way leads from the row in MapObj that lists the task
        // to the object in the villa.
        var piece = Piece(Table.MapObj.GetAll().Find(thing => thing.TaskIds.Contains(FirstTask))!.Id);
        var room = Villa.GetMapViewRoomByRoomID("Hall")!;
        // A skin index of -1 means that the piece is not built yet; the traces of the storm are
        // still to be seen.
        Assert.Equal((-1, true), (piece.SkinIndex, room.Object.Child("Old")!.Active));

        DataManager.userInfo.Stars = 3;
        DataManager.taskInfo.StartTask(FirstTask, 3);
        // Answers the question which variant to build; the same 2 must be the piece's index in the
        // end.
        game.Choose(2);
        game.RunUntil(() => game.Screens.IsUIVisible("UIDialog"), "what people say to it");
        Assert.Equal("T_task10001", CutsceneManager.MainCutsene);
        // The cutscene waits for the dialogue, so it has to be closed before the end can come.
        game.Screens.HideUI("UIDialog");
        game.RunUntil(() => !CutsceneManager.isInMain, "the end of the cutscene");

        Assert.Equal((2, false), (piece.SkinIndex, room.Object.Child("Old")!.Active));
        // The first three numbers of CamPosSize are the place of the camera, and the fourth is its
        // size.
        Assert.Equal(new Vector3(task.CamPosSize[0], task.CamPosSize[1], task.CamPosSize[2]), MapManager.camPos);
        // The story leads the camera; once it is over, the player must be able to move it again.
        Assert.True(Villa.mapCamera.canControl);
    }

    [Fact]
    public void What_is_being_built_tells_its_time_in_the_villa_and_is_ended_there()
    {
        var task = Table.Task.Get(10004)!;
        DataManager.userInfo.Stars = task.Star;
        DataManager.taskInfo.StartTask(task.Id, task.Star);
        game.RunUntil(() => game.Screens.IsUIVisible("UIDialog"), "the dialogue");
        game.Screens.HideUI("UIDialog");
        game.RunUntil(() => !CutsceneManager.isInMain, "the end of the cutscene");
        game.TurnTo(UIModuleEnum.UITaskLeftTimeBubble);
        Assert.StartsWith("00:01:", game.TextOf("Bubble/Run/Text"));

        // The clock is moved on by the whole building time instead of running through it. The
        // short run after that lets the bubble change to its finished state.
        game.DeviceTime += TimeSpan.FromSeconds(task.BuildTime);
        game.Run(0.1);
        game.Press("Bubble/Complete");
        Assert.True(DataManager.taskInfo.TaskIsFinshed(task.Id));
    }

    [Fact]
    public void Coming_home_the_player_sees_the_heroine_or_what_the_carpenter_has_finished_meanwhile()
    {
        var task = Table.Task.Get(10004)!;
        ComeHome();
        // With no repair waiting, the camera goes to the heroine at size 5.
        Assert.Equal((Villa.GetActor(UserInfo.Heroine)!.Place.Position.X, 5), (MapManager.camPos.X, MapManager.camSize));

        // A stored time of 0 lies far in the past, so the repair is over but the player has not
        // yet accepted it.
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[task.Id] = 0;
        ComeHome();
        Assert.Equal((task.CamPosSize[0], task.CamPosSize[3]), (MapManager.camPos.X, MapManager.camSize));

        var oswin = Villa.GetActor("2")!;
        // The carpenter stands still and speaks beside his finished work.
        Assert.Equal((EState.Freeze, true), (oswin.state, game.Screens.IsUIVisible(UIModuleEnum.UIBubble)));
        // Near enough to belong to the stairs, but not on them.
        Assert.InRange(Vector3.Distance(oswin.Place.Position, Piece("HallStairs").Place.Position), 0.5f, 3.5f);

        // He is not in his own way.
        var place = oswin.Place.Position;
        // A second homecoming with the same finished repair must leave him where he stands.
        ComeHome();
        Assert.Equal(place, oswin.Place.Position);
        game.RunUntil(() => oswin.state == EState.Walk, "Oswin to go on", atMostSeconds: 6);
    }

    [Fact]
    public void Nobodys_words_cover_the_sign_of_a_finished_repair()
    {
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[10004] = 0;
        ComeHome();
        // Clears whatever was said on coming home, so that the bubble measured below is the one
        // put on the very piece that has the sign.
        UIBubble.DestoryAllBubble();
        UIBubble.ShowBubble("Bubble_built", Piece("HallStairs").Object);
        game.Run(2);
        // The two screens have their own layouts, so their areas are compared rather than their
        // positions in a tree.
        Assert.False(WhereIs(UIModuleEnum.UIBubble, "Bubble/Words").Meets(WhereIs(UIModuleEnum.UITaskLeftTimeBubble, "Bubble/Complete")));
    }

    /// <summary>Also beside the stage, in a wide window.</summary>
    [Theory]
    [InlineData(720, 1280, 0)]
    [InlineData(1600, 900, 5)]
    public void The_hand_at_the_next_level_waits_while_one_points_at_a_finished_repair(int width, int height, float beside)
    {
        game.Loop.Stage.FitWindow(new Vector2(width, height));
        SROptions.Current.SkipGuide = true;
        const int stairs = 10004;
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[stairs] = 0;
        ComeHome();
        // In the wide window, the shift of 5 puts the stairs beside the stage but still inside the
        // window, where the sign can be seen.
        var view = Piece("HallStairs").Place.Position + new Vector3(beside, 0, 0);
        MapManager.LookAtPos(view, 0);
        UICommonLogic.Instance.ShowMainGameView();
        game.TurnTo(UIModuleEnum.UIMainGameView);
        var hand = game.Find("BottomBtns/PlayBtnContent/PlayBtn/Arrow");
        // Looks once in each of twenty seconds, since the hand comes only after a while and a
        // single look could miss it.
        for (var second = 0; second < 20; second++)
        {
            game.Run(1);
            Assert.False(hand.Active);
        }

        // With the garden beds in view the finished repair is out of sight, and the hand may come.
        MapManager.LookAtPos(Piece("GarBeds").Place.Position, 0);
        game.RunUntil(() => hand.Active, "the hand");
        game.Run(1);
        Assert.True(game.Shows("BottomBtns/PlayBtnContent/PlayBtn/Arrow"));

        // Back at the repair, the hand that already shows must give way within 0.2 seconds.
        MapManager.LookAtPos(view, 0);
        game.Run(0.2);
        Assert.False(game.Shows("BottomBtns/PlayBtnContent/PlayBtn/Arrow"));
    }

    [Fact]
    public void What_a_task_has_changed_when_it_began_is_still_so_after_a_level()
    {
        var task = Table.Task.Get(10004)!;
        // A small cutscene of its own for the start of the building: it hides the court halfway
        // through and is marked as replayable. It has to be in the assets before the villa is
        // entered again.
        game.Loop.Assets.Add(MapConst.getCutscenePath(task.StartBuild) + ".xml", """
            <Cutscene duration="1"><Group name="Court" actor="@/MapRoot/court"><Track><HideActor at="0.5" replayable="true"/></Track></Group></Cutscene>
            """);
        ComeHome();
        Assert.True(Villa.Object.Child("court")!.Active);

        // The task has just begun and is not finished. The cutscene isn't played here, so the
        // change must come from entering the villa.
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[task.Id] = SystemClock.Now;
        ComeHome();
        // Checked without running a frame: the lasting effect must be there from the start, not
        // after half a second.
        Assert.False(Villa.Object.Child("court")!.Active);
    }

    [Fact]
    public void Keepsakes_of_feasts_are_put_up_once_with_a_letter_that_says_so()
    {
        const int boat = 20002, keepsake = 3;
        // The boat is not there and no letter has come, because the task that makes room for it is
        // open.
        Assert.Equal((-1, 0), (Piece("FeastBoat").SkinIndex, Letters()));

        DataManager.taskInfo.AddTaskIdToFinishedList(10006);
        ComeHome();
        Assert.Equal((keepsake, 1), (Piece("FeastBoat").SkinIndex, Letters()));
        // The keepsake is listed before the ordinary variant 0, and both can be chosen.
        Assert.Equal([keepsake, 0], UISetSkin.GetSkinsIdxList(boat));

        // The player's own choice must outlast the next homecoming; the keepsake isn't put up
        // again and no second letter comes.
        Player.SetSkin(boat, 0);
        ComeHome();
        Assert.Equal((0, 1), (Player.GetSkinIndex(boat), Letters()));

        static int Letters() => ActivityManager.Instance.MailLogic.GetUnReadMail();
    }

    [Fact]
    public void People_come_to_a_place_as_soon_as_its_task_has_begun()
    {
        const string tilda = "8";
        // A time that cannot pass during the test keeps the task in building, neither open nor
        // finished.
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[10031] = int.MaxValue;
        Assert.Contains(MapManager.LivingPoints, static point => point.ActorId == tilda);
    }

    [Fact]
    public void The_heroine_stays_in_the_hall_while_its_last_piece_is_built()
    {
        // Ids are kept instead of a count, so that one place exchanged for another would be
        // noticed.
        var before = Places();
        StorageManager.Instance.GetStorage<StorageTaskInfo>().BuildingTask[10006] = int.MaxValue;
        Assert.Equal(before, Places());

        static string[] Places() => [.. MapManager.LivingPoints.Where(static point => point.ActorId == UserInfo.Heroine).Select(static point => point.Id)];
    }

    [Fact]
    public void People_go_from_place_to_place_say_something_and_make_way_for_the_story()
    {
        var calla = Villa.GetActor("3")!;
        var start = calla.Place.Position;
        // People walk until they reach a place and talk there; a minute of game time leaves room
        // for the way.
        game.RunUntil(() => calla.state == EState.Talk, "Calla to arrive", atMostSeconds: 60);
        Assert.NotEqual(start, calla.Place.Position);
        MapManager.LookRoom("Hall", 0);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIBubble), "a remark", atMostSeconds: 120);
        game.TurnTo(UIModuleEnum.UIBubble);
        Assert.NotEqual("", game.TextOf("Bubble/Words/Text"));

        CutsceneManager.Play("T_task10001");
        // Playing the story hides her at once, with no frame in between, and StopAll brings her
        // back just as directly.
        Assert.False(calla.Object.Active);
        CutsceneManager.StopAll();
        Assert.True(calla.Object.Active);
        // Her task, 10031, has not begun in this test, so she is not in the villa.
        Assert.Null(Villa.GetActor("8"));
    }

    [Fact]
    public void Nobody_goes_where_they_and_somebody_else_would_hide_each_other()
    {
        // More finished tasks give more places to choose from, so that the heroine has somewhere
        // else to go.
        DataManager.taskInfo.AddTaskIdToFinishedList([10007, 10015, 10031]);
        var taken = MapManager.LivingPoints.Last(static point => point.ActorId == UserInfo.Heroine);
        // Puts somebody else on exactly this spot, with only X and Z taken from the point and the
        // height left at 0.
        Villa.GetActor("3")!.speakAtPos(new Vector3(taken.PointPos[0], 0, taken.PointPos[2]), default);
        // The choice is random, so one draw could miss the taken place by luck; fifty make that
        // very unlikely.
        Assert.DoesNotContain(Enumerable.Range(0, 50), _ => MapManager.GetRandomPoint(UserInfo.Heroine, null) == taken);
    }

    /// <summary>Otherwise their words would hang in the air for good, and nobody else could speak.</summary>
    [Fact]
    public void What_somebody_says_goes_with_them()
    {
        var calla = Villa.GetActor("3")!;
        MapManager.ShowActorBubble(calla.actorId, "Button_ok");
        game.Run(0.5);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIBubble));

        // Another screen covers the villa for a while. The words must be gone when Escape leads
        // back.
        game.Show(UIModuleEnum.UIMapSetSkin);
        game.Run(0.5);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIBubble));

        // A second remark proves that the first has left nothing behind that would block the next
        // speaker.
        MapManager.ShowActorBubble(calla.actorId, "Button_ok");
        game.Run(0.5);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIBubble));

        // Taking the person out of the villa must end the words too, within a second.
        MapManager.UnloadActor(calla.actorId);
        game.RunUntil(() => !game.Screens.IsUIVisible(UIModuleEnum.UIBubble), "silence", atMostSeconds: 1);
    }

    [Fact]
    public void The_gate_names_both_once_the_story_is_told()
    {
        Assert.Equal((true, false), Gates());

        DataManager.taskInfo.AddTaskIdToFinishedList(10075);
        // Finishing the task only changes the data; the reset makes the villa show it.
        Villa.ResetSkins();
        Assert.Equal((false, true), Gates());

        static (bool Old, bool New) Gates() => (Villa.Object.Child("gate")!.Active, Villa.Object.Child("gate-new")!.Active);
    }

    [Fact]
    public void The_story_changes_the_gate_before_the_players_eyes_and_a_letter_the_hall_while_they_are_away()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList(10075);
        CutsceneManager.Play("T_task10001");
        // Ending a cutscene brings the villa up to date, so the new gate is there without leaving
        // or a reset.
        CutsceneManager.Stop();
        Assert.True(Villa.Object.Child("gate-new")!.Active);

        // The task is finished between leaving and entering, with no cutscene to show it, so the
        // change has to come from EntryMap.
        MapManager.ExitMap(isForce: false);
        DataManager.taskInfo.AddTaskIdToFinishedList(FirstTask);
        MapManager.EntryMap();
        var built = Table.MapObj.GetAll().Find(static thing => thing.TaskIds.Contains(FirstTask))!;
        // No variant was chosen, so the piece stands as variant 0, and the traces of the storm in
        // its room are gone as well.
        Assert.Equal((0, false), (Piece(built.Id).SkinIndex, Villa.GetMapViewRoomByRoomID("Hall")!.Object.Child("Old")!.Active));
    }

    [Fact]
    public void Nobody_is_led_to_a_place_that_cannot_be_built()
    {
        DataManager.taskInfo.AddTaskIdToFinishedList([10050, 10062]);
        foreach (var area in Table.Area.GetAll())
        {
            // The stored area is set directly and init reads it as at a start of the game. An area
            // that is not drawn must fall back to 0 instead of being entered.
            StorageManager.User.CurrentAreaID = area.Id;
            AreaManager.Instance.init();
            Assert.Equal(AreaManager.IsDrawn(area) ? area.Id : 0, AreaManager.Instance.currentAreaID);
            Assert.Equal(AreaManager.IsDrawn(area), AreaManager.Instance.isAreaActive(area.Id));
        }
    }

    [Theory]
    [InlineData("3", 3)]
    [InlineData("7", 1)]
    public void Whoever_is_touched_stops_says_hello_and_goes_on(string who, float waistHeight)
    {
        var touched = Villa.GetActor(who)!;
        // The others are switched off, so that none of them can stand in front and catch the
        // touch.
        Villa.Object.GetAllBelow<MapViewActor>().FindAll(other => other != touched).ForEach(static other => other.Object.Active = false);
        MapManager.HideLockRoom();
        game.RunUntil(() => touched.state == EState.Walk, "them to walk");
        // The camera has to move first, since the screen point is worked out from where it looks.
        MapManager.LookAtPos(touched.Place.Position, 0);
        // The height differs from person to person because the touch has to land on the body: 3
        // for one, 1 for the other.
        var waist = Villa.mapCamera.CurCamera.ToScreen(touched.Place.ToWorldPoint(new Vector3(0, waistHeight, 0)));

        game.Down(waist);
        game.Up();
        game.Run(0.1);
        Assert.Equal((EState.Freeze, true), (touched.state, game.Screens.IsUIVisible(UIModuleEnum.UIBubble)));
        game.RunUntil(() => touched.state == EState.Walk, "them to go on", atMostSeconds: 5);
    }

    [Fact]
    public void The_counters_stay_while_somebody_speaks_and_come_when_the_story_lets_the_player_choose()
    {
        UICommonLogic.Instance.Init();
        // Ordinary words are no story, so the counters may stay beside them.
        UIBubble.ShowBubble("Button_ok", Villa.GetActor("3")!.GetHead());
        game.Run(0.5);
        Assert.True(Shows("TopBarStar"));

        DataManager.taskInfo.AddTaskIdToFinishedList(FirstTask);
        CutsceneManager.Play("T_task10001");
        game.Run(1);
        Assert.False(Shows("TopBarStar"));
        game.Select(1);
        // While the story asks for a choice, the ornaments are shown, but the stars stay hidden.
        Assert.Equal((false, true), (Shows("TopBarStar"), Shows("TopBarOrnament")));

        // The pattern is false for a counter that doesn't exist as well as for a hidden one.
        static bool Shows(string counter) => UITopBar.Instance.Object.Child("TopBarRect/" + counter) is { IsActiveInTree: true };
    }

    [Fact]
    public void Every_piece_has_a_picture_for_each_of_its_stages_and_variants()
    {
        var lacking = new List<string>();
        // Takes just the ordinary pieces that really stand in this villa; rows whose room or
        // object is not here are passed over.
        foreach (var thing in Table.MapObj.GetAll().Where(thing => thing.SkinType == "Normal" && Villa.GetMapViewRoomByRoomID(thing.District)?.GetObj(thing.Id) is not null))
        {
            // Stages before a piece is complete have negative numbers, one for each task: with
            // three tasks the range gives -3, -2 and -1. The variants from MapSkin follow.
            foreach (var index in Enumerable.Range(-thing.TaskIds.Length, thing.TaskIds.Length).Concat(Table.MapSkin.GetAll().Where(row => row.SkinId == thing.SkinId).Select(static row => row.Idx)))
            {
                Piece(thing.Id).SetSkin(index);
                if (Piece(thing.Id).Get<SpriteView>()!.Sprite is null)
                    lacking.Add($"{thing.Id}_{index}");
            }
        }

        Assert.Empty(lacking);
    }

    [Fact]
    public void A_piece_hears_taps_on_its_picture_but_no_drags_and_nothing_while_the_camera_is_led()
    {
        var piece = Piece("HallBench");
        // A tap is judged by the picture, so the picture must be there before the first touch.
        game.Loop.Pictures.LoadAtOnce();
        // People standing near the bench could otherwise take the tap.
        Villa.SetActorsActive(false);
        piece.SetSkin(1);
        piece.Object.Add<TouchShape>();
        var taps = 0;
        piece.Object.Add<PressRelay>().Tapped += () => taps++;
        MapManager.LookAtPos(piece.Place.Position, 0);
        game.Run(0.1);
        var camera = Villa.mapCamera.CurCamera;
        // A point a little off the foot of the bench, on its picture.
        var seat = camera.ToScreen(piece.Place.Position) + new Vector2(0, 40);

        game.PressAt(seat);
        Assert.Equal(1, taps);

        // Neither counts: the first touch begins on the bench but moves 60 units, the second stays
        // in place but lies far off the picture.
        game.Drag(seat, seat + new Vector2(60, 0));
        game.PressAt(seat + new Vector2(0, 300));
        Assert.Equal(1, taps);

        // The drag has moved the view; only after going back is seat a point on the bench again.
        // Otherwise the last check would pass for the wrong reason.
        MapManager.LookAtPos(piece.Place.Position, 0);
        Villa.mapCamera.canControl = false;
        game.PressAt(seat);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_drag_moves_the_villa_and_it_never_leaves_the_view()
    {
        var before = MapManager.camPos;
        game.Drag(new Vector2(360, 300), new Vector2(240, 300));
        // The ground follows the finger: it goes left, so the camera goes right.
        Assert.True(MapManager.camPos.X > before.X);

        // Far more than the way to the edge, so the limits have to stop the view.
        for (var i = 0; i < 30; i++)
            game.Drag(new Vector2(600, 640), new Vector2(100, 940));

        // Lets the last throw run out before the place is measured.
        game.Run(3);
        Assert.InRange(MapManager.camPos.X, before.X, 5);
        Assert.InRange(MapManager.camPos.Z, -39, 21);
    }

    [Fact]
    public void A_window_that_becomes_tall_shows_nothing_above_the_sky()
    {
        // Pulls the view to its upper edge, where a taller window would show the most beyond it.
        for (var i = 0; i < 30; i++)
            game.Drag(new Vector2(360, 900), new Vector2(360, 300));

        game.Run(3);
        game.Loop.Stage.FitWindow(new Vector2(400, 1400));
        game.Run(3);

        var camera = Villa.mapCamera.CurCamera;
        // The upper limit keeps the view below the end of the sky; the lower one makes sure that
        // the drags really led up to the edge.
        Assert.InRange(camera.ToGround(new Vector2(360, camera.SeenArea.Top)).Z, 15, 20.5f);
    }

    [Fact]
    public void Whoever_takes_hold_of_the_villa_is_not_drawn_on()
    {
        var (start, goal) = (MapManager.camPos, MapManager.camPos + new Vector3(-6, 0, 0));
        MapManager.LookAtPos(goal, 2);
        // The camera is only at the start of its two seconds when the finger takes hold.
        game.Run(0.1);
        game.Drag(new Vector2(360, 300), new Vector2(340, 300));
        game.Run(3);
        // The goal lies 6 to the left, so this allows from 2 left to 2 right of the start: the
        // journey has to end with the touch.
        Assert.InRange(MapManager.camPos.X, goal.X + 4, start.X + 2);
    }

    [Fact]
    public void A_finger_that_rests_before_it_lets_go_throws_the_villa_nowhere()
    {
        game.Down(new Vector2(400, 300));
        game.Frame();
        game.MoveTo(new Vector2(360, 300));
        // The rest uses up the speed of the movement, so letting go must leave the camera exactly
        // where it is.
        game.Run(0.3);
        var place = MapManager.camPos;
        game.Up();
        game.Run(1);
        Assert.Equal(place, MapManager.camPos);
    }

    /// <summary>The same fling and pinch, whatever the machine and the window are.</summary>
    [Theory]
    [InlineData(60, 720, 1280)]
    [InlineData(15, 720, 1280)]
    [InlineData(5, 720, 1280)]
    [InlineData(30, 1100, 1300)]
    public void Fingers_lead_the_view_to_the_same_place_at_any_pace(double frameRate, float width, float height)
    {
        // The run to compare with: 30 frames a second in a window of the stage's own shape.
        var expected = Fling(30, new Vector2(720, 1280));
        var seen = Fling(frameRate, new Vector2(width, height));

        // Makes sure that the fingers moved the view and changed its size at all. Two runs in
        // which nothing happened would be equal too.
        Assert.True(expected.Place.X > -7.5f && expected.Size != 5, $"{expected}");
        Assert.InRange(Vector3.Distance(expected.Place, seen.Place), 0, 0.01f);
        Assert.Equal(expected.Size, seen.Size, 0.01f);

        (Vector3 Place, float Size) Fling(double rate, Vector2 window)
        {
            // Window, place, size and frame rate are set anew each time, so the second run does
            // not begin where the first ended.
            game.Loop.Stage.FitWindow(window);
            MapManager.LookAtPos(new Vector3(-8, 0, -8), 0);
            MapManager.SetCamSize(5, 0);
            game.FrameRate = rate;
            game.Run(0.2);
            // First one finger that throws the view, then two of which only the first moves, which
            // changes the size.
            Move(new Vector2(400, 600), new Vector2(300, 720), null);
            Move(new Vector2(400, 600), new Vector2(440, 640), new Vector2(300, 500));
            return (MapManager.camPos, MapManager.camSize);
        }

        // The longer a frame is, the further the finger has come in it.
        void Move(Vector2 from, Vector2 to, Vector2? second)
        {
            // The time of the movement is fixed and the frames follow from it: 0.2 seconds are 12
            // frames at 60, 3 at 15 and a single one at 5.
            const double seconds = 0.2;
            game.Down(from);
            if (second is { } other)
                game.Down(other, 1);

            // One frame with the finger at rest, so that the movement is measured from the place
            // where it went down.
            game.Frame();
            var frames = (int)Math.Round(seconds * game.FrameRate);
            for (var frame = 1; frame <= frames; frame++)
            {
                game.MoveTo(Vector2.Lerp(from, to, (float)frame / frames));
                game.Frame();
            }

            game.Up();
            if (second is not null)
                game.Up(finger: 1);

            // Time enough for the view to glide to its end before it is measured.
            game.Run(3);
        }
    }

    [Fact]
    public void What_haunts_the_view_is_as_large_from_near_and_far()
    {
        var mask = Villa.Object.Child("Rig/Camera/HalloweenMask")!;
        MapManager.showHalloweenMask(true);
        // One size nearer and one farther than the usual 5; the mask has to grow and shrink with
        // the view.
        foreach (var size in (float[])[4, 9])
        {
            MapManager.SetCamSize(size, 0);
            game.Run(0.1);
            // Half of 720 by 1280, turned into world units, is the corner of the mask as seen from
            // its middle. It must land on the corner of the stage, at most half a unit off.
            var corner = Villa.mapCamera.CurCamera.ToScreen(mask.Place.ToWorldPoint(new Vector3(720, 1280, 0) / 2 / Visuals.PictureUnits));
            Assert.InRange(Vector2.Distance(corner, game.Loop.Stage.Size), 0, 0.5f);
        }

        MapManager.showHalloweenMask(false);
        Assert.False(mask.Active);
    }

    [Theory]
    [InlineData(1600, 900), InlineData(800, 1800)]
    public void A_haunted_view_is_framed_at_the_edges_of_the_window(int width, int height)
    {
        MapManager.showHalloweenMask(true);
        game.Loop.Stage.FitWindow(new Vector2(width, height));
        game.Run(0.1);
        // Single fails also if the frame is drawn twice or not at all.
        var frame = game.Loop.DrawList.Commands.ToArray().Single(static command => command.Source is ViewFrame).Area;
        // The area is in stage units, so it is turned into pixels before it is compared with the
        // window; rounding takes up the errors of float.
        Assert.Equal((width, height), (MathF.Round(frame.Width * game.Loop.Stage.PixelsPerUnit), MathF.Round(frame.Height * game.Loop.Stage.PixelsPerUnit)));
    }

    [Fact]
    public void Coming_back_from_elsewhere_finds_the_same_villa()
    {
        // The level needs no content here, so an almost empty scene takes its place.
        game.Loop.Assets.Add("Scenes/Level.xml", "<Scene><Object name=\"Level\"/></Scene>");
        var villa = Villa;

        SceneLoadManager.Instance.ChangeScene(SceneName.GamePlayScene);
        game.RunUntil(() => !SceneLoadManager.Instance.IsChanging, "the level");
        // The villa is only put to sleep during the level and not thrown away; the last check
        // relies on that.
        Assert.False(villa.Object.Active);

        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        // The scene may be ready while input is still blocked, so both are waited for.
        game.RunUntil(() => !SceneLoadManager.Instance.IsChanging && !game.Loop.InputBlocks.Any, "the villa");
        game.Run(1);
        Assert.True(villa.Object.IsActiveInTree);
        Assert.Same(villa, Villa);
    }

    [Fact]
    public void Won_furniture_is_chosen_and_seen_only_where_the_piece_is_built()
    {
        var thing = Table.MapObj.GetAll().Find(static thing => thing.TaskIds.Contains(FirstTask))!;
        List<Goods> won = [new(Table.GoodsId.Skin, 1, DataTransfer.SkinStyleId(thing.SkinId, 2))];
        CommonUtil.SetUserInfoSkinAndSetMapNotMoveCam(won);
        // Winning is remembered, but a piece that isn't built must not appear in the villa.
        Assert.Equal(-1, Piece(thing.Id).SkinIndex);

        // Goes straight to the stored list, so that nothing but the call below can change what the
        // villa shows.
        foreach (var task in thing.TaskIds)
            StorageManager.Instance.GetStorage<StorageTaskInfo>().FinishedTask.Add(task);

        CommonUtil.SetUserInfoSkinAndSetMapNotMoveCam(won);
        Assert.Equal((2, 2), (Piece(thing.Id).SkinIndex, DataManager.userInfo.GetSkinIndex(thing.SkinId)));

        // Looks at the piece once to learn where the camera must end, then moves away so that the
        // return can be noticed.
        MapManager.LookSkin(thing.SkinId, 2, 0);
        var there = MapManager.camPos;
        MapManager.LookAtPos(Vector3.Zero, 0);
        // The coins come first in the list to show that goods other than furniture are passed over
        // on the way to the skin.
        CommonUtil.SetMapSkin([new(Table.GoodsId.Coin, 5, 0), .. won]);
        game.Run(1);
        Assert.Equal(there, MapManager.camPos);
    }

    [Fact]
    public void What_is_won_a_second_time_changes_nothing()
    {
        const int bench = 1003, won = 3;
        // The bench must be built, or the villa would show neither variant.
        Array.ForEach(Table.MapObj.GetAll().Find(static thing => thing.SkinId == bench)!.TaskIds, DataManager.taskInfo.AddTaskIdToFinishedList);
        List<Goods> prize = [new(Table.GoodsId.Skin, 1, DataTransfer.SkinStyleId(bench, won))];
        // Two rounds with the same prize: in the first it is new and gets chosen, so 3 is seen; in
        // the second it is already owned, so the 0 set before must stay.
        foreach (var seen in (int[])[won, 0])
        {
            // The saved choice and the piece in the villa are separate and both go back to 0,
            // since both are compared.
            DataManager.userInfo.SetSkin(bench, 0);
            MapManager.SetSkin(bench, 0);
            DataManager.userInfo.Give(prize, []);
            WonFurniture.ChooseAndShow(prize);
            Assert.Equal((seen, seen), (Piece("HallBench").SkinIndex, DataManager.userInfo.GetSkinIndex(bench)));
        }
    }

    /// <summary>
    /// Leaves the game turned to the given screen, so later paths are looked up there.
    /// </summary>
    Area WhereIs(string screen, string path)
    {
        game.TurnTo(screen);
        return game.WhereIs(path);
    }

    /// <summary>
    /// Leaves and enters the villa without a frame in between. Changes to stored tasks and skins
    /// have to be made before the call, because entering is what reads them.
    /// </summary>
    static void ComeHome()
    {
        MapManager.ExitMap(isForce: false);
        MapManager.EntryMap();
    }

    /// <summary>
    /// The id leads to its room and from there to the object. An id that is not in the villa breaks
    /// the test at the place of use.
    /// </summary>
    static MapViewObject Piece(string id) => Villa.GetMapViewRoomByRoomID(MapConfig.GetRoomByObjId(id))!.GetObj(id)!;
}
