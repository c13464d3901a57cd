/*
 * Checks two offers that pay emeralds once: binding a Facebook pass and reading the notice board.
 * The constructor gives each test its own server and started game. EndScene brings about the
 * moment at which a waiting screen may open, and ComeTomorrow moves the device's clock by a day.
 * Payments are checked against a balance read beforehand, so the starting amount does not matter.
 */
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.Tests.Net;

public sealed class InvitationTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the Gateway is there when the game
    /// is made.
    /// </summary>
    readonly NearServer server = new();
    readonly ServedGame game;

    public InvitationTests() => game = new ServedGame(server.Gateway).Start();

    static int Emeralds => DataManager.userInfo.GetGoodsCount(Table.GoodsId.ACoin);

    /// <summary>
    /// The game ends first, while its server can still answer.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_player_without_a_pass_is_invited_once_a_day_and_paid_once()
    {
        EndScene();
        Assert.False(IsOpen(UIModuleEnum.UIBindFaceBook));

        var (before, rules) = (Emeralds, Table.BindFb.Head()!);
        // The invitation depends on this task; the same EndScene opened nothing before it was
        // finished.
        DataManager.taskInfo.AddTaskIdToFinishedList(rules.TaskLimit);
        EndScene();
        Assert.True(IsOpen(UIModuleEnum.UIBindFaceBook));
        game.Screens.HideUI(UIModuleEnum.UIBindFaceBook, immediately: true);
        // A second scene on the same day must not bring the invitation back.
        EndScene();
        Assert.False(IsOpen(UIModuleEnum.UIBindFaceBook));

        ComeTomorrow();
        EndScene();
        game.TurnTo(UIModuleEnum.UIBindFaceBook);
        game.Press("Bg/Bind");
        PassTests.SignIn(game, "New");
        game.Await(() => IsOpen(UIModuleEnum.UIGetReward), "the present");
        Assert.Equal(before + rules.BindAward[0].Count, Emeralds);

        ServedGame.Logins.LogoutFB();
        game.Await(() => IsOpen(UIModuleEnum.UIFacebookTips), "the villa without its pass");
        // The player is without a pass again and a new day has come, yet the invitation stays
        // away. Binding once more below adds nothing to the balance either.
        ComeTomorrow();
        EndScene();
        Assert.False(IsOpen(UIModuleEnum.UIBindFaceBook));

        ServedGame.Logins.BindFB();
        PassTests.SignIn(game, "Open");
        game.Await(() => !ServedGame.Logins.IsFacebookLoginAvailable, "the pass");
        Assert.Equal(before + rules.BindAward[0].Count, Emeralds);
    }

    [Fact]
    public async Task Who_reads_the_notice_board_long_enough_finds_a_present_once()
    {
        Uri? page = null;
        // Keeps the address for the check at the end and opens no real browser.
        game.Loop.Device.Browse = address => page = address;
        ServedGame.User.Level = Table.UnlockConfig.FbFans_Unlock_Level + 1;
        Assert.True(ActivityManager.Instance.FbFansLogic.IsCanShow());
        game.Screens.HideAllUI(immediately: true);
        game.Show(UIModuleEnum.UIFbFans);
        game.Run(1);
        var before = Emeralds;
        // A visit of ten seconds earns nothing; the later one of eleven does.
        Read(seconds: 10);
        Assert.Equal(before, Emeralds);

        Read(seconds: 11);
        Assert.Equal(before + Table.FbFans.Head()!.FollowAward[0].Count, Emeralds);
        Assert.False(IsOpen(UIModuleEnum.UIFbFans));
        Assert.False(ActivityManager.Instance.FbFansLogic.IsCanShow());
        using var browser = new HttpClient { DefaultRequestHeaders = { { "Accept-Language", "zh" } } };
        Assert.Contains("Town news", await browser.GetStringAsync(page));

        // Leaving and returning are only reported as events, and the clock is moved between them,
        // so the test does not wait for the time to pass.
        void Read(double seconds)
        {
            game.Press("Bg/Buttons/Go");
            EventDispatcher.TriggerEvent(EventKey.OnOutGame);
            game.DeviceTime += TimeSpan.FromSeconds(seconds);
            EventDispatcher.TriggerEvent(EventKey.OnBackGame);
            game.Run(1);
        }
    }

    /// <summary>What waits comes as soon as the player has nothing else open.</summary>
    void ComeTomorrow()
    {
        game.DeviceTime += TimeSpan.FromDays(1);
        EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Login");
    }

    void EndScene()
    {
        game.Screens.HideAllUI(immediately: true);
        EventDispatcher.TriggerEvent(EventKey.CutsceneEnd, "T_task");
        PopStackManager.Instance.Pop();
        // Gives the game time to show what Pop has brought up.
        game.Run(1);
    }

    bool IsOpen(string screen) => game.Screens.IsUIVisible(screen);
}
