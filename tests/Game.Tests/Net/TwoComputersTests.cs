using Petalwheel.Boot;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

/// <summary>The villa of one pass, which is played on both.</summary>
public sealed class TwoComputersTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
    readonly NearServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The first computer has no network while the other one is played. Its player comes back to the window now and then, and may play on too.</summary>
    [Theory]
    [InlineData(null, 12)]
    [InlineData("Server/Go", 12)]
    [InlineData("Local/Stay", 14)]
    public void What_was_played_elsewhere_gives_way_only_to_what_was_played_here_and_only_if_the_player_says_so(string? choice, int level)
    {
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
        {
            PassTests.Choose(second, "Server/Go");
            second.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the villa of the pass");
            ServedGame.User.Level = 12;
            second.Sync();
        }

        using (var game = Begin("first", isOnline: false))
        {
            for (var visit = 0; visit < 50; visit++)
                ServedGame.Saves.ForceSave();

            if (choice is not null)
                ServedGame.User.Level = 14;

            game.Loop.Web.StandIn = null;
            var question = choice is null ? UIModuleEnum.UIConfirmTips : UIModuleEnum.UISelectGameData;
            game.Await(() => game.Screens.GetUI(question)?.m_CurrentStage == UILifeCircle.ShowEnd, "the question");
            game.TurnTo(question);
            game.Run(1);
            game.Press("Bg/" + (choice ?? "Buttons/Ok"));
            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the villa that goes on");
            Assert.Equal(level, ServedGame.User.Level);
            game.Sync();
        }

        using (Begin("second"))
            Assert.Equal(level, ServedGame.User.Level);
    }

    [Fact]
    public void What_an_operator_has_brought_back_is_taken_once()
    {
        using var game = Begin("first");
        Tie(game);
        var copy = ServedGame.Saves.getJson()!.Replace("\"_RestoredAt\":0", "\"_RestoredAt\":1");
        ServedGame.User.Level = 12;
        game.Sync();
        Assert.Equal(0, game.Ask(new SyncPlayDataBody(copy))["code"].Int);

        LogInAgain();
        game.Await(() => game.Screens.GetUI(UIModuleEnum.UIConfirmTips)?.m_CurrentStage == UILifeCircle.ShowEnd, "the notice");
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Run(1);
        game.Press("Bg/Buttons/Ok");
        game.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the state that was brought back");

        ServedGame.User.Level = 10;
        LogInAgain();
        game.Run(1);
        Assert.Equal((10, LoginStatus.LOGINSUCESS), (ServedGame.User.Level, ServedGame.Logins.CurrentStatus));

        void LogInAgain()
        {
            server.Faults.Plan("QHeartBeat", FaultKind.ExpireSession, 1);
            ServerDataManager.heartBeatInfo.HeartBeat();
            game.Await(() => !HttpRequestTool.IsBusy, "the login");
        }
    }

    /// <summary>Gives the villa a pass.</summary>
    static void Tie(ServedGame game)
    {
        ServedGame.User.Level = 9;
        ServedGame.Logins.BindFB();
        PassTests.SignIn(game, "New");
        game.Await(() => !ServedGame.Logins.IsFacebookLoginAvailable, "the pass to be tied to the villa");
        game.Sync();
        game.Loop.Prefs.Flush();
    }

    ServedGame Begin(string computer, bool isOnline = true)
    {
        var home = Path.Combine(folder, computer);
        var game = new ServedGame(server.Gateway, computer + " computer", home);
        game.Loop.Prefs = new Prefs(Path.Combine(home, "preferences.json"));
        if (!isOnline)
            game.Loop.Web.StandIn = static _ => WebReply.Unreachable;

        return game.Start();
    }
}
