/*
 * Exercises PopStackManager, the queue of screens and cut scenes that wait to be shown. Tests push
 * entries, call Pop and check what opens, and when the queue must hold back: during another scene,
 * under a notice or in a level. The constructor registers Next, an empty screen without animation,
 * so that its being visible can be checked at once. The tests on how much may open by itself share
 * Visit, which stages an arrival, fills the queue and counts what comes out.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Map;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Ui;

public sealed class PopStackTests : IDisposable
{
    const string Next = "Next";

    readonly TestGame game = new();

    public PopStackTests()
    {
        StorageManager.Instance.Init();
        game.Loop.Assets.Add($"UIs/FunctionUIs/{Next}.xml", "<Screen animation='NONE'/>");
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        SROptions.Current.SkipGuide = true;
    }

    public void Dispose() => game.Dispose();

    static PopStackManager Queue => PopStackManager.Instance;

    [Fact]
    public void A_scene_waits_for_the_end_of_another_and_the_queue_goes_on_after_both()
    {
        var isOver = false;
        game.EnterVilla();
        // Played directly and not through the queue, so the queue has to notice a scene that it
        // did not start.
        CutsceneManager.Play("T_task10001");
        // Next is to open when the scene is over, and the callback is to run at that moment.
        Queue.EnQueueCutScene(new PopCutSceneData("T_task10002", Next, null, () => isOver = true));
        Queue.Pop();
        game.Run(1);
        Assert.Equal("T_task10001", CutsceneManager.MainCutsene);

        CutsceneManager.Stop();
        game.RunUntil(static () => CutsceneManager.MainCutsene == "T_task10002", "the scene that has waited");
        // A late end of the first scene must not be taken for the end of the second: the name in
        // the event has to be compared.
        EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, "T_task10001");
        Assert.False(isOver);

        CutsceneManager.Stop();
        // Both are expected right after Stop, with no frame between.
        Assert.Equal((true, true), (isOver, game.Screens.IsUIVisible(Next)));
    }

    [Fact]
    public void What_comes_while_a_notice_lies_over_the_villa_is_shown_after_it()
    {
        game.EnterVilla();
        // Takes away what the arrival itself has opened, so that only the notice is in the way.
        game.Screens.ClearUIStack();
        game.Screens.ShowUI(UIModuleEnum.UITip, "Hello");
        Queue.Push(Next);
        Queue.Pop();
        Assert.False(game.Screens.IsUIVisible(Next));

        game.Screens.HideUI(UIModuleEnum.UITip);
        // Pop is not called again; hiding the notice is enough to make the queue go on.
        game.RunUntil(() => game.Screens.IsUIVisible(Next), "what has waited");
    }

    /// <summary>The server may answer when the player is in the next level already. A page of the villa would lead out of it.</summary>
    [Fact]
    public void What_comes_during_a_level_waits_until_the_player_is_home()
    {
        game.EnterVilla();
        LevelManager.EnterGamePlay();
        game.Arrive();
        Queue.Push(Next);
        // Opens and closes a reward inside the level, to show that a screen ending there does not
        // let Next out.
        UIGetReward.Open([new(Table.GoodsId.Coin, 5)])!.Hide(immediately: true);
        Assert.False(game.Screens.IsUIVisible(Next));

        game.Play.ExitLevel();
        game.RunUntil(() => game.Screens.IsUIVisible(Next), "what has waited");
    }

    /// <summary>The player closes the game while people talk at the end of the chapter.</summary>
    [Fact]
    public void The_wheels_of_chapters_that_were_missed_wait_in_the_villa_and_after_them_the_photograph_of_the_last_room()
    {
        // The tasks go straight into the finished list, before the scene is entered, so the wheels
        // of 10006 and 10014 are still owed on arrival.
        for (var task = 10001; task <= 10014; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        foreach (var task in (int[])[10006, 10014])
        {
            // Waits for the end of the opening, not just for the screen to exist, before Start is
            // pressed.
            game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIDailyNews) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the wheel");
            game.Run(1);
            game.TurnTo(UIModuleEnum.UIDailyNews);
            game.Press("Start");
            // The award is noted as soon as the wheel is started, before the gift is on screen, so
            // leaving in between does not bring the wheel back.
            Assert.Contains(task, ChapterAwardInfo.FinishedAward);
            game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIGetReward) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the gift");
            game.Screens.HideUI(UIModuleEnum.UIGetReward, immediately: true);
        }

        game.Run(3);
        Assert.Equal((false, true), (game.Screens.IsUIVisible(UIModuleEnum.UIDailyNews), game.Screens.IsUIVisible(UIModuleEnum.UIFinishRoom)));
    }

    /// <summary>Rewards and what the player has asked for always come.</summary>
    [Theory]
    [InlineData(false, 0, 3), InlineData(false, 1, 3), InlineData(true, 0, 1), InlineData(true, 1, 1), InlineData(true, 2, 2)]
    public void Little_opens_by_itself_on_arrival_and_less_after_a_level(bool comesFromLevel, int urgent, int expected)
    {
        game.EnterVilla();
        if (comesFromLevel)
        {
            LevelManager.EnterGamePlay();
            game.Arrive();
            game.EnterVilla();
        }

        game.Screens.ClearUIStack();
        // Urgent screens use up the allowance but are not cut by it. On a plain arrival one urgent
        // leaves two quiet ones, 3 in all; after a level the allowance is 1, yet two urgent ones
        // both come.
        Assert.Equal(expected, Visit(urgent));
    }

    /// <summary>Until then whoever asks pushes it again.</summary>
    [Fact]
    public void A_question_comes_alone()
    {
        var asked = 0;
        game.EnterVilla();
        game.Screens.ClearUIStack();
        // Elements of a tuple are evaluated from left to right, so asked is read after the visit.
        // The urgent screen keeps the question away; in the next visit the question comes and
        // shuts out all five quiet screens.
        Assert.Equal((1, 0), (Visit(urgent: 1, quiet: 0, question: () => asked++), asked));
        Assert.Equal((1, 1), (Visit(question: () => asked++), asked));
    }

    [Fact]
    public void After_four_screens_the_rest_of_a_day_is_quiet()
    {
        game.EnterVilla();
        game.Screens.ClearUIStack();
        // Each visit may bring three and a day four, so the second visit has one left and the
        // third none.
        Assert.Equal([3, 1, 0], new[] { Visit(), Visit(), Visit() });

        game.DeviceTime += TimeSpan.FromDays(1);
        Assert.Equal(3, Visit());
    }

    /// <summary>Arrives where many things want to be seen that can wait, and some that cannot. Tells how many came.</summary>
    int Visit(int urgent = 0, int quiet = 5, Action? question = null)
    {
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, SceneName.MapScene);
        // Has to follow the event: the arrival may fill the queue itself, and only what is pushed
        // below is to be counted.
        Queue.Clear();
        for (var i = 0; i < quiet; i++)
        {
            game.Loop.Assets.Add($"UIs/FunctionUIs/Quiet{i}.xml", "<Screen animation='NONE'/>");
            Queue.PushWhenQuiet($"Quiet{i}");
        }

        if (question is not null)
            Queue.PushQuestion(Next, question);

        for (var i = 0; i < urgent; i++)
            Queue.Push(Next);

        var shown = 0;
        // Pops once before the first test and again after each cleared screen. The first Pop that
        // opens nothing ends the loop and is not counted.
        for (Queue.Pop(); game.Screens.UIStack.Count > 0; Queue.Pop(), shown++)
            game.Screens.ClearUIStack();

        return shown;
    }
}
