/*
 * Checks the smaller services around the game: constants and time from the server, the way to
 * help, the options for testers, and the daily sign-in. Where the real exchange matters, a
 * ServedGame talks to a NearServer; where only the reading of a reply matters, a plain TestGame
 * gets a canned one. Constants arrive through ServerConstManager.init and can be read only after
 * the game has run on for a moment. The sign-in tests lose an answer on purpose to see that a day
 * is neither lost nor counted twice.
 */
using Petalwheel.Boot;
using Petalwheel.Sdk;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public class ServiceTests
{
    [Fact]
    public void Constants_and_the_time_come_from_the_server()
    {
        using var server = new NearServer();
        server.Clock.Set(new DateTimeOffset(2030, 5, 1, 12, 0, 0, TimeSpan.Zero));
        var beats = 0;
        using var game = new ServedGame(server.Gateway);
        // The listener is added before Start so that it is in place for the whole run; the count
        // is set back to 0 before the beats are measured.
        EventDispatcher.AddEventListener(EventKey.HeartBeat, () => beats++);
        game.Start();

        // While it waits for an answer, a test's game lives faster than the server.
        Assert.Equal(server.Clock.Now, SystemClock.ServerTime, 3600.0);
        Assert.Equal(2200, ServerConstManager.Instance.getInt(ServerConstName.AndroidLowRamSize));
        Assert.True(ServerConstManager.Instance.useZendesk);

        beats = 0;
        // 125 seconds cover two full minutes with a little to spare, and the wait after it allows
        // for an answer still on its way.
        game.Run(125);
        game.Await(() => beats >= 2, "a heartbeat each minute");
    }

    /// <summary>
    /// The address must carry the account's number and the language, and the page behind it is
    /// really fetched, so a link that leads nowhere fails as well.
    /// </summary>
    [Fact]
    public async Task Who_asks_for_help_is_led_to_a_page_of_the_server_that_knows_the_players_number()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        CommonUtil.ToHelp();
        var page = Assert.Single(game.OpenedLinks);

        Assert.EndsWith($"?player={StorageManager.Account.Uid}&lang=en", page.AbsoluteUri);
        using var browser = new HttpClient();
        Assert.Contains("Take the game’s folder along", await browser.GetStringAsync(page, TestContext.Current.CancellationToken));
    }

    /// <summary>
    /// A guest's villa is opened by the device id alone, so that id must not appear in the help
    /// letter, in the reports or in the save.
    /// </summary>
    [Fact]
    public void Nobody_but_the_login_learns_the_id_that_opens_a_guests_villa()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        reports.Begin();
        DataManager.Instance.SetDefaultValue();
        _ = game.Screens;
        StorageManager.Account.Uid = 1234;
        // Without constants there is neither a page nor an address to write to, so asking for help
        // opens nothing. The same call further down opens a letter once OurEmail_EN has arrived.
        CommonUtil.ToHelp();
        Assert.Empty(game.OpenedLinks);

        game.Loop.Web.StandIn = _ => WebReply.Of("""{"code":0,"data":[{"const":"OurEmail_EN","value":"post@villa"}]}""");
        ServerConstManager.Instance.init(null);
        game.Run(0.1);
        CommonUtil.ToHelp();
        var letter = Assert.Single(game.OpenedLinks).AbsoluteUri;

        // The body is the escaped form of "uid:1234", the account's number and not the device's.
        Assert.EndsWith("&body=uid%3A1234", letter);
        // An empty list of reports would pass the check below without proving anything.
        Assert.NotEmpty(reports.Heard);
        Assert.All([letter, .. reports.Heard.Select(static report => $"{report.Values}"), StorageManager.Instance.getJson()!],
            static text => Assert.DoesNotContain(DeviceHelper.GetDeviceId(), text));
    }

    /// <summary>
    /// The reply mixes good, doubled and unreadable values. A number that cannot be read falls
    /// back, as PayRatio "much" gives 1, and UseZendesk "on" does not count as true. A constant
    /// that is missing gives an empty list.
    /// </summary>
    [Fact]
    public void Constants_are_read_as_what_they_are_used_for()
    {
        using var game = new TestGame();
        game.Loop.Web.StandIn = _ => WebReply.Of("""
            {"code":0,"data":[{"const":"WhiteList","value":" 1,2 , 3\n"},{"const":"WhiteList","value":"4"},{"const":"PayRatio","value":"much"},
            {"const":"UseZendesk","value":"on"},{"const":"OurEmail_EN","value":"post@villa"},{"const":"SP_PaidCount","value":"3"}]}
            """);
        var constants = ServerConstManager.Instance;
        constants.init(null);
        game.Run(0.1);

        // Of two entries with one name the first counts, so "4" is absent. The text is trimmed as
        // a whole but not part by part: " 1,2 , 3\n" gives "1", "2 " and " 3".
        Assert.Equal(["1", "2 ", " 3"], constants.getList(ServerConstName.WhiteList));
        // Asking for OurEmail with true finds the value under OurEmail_EN, the name with the
        // language added.
        Assert.Equal(("post@villa", 3, 1f), (constants.getConst(ServerConstName.OurEmail, true), constants.getInt(ServerConstName.SP_PaidCount), constants.payRatio));
        Assert.False(constants.useZendesk);
        Assert.Empty(constants.getList(ServerConstName.BlackList));
    }

    /// <summary>
    /// The list names this device beside someone else. InitDebug runs once the constants are there
    /// and shows the button without a restart; the preference IsDebug carries the choice into the
    /// next start.
    /// </summary>
    [Fact]
    public void A_tester_whom_the_server_names_finds_the_options_at_once_and_in_the_next_start()
    {
        using var game = new TestGame();
        game.Root = game.Screens.Object;
        Assert.False(game.Shows("openDebugButton"));

        game.Loop.Web.StandIn = _ => WebReply.Of($$"""{"code":0,"data":[{"const":"WhiteList","value":"someone,{{DeviceHelper.NameOf(DeviceHelper.GetRealDeviceId())}}"}]}""");
        ServerConstManager.Instance.init(GameController.InitDebug);
        game.Run(0.1);
        Assert.True(game.Shows("openDebugButton"));
        Assert.Equal(1, game.Loop.Prefs.GetInt("IsDebug"));
    }

    /// <summary>
    /// The server notes the day but its first answer is lost. The repeated request must still
    /// report success with day 1, while a second claim on the same day gets nothing.
    /// </summary>
    [Fact]
    public void A_day_is_claimed_once_even_when_the_answer_gets_lost()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // A request that times out is repeated at the backup gateway, so that has to lead to the
        // same server, which already knows the day.
        GameConfig.Instance.Brimholt_Backup_Gateway = server.Gateway;
        HttpTimeoutConfig.Instance.mEles.Add(new() { Method = URLConfig.Signin, TimeOutSeconds = 1 });
        server.Faults.Plan(URLConfig.Signin, FaultKind.TimeoutAfter, 1);
        List<(int, bool, int)> answers = [];
        Assert.True(ServerDataManager.signinInfo.canSign());

        for (var turn = 1; turn <= 2; turn++)
        {
            ServerDataManager.signinInfo.Signin((days, counted, total) => answers.Add((days, counted, total)));
            game.Await(() => answers.Count == turn, "the sign-in");
        }

        Assert.Equal([(1, true, 1), (0, false, 0)], answers);
    }

    /// <summary>
    /// Both games use the same server, the same default device and the same preferences file, so
    /// the second is the same player and can find the claim that was left open.
    /// </summary>
    [Fact]
    public void A_day_that_was_claimed_as_the_game_broke_off_pays_with_the_next_start()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        using (var server = new NearServer())
        {
            using (var game = new ServedGame(server.Gateway))
            {
                game.Loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
                game.Start();
                server.Faults.Plan(URLConfig.Signin, FaultKind.TimeoutAfter, 1);
                ServerDataManager.signinInfo.Signin((_, _, _) => { });
                // The game is ended only after the server has noted the day, so the claim exists
                // there while the player has not been paid.
                game.Await(() => server.Faults.Taken == 1, "the server to note the day");
            }

            using var next = new ServedGame(server.Gateway);
            next.Loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
            next.Start();
            next.Await(() => !SigninIno.IsUnanswered, "the answer");
            Assert.Equal(1, Petalwheel.Events.ActivityManager.Instance.DailySignLogic.TotalSignDays);
        }

        // The folder can go only now, since both games keep their preferences in it.
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Status decides whether the day counts, while days and total are handed on in either case.
    /// With an error code, or a reply that cannot be read, the callback still comes, but with zeros
    /// and false, even if the reply names other numbers.
    /// </summary>
    [Theory]
    [InlineData("""{"code":0,"days":3,"status":1,"total":7}""", 3, true, 7)]
    [InlineData("""{"code":0,"days":3,"status":0,"total":7}""", 3, false, 7)]
    [InlineData("""{"code":-7,"days":3,"status":1,"total":7}""", 0, false, 0)]
    [InlineData("nonsense", 0, false, 0)]
    public void A_sign_in_counts_when_the_server_says_so(string reply, int days, bool counted, int total)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        game.Loop.Web.StandIn = _ => WebReply.Of(reply);
        (int, bool, int)? answer = null;

        ServerDataManager.signinInfo.Signin((claimed, success, all) => answer = (claimed, success, all));
        game.Run(0.1);

        Assert.Equal((days, counted, total), answer);
    }
}
