/*
 * Lets a Robot play the game against a NearServer and fails if it reports a problem or runs out of
 * time. Each test loads the login scene, waits for the title and then calls Play, which drives the
 * frames while the robot's routine runs. A test ends with a state that the player must reach, or
 * just with a number of random steps.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.DevTools;

public sealed class RobotTests
{
    [Fact]
    public void A_new_player_gets_through_the_whole_story()
    {
        const int hours = 4;
        // Disposal runs in reverse order, so the game ends before the server that it talks to.
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        game.Loop.Scenes.Load(SceneName.Login);
        game.Await(static () => GameController.Instance is { Inited: true }, "the title");
        // The story is over once the player's chapter is past the last one that has a main task.
        var last = Table.Task.GetAll().Where(static task => task.Type == TaskInfo.MainTask).Max(static task => task.Chapter);

        Play(game, () => DataManager.taskInfo.ChapterId > last, hours * 3600);
    }

    /// <summary>From 8 to 21 there is a hard one, one of chains, one with ladybirds, and one of several rounds.</summary>
    [Fact]
    public void A_robot_wins_every_kind_of_level()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        SROptions.Current.SkipGuide = true;
        game.Loop.Scenes.Load(SceneName.Login);
        game.Await(static () => GameController.Instance is { Inited: true }, "the title");
        StorageManager.User.Level = 8;

        Play(game, static () => StorageManager.User.Level == 21, 900);
    }

    [Fact]
    public void A_new_player_in_a_hurry_finds_home()
    {
        const int seed = 1, steps = 200;
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        game.Loop.Scenes.Load(SceneName.Login);
        game.Await(static () => GameController.Instance is { Inited: true }, "the title");
        var robot = new Robot(game.Loop);

        // The fixed seed repeats the same random numbers in each run. There is no goal to check,
        // only an end.
        Play(game, robot, robot.PlayByChance(new Random(seed), steps), 1800);
    }

    static void Play(ServedGame game, Func<bool> goal, double atMostSeconds)
    {
        var robot = new Robot(game.Loop);
        Play(game, robot, robot.Play(goal), atMostSeconds);
        // The other Play also returns when the game has quit, so the goal is checked once more.
        Assert.True(goal());
    }

    /// <summary>Until the way is at its end, or the robot has closed the game.</summary>
    static void Play(ServedGame game, Robot robot, IEnumerator<Wait> way, double atMostSeconds)
    {
        var steps = new Queue<string>();
        robot.Did += step =>
        {
            // The last 20 steps are kept for the message of a failure.
            steps.Enqueue(step);
            if (steps.Count > 20)
                steps.Dequeue();
        };
        var play = game.Loop.Routines.Start(way);
        for (var end = game.Clocks.Real + atMostSeconds; !IsOver() && game.Clocks.Real < end;)
            game.Frame();

        Assert.True(IsOver() && robot.Problem is null, $"{robot.Problem ?? "It takes too long."}\n{string.Join('\n', steps)}");

        // A game that was closed may leave the routine unfinished, so quitting counts as an end
        // too.
        bool IsOver() => play.IsDone || game.Loop.App.HasQuit;
    }
}
