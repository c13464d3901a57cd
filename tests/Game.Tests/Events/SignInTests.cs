/*
 * Plays the daily sign-in through its screens and checks what is paid, counted and shown. Four
 * tests run a ServedGame against a NearServer, so a claim has to travel and can be refused or
 * delayed; the last two use a bare TestGame and set SignState by hand. With a server the path is
 * Begin, which clears away what the start has opened, then usually Claim, which opens the screen,
 * presses and waits until the answer is in.
 */
using Petalwheel.Events;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

public class SignInTests
{
    static DailySignLogic SignIn => ActivityManager.Instance.DailySignLogic;

    [Fact]
    public void Each_day_pays_once_and_every_third_fifth_and_seventh_brings_a_gift()
    {
        using var server = new NearServer();
        using var game = Begin(server);
        List<int> tickets = [];
        // Claims twice a day for eight days and notes how many tickets the day has added, so a
        // second payment would show in the list. Days 3, 5 and 7 bring 1, 1 and 2.
        for (var day = 1; day <= 8; day++)
        {
            var before = DataManager.userInfo.GetGoodsCount(Table.GoodsId.GoldTicket);
            Claim(game);
            Claim(game);
            tickets.Add(DataManager.userInfo.GetGoodsCount(Table.GoodsId.GoldTicket) - before);
            // Only the server's clock is moved; the heartbeat lets the game hear of it. The wait
            // matters because Claim presses nothing while its button is inactive, so a day would
            // silently be left out.
            server.Clock.Move(TimeSpan.FromDays(1));
            ServerDataManager.heartBeatInfo.HeartBeat();
            game.Await(() => SignIn.CanSign, "the next day");
        }

        Assert.Equal([0, 0, 1, 0, 1, 0, 2, 0], tickets);
        // Eight claims leave both counters at 1: they start again after the seventh day.
        Assert.Equal((1, 1), (SignIn.SignDays, SignIn.TotalSignDays));
        Assert.Equal(200 + 20 + 40 + 20, DataManager.userInfo.Coins);
    }

    [Fact]
    public void A_refused_claim_changes_nothing_and_can_be_repeated()
    {
        using var server = new NearServer();
        using var game = Begin(server);
        server.Faults.Plan("QSignIn", FaultKind.Http500, 9);
        Claim(game);
        Assert.Equal((true, 0, 200), (SignIn.CanSign, SignIn.TotalSignDays, DataManager.userInfo.Coins));

        // The planned fault would meet the second claim too, so it has to go first. The same claim
        // then pays its 20 coins, from 200 to 220.
        server.Faults.Clear();
        Claim(game);
        Assert.Equal((false, 1, 220), (SignIn.CanSign, SignIn.TotalSignDays, DataManager.userInfo.Coins));
    }

    [Fact]
    public void Who_does_not_wait_for_a_slow_answer_is_paid_once()
    {
        using var server = new NearServer();
        using var game = Begin(server);
        server.Faults.Plan("QSignIn", new(FaultKind.Slow, 300));
        game.Root = game.Show(UIModuleEnum.UIDailySign).Object;
        game.Press("Claim");
        game.Press(Key.Escape);
        game.Run(1);
        // Escape may or may not have closed the screen while the answer is still out. If it has,
        // the player comes back and tries again, which must not lead to a second payment.
        if (!game.Screens.IsUIVisible(UIModuleEnum.UIDailySign))
            Claim(game);

        game.Await(() => !HttpRequestTool.IsBusy, "the answer");
        Assert.Equal((1, 220), (SignIn.TotalSignDays, DataManager.userInfo.Coins));
    }

    [Fact]
    public void The_wheel_signs_in_too_and_keeps_its_button_until_the_server_agrees()
    {
        using var server = new NearServer();
        using var game = Begin(server);
        DataManager.userInfo.Level = 20;
        var signed = 0;
        EventDispatcher.AddEventListener(EventKey.Sign, (_, _) => signed++);
        game.Root = game.Show(UIModuleEnum.UIDailySign).Object;
        game.Press("Wheel");
        game.TurnTo(UIModuleEnum.UICheckInTurntable);
        game.Run(1);
        // The refusal has to come first, since an accepted sign-in ends CanSign for the day.
        // Refused gives (true, 0, 0) and keeps the button; accepted gives (false, 1, 1) and takes
        // it away.
        foreach (var isRefused in (bool[])[true, false])
        {
            if (isRefused)
                server.Faults.Plan("QSignIn", FaultKind.Http500, 9);
            else
                server.Faults.Clear();

            game.Press("Sign");
            game.Await(() => !HttpRequestTool.IsBusy && !game.Loop.InputBlocks.Any, "the answer");
            Assert.Equal((isRefused, isRefused ? 0 : 1, isRefused ? 0 : 1), (SignIn.CanSign, SignIn.TotalSignDays, signed));
            Assert.Equal(isRefused, game.Root.Child("Sign")!.Active);
        }

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        Assert.True(game.Root.Child("Film")!.Active);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_has_todays_card_may_turn_the_wheel_for_a_film_once_also_over_midnight(bool overMidnight)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        DataManager.userInfo.Level = 20;
        SignIn.SignState = 1;
        Assert.False(SignIn.HasBonus);

        SignIn.SignState = DailySignLogic.Claimed;
        // The first "Film" belongs to the sign-in screen and only leads to the wheel; the second,
        // after TurnTo, is the wheel's own and starts the turn.
        game.Root = game.Show(UIModuleEnum.UIDailySign).Object;
        game.Press("Film");
        game.TurnTo(UIModuleEnum.UICheckInTurntable);
        game.Run(1);
        game.Press("Film");
        // Putting the state back while the wheel still turns stands for a new day. The bonus is
        // used up either way, but afterwards the wheel offers "Sign" over midnight and "Tomorrow"
        // otherwise.
        if (overMidnight)
            SignIn.SignState = 1;

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "the prize");
        Assert.Equal((false, overMidnight), (SignIn.HasBonus, game.Root.Child("Sign")!.Active));
        Assert.NotEqual(overMidnight, game.Root.Child("Tomorrow")!.Active);
    }

    [Fact]
    public void The_screen_opens_by_itself_once_and_not_soon_after_the_player_has_seen_it()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        DataManager.userInfo.Level = 20;
        SignIn.Init();
        SignIn.SignState = 1;

        // Nothing opens at minutes 0 and 9, the screen comes at 10, and at 40 it stays away
        // because it has opened once already.
        Assert.Equal([false, false, true, false], OpensAt(0, 9, 10, 40));

        SignIn.Init();
        SignIn.SignState = 1;
        Assert.Equal([false], OpensAt(50));
        SignIn.isOpenUICheckInTurntable = true;
        // The flag holds for minute 55 only, as OpensAt clears it after each step. It starts the
        // ten minutes anew: counted from the check at 50 the screen would be open at 64, but it
        // comes at 65.
        Assert.Equal([false, false, true], OpensAt(55, 64, 65));

        List<bool> OpensAt(params int[] minutes) => [.. minutes.Select(minute =>
        {
            // The time must be set before the check that reads it. The check does not show the
            // screen by itself: Pop and a second of running follow before visibility is read, and
            // closing everything gives the next minute the same start.
            SystemClock.SetServerTime(1_800_000_000 + minute * 60);
            SignIn.CheckPopDailySighInDialog();
            PopStackManager.Instance.Pop();
            game.Run(1);
            var isOpen = game.Screens.IsUIVisible(UIModuleEnum.UIDailySign);
            game.Screens.HideAllUI(immediately: true);
            SignIn.isOpenUICheckInTurntable = false;
            return isOpen;
        })];
    }

    /// <summary>Past the title and what is asked there.</summary>
    static ServedGame Begin(NearServer server)
    {
        var game = new ServedGame(server.Gateway).Start();
        UICommonLogic.Instance.Init();
        game.Run(2);
        game.Screens.HideAllUI(immediately: true);
        return game;
    }

    /// <summary>Opens the screen and presses its button if there is one.</summary>
    static void Claim(ServedGame game)
    {
        game.Root = game.Show(UIModuleEnum.UIDailySign).Object;
        // Without an active button this does nothing but open and close the screen, which is why a
        // test may call it again on the same day.
        if (game.Root.Child("Claim")!.Active)
            game.Press("Claim");

        game.Await(() => !HttpRequestTool.IsBusy && !game.Loop.InputBlocks.Any, "the sign-in");
        game.Screens.HideAllUI(immediately: true);
    }
}
