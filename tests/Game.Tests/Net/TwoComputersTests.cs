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

    /// <summary>The first computer has no network while the other one is played. Its player comes back to the window now and then, looks into the wardrobe, and may play on too.</summary>
    [Theory]
    [InlineData(null, 12)]
    [InlineData("Server/Go", 12)]
    [InlineData("Local/Stay", 14)]
    public void What_was_played_elsewhere_gives_way_only_to_what_was_played_here_and_only_if_the_player_says_so(string? choice, int level)
    {
        using (var first = Begin("first"))
            Tie(first);

        PlayElsewhere();
        using (var game = Begin("first", isOnline: false))
        {
            ComeAndGo(game);
            game.Show(UIModuleEnum.UIDress).Hide();
            if (choice is not null)
                ServedGame.User.Level = 14;

            game.Loop.Web.StandIn = null;
            if (choice == "Local/Stay")
                ClickTooEarly(game);

            Answer(game, choice);
            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the villa that goes on");
            Assert.Equal(level, ServedGame.User.Level);
            game.Sync();
        }

        using (Begin("second"))
            Assert.Equal(level, ServedGame.User.Level);
    }

    [Fact]
    public void A_newer_save_in_which_nothing_was_counted_yet_goes_on_only_if_the_player_says_so()
    {
        using (var first = Begin("first"))
        {
            Tie(first);
            StorageManager.Account.Played.Plain.Clear();
            first.Sync();
            first.Loop.Prefs.Flush();
        }

        PlayElsewhere();
        using var game = Begin("first", isOnline: false);
        ComeAndGo(game);
        game.Loop.Web.StandIn = null;
        Answer(game, "Server/Go");
        game.Await(() => ServedGame.User.Level == 12, "the villa that goes on");
        Assert.Single(Directory.GetFiles(Path.Combine(folder, "first"), "replaced-*"));
    }

    /// <summary>On the other computer the villa was only looked at.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_choice_that_costs_nothing_counts_as_played(bool isDress)
    {
        const int bench = 1003;
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
        {
            Follow(second);
            ComeAndGo(second);
        }

        using (var game = Begin("first", isOnline: false))
        {
            if (isDress)
            {
                ServedGame.User.RoleUseAvatar[UserInfo.Heroine] = "10001,";
                game.Show(UIModuleEnum.UIDress).Hide();
            }
            else
            {
                DataManager.userInfo.SetSkin(bench, 2);
            }

            ServedGame.Saves.SaveToLocal(null);
            game.Loop.Prefs.Flush();
        }

        using (Begin("first"))
            Assert.True(isDress ? ServedGame.User.RoleUseAvatar[UserInfo.Heroine] == "10001," : ServedGame.User.Skins[bench] == 2);
    }

    [Fact]
    public void A_villa_that_was_begun_while_the_own_one_was_out_of_reach_takes_its_place_only_if_the_player_says_so()
    {
        using (var game = Begin("first"))
        {
            ServedGame.User.Level = 4;
            game.Sync();
        }

        Directory.Delete(Path.Combine(folder, "first"), recursive: true);
        using var next = Begin("first", isOnline: false);
        ServedGame.User.Level = 9;
        next.Loop.Web.StandIn = null;
        Answer(next, "Local/Stay");
        next.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS, "the villa that goes on");
        Assert.Equal(9, ServedGame.User.Level);
    }

    /// <summary>Each level that is won leaves a word in the save, by which it is known later.</summary>
    [Fact]
    public void A_week_in_turns_loses_no_level_that_the_player_has_not_given_up()
    {
        const int visits = 24;
        var random = new Random(1);
        var count = 0;
        HashSet<string> won = [], atServer = [];
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
            Follow(second);

        for (var visit = 1; visit <= visits; visit++)
        {
            // In the end each computer hears of the other.
            var isLast = visit > visits - 2;
            using var game = Begin((isLast ? visit : random.Next(2)) % 2 == 0 ? "first" : "second", isOnline: false);
            ComeAndGo(game);
            Play();
            if (isLast || random.Next(3) > 0)
            {
                FindServer(game);
                Play();
                game.Sync();
                atServer = Won();
            }

            ServedGame.Saves.SaveToLocal(null);
            game.Loop.Prefs.Flush();
        }

        Assert.Subset(atServer, won);
        Assert.NotEmpty(won);

        static HashSet<string> Won() => [.. ServedGame.User.PaidBonusWords.Keys];

        void Play()
        {
            for (var levels = random.Next(3); levels > 0; levels--)
            {
                won.Add($"{++count}");
                ServedGame.User.PaidBonusWords[$"{count}"] = "";
                ServedGame.User.Level++;
            }
        }

        void FindServer(ServedGame game)
        {
            var here = Won();
            game.Loop.Web.StandIn = null;
            game.Await(() => game.Loop.Device.IsOnline, "the network");
            ServerDataManager.Rejoin();
            game.Await(() => IsLoggedIn() || game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips) || game.Screens.IsUIVisible(UIModuleEnum.UISelectGameData), "the server's word");
            if (game.Screens.IsUIVisible(UIModuleEnum.UISelectGameData))
            {
                var leaves = random.Next(2) == 0;
                won.ExceptWith(leaves ? here.Except(atServer) : atServer.Except(here));
                Answer(game, leaves ? "Server/Go" : "Local/Stay");
            }
            else if (!IsLoggedIn())
            {
                Answer(game, null);
            }

            game.Await(IsLoggedIn, "the villa that goes on");
        }

        static bool IsLoggedIn() => ServedGame.Logins is { CurrentStatus: LoginStatus.LOGINSUCESS, IsVillaOpen: true };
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
        Answer(game, null);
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

    /// <summary>Goes on in the villa of the pass.</summary>
    static void Follow(ServedGame game)
    {
        PassTests.Choose(game, "Server/Go");
        game.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the villa of the pass");
    }

    void PlayElsewhere()
    {
        using var second = Begin("second");
        Follow(second);
        ServedGame.User.Level = 12;
        second.Sync();
    }

    /// <summary>The player looks into other windows. Each time the save becomes newer.</summary>
    static void ComeAndGo(ServedGame game)
    {
        for (var visit = 0; visit < 50; visit++)
            game.Sync();
    }

    /// <summary>The question comes where the player was just about to click on something else.</summary>
    static void ClickTooEarly(ServedGame game)
    {
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UISelectGameData), "the question");
        game.TurnTo(UIModuleEnum.UISelectGameData);
        game.Run(0.07);
        game.Press("Bg/Server/Go");
    }

    /// <summary>Chooses a state of the villa, or reads that there is no choice.</summary>
    static void Answer(ServedGame game, string? choice)
    {
        var question = choice is null ? UIModuleEnum.UIConfirmTips : UIModuleEnum.UISelectGameData;
        game.Await(() => game.Screens.GetUI(question)?.m_CurrentStage == UILifeCircle.ShowEnd, "the question");
        game.TurnTo(question);
        game.Run(1);
        game.Press("Bg/" + (choice ?? "Buttons/Ok"));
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
