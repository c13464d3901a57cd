/*
 * Plays the guide, the hints that lead a player step by step, through a running game in which the
 * tests press buttons and let time pass. A typical test marks other hint groups as told in
 * StorageManager.User.AlreadyGuide, sets level or tasks, and then enters a scene or shows a
 * screen. It waits until GuideMananger stands at the expected step, taps through the hint and
 * compares what was recorded. CurentGoupId is 0 when no group is running, and HasGuideId says
 * whether a group counts as told. Player state has to be written before the scene or screen is
 * opened, since that is what sets a hint off.
 */
using System.Numerics;
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Sdk;
using Petalwheel.Shop;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Tasks;

public sealed class GuideTests : IDisposable
{
    /// <summary>
    /// Ids of hint groups, as kept in AlreadyGuide and CurentGoupId. Tasks have numbers in the same
    /// range, so 10001 is a group here and a task where a test hands it to taskInfo.
    /// </summary>
    const int Opening = 10001, FirstLevel = 10002, StoryBook = 10014;

    readonly TestGame game = new();

    /// <summary>
    /// Storage comes first, because the level is written into it. The screens are read for the
    /// effect of the getter alone, and that has to stay ahead of the two Init calls that follow.
    /// </summary>
    public GuideTests()
    {
        StorageManager.Instance.Init();
        StorageManager.User.Level = 1;
        _ = game.Screens;
        UICommonLogic.Instance.Init();
        GuideMananger.Instance.Init();
    }

    /// <summary>
    /// Looked up anew at each use and null while no film hangs on the tip layer, so the tests can
    /// take null as the sign that it is gone.
    /// </summary>
    SceneObject? Film => game.Screens.TipLayer.Child("VideoFrame");

    static GuideMananger Guide => GuideMananger.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_sees_the_opening_and_is_led_through_the_first_level()
    {
        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.RunUntil(() => CutsceneManager.MainCutsene == "T_h_open", "the opening");
        // The condition does work of its own: each time it is asked, it closes the name question
        // and the dialogue, so the opening moves on without a player until the hint appears.
        game.RunUntil(ClosedDialogues, "the first hint", atMostSeconds: 40);
        Tap("GuideButton");
        game.RunUntil(() => LevelManager.CurBasePlay is not null && !SceneLoadManager.Instance.IsChanging, "the level");
        // Both halves are needed: the step alone does not tell that the hint can be seen yet.
        game.RunUntil(() => Guide.CurentStep == 1003 && game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the lesson");
        game.Run(2);

        var words = game.Play.GetAllWords();
        game.Spell(words[0].answer);
        game.RunUntil(() => Guide.CurentStep == 1005, "the second lesson");
        game.Run(1.5);
        // The helper uses the first three points of the way, so the second word of this level has
        // to be three letters long.
        DrawWithinThreeFrames(game.WayOf(words[1].answer));
        // The win has raised the level from 1 to 2 and no group is running any more. The next line
        // also fixes the order in which the two groups were recorded.
        Assert.Equal((0, 2), (Guide.CurentGoupId, StorageManager.User.Level));
        Assert.Equal([Opening, FirstLevel], StorageManager.User.AlreadyGuide);
        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGuide));
        Assert.False(LineDrawer.isGuideWord);
    }

    [Fact]
    public void The_first_arrival_of_a_run_is_reported_step_by_step()
    {
        // The listener is in place before the villa is entered, because the steps are reported
        // during the arrival itself.
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        game.EnterVilla();
        // The steps must come as "1" to "11", each once and in this order; a step that is skipped,
        // repeated or swapped breaks the comparison.
        Assert.Equal(Enumerable.Range(1, 11).Select(static step => $"{step}"), reports.Of(nameof(TableBI.Progress), "step"));
        Assert.Equal(["7"], reports.Of(nameof(TableBI.LoadProgress), "type"));

        // Emptied so that the second arrival is judged alone: the map is left and entered again
        // within the same run, and no step may be reported a second time.
        reports.Heard.Clear();
        CutsceneManager.StopAll();
        MapManager.ExitMap(isForce: false);
        MapManager.EntryMap();
        Assert.Empty(reports.Of(nameof(TableBI.Progress), "step"));
    }

    [Fact]
    public void Who_leaves_the_first_film_goes_on_where_it_would_have_ended()
    {
        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        // While there is no film the whole chain is null, which does not equal true, so the wait
        // goes on. A film without a Skip child would throw instead.
        game.RunUntil(() => Film?.Child("Skip")!.Active == true, "the way out of the film");
        // Press looks for its path below Root, and the film hangs on the tip layer, not in a
        // screen that TurnTo could pick.
        game.Root = Film!;
        game.Press("Skip");
        Assert.Null(Film);
        // Leaving the film must not end the cutscene around it: that runs on and brings the
        // question for a name within the next 8.5 seconds.
        Assert.Equal("T_h_open", CutsceneManager.MainCutsene);

        game.Run(8.5);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UISetName));
    }

    [Fact]
    public void Who_skips_the_opening_stands_before_the_first_hint()
    {
        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UISetName), "the question for a name", atMostSeconds: 30);
        game.Screens.HideUI(UIModuleEnum.UISetName);
        // The dialogue can be on screen before it has anything to say, so the wait is for a loaded
        // dialogue; Skip is pressed after that.
        game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIDialog) is UIDialog { curConfDialog: not null }, "the first words");
        game.Screens.GetUI(UIModuleEnum.UIDialog)!.Object.Child<Button>("SkipDialogBtn")!.Press();
        game.Run(1);
        Assert.Null(CutsceneManager.MainCutsene);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the first hint");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIDialog));
    }

    [Fact]
    public void A_new_tool_is_explained_once_and_does_its_work_at_the_first_tap()
    {
        const int firefly = 10034;
        // The two opening groups count as told, so they cannot take the place of the hint for the
        // tool.
        StorageManager.User.AlreadyGuide.AddRange([Opening, FirstLevel]);
        DataManager.skillInfo.hintsCount = 1;
        var play = game.EnterLevel(5);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.Run(1);
        Tap("GuideButton");
        game.Run(1);
        // No word is spelled in this test, so the one cell missing from the remaining count was
        // filled by the tool at that single tap.
        Assert.Equal((true, play.AllCellCount - 1), (Guide.HasGuideId(firefly), play.RemainCellCount));
    }

    /// <summary>In a wide window its button stands beside the stage.</summary>
    [Theory]
    [InlineData(720, 1280, true)]
    [InlineData(1600, 900, false)]
    public void Whoever_has_begun_at_the_cove_is_shown_the_way_home(int width, int height, bool isOnStage)
    {
        game.Loop.Stage.FitWindow(new Vector2(width, height));
        const int group = 10030, cove = 1;
        // Marks each group but the one under test as told, so no other hint can come first. A
        // group has one table row per step, hence Distinct.
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static other => other != group).Distinct());
        // Ends tasks 10001 to 10051, both included. They are put on the finished list directly and
        // not run through EndTask.
        for (var task = 10001; task <= 10051; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        // The saved area is set before the areas are initialised and the villa is entered, so that
        // the player arrives at the cove.
        StorageManager.User.CurrentAreaID = cove;
        AreaManager.Instance.init();
        game.EnterVilla();
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.Run(3);
        // At 720 by 1280 the button's centre lies on the stage, at 1600 by 900 outside it. The tap
        // below has to work in both places.
        Assert.Equal(isOnStage, game.Loop.Stage.Contains(game.Screens.GetUI(UIModuleEnum.UIGuide)!.Object.Child("GuideButton")!.Box.StageCenter));
        Tap("GuideButton");
        game.RunUntil(static () => Guide.HasGuideId(group), "the end of the hint");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UITown));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(13)]
    public void A_tap_on_the_price_that_a_hint_shows_pays_the_task_however_many_were_done_before(int done)
    {
        const int book = 10003, door = 10001;
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != book).Distinct());
        StorageManager.User.Level = 5;
        AreaManager.Instance.init();
        // With done at 0 the loop does not run and the first task is still open; with 13 it ends
        // 10001 to 10013.
        for (var task = door; task < door + done; task++)
            DataManager.taskInfo.EndTask(task);

        // Set after the loop, so nothing that ending a task does to the stars can pass for the
        // payment awaited below.
        DataManager.userInfo.Stars = 20;
        game.Show(UIModuleEnum.UIMainGameView);
        game.RunUntil(() => Guide.CurentStep == 1013 && game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the way to the book");
        Tap("GuideButton");
        // Waits for the end of the hint's own appearance and then presses without Tap, whose extra
        // second would hide a hint that shows itself before it can be used.
        game.RunUntil(() => Guide.CurentStep == 1014 && game.Screens.GetUI(UIModuleEnum.UIGuide) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the price");
        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press("GuideButton");
        game.RunUntil(() => DataManager.userInfo.Stars < 20, "the payment");
    }

    [Fact]
    public void The_first_visit_to_the_dressing_room_ends_with_a_hat()
    {
        const int group = 10008, hat = 170002;
        StorageManager.User.AlreadyGuide.AddRange([Opening, FirstLevel, 10003, 10004]);
        StorageManager.User.Level = 11;
        ActivityManager.Instance.DressLogic.Init();
        game.Screens.ShowUI(UIModuleEnum.UIMainGameView);
        // The steps have to come in this order, because each turn waits for one exact step number
        // before it taps.
        foreach (var (step, button) in ((int, string)[])[(1023, "GuideButton"), (1024, "GuideButton"), (1025, "GuideButton")])
        {
            game.RunUntil(() => Guide.CurentStep == step && game.Screens.IsUIVisible(UIModuleEnum.UIGuide), $"hint {step}");
            game.Run(1);
            Tap(button);
            // A message from elsewhere covers the hint for two seconds and is closed with Escape.
            // The guide must survive that, which shows when the next turn, or the gift after the
            // last one, still arrives.
            UICommonTipWithTitle.Say("Nothing can be saved", "The disk is full.");
            game.Run(2);
            game.Press(Key.Escape);
        }

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the gift");
        game.Run(1);
        // The hat is already owned while the gift is still on screen, so closing that screen is
        // not what hands it over.
        Assert.Contains(hat, StorageManager.User.ExistAvatar);
        game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
        Assert.Equal((true, 0), (Guide.HasGuideId(group), Guide.CurentGoupId));
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIDress));
    }

    [Fact]
    public void Who_sets_out_for_a_level_between_two_hints_is_told_the_second_another_time()
    {
        // The first number is a step, compared with CurentStep; the second is the group it belongs
        // to.
        const int packPlace = 2001, group = 10007;
        StorageManager.User.Level = 26;
        StorageManager.User.ExistPaidCutScene.Add(Table.PaidCutSceneConfig.GetAll()[0].Id);
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static other => other != group).Distinct());
        game.EnterVilla();
        game.RunUntil(() => Guide.CurentStep == packPlace && game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the first hint");
        Tap("AlphaGroup/TipGuideBtn");
        LevelManager.EnterGamePlay();
        game.Arrive();
        // Leaving halfway stops the group without recording it, and that is what allows it to be
        // told again.
        Assert.Equal((0, false), (Guide.CurentGoupId, Guide.HasGuideId(group)));
    }

    [Fact]
    public void A_riddle_at_a_gate_elsewhere_leads_the_player_there()
    {
        const int gate = 30114, hill = 2;
        StorageManager.User.Level = 250;
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != gate).Distinct());
        // Ends 10001 to 10061 and leaves out 10062, so the hill is still closed, as the assertion
        // below makes sure.
        DataManager.taskInfo.AddTaskIdToFinishedList([.. Enumerable.Range(10001, 61)]);
        game.EnterVilla();
        Assert.False(AreaManager.Instance.isAreaActive(hill));

        DataManager.taskInfo.AddTaskIdToFinishedList(10062);
        // Ending 10062 is followed by a cutscene that is cut off after half a second. The riddle
        // then has to start by itself once the main view is shown.
        CutsceneManager.Play("T_h_task30107");
        game.Run(0.5);
        CutsceneManager.StopAll();
        game.Run(5);
        game.Screens.ShowUI(UIModuleEnum.UIMainGameView);
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_h_task30114", "the riddle", atMostSeconds: 20);
        // The test never asks for a change of area, so the hill being current means the riddle has
        // taken the player there.
        Assert.Equal(hill, AreaManager.Instance.currentAreaID);

        CutsceneManager.StopAll();
        game.RunUntil(static () => Guide.HasGuideId(gate), "its end");
    }

    [Fact]
    public void A_lesson_waits_for_the_scene_that_is_due_on_the_same_arrival()
    {
        const string farewell = "T_h_task32072";
        LeaveOnlyTheStoryBook();
        // Queued before the villa is entered, so the scene and the lesson fall due on the same
        // arrival. The scene has to win, and no group may have begun.
        PopStackManager.Instance.EnQueueCutScene(new PopCutSceneData(farewell, "", null, null));
        game.EnterVilla();
        Assert.Equal((farewell, 0), (CutsceneManager.MainCutsene, Guide.CurentGoupId));

        game.SkipTalk();
        game.RunUntil(static () => Guide.CurentGoupId == StoryBook, "the lesson");
        Assert.Null(CutsceneManager.MainCutsene);
    }

    [Fact]
    public void A_lesson_waits_for_the_end_of_a_film()
    {
        LeaveOnlyTheStoryBook();
        AdManager.Init();
        game.EnterVilla();
        game.TurnTo(UIModuleEnum.UIPreciousAds);
        game.Press("Bg/Watch");
        game.Run(3);
        game.TurnTo(UIModuleEnum.UIFilm);
        // Three seconds into the film the lesson still has not begun; it may start after Leave has
        // closed the film.
        Assert.Equal(0, Guide.CurentGoupId);

        game.Press("Leave");
        game.RunUntil(static () => Guide.CurentGoupId == StoryBook, "the lesson");
    }

    [Fact]
    public void Who_leaves_the_first_level_without_a_win_sees_everything_again()
    {
        // The constructor has set level 1, so a told opening means the first level was left
        // without a win. Refresh then forgets the told groups and the saved progress.
        StorageManager.User.AlreadyGuide.Add(Opening);
        StorageManager.User.LevelProgressData = "{}";
        Guide.Refresh();
        Assert.Empty(StorageManager.User.AlreadyGuide);
        Assert.Equal("", StorageManager.User.LevelProgressData);

        // The first Refresh has emptied the list, so the opening is added again. At level 2 the
        // same call must leave it alone.
        StorageManager.User.AlreadyGuide.Add(Opening);
        StorageManager.User.Level = 2;
        Guide.Refresh();
        Assert.Equal([Opening], StorageManager.User.AlreadyGuide);
    }

    [Fact]
    public void A_hint_whose_thing_is_missing_holds_nothing()
    {
        // Announced beforehand, because the guide reports the missing target and the test counts
        // on that report.
        game.Expect("找不到 guide target");
        StorageManager.User.AlreadyGuide.Add(Opening);
        // The screen named here has not been shown, so the hint for the first level finds nothing
        // to point at.
        GuideMananger.Tell("UICommonPlay");
        game.Run(1);
        // A hint that fails must leave no group running, no mask over the screens and no guide in
        // view, or the player would be locked out. It also stays unrecorded.
        Assert.Equal((0, 0, false), (Guide.CurentGoupId, game.Screens.MaskCount, game.Screens.IsUIVisible(UIModuleEnum.UIGuide)));
        Assert.False(Guide.HasGuideId(FirstLevel));
    }

    [Fact]
    public void A_hint_whose_thing_lies_out_of_reach_goes_away()
    {
        const int wardrobe = 10008;
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != wardrobe).Distinct());
        StorageManager.User.Level = 11;
        ActivityManager.Instance.DressLogic.Init();
        game.Show(UIModuleEnum.UIMainGameView);
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        // Moves the buttons by a full stage height while the hint is showing, so its target leaves
        // the stage under it.
        game.Find("BottomBtns").Box.AnchoredPosition -= new Vector2(0, game.Loop.Stage.Size.Y);
        game.RunUntil(() => !game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "its end");
        Assert.Equal((0, false), (Guide.CurentGoupId, Guide.HasGuideId(wardrobe)));
    }

    /// <summary>
    /// Call it before the villa is entered. It sets level 17 and marks each group except the story
    /// book as told, which leaves one lesson that can begin.
    /// </summary>
    static void LeaveOnlyTheStoryBook()
    {
        StorageManager.User.Level = 17;
        StorageManager.User.AlreadyGuide.AddRange(Table.Guide.GetAll().Select(static step => step.Group).Distinct().Where(static group => group != StoryBook));
    }

    /// <summary>
    /// Made to be polled by RunUntil: each call closes both screens again, since the opening can
    /// bring up new ones, and it turns true once the guide is visible.
    /// </summary>
    bool ClosedDialogues()
    {
        game.Screens.HideUI(UIModuleEnum.UISetName);
        game.Screens.HideUI(UIModuleEnum.UIDialog);
        return game.Screens.IsUIVisible(UIModuleEnum.UIGuide);
    }

    /// <summary>
    /// The second of waiting lets the hint settle. TurnTo then makes the guide the root, so path is
    /// relative to that screen and not to the one beneath.
    /// </summary>
    void Tap(string path)
    {
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press(path);
    }

    /// <summary>As a quick finger does on a slow computer: it goes down and on to the next letter at once, and lifts where it has just arrived.</summary>
    void DrawWithinThreeFrames(Vector2[] way)
    {
        // Needs at least three points. Press and first move fall before the same frame, and so do
        // the last move and the lift, so the game never gets a frame with the finger resting on
        // the third letter.
        game.Down(way[0]);
        game.MoveTo(way[1]);
        game.Frame();
        game.Frame();
        game.MoveTo(way[2]);
        game.Up();
        game.Frame();
    }
}
