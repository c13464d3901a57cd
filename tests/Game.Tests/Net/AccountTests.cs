/*
 * Plays a game client against a local server and checks that the save and the login survive lost
 * or damaged data, an absent server, ended sessions and a second device. Each test hands the
 * Gateway of a NearServer to a ServedGame, changes the account through static members such as
 * ServedGame.User, and uses Await until counters of the server or screens of the game show the
 * result. Because that state is static, a test ends one game before it starts the next. Tests that
 * stop a server and start another give both the same folder, so that the accounts outlast the
 * instance.
 */
using Petalwheel.Boot;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

public class AccountTests
{
    /// <summary>
    /// The empty case is a save that is wholly gone, since nothing is put into the preferences of
    /// the next game. The other case damages one field and leaves the rest readable.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("many")]
    public void A_save_that_is_lost_or_can_be_read_only_in_part_comes_back_as_it_was(string leftOfLevel)
    {
        using var server = new NearServer();
        string saved;
        using (var game = new ServedGame(server.Gateway).Start())
        {
            ServedGame.User.Level = 12;
            // Quotes, letters beyond ASCII and a line break all have to survive the way through
            // JSON and back.
            ServedGame.User.NickName = "Zoë \"the rose\" 花\n";
            ServedGame.User.ExistingSkins.Add(30101);
            // The save is read only after Close, because this text is compared below with what the
            // server holds, and both must be the last state.
            game.Close();
            saved = CPlayerPrefs.GetString("StorageData");
        }

        // This game is never started. It sends a single guest login for the same device, so
        // playdata is seen just as the server returns it.
        using (var game = new ServedGame(server.Gateway))
            Assert.Equal(saved, game.Ask(new LoginBody { type = "guest", deviceid = DeviceHelper.GetDeviceId() })["playdata"].Text);

        using var next = new ServedGame(server.Gateway);
        // The preferences are set before SetString and Start, so that the damaged text lands in
        // the store from which this start reads.
        next.Loop.Prefs = new Prefs(Path.Combine(next.Loop.Files.Persistent, "preferences.json"));
        if (leftOfLevel != "")
        {
            next.Expect("Initialise Storage");
            // "_Level":12 becomes "_Level":"many", which is still valid JSON but holds a word
            // where a number belongs.
            CPlayerPrefs.SetString("StorageData", saved.Replace("\"_Level\":12", $"\"_Level\":\"{leftOfLevel}\""));
        }

        next.Start();

        // Neither local state holds a level of 12, so it must have come from the server.
        Assert.Equal(12, ServedGame.User.Level);
        Assert.Equal("Zoë \"the rose\" 花\n", ServedGame.User.NickName);
        // The test never touched the tasks. Comparing them shows that more than the edited fields
        // came back.
        Assert.Equal(JsonTree.Parse(saved)["StorageTaskInfo"].ToString(), FieldCodec.Write(ServedGame.Saves.GetStorage<StorageTaskInfo>()));
    }

    [Fact]
    public void What_was_played_without_the_server_stays_and_reaches_it_later()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        var server = new NearServer(folder);
        using (var game = new ServedGame(server.Gateway).Start())
        {
            ServedGame.User.Level = 2;
            game.Sync();
            // The server stops before the level becomes 3, so the Sync that follows has nobody to
            // reach.
            server.Dispose();
            ServedGame.User.Level = 3;
            game.Sync();
            Assert.False(game.Loop.Device.IsOnline);

            // The running game keeps the gateway it got at its start, so it finds this server only
            // if that answers at the same address. The shared folder brings the account along.
            server = new NearServer(folder);
            game.Await(() => game.Loop.Device.IsOnline, "the server's return");
            game.Await(() => server.Saves > 1, "the save that was made meanwhile");
        }

        using var newOne = new ServedGame(server.Gateway).Start();
        // Level 3 was set while no server ran, so reading it in another game proves that it was
        // delivered afterwards.
        Assert.Equal(3, ServedGame.User.Level);
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_session_that_has_ended_is_renewed_once_and_the_next_save_arrives()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        // One heartbeat is told that the session has ended. Two more requests follow without an
        // Await between them, so several may meet the same ended session, and still only one new
        // login may result.
        server.Faults.Plan("QHeartBeat", FaultKind.ExpireSession, 1);

        ServerDataManager.heartBeatInfo.HeartBeat();
        ServerDataManager.heartBeatInfo.HeartBeat();
        ServerDataManager.serverMailInfo.RequestMail([]);
        game.Await(() => !HttpRequestTool.IsBusy, "the new login");
        // Counted after the new login, so that only a save made with the renewed session can end
        // the next wait.
        var saves = server.Saves;
        ServedGame.User.Level = 5;
        game.Await(() => server.Saves > saves, "the next save");

        // One login belongs to Start and the other is the renewal.
        Assert.Equal(2, server.Requests.Count(request => request.Request == "QLogin"));
        Assert.Equal(0, server.Requests[^1].Code);
    }

    [Fact]
    public void A_reply_that_got_lost_makes_the_save_go_again()
    {
        using var server = new NearServer();
        using var game = new ServedGame(server.Gateway).Start();
        foreach (var fault in new Fault[] { FaultKind.Http500, FaultKind.Disconnect, FaultKind.Garbage, new(FaultKind.Code, -4) })
        {
            // The fault is planned before the level changes, so that the save caused by this
            // change meets it. The 1 uses it up on one request and lets the repeated one through.
            server.Faults.Plan("QSyncPlayData", fault, 1);
            ServedGame.User.Level++;
            var before = server.Saves;
            game.Await(() => server.Saves > before, $"the save after {fault.Kind}");
        }
    }

    [Fact]
    public void Neither_log_lets_its_reader_into_the_account()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        string device, session, log;
        using (var server = new NearServer(folder))
        using (var game = new ServedGame(server.Gateway))
        {
            // Switched on before Start, so that the debug lines of the start are examined too.
            GameConfig.DebugEnable = true;
            game.Start();
            ServedGame.User.NickName = "Zoë of the roses";
            server.Faults.Plan("QHeartBeat", FaultKind.ExpireSession, 1);
            // No heartbeat is sent by hand here, so the run must last until the game sends one
            // itself. Otherwise the planned end of the session, and the logging around it, would
            // not occur.
            game.Run(61);
            game.Sync();
            (device, session) = (DeviceHelper.GetDeviceId(), ServedGame.Logins.Session);
            log = string.Join('\n', game.Lines.Select(line => line.Message));
        }

        // The log of the server is read after both sides have ended, when nothing more is written
        // to it.
        log += File.ReadAllText(Path.Combine(folder, "server.log"));
        Directory.Delete(folder, recursive: true);
        // Without this check an empty log would pass the search for secrets below.
        Assert.Contains("QSyncPlayData", log);
        Assert.All([device, session, "Zoë", "StorageUserInfo", "playdata", "\"sign\""], secret => Assert.DoesNotContain(secret, log));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_newer_villa_of_the_server_comes_with_a_new_beginning_and_replaces_all_of_the_old_one(bool isLate)
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        var server = new NearServer(folder);
        int villa;
        using (var elsewhere = new ServedGame(server.Gateway).Start())
        {
            ServedGame.User.Level = 40;
            elsewhere.Sync();
            // The account number is kept so that the second game can pose as an older copy of the
            // same villa.
            villa = StorageManager.Account.Uid;
        }

        server.Dispose();
        // The server is stopped, so this start stays without a login and the local villa can be
        // prepared before the two meet.
        using (var game = new ServedGame(server.Gateway).Start())
        {
            (ServedGame.User.Level, StorageManager.Account.DevId, StorageManager.Account.Uid) = (3, "an old computer", villa);
            // Avatar 7 and stage 20 exist only in the local villa. If the newer one were merged
            // into it and did not replace it, they would still be there at the end.
            ServedGame.User.ExistAvatar.Add(7);
            StorageManager.Instance.GetStorage<StorageActivityInfo>().TourMatchActivityData.HonorPointGetStages.Add(20);
            StorageManager.Account.Played.Plain.Clear(); // Nobody has played here since that computer.
            server = new NearServer(folder);
            game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips), "the notice");
            // While the notice is open nothing has been exchanged yet; that waits for the player's
            // Ok.
            Assert.Equal(3, ServedGame.User.Level);

            game.TurnTo(UIModuleEnum.UIConfirmTips);
            game.Run(1);
            if (isLate)
            {
                game.Expect("could not be fetched");
                // One login fails with -4, so the first fetch after Ok goes wrong and the player
                // has to ask again.
                server.Faults.Plan("QLogin", new(FaultKind.Code, -4), 1);
            }

            game.Press("Bg/Buttons/Ok");
            if (isLate)
            {
                // Child and Press look below Root, which must therefore point to the loading
                // screen before its question can be found.
                game.Root = game.Screens.loadingUI.Object;
                game.Await(() => game.Root.Child("Problem")!.Active, "the question");
                game.Press("Problem/Again");
            }

            game.Await(() => ServedGame.Logins.CurrentStatus == LoginStatus.LOGINSUCESS && !HttpRequestTool.IsBusy, "the newer villa");
            Assert.Equal(40, ServedGame.User.Level);
            Assert.DoesNotContain(7, ServedGame.User.ExistAvatar);
            Assert.Empty(StorageManager.Instance.GetStorage<StorageActivityInfo>().TourMatchActivityData.HonorPointGetStages);
        }

        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_save_that_had_come_further_than_the_one_that_goes_on_is_kept_and_named()
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        using (var server = new NearServer())
        {
            // The former game leaves a fresh save for this device on the server, which is the one
            // that goes on below.
            using (var former = new ServedGame(server.Gateway).Start())
                former.Sync();

            using var game = new ServedGame(server.Gateway);
            // The preferences lie in a known folder because the replaced save is looked for there
            // afterwards.
            game.Loop.Prefs = new Prefs(Path.Combine(folder, "preferences.json"));
            // This save names another device and stands at level 37, further than the level 1 on
            // the server.
            CPlayerPrefs.SetString("StorageData", """{"StorageAccountInfo":{"_DevId":"an old computer"},"StorageUserInfo":{"_Level":37}}""");
            game.Start();

            Assert.Equal(1, ServedGame.User.Level);
            // The save of the server wins, but the other is not lost: exactly one file must hold
            // it.
            var kept = Assert.Single(Directory.GetFiles(folder, "replaced-*"));
            Assert.Contains("\"_Level\":37", File.ReadAllText(kept));
            game.Await(() => game.Screens.IsUIVisible(UIModuleEnum.UICommonTipWithTitle), "the notice");
        }

        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_started_alone_logs_in_once_the_server_answers(bool entersLevel)
    {
        var folder = Directory.CreateTempSubdirectory("petalwheel-").FullName;
        var server = new NearServer(folder);
        // The server is made only to get a gateway at which nobody answers for now.
        server.Dispose();
        using (var game = new ServedGame(server.Gateway).Start())
        {
            Assert.Equal((LoginStatus.LOGINFAIL, 1), (ServedGame.Logins.CurrentStatus, ServedGame.User.Level));
            ServedGame.User.Level = 2;

            server = new NearServer(folder);
            game.Await(() => game.Loop.Device.IsOnline, "the server");
            if (entersLevel)
                game.EnterLevel();

            game.Await(() => server.Saves > 0, "the save");
            // Level 2 was reached before there was any login, and the first login must not set it
            // back to 1.
            Assert.Equal(2, ServedGame.User.Level);
            if (!entersLevel)
                game.Await(() => SystemClock.ServerTime > 0 && Petalwheel.Events.GMManager.TableIsInit("ActivityConfig"), "the events");
        }

        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
