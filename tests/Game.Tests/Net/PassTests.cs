/*
 * Drives the running game through its screens to check which villa a player has open when passes,
 * devices and sessions change. A villa is the saved game of one account; a pass is a name and
 * password that can open it on another computer. Most tests start a NearServer, then one or more
 * ServedGames, and set a different player level in each villa, so that the level tells which one
 * is open. SignIn and Choose work the pass screens. ServedGame reaches its managers through static
 * members, so two devices are played one after the other. Other tests replace server replies with
 * planned faults or canned answers.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Sdk;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Wordplay;

namespace Petalwheel.Tests.Net;

public class PassTests
{
    static MailLogic Box => ActivityManager.Instance.MailLogic;

    /// <summary>
    /// Level 9 belongs to the pass and level 4 to the second computer. The test keeps 4, moves to
    /// 9, and returns to 4 after logging out, so each assertion shows whether one villa has
    /// overwritten the other.
    /// </summary>
    [Fact]
    public void A_villa_goes_on_at_another_computer_and_both_players_keep_their_own()
    {
        using var server = new NearServer();
        // This block ends the first game before the second starts, because User and Logins are
        // shared static state.
        using (var first = new ServedGame(server.Gateway, "first device").Start())
        {
            ServedGame.User.Level = 9;
            var isBound = false;
            ServedGame.Logins.BindFB(() => isBound = true);
            SignIn(first, "New");
            first.Await(() => isBound, "the pass to be tied to the villa");
            Assert.False(ServedGame.Logins.IsFacebookLoginAvailable);
            // The second device can only fetch what the server holds, so level 9 has to be saved
            // there before this game ends.
            first.Sync();
        }

        using var second = new ServedGame(server.Gateway, "second device").Start();
        ServedGame.User.Level = 4;
        // Declining the other villa must leave this one signed in and untied: level 4 stays and
        // the pass can still be bound.
        Choose(second, "Local/Stay");
        second.Sync();
        Assert.Equal((4, true, LoginStatus.LOGINSUCESS), (ServedGame.User.Level, ServedGame.Logins.IsFacebookLoginAvailable, ServedGame.Logins.CurrentStatus));

        Choose(second, "Server/Go");
        // Four scores are handed over while the change of villa is under way, which is when they
        // could be sent under the wrong account.
        SendCupScores(4);
        // The number is read before the wait, while this computer's own villa is still the open
        // one.
        var here = StorageManager.Account.Uid;
        second.Await(() => ServedGame.User.Level == 9 && !HttpRequestTool.IsBusy, "the villa of the pass");
        Assert.Equal(LoginStatus.LOGINSUCESS, ServedGame.Logins.CurrentStatus);
        Assert.False(ServedGame.Logins.IsFacebookLoginAvailable);

        // Running on gives scores that are still waiting time to go out, so that the check below
        // has something to catch.
        second.Run(10);
        Assert.DoesNotContain(server.Requests, request => request is { Request: URLConfig.ActivityBigSyncScore, Account: > 0 } && request.Account != here);

        // Level 10 is reached in the villa of the pass just before leaving it. It must not follow
        // the player into the villa of this computer, which is still at 4.
        ServedGame.User.Level = 10;
        ServedGame.Logins.LogoutFB();
        second.Await(() => ServedGame.User.Level == 4 && !HttpRequestTool.IsBusy, "the villa of this computer");
        Assert.True(ServedGame.Logins.IsFacebookLoginAvailable);
    }

    /// <summary>
    /// The first villa has level 9 and three stars for one daily puzzle. Both are checked at each
    /// change, so a mix-up shows even if only the level or only the stars were swapped.
    /// </summary>
    [Fact]
    public void Two_players_of_one_computer_each_have_a_villa_of_their_own()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        ServedGame.User.Level = 9;
        LevelManager.SaveDailyPuzzleProgress(2026, 3, 2, stars: 3);
        ServedGame.Logins.BindFB();
        SignIn(game, "New");
        game.Await(() => !ServedGame.Logins.IsFacebookLoginAvailable, "the pass to be tied to the villa");
        Leave();

        ServedGame.Logins.BindFB();
        SignIn(game, "New", "Wren");
        // The second pass brings up a question where the first was tied without one. Ok then opens
        // a new villa instead of handing over the one with level 9.
        game.Await(() => game.Screens.GetUI(UIModuleEnum.UIConfirmTips)?.m_CurrentStage == UILifeCircle.ShowEnd, "the question");
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIFacebookTips), "the new villa");
        // Level 1 and no stars mean that the new villa has taken over neither value from the
        // first.
        Assert.Equal((1, 0), (ServedGame.User.Level, LevelManager.DailyPuzzleEveryDayStar(2026, 3, 2)));
        // Leave waits until these tips are visible. If they still stood open, that wait would be
        // over before the villa had changed.
        game.Screens.HideUI(UIModuleEnum.UIFacebookTips, immediately: true);
        ServedGame.User.Level = 2;
        Leave();

        // Level 2 was set just before leaving, without a Sync, so finding it again shows that the
        // change was not lost on the way out.
        Choose(game, "Server/Go", "Wren");
        game.Await(() => ServedGame.User.Level == 2, "the villa of the second pass");

        // Runs once from the villa of each pass, and both times has to end at level 9 with three
        // stars.
        void Leave()
        {
            ServedGame.Logins.LogoutFB();
            game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIFacebookTips), "the villa that needs no pass");
            Assert.Equal((9, 3), (ServedGame.User.Level, LevelManager.DailyPuzzleEveryDayStar(2026, 3, 2)));
            game.Screens.HideUI(UIModuleEnum.UIFacebookTips, immediately: true);
        }
    }

    /// <summary>
    /// An error status or an error code brings up a question, and Ok tries again. An expired
    /// session is mended without asking, so that row skips the dialog and only waits for the pass
    /// to be tied.
    /// </summary>
    [Theory]
    [InlineData(FaultKind.Http500, true)]
    [InlineData(FaultKind.Code, true)]
    [InlineData(FaultKind.ExpireSession, false)]
    public void A_villa_that_could_not_be_tied_to_its_pass_is_tied_with_the_next_try(FaultKind fault, bool isAsked)
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // The fault is planned for one QBindUser request, so the next try gets through.
        server.Faults.Plan("QBindUser", new(fault, -4), 1);
        ServedGame.Logins.BindFB();
        SignIn(game, "New");
        if (isAsked)
        {
            game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips), "the question");
            // As long as the question is open the pass must not count as tied, or the player would
            // rely on a binding that the server lacks.
            Assert.True(ServedGame.Logins.IsFacebookLoginAvailable);
            game.TurnTo(UIModuleEnum.UIConfirmTips);
            // The wait above ends once the question is visible; this gives it time to finish
            // opening before the press.
            game.Run(1);
            game.Press("Bg/Buttons/Ok");
        }

        game.Await(() => !ServedGame.Logins.IsFacebookLoginAvailable, "the pass to be tied to the villa");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips));
    }

    /// <summary>
    /// Letters travel with the villa, whereas sound, music and language stay with the computer. The
    /// second device sets its own switches before it opens the other villa, so any value brought
    /// along would show.
    /// </summary>
    [Fact]
    public void Another_villa_brings_its_letters_and_leaves_the_switches_of_the_computer()
    {
        using var server = new NearServer();
        using (var first = new ServedGame(server.Gateway, "first device").Start())
        {
            Box.AddNewMail(6);
            // The letter is opened but its reward is not taken. That state is looked for on the
            // second device, so a letter that merely arrives as new would fail.
            Box.UpdateMaidDataOpenState(Box.GetMailById(6)!, isFromMailListUI: false);
            ServedGame.Logins.BindFB();
            SignIn(first, "New");
            first.Await(() => !ServedGame.Logins.IsFacebookLoginAvailable, "the pass to be tied to the villa");
            first.Sync();
        }

        using var second = new ServedGame(server.Gateway, "second device").Start();
        (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen) = (false, false);
        LanguageTool.SetLangType(LangType.CHN);
        Choose(second, "Server/Go");
        ServedGame.Saves.ForceSave(); // This one still waits when the villa is left.
        second.Await(() => Box.GetMailById(6) is not null && !HttpRequestTool.IsBusy, "the villa of the pass");
        second.Run(1);

        Assert.Contains(Box.GetSortedLocalMailData(), letter => letter is { Id: 6, openState: (int)MailDetailOpenState.OpenedButNotgetReward });
        Assert.Equal((false, false, (int)LangType.CHN), (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen, CPlayerPrefs.GetInt("DefaultLang")));
    }

    /// <summary>
    /// The server answers one save with code -10101, which this game treats as the villa having
    /// been opened elsewhere. Changes made after that must wait until the player presses Ok and is
    /// logged in again.
    /// </summary>
    [Fact]
    public void The_device_that_was_left_says_so_and_saves_nothing_until_the_player_comes_back()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // Saves counts only those answered with code 0, so the refused one does not raise it and
        // the number can be compared directly.
        var saves = server.Saves;
        server.Faults.Plan("QSyncPlayData", new(FaultKind.Code, -10101), 1);
        game.Sync();
        ServedGame.User.Level = 3;
        SendCupScores(1);
        // The time is long enough for a save or a repeat to slip out, although both the level and
        // a score have changed.
        game.Run(40);
        Assert.Equal(saves, server.Saves);

        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the return");
        game.Sync();

        Assert.True(server.Saves > saves);
        // The score handed over while the device was left must not be lost: it has to arrive with
        // a valid account number after the return.
        game.Await(() => server.Requests.Any(static request => request is { Request: URLConfig.ActivityBigSyncScore, Account: > 0 }), "the score that waited");
    }

    /// <summary>
    /// The notice has to outlast whatever might sweep it away: a change of scene already under way,
    /// the Escape key, and a further change of scene.
    /// </summary>
    [Fact]
    public void Nobody_plays_on_unsaved_because_the_notice_went_unanswered()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Loop.Web.StandIn = static _ => WebReply.Of("""{"code":-10101}""");
        // The scene change starts before the heartbeat, so the logout falls in the middle of it
        // and the question is expected only after the arrival.
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Frame();
        Assert.Equal(LoginStatus.LOGOUT, ServedGame.Logins.CurrentStatus);

        game.Arrive();
        ExpectQuestion();

        game.Press(Key.Escape);
        ExpectQuestion();

        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        game.Arrive();
        ExpectQuestion();

        void ExpectQuestion()
        {
            game.Run(1);
            Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips));
        }
    }

    /// <summary>
    /// A notice interrupts a lesson that was not finished. Since the lesson's group is recorded
    /// only when its button is pressed, it has to appear again when the level is entered anew.
    /// </summary>
    [Fact]
    public void A_lesson_makes_room_for_the_notice_that_the_villa_was_opened_elsewhere_and_comes_again()
    {
        const int magnifier = 10031;
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // All other lesson groups are marked as seen, so the lesson that appears can only be that
        // of the magnifier.
        foreach (var group in Table.Guide.GetAll().Select(static step => step.Group).Where(static group => group != magnifier).Distinct())
            DataManager.userInfo.SaveGuide(group);

        game.EnterLevel(38);
        ExpectLesson();
        server.Faults.Plan("QSyncPlayData", new(FaultKind.Code, -10101), 1);
        game.Sync();
        game.Await(() => game.Screens.GetUI(UIModuleEnum.UIConfirmTips) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the notice");
        game.TurnTo(UIModuleEnum.UIConfirmTips);
        game.Press("Bg/Buttons/Ok");
        game.Await(static () => ServedGame.Logins is { CurrentStatus: LoginStatus.LOGINSUCESS, IsVillaOpen: true }, "the return");

        game.EnterLevel(38);
        ExpectLesson();
        game.TurnTo(UIModuleEnum.UIGuide);
        game.Press("GuideButton");
        Assert.Contains(magnifier, ServedGame.User.AlreadyGuide);

        void ExpectLesson() => game.RunUntil(() => game.Screens.GetUI(UIModuleEnum.UIGuide) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the lesson");
    }

    /// <summary>
    /// StartUp runs directly here, because ServedGame.Start would wait for the title and the
    /// session has to be lost before that.
    /// </summary>
    [Fact]
    public void Whose_villa_is_opened_elsewhere_during_the_start_is_asked_at_the_title()
    {
        using var game = new ServedGame("");
        var reply = """{"code":0,"pid":5,"session":"here"}""";
        // The lambda reads the variable at each call, so assigning a new text to reply further
        // down changes the answer to later requests.
        game.Loop.Web.StandIn = _ => WebReply.Of(reply);
        game.Loop.Routines.Start(StartUp.Run());
        game.Await(static () => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS, "the login");
        reply = """{"code":-10101}""";
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(static () => ServedGame.Logins.CurrentStatus == LoginStatus.LOGOUT, "the other computer");
        Assert.False(ServedGame.Logins.IsVillaOpen);
        game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips), "the question");
    }

    /// <summary>
    /// The first save is already with the server when the level rises to 9. Nothing sends the new
    /// level explicitly, so the restart itself must not drop it.
    /// </summary>
    [Fact]
    public void Who_begins_anew_keeps_what_the_last_second_has_brought()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Sync();
        ServedGame.User.Level = 9;
        GameController.Restart(0);
        // Two waits are needed: the villa may still be open right after Restart, and a single wait
        // for an open one could end before anything had happened.
        game.Await(() => !ServedGame.Logins.IsVillaOpen, "the way out");
        game.Await(() => ServedGame.Logins.IsVillaOpen, "the title");
        Assert.Equal(9, ServedGame.User.Level);
    }

    /// <summary>
    /// Logging out needs a login for the villa of this computer, and that login fails once. The
    /// loading screen must offer another try instead of going on with an empty villa, and level 7
    /// must survive.
    /// </summary>
    [Fact]
    public void No_empty_villa_takes_the_place_of_one_that_cannot_be_fetched_yet()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        game.Expect("an empty one must not take its place");
        ServedGame.User.Level = 7;
        server.Faults.Plan("QLogin", new(FaultKind.Code, -4), 1);
        ServedGame.Logins.LogoutFB();
        // Press looks below Root, and the question is part of the loading screen rather than a
        // dialog of its own.
        game.Root = game.Screens.loadingUI.Object;
        game.Await(() => game.Root.Child("Problem")!.Active, "the question");
        game.Press("Problem/Again");
        game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the next try");

        Assert.Equal(7, ServedGame.User.Level);
    }

    /// <summary>
    /// An Apple identity is made known to the login door but tied to no villa on the server. The
    /// attempt must end with the player still logged in, at level 7 and without a stored Apple id.
    /// </summary>
    [Fact]
    public void An_account_that_the_server_does_not_know_leaves_the_player_where_they_are()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        ServedGame.User.Level = 7;
        var (door, guest, hasAnswered) = (DEVurizManager.GetInstance(), "", false);
        door.onLoginInResultAction = (user, _) => guest = user!.userID;
        door.Login(DEVurizPlatform.DEVuriz_PLATFORM_Tourists, "a device");
        // BindPlatform takes the guest's id as it is at the call, so the login's callback has to
        // have filled it by then.
        game.Run(0.1);
        door.BindPlatform(DEVurizPlatform.DEVuriz_PLATFORM_APPLE, guest, "a device", "1");

        ServedGame.Logins.LoginApple(isThere => hasAnswered = isThere);
        game.Await(() => hasAnswered && !HttpRequestTool.IsBusy && ServedGame.Logins.CurrentStatus != LoginStatus.LOGINING, "the answer");

        // Shows that the server was really asked; otherwise an attempt that did nothing would pass
        // as well.
        Assert.Contains(server.Requests, request => request.Request == "QGiaLogin");
        Assert.Equal((LoginStatus.LOGINSUCESS, "", 7), (ServedGame.Logins.CurrentStatus, ServedGame.Logins.StorageAppleID, ServedGame.User.Level));
    }

    /// <summary>
    /// The server is shut down halfway, which is why it has no using. With no way to save, the
    /// logout has to be refused, and level 7 must remain both in memory and in the save's text.
    /// </summary>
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

    /// <summary>
    /// Each call hands over a score of 1 for the same cup.
    /// </summary>
    static void SendCupScores(int count)
    {
        for (var i = 0; i < count; i++)
            ServerDataManager.TourMatchInfo.SendScore(1, 16, 1600001, 1600001, 1, 5);
    }

    /// <summary>Shows the pass that opens the first player's villa, and decides between that one and the one here.</summary>
    internal static void Choose(ServedGame game, string button, string name = "Linnet")
    {
        // BindFB has to come first, since SignIn looks up the pass screen at once and expects it
        // to exist.
        ServedGame.Logins.BindFB();
        SignIn(game, "Open", name);
        game.Await(() => game.Screens.GetUI(UIModuleEnum.UISelectGameData)?.m_CurrentStage == UILifeCircle.ShowEnd, "the choice");
        // Buttons are named from this screen on, so "Server/Go" becomes "Bg/Server/Go" and takes
        // the villa of the pass, while "Local/Stay" keeps the one here.
        game.Root = game.Screens.GetUI(UIModuleEnum.UISelectGameData)!.Object;
        game.Press("Bg/" + button);
    }

    /// <summary>
    /// Fills in the pass screen and presses New or Open. The password is the same for all, so the
    /// name alone tells two passes apart.
    /// </summary>
    internal static void SignIn(ServedGame game, string button, string name = "Linnet")
    {
        var screen = game.Screens.GetUI("Tips/UIVillaPass")!;
        game.Root = screen.Object;
        game.Await(() => screen.m_CurrentStage == UILifeCircle.ShowEnd, "the screen");
        screen.Object.Child("Bg/Name")!.Get<Input>()!.Value = name;
        screen.Object.Child("Bg/Password")!.Get<Input>()!.Value = "petal wheel";
        game.Press("Bg/Buttons/" + button);
    }
}
