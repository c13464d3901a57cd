using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public class PassTests
{
    [Fact]
    public void A_villa_goes_on_at_another_computer_and_both_players_keep_their_own()
    {
        using var server = new NearServer();
        using (var first = new ServedGame(server.Gateway, "first device").Start())
        {
            ServedGame.User.Level = 9;
            var isBound = false;
            ServedGame.Logins.BindFB(() => isBound = true);
            SignIn(first, "New");
            first.Await(() => isBound, "the pass to be tied to the villa");
            Assert.False(ServedGame.Logins.IsFacebookLoginAvailable);
            first.Sync();
        }

        using var second = new ServedGame(server.Gateway, "second device").Start();
        ServedGame.User.Level = 4;
        ServedGame.Logins.BindFB();
        SignIn(second, "Open");
        second.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the villa of the pass");
        Assert.Equal(LoginStatus.LOGINSUCESS, ServedGame.Logins.CurrentStatus);
        Assert.False(ServedGame.Logins.IsFacebookLoginAvailable);

        ServedGame.User.Level = 10;
        ServedGame.Logins.LogoutFB();
        second.Await(() => ServedGame.User.Level == 4 && !HttpRequestTool.IsBusy, "the villa of this computer");
        Assert.True(ServedGame.Logins.IsFacebookLoginAvailable);
    }

    [Fact]
    public void The_device_that_was_left_says_so_and_saves_nothing_until_the_player_comes_back()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        server.Faults.Plan("QSyncPlayData", new(FaultKind.Code, -10101), 1);
        game.Sync();
        ServedGame.User.Level = 3;
        game.Run(40);
        Assert.Equal(0, server.Saves);

        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the return");
        game.Sync();

        Assert.Equal(1, server.Saves);
    }

    [Fact]
    public void Nobody_leaves_a_villa_that_the_server_does_not_have()
    {
        var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        ServedGame.User.Level = 7;
        server.Dispose();

        ServedGame.Logins.LogoutFB();
        game.Await(() => !HttpRequestTool.IsBusy, "the refusal");

        Assert.Equal(7, ServedGame.User.Level);
        Assert.Contains("\"_Level\":7", ServedGame.Saves.getJson());
    }

    static void SignIn(ServedGame game, string button)
    {
        var screen = game.Screens.GetUI("Tips/UIVillaPass")!;
        game.Root = screen.Object;
        game.Await(() => screen.m_CurrentStage == UILifeCircle.ShowEnd, "the screen");
        screen.Object.Child("Bg/Name")!.Get<Input>()!.Value = "Linnet";
        screen.Object.Child("Bg/Password")!.Get<Input>()!.Value = "petal wheel";
        game.Press("Bg/Buttons/" + button);
    }
}
