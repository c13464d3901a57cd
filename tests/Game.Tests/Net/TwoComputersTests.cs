/*
 * Plays one villa on two computers in turn and checks which state goes on when both hold one.
 * Begin starts a game whose preferences lie in a subfolder named after the computer, so beginning
 * the same name again goes on from what was stored there. The usual path is that Tie gives the
 * villa a pass at level 9, Follow or PlayElsewhere takes it up on the second computer, the first
 * one changes offline, and Answer settles the window that comes once StandIn is cleared. State is
 * read through statics such as ServedGame.User, so values needed after a game closes must be
 * copied out.
 */
using System.Diagnostics;
using Petalwheel.Boot;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Net;

/// <summary>The villa of one pass, which is played on both.</summary>
public sealed class TwoComputersTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
    readonly NearServer server;

    /// <summary>
    /// Field initialisers run before the constructor body, so the folder exists when Data is worked
    /// out from it.
    /// </summary>
    public TwoComputersTests() => server = new NearServer(Data);

    string Data => Path.Combine(folder, "server");

    static UserInfo Player => DataManager.userInfo;
    /// <summary>
    /// Sums the counters of the account, so a test can see that something was counted without
    /// knowing which counter took it.
    /// </summary>
    static int Played => StorageManager.Account.Played.Values.Sum();

    public void Dispose()
    {
        // The server goes first because its data lies inside the folder that is deleted next.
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
            // Fifty syncs and a look into the wardrobe must not count as play. With a null choice
            // nothing else happens here, so level 12 goes on and the player is only told. Reaching
            // level 14 is what turns the notice into a choice.
            ComeAndGo(game);
            game.Show(UIModuleEnum.UIDress).Hide();
            if (choice is not null)
                ServedGame.User.Level = 14;

            game.Loop.Web.StandIn = null;
            // The early press goes to Server/Go, which would end at level 12. That this case still
            // ends at 14 shows that the press had no effect.
            if (choice == "Local/Stay")
                ClickTooEarly(game);

            Answer(game, choice);
            // Both conditions are awaited, so that no request is under way when the level is
            // compared and the sync begins.
            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the villa that goes on");
            Assert.Equal(level, ServedGame.User.Level);
            game.Sync();
        }

        // After Local/Stay the second computer, which last stood at 12, can have got level 14 only
        // through the server.
        using (Begin("second"))
            Assert.Equal(level, ServedGame.User.Level);
    }

    [Fact]
    public void A_newer_save_in_which_nothing_was_counted_yet_goes_on_only_if_the_player_says_so()
    {
        using (var first = Begin("first"))
        {
            Tie(first);
            // With the counters empty, they cannot show that this computer holds anything of its
            // own, and yet the choice must appear below. Sync and flush carry the emptied counters
            // to the server and to the disk.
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
        // The state that gave way stays beside the preferences, in exactly one file. BringBack
        // needs such a file.
        Assert.Single(Directory.GetFiles(Path.Combine(folder, "first"), "replaced-*"));
    }

    /// <summary>On the other computer the villa was only looked at.</summary>
    [Fact]
    public void What_costs_nothing_is_kept_too()
    {
        const int portrait = 5;
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
        {
            // The syncs make this save newer without any play, so the portrait from the first
            // computer has to hold its own against a newer save.
            Follow(second);
            ComeAndGo(second);
        }

        using (var game = Begin("first", isOnline: false))
        {
            Give(Table.GoodsId.Profile, portrait);
            // The game is offline, so the portrait must reach the disk before the game closes, or
            // the next start would know nothing of it.
            ServedGame.Saves.SaveToLocal(null);
            game.Loop.Prefs.Flush();
        }

        using (Begin("first"))
            Assert.True(Player.IsExistProfile(portrait));
    }

    [Fact]
    public void Whatever_the_player_gets_spends_or_chooses_counts_as_played()
    {
        using var game = Begin("first");
        // Two of the actions need this: setting ornaments to 0 is a change only if there is one,
        // and Progress can be set only in an entry that exists.
        Give(Table.GoodsId.Ornament);
        ServedGame.User.SpaciousLevelData.Add("SerialLevel", new SpaciousLevelStorageData());
        Action[] all =
        [
            static () => Player.Ornaments = 0,
            static () => Give(Table.GoodsId.RandomHint),
            static () => Give(Table.GoodsId.GoldTicket),
            static () => Player.SetSkin(1003, 2),
            static () => Give(Table.GoodsId.Skin, 1003002),
            static () => ServedGame.User.RoleUseAvatar[UserInfo.Heroine] = "10001,",
            static () => Give(Table.GoodsId.Avatar, 180021),
            static () => Give(Table.GoodsId.Profile, 5),
            static () => Give(Table.GoodsId.PaidCutScene, 2),
            static () => Give(Table.GoodsId.BattlePass, 1),
            static () => Give(Table.GoodsId.NoInterstitialAd, 86400),
            static () => Player.AddPurchaseProduct(Table.Store.Get(21)),
            static () => Player.NickName = "Poppy",
            static () => ServedGame.User.ChoiceDialogCutsceneData[201] = new(),
            static () => ServedGame.User.LevelProgressData = "half",
            static () => ServedGame.User.SpaciousLevelData["SerialLevel"].Progress = "the second round",
        ];
        // The actions run in order in one game, so each is measured against the sum just before
        // it. Any difference will do; its size is not checked.
        Assert.All(all, static happens =>
        {
            var before = Played;
            happens();
            Assert.NotEqual(before, Played);
        });
    }

    /// <summary>Clothes were changed the last time and a film seen, and the level that was won then brings a portrait, the shops and a lesson.</summary>
    [Fact]
    public void Who_only_comes_back_has_not_played()
    {
        const int lesson = 10003;
        // Declared outside the block because the first game is closed before its numbers are
        // compared with those of the next.
        var (played, portraits) = (0, 0);
        using (var game = Begin("first"))
        {
            ServedGame.User.Level = 8;
            // The view is shown at level 8 and level 11 comes only afterwards, so what the new
            // level brings is left for the next start.
            game.Show(UIModuleEnum.UIMainGameView);
            ServedGame.User.Level = 11;
            ServedGame.User.RoleUseAvatar[UserInfo.Heroine] = "10001,40001,50001,70001,170001";
            Player.TipAdRecord(2);
            game.Sync();
            game.Loop.Prefs.Flush();
            (played, portraits) = (Played, ServedGame.User.ExistProfile.Count);
        }

        using var next = Begin("first");
        next.Show(UIModuleEnum.UIMainGameView);
        next.RunUntil(static () => ServedGame.User.ShopUnlockEffect > 0, "the opening of the shops");
        Player.SaveGuide(lesson);
        // This check and the next prove that coming back did change the save: the film record is
        // emptied and a portrait added. Without them an equal count would say little.
        Assert.Empty(ServedGame.User.TipAdRecord);
        Assert.True(ServedGame.User.ExistProfile.Count > portraits);
        Assert.Equal(played, Played);
    }

    /// <summary>The older game counts nothing, but keeps what was counted before.</summary>
    [Theory]
    [InlineData(9, 12), InlineData(10, 10)]
    public void What_was_played_with_an_older_game_gives_way_only_if_the_player_says_so(int levelHere, int levelAtEnd)
    {
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
        {
            Follow(second);
            ServedGame.User.Level = 12;
            // Emptied after the level was set, so the save that goes up holds level 12 without a
            // count for it. It is sent by hand, and the test goes on only if the server answers
            // with code 0.
            StorageManager.Account.Played.Plain.Clear();
            Assert.Equal(0, second.Ask(new SyncPlayDataBody(ServedGame.Saves.getJson()))["code"].Int);
        }

        using (var game = Begin("first", isOnline: false))
        {
            ComeAndGo(game);
            // Tie left the villa at 9, so setting 9 changes nothing, a notice is confirmed and
            // level 12 goes on. With 10 something was played here, so the choice appears and
            // Local/Stay keeps 10.
            ServedGame.User.Level = levelHere;
            game.Loop.Web.StandIn = null;
            Answer(game, levelHere > 9 ? "Local/Stay" : null);
            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS, "the villa that goes on");
            game.Sync();
            Assert.Equal(levelAtEnd, ServedGame.User.Level);
        }

        using (Begin("second"))
            Assert.Equal(levelAtEnd, ServedGame.User.Level);
    }

    /// <summary>The folder was copied, and brings the device's number along.</summary>
    [Fact]
    public void Two_copies_of_a_folder_are_two_computers()
    {
        using (var game = Begin("first"))
        {
            ServedGame.User.Level = 9;
            game.Sync();
        }

        foreach (var (place, level) in (ReadOnlySpan<(string, int)>)[("attic", 12), ("kitchen", 10)])
        {
            var home = Directory.CreateDirectory(Path.Combine(folder, place)).FullName;
            // Both copies are taken from the first folder, which is not played again, so each
            // begins at level 9 whatever the other did.
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "first")))
                File.Copy(file, Path.Combine(home, Path.GetFileName(file)));

            // This is the name Begin gives the first computer by default, so both copies report
            // the same device.
            using var game = Begin(place, isOnline: false, device: "first computer");
            ServedGame.User.Level = level;
            game.Loop.Web.StandIn = null;
            // The attic meets a server that still has level 9 and needs no answer. When the
            // kitchen comes, the server holds 12 from the attic, so the player must choose to keep
            // 10.
            if (place == "kitchen")
                Answer(game, "Local/Stay");

            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS, "the login");
            game.Sync();
            Assert.Equal(level, ServedGame.User.Level);
        }
    }

    /// <summary>The game has played with somebody else's server for a while, which knows neither the villa's number nor its pass.</summary>
    [Theory]
    [InlineData("first"), InlineData("second")]
    public void The_villa_comes_back_from_another_server_as_it_is(string computer)
    {
        using (var first = Begin("first"))
            Tie(first);

        using (var second = Begin("second"))
            Follow(second);

        // Made without Data, so it does not share the folder of the villa's own server.
        using (var other = new NearServer())
        {
            // Somebody else's game starts first and stays open until the villa's game is closed.
            using (new ServedGame(other.Gateway, "somebody else").Start())
            using (var game = Begin(computer, other))
            {
                Assert.True(ServedGame.Logins.IsFacebookLoginAvailable);
                ServedGame.User.Level = 50;
                game.Sync();
            }
        }

        // The login is available only while no pass is tied. It was available at the other server;
        // here it must not be, so the pass is still known, and level 50 has come along.
        using (Begin(computer))
            Assert.Equal((50, false), (ServedGame.User.Level, ServedGame.Logins.IsFacebookLoginAvailable));
    }

    [Fact]
    public void A_villa_that_was_begun_while_the_own_one_was_out_of_reach_takes_its_place_only_if_the_player_says_so()
    {
        using (var game = Begin("first"))
        {
            ServedGame.User.Level = 4;
            game.Sync();
        }

        // Takes away all that the first computer remembers, so the offline start begins a new
        // villa while the server still has the old one at level 4.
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
        // The fixed seed repeats the same order of visits and choices within one version of the
        // runtime.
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
            // Visit 23 is odd and goes to the second computer, visit 24 to the first; the earlier
            // ones are drawn by chance.
            using var game = Begin((isLast ? visit : random.Next(2)) % 2 == 0 ? "first" : "second", isOnline: false);
            ComeAndGo(game);
            Play();
            // About two of three visits find the server. The last two must, or levels won offline
            // could remain on one computer.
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

        // The first argument is the larger set: each word still counted as won must be at the
        // server. The check after it keeps an empty set from passing unnoticed.
        Assert.Subset(atServer, won);
        Assert.NotEmpty(won);

        static HashSet<string> Won() => [.. ServedGame.User.PaidBonusWords.Keys];

        void Play()
        {
            for (var levels = random.Next(3); levels > 0; levels--)
            {
                // The count runs on across both computers, so no two levels share a word.
                won.Add($"{++count}");
                ServedGame.User.PaidBonusWords[$"{count}"] = "";
                ServedGame.User.Level++;
            }
        }

        void FindServer(ServedGame game)
        {
            // Read before the network returns, because the login may replace the state of this
            // computer.
            var here = Won();
            game.Loop.Web.StandIn = null;
            game.Await(() => game.Loop.Device.IsOnline, "the network");
            ServerDataManager.Rejoin();
            // There are three ways on: a login without any window, a notice to confirm, or a
            // choice. Waiting for the login alone would hang on the other two.
            game.Await(() => IsLoggedIn() || game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips) || game.Screens.IsUIVisible(UIModuleEnum.UISelectGameData), "the server's word");
            if (game.Screens.IsUIVisible(UIModuleEnum.UISelectGameData))
            {
                var leaves = random.Next(2) == 0;
                // Takes out of the expected words those that the choice gives up. With 1 and 2 at
                // the server and 1 and 3 here, leaving this state strikes 3, and staying strikes
                // 2.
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

    /// <summary>The player asks for the other state after all. The second computer has no network meanwhile, and may be played on.</summary>
    [Theory]
    [InlineData("Server/Go", 14, null), InlineData("Local/Stay", 12, null), InlineData("Local/Stay", 12, "Server/Go")]
    public void An_operator_brings_back_the_state_that_was_not_chosen(string choice, int level, string? later)
    {
        ChooseBetweenStates(choice);
        // The choice left the losing state in a file, and that one is restored: level 14 after
        // Server/Go, level 12 after Local/Stay.
        BringBack();
        using (var game = Begin("first"))
        {
            Assert.Equal(level, ServedGame.User.Level);
            game.Sync();
        }

        using (var second = Begin("second", isOnline: false))
        {
            // Level 20 is play on top of the state that is to be replaced, so a choice comes
            // instead of a notice, and Server/Go gives it up for 12.
            if (later is not null)
                ServedGame.User.Level = 20;

            second.Loop.Web.StandIn = null;
            Answer(second, later);
            second.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the state that was brought back");
            Assert.Equal(level, ServedGame.User.Level);
            // One more level sent from here and found on the first computer shows that play goes
            // on as usual after the restoring.
            ServedGame.User.Level = 21;
            second.Sync();
        }

        using (Begin("first"))
            Assert.Equal(21, ServedGame.User.Level);
    }

    /// <summary>That was less than what comes back holds.</summary>
    [Fact]
    public void Whoever_has_played_on_without_the_server_is_asked_before_a_state_comes_back()
    {
        ChooseBetweenStates("Server/Go");
        using var game = Begin("first", isOnline: false);
        ServedGame.User.Level = 13;
        // Level 14 was set aside when 12 was chosen. It returns while this game is offline at 13,
        // so even the lower level must lead to a choice.
        BringBack();
        game.Loop.Web.StandIn = null;
        Answer(game, "Local/Stay");
        game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS, "the villa that goes on");
        Assert.Equal(13, ServedGame.User.Level);
    }

    /// <summary>One has come to level 14 on the first computer, the other to level 12 on the second.</summary>
    void ChooseBetweenStates(string choice)
    {
        using (var first = Begin("first"))
            Tie(first);

        PlayElsewhere();
        using var game = Begin("first", isOnline: false);
        while (ServedGame.User.Level < 14)
            ServedGame.User.Level++;

        game.Loop.Web.StandIn = null;
        Answer(game, choice);
        game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the villa that goes on");
        Assert.Equal(choice == "Server/Go" ? 12 : 14, ServedGame.User.Level);
        game.Sync();
    }

    /// <summary>Does for the operator what the player asks for: the state that was not chosen goes on after all.</summary>
    void BringBack()
    {
        // Runs the server program as a process of its own on the data folder of the test's server.
        // Assert.Single hands over the replaced file and fails if there is none or more than one,
        // so a choice must have been made exactly once before.
        using var operation = Process.Start("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Petalwheel.Server.dll"), "restore", "10001", Assert.Single(Directory.GetFiles(Path.Combine(folder, "first"), "replaced-*")), "--Data=" + Data]);
        operation.WaitForExit();
        Assert.Equal(0, operation.ExitCode);
    }

    /// <summary>Gives the villa a pass.</summary>
    static void Tie(ServedGame game)
    {
        // Level 9 is the common starting point: Follow waits for exactly this level, and the tests
        // measure later play against it.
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
        // Works only while the server holds the villa as Tie left it; with any other level the
        // wait below would not end well.
        PassTests.Choose(game, "Server/Go");
        game.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the villa of the pass");
    }

    /// <summary>
    /// Needs a villa that was tied before. Leaves the server at level 12 and closes the second
    /// computer's game.
    /// </summary>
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
        // Answer lets a whole second pass before it presses; here it is only 0.07 seconds after
        // the window was turned to.
        game.Run(0.07);
        game.Press("Bg/Server/Go");
    }

    /// <summary>Chooses a state of the villa, or reads that there is no choice.</summary>
    static void Answer(ServedGame game, string? choice)
    {
        // A null choice stands for the notice with its single button, pressed as Bg/Buttons/Ok.
        // Otherwise the choice is part of the button's path, as in Bg/Server/Go. The window must
        // have finished showing before it is pressed.
        var question = choice is null ? UIModuleEnum.UIConfirmTips : UIModuleEnum.UISelectGameData;
        game.Await(() => game.Screens.GetUI(question)?.m_CurrentStage == UILifeCircle.ShowEnd, "the question");
        game.TurnTo(question);
        game.Run(1);
        game.Press("Bg/" + (choice ?? "Buttons/Ok"));
    }

    static void Give(int kind, int item = 0) => Player.ChangeGoodsCount(kind, 1, item, []);

    ServedGame Begin(string computer, NearServer? at = null, bool isOnline = true, string? device = null)
    {
        var home = Path.Combine(folder, computer);
        var game = new ServedGame((at ?? server).Gateway, device ?? computer + " computer", home);
        game.Loop.Prefs = new Prefs(Path.Combine(home, "preferences.json"));
        // Set before Start, so that even the first requests of the game find no server. Tests
        // bring the network back by setting StandIn to null.
        if (!isOnline)
            game.Loop.Web.StandIn = static _ => WebReply.Unreachable;

        return game.Start();
    }
}
