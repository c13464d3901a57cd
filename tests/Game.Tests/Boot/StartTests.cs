/*
 * Runs the program from its Login scene to the title and on into the villa, with a server that
 * answers, fails, dies or is missing. Begin opens a ServedGame on the test's folder, so a second
 * Begin in one test is the next start on the same computer. After it come AwaitTitle, Close for
 * the notices and EnterVilla, each expecting the screen that the step before leaves. The two tests
 * of app versions use a PackedGame and a LocalServer instead, while Reports and StuckScreen are
 * put into a game to catch or cause errors.
 */
using Petalwheel.Boot;
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Map;
using Petalwheel.Sdk;
using Petalwheel.Server;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Tasks;
using Petalwheel.Tests.Net;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Boot;

/// <summary>The whole way from an empty window to the villa, as the program goes it.</summary>
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("petalwheel-start-").FullName;

    /// <summary>The last game may still be writing its save.</summary>
    public void Dispose()
    {
        // A delete that meets an open file is tried again after 20 milliseconds. Fifty such waits
        // make about one second; the next IOException is no longer caught and fails the test.
        for (var tries = 0; Directory.Exists(folder); tries++)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (tries < 50)
            {
                Thread.Sleep(20);
            }
        }
    }

    [Fact]
    public void A_new_player_is_welcomed_once_and_goes_into_the_villa()
    {
        using var server = new NearServer();
        using var game = Begin(server.Gateway);
        AwaitTitle(game);
        Assert.Equal(LoginStatus.LOGINSUCESS, ServedGame.Logins.CurrentStatus);

        Assert.False(ServedGame.User.IsShowPrivacyTip);
        Close(game, UIModuleEnum.UIPrivacyTip);
        EnterVilla(game);
        Assert.Equal(SceneName.MapScene, game.Loop.Scenes.Current.Name);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGameLogin));
        game.Close();

        using var next = Begin(server.Gateway);
        AwaitTitle(next);
        next.Run(1);
        Assert.False(next.Screens.IsUIVisible(UIModuleEnum.UIPrivacyTip));
        Assert.Equal(2, ServedGame.User.LoginCount);
    }

    /// <summary>
    /// The cases are a wholly broken file with a server, a file whose outer JSON is whole but whose
    /// save is not, and a broken file without a server. Level 30 tells the rescued save from a new
    /// one, which has level 1.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Who_lost_the_save_gets_it_back_from_the_server_or_reads_where_it_is_kept(bool isOnServer, bool isHalfThere)
    {
        var preferences = Path.Combine(folder, "preferences.json");
        using var server = new NearServer();
        using (var game = Begin(isOnServer ? server.Gateway : ""))
        {
            AwaitTitle(game);
            Close(game, UIModuleEnum.UIPrivacyTip);
            ServedGame.User.Level = 30;
            game.Close();
        }

        // The save is JSON text kept as a string inside the JSON file, hence the backslash before
        // the quote. Turning level 30 into an object leaves the outer file readable but spoils the
        // save, and renaming StorageData_former takes that entry away too. The other cases leave a
        // lone brace, which is no JSON at all.
        File.WriteAllText(preferences, isHalfThere ? File.ReadAllText(preferences).Replace("_Level\\\":30", "_Level\\\":{}").Replace("StorageData_former", "gone") : "{");
        // The .old file beside it has to go as well, or the save could come back from there and
        // the server would not be put to the test.
        File.Delete(preferences + ".old");
        using var next = Begin(isOnServer ? server.Gateway : "");
        if (isHalfThere)
            next.Expect("Initialise Storage");

        AwaitTitle(next);
        next.Run(1);

        Assert.Equal(isOnServer ? 30 : 1, ServedGame.User.Level);
        Assert.Equal(!isOnServer, next.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle));
        if (isOnServer)
            return;

        next.TurnTo(UIModuleEnum.UICommonTipWithTitle);
        Assert.Contains("preferences.json.damaged-", next.TextOf("Bg/contentText"));
        Close(next, UIModuleEnum.UICommonTipWithTitle);
        Close(next, UIModuleEnum.UIPrivacyTip);
    }

    [Fact]
    public void A_player_whose_villa_cannot_be_saved_reads_it_once_and_when_it_is_saved_again()
    {
        // A folder that bears the name of the draft file makes writing the preferences fail until
        // it is deleted.
        var draft = Directory.CreateDirectory(Path.Combine(folder, "preferences.json.new"));
        using var game = Begin("");
        game.Expect("could not be written");
        AwaitTitle(game);
        Close(game, UIModuleEnum.UIPrivacyTip);
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle), "the notice");
        Close(game, UIModuleEnum.UICommonTipWithTitle);

        game.Press(Key.Escape);
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        Assert.Contains("cannot be saved", game.TextOf("Bg/Content"));
        game.Run(1);
        game.Press("Bg/Buttons/Cancel");
        game.Run(1);

        EnterVilla(game);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle));

        draft.Delete();
        game.Await(() => game.Screens.TipLayer.GetAllBelow<TipMessage>().Any(), "the good news");
        Assert.Equal(WriteProblem.None, game.Loop.Prefs.Problem);

        // A win is written at once, so that is when a full disk is noticed.
        SROptions.Current.SkipGuide = true;
        ServedGame.User.Level = 7;
        LevelManager.EnterGamePlay();
        game.Arrive();
        game.Run(1);
        var words = game.Play.GetAllWords().ConvertAll(static word => word.answer);
        words.SkipLast(1).ToList().ForEach(game.Spell);
        game.Run(3);
        // One word is left before the win. What is still waiting is written while writing works,
        // so the failure below comes with the win.
        game.Loop.Prefs.Flush();
        draft.Create();
        game.Spell(words[^1]);
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle), "the notice");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGameWinNew));
        Close(game, UIModuleEnum.UICommonTipWithTitle);
    }

    /// <summary>
    /// The first day is a Saturday and the second the Monday after it, so the change of music falls
    /// at the turn of the week.
    /// </summary>
    [Theory]
    [InlineData(14, "BGM_entergame")]
    [InlineData(16, "BGM_entergame2")]
    public void The_title_has_another_music_in_the_week_of_one_colour(int day, string music)
    {
        using var server = new NearServer();
        server.Clock.Set(new DateTimeOffset(2026, 3, day, 12, 0, 0, TimeSpan.Zero));
        using var game = Begin(server.Gateway);
        AwaitTitle(game);

        Assert.Equal(music, game.Loop.Speaker.Music!.Clip.Name);
    }

    /// <summary>
    /// Null makes a game without a gateway. The planned faults cover 100 calls, so trying the login
    /// again does not help.
    /// </summary>
    [Theory]
    [InlineData(FaultKind.Http500)]
    [InlineData(FaultKind.Disconnect)]
    [InlineData(FaultKind.Garbage)]
    [InlineData(null)]
    public void Without_an_answer_of_the_server_the_player_plays_with_the_save_of_this_device(FaultKind? fault)
    {
        using var server = new NearServer();
        if (fault is { } kind)
            server.Faults.Plan("QLogin", kind, 100);

        using var game = Begin(fault is null ? "" : server.Gateway);
        AwaitTitle(game);

        Assert.Equal((LoginStatus.LOGINFAIL, 1), (ServedGame.Logins.CurrentStatus, ServedGame.User.Level));
    }

    [Fact]
    public void A_server_that_dies_while_the_game_starts_holds_nobody_up()
    {
        for (var moment = 0; moment < 5; moment++)
        {
            var server = new NearServer();
            using var game = Begin(server.Gateway);
            game.Run(moment * 0.5);
            server.Dispose();
            AwaitTitle(game);
        }
    }

    [Fact]
    public void The_window_can_be_closed_at_any_moment_and_the_next_start_is_whole()
    {
        using var server = new NearServer();
        // Thirteen starts are cut off after 0, 6, 12 and so on up to 72 frames, all on one folder.
        // A save spoiled by one of them would show in the last start as a wrong level or wrong
        // coins.
        for (var frames = 0; frames < 75; frames += 6)
        {
            using var game = Begin(server.Gateway);
            for (var i = 0; i < frames; i++)
                game.Frame();

            game.Close();
        }

        using var last = Begin(server.Gateway);
        AwaitTitle(last);
        Assert.Equal((1, Table.GameConst.defaultCoin), (ServedGame.User.Level, DataManager.userInfo.Coins));
    }

    [Fact]
    public void An_error_on_the_way_is_told_and_the_next_try_succeeds()
    {
        // Set before Begin, because the loading screen reads it when it opens.
        StuckScreen.Fails = true;
        using var game = Begin("", isStuck: true);
        game.Root = game.Screens.loadingUI.Object;
        game.RunUntil(() => game.Shows("Problem"), "the message");
        Assert.Equal("Try again", game.TextOf("Problem/Again/Text"));

        StuckScreen.Fails = false;
        game.Press("Problem/Again");
        AwaitTitle(game);
        Assert.False(game.Screens.IsUIVisible(game.Screens.loadingUI));
    }

    /// <summary>
    /// Restart comes while the villa is at rest, while a change is under way, or two seconds after
    /// Halloween was entered. In all three the new account must get a villa of its own, and no
    /// other named scene may remain.
    /// </summary>
    [Theory]
    [InlineData("a quiet visit")]
    [InlineData("a change of scene")]
    [InlineData("a scene that leads on into a level")]
    public void Another_account_comes_in_through_the_title_and_finds_its_own_villa(string during)
    {
        using var server = new NearServer();
        using var game = Begin(server.Gateway);
        AwaitTitle(game);
        Close(game, UIModuleEnum.UIPrivacyTip);
        EnterVilla(game);
        var former = MapManager.viewRoot;
        // No frame runs between this call and Restart, so the restart meets the change at its very
        // beginning.
        if (during == "a change of scene")
            SceneLoadManager.Instance.ForceLoadScene(SceneName.MapScene);
        else if (during != "a quiet visit")
        {
            EventRehearsal.BeginHalloween(passed: 0);
            HalloweenActivityLogic.Enter();
            game.Run(2);
        }

        GameController.Restart(1);
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIFacebookTips) && !HttpRequestTool.IsBusy, "the welcome");
        Assert.Equal((LoginStatus.LOGINSUCESS, false), (ServedGame.Logins.CurrentStatus, MapManager.isInMap));
        Close(game, UIModuleEnum.UIFacebookTips);
        game.Run(1);

        EnterVilla(game);
        Assert.NotSame(former, MapManager.viewRoot);
        Assert.Equal([SceneName.MapScene], game.Loop.Scenes.All.Select(scene => scene.Name).Where(name => name != ""));
    }

    /// <summary>
    /// The oldest app that the server accepts is newer than this one. One opened link, the
    /// announcement still there and Inited still false show that neither the button nor Escape
    /// leads into the game.
    /// </summary>
    [Fact]
    public async Task An_app_that_is_too_old_leads_to_the_new_one_and_no_further()
    {
        await using var server = await LocalServer.Start(new ServerSettings { OldestApp = "9.0.0", AppUrl = "https://petalwheel.example/new" });
        using var game = new PackedGame(folder);
        // Without a StandIn the calls go out to the LocalServer. This and the gateway have to be
        // set before the Login scene starts its requests.
        game.Loop.Web.StandIn = null;
        GameConfig.Instance.OwnGateway = server.Gateway;
        game.Loop.Scenes.Load(SceneName.Login);
        game.Finish(LoaderTests.Until(() => UIManager.Instance.Exists() && UIManager.Instance.IsUIVisible(UIModuleEnum.UIAnnouncement)));
        game.Run(1);

        game.Root = UIManager.Instance.GetUI(UIModuleEnum.UIAnnouncement)!.Object;
        game.Press("Bg/Buttons/Complete");
        game.Press(Key.Escape);
        game.Run(1);

        Assert.Equal(["https://petalwheel.example/new"], game.OpenedLinks.Select(link => link.ToString()));
        Assert.True(game.Shows("Bg"));
        Assert.False(GameController.Instance.Inited);
    }

    [Fact]
    public async Task A_newer_app_is_offered_and_the_game_goes_on_without_it()
    {
        await using var server = await LocalServer.Start(new ServerSettings { NewestApp = "9.0.0", AppUrl = "https://petalwheel.example/new" });
        using var game = new PackedGame(folder);
        game.Loop.Web.StandIn = null;
        GameConfig.Instance.OwnGateway = server.Gateway;
        game.Loop.Scenes.Load(SceneName.Login);
        game.Finish(LoaderTests.Until(() => UIManager.Instance.Exists() && UIManager.Instance.IsUIVisible(UIModuleEnum.UIAppUpgrade)));
        game.Run(1);

        game.Root = UIManager.Instance.GetUI(UIModuleEnum.UIAppUpgrade)!.Object;
        // Update opens the link and leaves the offer on the screen; Close lets the start go on to
        // Inited.
        game.Press("Bg/Update");
        game.Press("Bg/Close");
        game.Finish(LoaderTests.Until(() => GameController.Instance.Inited));

        Assert.Equal(["https://petalwheel.example/new"], game.OpenedLinks.Select(link => link.ToString()));
    }

    [Fact]
    public void Errors_are_reported_and_those_of_each_frame_once_in_half_a_minute()
    {
        using var game = Begin("");
        AwaitTitle(game);
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);

        // The error comes at 0, 1 and 2 seconds and is reported once. The last 29 seconds bring
        // the time to 31, past the half minute, so the Update error below gets through.
        foreach (var seconds in (double[])[1, 1, 29])
        {
            ExceptionHandling.HandleException("a", "at Petalwheel.Garden.Update()", LogKind.Exception);
            game.Run(seconds);
        }

        // An error outside Update is reported without waiting, with its line break turned into a
        // dash, while the one of LogKind.Error is not reported.
        ExceptionHandling.HandleException("a", "b\nc", LogKind.Exception);
        ExceptionHandling.HandleException("a", "b", LogKind.Error);
        ExceptionHandling.HandleException("a", "Update", LogKind.Exception);
        game.Run(0.1);

        Assert.Equal(["\"a-at Petalwheel.Garden.Update()\"", "\"a-b-c\"", "\"a-Update\""], reports.Errors);
    }

    [Fact]
    public void Developers_go_past_the_title_to_the_scene_that_they_name()
    {
        using var game = Begin("");
        StartUp.Goal = SceneName.WordSheets;
        game.Await(static () => SceneLoadManager.Instance is { CurrentSceneName: SceneName.WordSheets, IsChanging: false }, "the scene");

        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGameLogin));
    }

    [Fact]
    public void Testers_bring_about_an_error_of_every_frame_and_it_is_reported_once()
    {
        using var game = Begin("");
        AwaitTitle(game);
        var reports = new Reports();
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, reports);
        game.Expect("An error of every frame");

        SROptions.Current.MakeUpdateCrush();
        // These 29 seconds of failing frames stay within the half minute, so one report has come;
        // the second follows when it is over.
        game.Run(29);
        Assert.Single(reports.Errors);
        game.RunUntil(() => reports.Errors.Count == 2, "the next report");
    }

    [Fact]
    public void Messages_reach_a_player_who_has_agreed_to_reminders()
    {
        using var game = Begin("");
        AwaitTitle(game);
        Assert.True(string.IsNullOrEmpty(StorageManager.Account.fcmToken));

        LocalNotificationManager.Instance.RequestPermission();
        game.Run(0.2);
        Assert.NotEmpty(StorageManager.Account.fcmToken!);
        Assert.DoesNotContain(game.Loop.Device.Id, StorageManager.Account.fcmToken);
    }

    [Fact]
    public void Escape_closes_the_loading_game_only_when_it_is_pressed_twice()
    {
        using var game = Begin("");
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGameLoading), "the first picture");
        game.Frame();
        game.Press(Key.Escape);
        Assert.False(game.Loop.App.IsClosing);

        game.Press(Key.Escape);
        game.Frame();
        Assert.True(game.Loop.App.IsClosing);
    }

    [Fact]
    public void Escape_puts_away_a_notice_over_the_loading_game_and_does_not_close_that()
    {
        using var game = new TestGame();
        game.Screens.ShowUIFrom<UIGameLoading>(UIModuleEnum.UIGameLoading, Const.BasicUIPath);
        UIAppUpgrade.Open("http://town.example/");
        game.Run(1);
        // Two presses close a bare loading screen, as the test above shows. Here the notice takes
        // at least one of them, so the app stays open.
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        game.Run(0.9);
        Assert.Equal((false, false), (game.Screens.IsUIVisible(UIModuleEnum.UIAppUpgrade), game.Loop.App.IsClosing));
    }

    /// <summary>Each game has the files and preferences of the one before, as on one computer.</summary>
    ServedGame Begin(string gateway, bool isStuck = false)
    {
        // A fresh Prefs on the same path finds what the last game wrote, as a newly started
        // program would. An empty gateway means a game without a server.
        var game = new ServedGame(gateway, folder: folder) { Loop = { Prefs = new Prefs(Path.Combine(folder, "preferences.json")) } };
        if (isStuck)
        {
            // The error has to be announced and the broken screen put in place before Login is
            // loaded, because the start opens the loading screen.
            game.Expect("The gate is stuck");
            game.Loop.Assets.Classes.Add(typeof(StuckScreen));
            game.Loop.Assets.Add("UIs/BasicUIs/UIGameLoading.xml", "<Screen class='StuckScreen' animation='NONE'/>");
        }

        game.Loop.Scenes.Load(SceneName.Login);
        game.Frame();
        return game;
    }

    /// <summary>
    /// Waits until the game is ready and no request is open, then half a second more for the
    /// loading screen to give way to the title.
    /// </summary>
    static void AwaitTitle(ServedGame game)
    {
        game.Await(() => GameController.Instance is { Inited: true } && !HttpRequestTool.IsBusy, "the title screen");
        game.Run(0.5);
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIGameLogin));
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIGameLoading));
    }

    /// <summary>
    /// Works for screens that close with Bg/Button. The press waits for the stage ShowEnd, and 0.6
    /// seconds are left for the screen to go.
    /// </summary>
    static void Close(ServedGame game, string screen)
    {
        game.RunUntil(() => game.Screens.IsUIVisible(screen), screen);
        game.TurnTo(screen);
        game.RunUntil(() => game.Screens.GetUI(screen)!.m_CurrentStage == UILifeCircle.ShowEnd, screen);
        game.Press("Bg/Button");
        game.Run(0.6);
        Assert.False(game.Screens.IsUIVisible(screen));
    }

    /// <summary>
    /// Needs the title on the screen. It waits for isInMap and for the end of the change, since the
    /// one does not imply the other.
    /// </summary>
    static void EnterVilla(ServedGame game)
    {
        game.TurnTo(UIModuleEnum.UIGameLogin);
        game.Press("Start");
        game.RunUntil(() => MapManager.isInMap && !SceneLoadManager.Instance.IsChanging, "the villa");
    }

    /// <summary>
    /// Added under the SDK's module class, it keeps the msg field of ErrorMsg events and drops
    /// other events.
    /// </summary>
    public sealed class Reports : DataModule
    {
        public List<string> Errors { get; } = [];

        public override void logCustomEvent(string eventName, string eventId, string customParams)
        {
            if (eventName == nameof(TableBI.ErrorMsg))
                Errors.Add(JsonTree.Parse(customParams)["msg"].Text);
        }
    }

    public sealed class StuckScreen : BaseUI
    {
        /// <summary>
        /// Static, because the screen is made from its class name in the XML and the test has no
        /// instance to set it on.
        /// </summary>
        public static bool Fails { get; set; }

        protected override void InitData(object?[] objs)
        {
            if (Fails)
                throw new InvalidOperationException("The gate is stuck");
        }
    }
}
