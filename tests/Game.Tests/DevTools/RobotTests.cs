using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.DevTools;

public sealed class RobotTests
{
    [Fact]
    public void A_robot_plays_the_first_chapter_from_a_new_account()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        game.Loop.Scenes.Load(SceneName.Login);
        game.Await(static () => GameController.Instance is { Inited: true }, "the title");
        PlayFirstChapter(game);
    }

    [Fact]
    public void A_robot_renovates_the_hall_once_it_has_the_stars()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway);
        SROptions.Current.SkipGuide = true;
        game.Loop.Scenes.Load(SceneName.Login);
        game.Await(static () => GameController.Instance is { Inited: true }, "the title");
        var hall = Table.Task.GetAll().FindAll(static task => task.Chapter == 0);
        (DataManager.userInfo.Stars, StorageManager.User.Level) = (hall.Sum(static task => task.Star), Table.UnlockConfig.MainUI_Mission + 1);

        PlayFirstChapter(game);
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
        var robot = new Robot(game.Loop);
        var play = game.Loop.Routines.Start(robot.Play(static () => StorageManager.User.Level == 21));
        game.RunUntil(() => play.IsDone, "level 21", atMostSeconds: 900);

        Assert.Null(robot.Problem);
    }

    static void PlayFirstChapter(ServedGame game)
    {
        var robot = new Robot(game.Loop);
        var play = game.Loop.Routines.Start(robot.PlayFirstChapter());
        game.RunUntil(() => play.IsDone, "the end of the chapter", atMostSeconds: 900);

        Assert.Null(robot.Problem);
        Assert.Equal(1, DataManager.taskInfo.ChapterId);
    }
}
