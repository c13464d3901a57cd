namespace Petalwheel.Tests.Net;

public class AccountTests
{
    [Fact]
    public async Task A_lost_device_gets_the_save_back_as_it_was()
    {
        await using var server = await ServedGame.StartServer();
        using (var game = new ServedGame(server.Gateway).Start())
        {
            Assert.Equal(LoginStatus.LOGINSUCESS, ServedGame.Logins.CurrentStatus);
            ServedGame.User.Level = 12;
            ServedGame.User.NickName = "Zoë \"the rose\" 花";
            ServedGame.User.ExistingSkins.Add(30101);
            game.Sync();
        }

        using var newOne = new ServedGame(server.Gateway).Start();

        Assert.Equal(12, ServedGame.User.Level);
        Assert.Equal("Zoë \"the rose\" 花", ServedGame.User.NickName);
    }
}
