/*
 * Checks the outfit contest along two routes. The tests with a NearServer set its clock and its
 * faults: Visit fetches time and calendar, Open gives the free tickets and shows the page, and
 * Await runs the game until an answer has taken effect. The others need no server; they use Begin,
 * the Gallery or EventRehearsal and change tickets and clock directly. Both routes read tickets,
 * daily counts and the texts and windows of the panels.
 */
using Petalwheel.DevTools;
using Petalwheel.Events;
using Petalwheel.Server.Testing;
using Petalwheel.Tables;
using Petalwheel.Tests.Net;

namespace Petalwheel.Tests.Events;

/// <summary>The first contest of outfits runs from 12 to 19 January 2026; its theme is scarves.</summary>
public class ContestTests
{
    /// <summary>
    /// The id of the contest is also the id of its prize letter, by which Letters finds it.
    /// </summary>
    const int Run = 2200001, Scarf = 180022;
    const string Screen = "Activity/AvatarLeaderboard/UIAvatarLeaderboardMain", OwnOutfit = "10001,40001,50001,70001,";

    static AvatarLeaderboardActivityLogic Contest => AvatarLeaderboardActivityLogic.Instance;
    static int Tickets => DataManager.userInfo.AvatarLeaderboardTicket;

    [Fact]
    public void The_heroine_is_dressed_sent_in_and_wins_a_prize_that_comes_by_mail_once()
    {
        // Declared before the game, so it is disposed of after it, and the game has its server
        // until the end.
        using var server = new NearServer();
        server.Clock.Set(At(12));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 39;
        Visit(game);
        Assert.Equal((Run, true, "Theme: Scarves"), (Contest.ID, Contest.IsOpen, Contest.Theme));

        StorageManager.User.RoleUseAvatar["1"] = OwnOutfit;
        StorageManager.User.ExistAvatar.Add(Scarf);
        var screen = Open(game);
        screen.OpenSubPanel(AvatarLeaderboardPanel.DRESSING);
        game.Run(seconds: 1);
        ActivityManager.Instance.DressLogic.ChangeAvatar(screen.AvatarLeaderboardActor, Scarf);
        // The plan covers one upload: the first Send is refused with code -1 and the panel has to
        // stay open, the second goes through.
        server.Faults.Plan("QUploadDressupRankData", new Fault(FaultKind.Code, -1), times: 1);
        Send();
        game.Await(() => !HttpRequestTool.IsBusy, "the refusal");
        game.Run(seconds: 1);
        Assert.True(screen.Object.Child("DressingPanel")!.Active);
        Send();
        game.Await(() => AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData.PlayerRank > 0, "the own place");
        Assert.Contains($"{Scarf}", AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData.PlayerAvatarInfo);
        Assert.Equal(OwnOutfit, StorageManager.User.RoleUseAvatar["1"]);
        screen.Hide(true);

        // On the 18th the contest is still running, so there is no letter. On the 20th it is over,
        // and two visits must still bring a single one.
        server.Clock.Set(At(18));
        Visit(game);
        Assert.Empty(Letters());
        server.Clock.Set(At(20));
        Visit(game);
        Visit(game);
        Assert.NotEmpty(Assert.Single(Letters()).Reward!);

        Contest.Refresh();
        Assert.Equal(0, AvatarLeaderboardActivityLogic.SelfAvatarLeaderboardData.PlayerRank);

        void Send() => screen.Object.Child("DressingPanel/Sure")!.Get<Button>()!.Press();
    }

    [Fact]
    public void A_vote_takes_a_ticket_and_brings_the_next_outfit_and_a_lost_one_the_same_again()
    {
        using var server = new NearServer();
        server.Clock.Set(At(13));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 39;
        Visit(game);
        // The outfit is fetched before the page opens, and the voting panel must show that same
        // one.
        var first = Offered(game);

        var screen = Open(game);
        screen.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        game.Run(seconds: 1);
        Assert.Equal(first.PlayerNickName, Name());
        screen.Object.Child("VotingPanel/BtnContent/btn_like")!.Get<Button>()!.Press();
        game.Await(() => Name() != first.PlayerNickName, "the next outfit");
        Assert.Equal((4, 1), (Tickets, AvatarLeaderboardActivityLogic.GetDailyVoteTimes()));

        var next = Offered(game);
        server.Clock.Set(At(20));
        // After the end the vote is refused and its callback must not run. The stored outfit stays
        // the same, yet the ticket is spent: 4 becomes 3.
        AvatarLeaderboardActivityLogic.Vote(next, 0, _ => Assert.Fail("The contest is over."));
        game.Await(() => !HttpRequestTool.IsBusy, "the refusal");
        Assert.Equal((next.PlayerID, 3), (AvatarLeaderboardActivityLogic.DeserializeVotingPlayer()!.PlayerID, Tickets));

        string Name() => screen.Object.Child("VotingPanel/player_info_obj/Text")!.Get<Text>()!.Value;
    }

    /// <summary>
    /// A lost QLikeDressupData means the vote was not counted, so 0. A lost QGetRandDressupData
    /// comes after a counted vote, so 1, with just the next outfit missing. The ticket is gone in
    /// both cases.
    /// </summary>
    [Theory]
    [InlineData("QLikeDressupData", 0), InlineData("QGetRandDressupData", 1)]
    public void After_a_vote_or_an_outfit_that_got_lost_the_next_press_goes_on(string lost, int counted)
    {
        using var server = new NearServer();
        server.Clock.Set(At(13));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 39;
        Visit(game);
        Offered(game);
        var screen = Open(game);
        screen.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        game.Run(seconds: 1);

        server.Faults.Plan(lost, new Fault(FaultKind.Code, -1), times: 1);
        Like();
        game.Await(() => server.Faults.Taken == 1 && !HttpRequestTool.IsBusy, "the refusal");
        game.Run(seconds: 1);
        Assert.Equal((4, counted), (Tickets, AvatarLeaderboardActivityLogic.GetDailyVoteTimes()));
        // The condition acts as well as asks: each check presses the button and runs a second,
        // until one more vote than before is counted.
        game.Await(() =>
        {
            Like();
            game.Run(seconds: 1);
            return AvatarLeaderboardActivityLogic.GetDailyVoteTimes() == counted + 1;
        }, "the next vote");

        void Like() => screen.Object.Child("VotingPanel/BtnContent/btn_like")!.Get<Button>()!.Press();
    }

    [Fact]
    public void Who_comes_back_before_a_vote_has_arrived_waits_for_the_next_outfit_and_pays_nothing_more_for_this_one()
    {
        using var server = new NearServer();
        server.Clock.Set(At(13));
        using var game = new ServedGame(server.Gateway).Start();
        DataManager.userInfo.Level = 39;
        Visit(game);
        Offered(game);
        var screen = Open(game);
        // The first vote gets no answer in time, so on the second visit the outfit is still
        // waiting for it. That second press must cost nothing: 5 tickets, one spent, 4 left.
        server.Faults.Plan("QLikeDressupData", FaultKind.TimeoutBefore, times: 1);
        for (var visit = 0; visit < 2; visit++)
        {
            screen.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
            game.Run(seconds: 1);
            screen.Object.Child("VotingPanel/BtnContent/btn_like")!.Get<Button>()!.Press();
            screen.OpenSubPanel(AvatarLeaderboardPanel.MAIN);
            game.Run(seconds: 1);
        }

        Assert.Equal(4, Tickets);
    }

    [Fact]
    public void Who_has_no_name_is_a_guest_with_a_number_on_the_board()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        Gallery.Open(Screen);
        DataManager.userInfo.NickName = "";
        game.TurnTo(Screen);
        game.Run(seconds: 1);
        game.Press("MainPanel/btn_leaderboard");
        game.Run(seconds: 1);
        // An empty name is replaced by guest_ and the player's id, which is 0 for the own row
        // here; the next check shows the same rule with id 7.
        Assert.Equal("guest_0", game.TextOf("LeaderboardPanel/Sheet/billboard_item_self/txt_playerName"));
        Assert.Equal("guest_7", new AvatarLeaderboardData { PlayerID = "7" }.ShownName);
    }

    [Fact]
    public void Another_contest_begins_with_another_outfit()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        var contest = AvatarLeaderboardActivityLogic.Instance;
        EventRehearsal.Begin(contest);
        // The stored outfit lasts through the running contest, and a new run must drop it, or the
        // first vote would go to someone from the old one.
        AvatarLeaderboardActivityLogic.SerializeVotingPlayer(new AvatarLeaderboardData { PlayerID = "7" });
        Assert.NotNull(AvatarLeaderboardActivityLogic.DeserializeVotingPlayer());
        EventRehearsal.Begin(contest, run: 2);
        Assert.Null(AvatarLeaderboardActivityLogic.DeserializeVotingPlayer());
    }

    [Fact]
    public void Each_day_brings_tickets_once_and_counts_levels_and_votes_anew()
    {
        using var game = Begin();
        Assert.True(Contest.CheckCanRefillDailyFreeTickets());
        Contest.GiveFreeAvatarLeaderboardTicket(null);
        Assert.Equal((5, false), (Tickets, Contest.CheckCanRefillDailyFreeTickets()));

        EventDispatcher.TriggerEvent(EventKey.MainLevelChange, 39, 40);
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, 1, 1, 2, new List<Goods>());
        AvatarLeaderboardActivityLogic.DailyVote();
        Assert.Equal((2, 1), (AvatarLeaderboardActivityLogic.GetDailyPassLevelCount(), AvatarLeaderboardActivityLogic.GetDailyVoteTimes()));

        // Nothing is reset by hand: a day later the first vote and the first level start their
        // counts at 1, and the free tickets are due again.
        SystemClock.SetServerTime(SystemClock.ServerTime + SystemClock.secondsOfDay);
        AvatarLeaderboardActivityLogic.DailyVote();
        Contest.OnLevelSuccessed();
        Assert.Equal((1, 1, true), (AvatarLeaderboardActivityLogic.GetDailyPassLevelCount(), AvatarLeaderboardActivityLogic.GetDailyVoteTimes(), Contest.CheckCanRefillDailyFreeTickets()));
    }

    [Fact]
    public void Votes_and_levels_pay_as_the_panel_promises()
    {
        using var game = Begin();
        Contest.GiveFreeAvatarLeaderboardTicket(null);
        for (var time = 0; time < 7; time++)
        {
            AvatarLeaderboardActivityLogic.DailyVote();
            Contest.OnLevelSuccessed();
        }

        var panel = game.Show<UIAvatarLeaderboardMain>(Screen);
        panel.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        game.Run(seconds: 1);
        Assert.Equal(("7/5", "7/3"), (Progress("get_reward_tips"), Progress("pass_level_tips")));

        // A paying press takes one threshold off the count: 7 votes pay once and leave 2, 7 levels
        // pay twice and leave 1. The last press on either button finds too little and pays
        // nothing. Tickets go from 5 to 7.
        Take("get_reward_tips");
        Take("get_reward_tips");
        Take("pass_level_tips");
        Take("pass_level_tips");
        Take("pass_level_tips");
        Assert.Equal(("2/5", "1/3", 7), (Progress("get_reward_tips"), Progress("pass_level_tips"), Tickets));
        Assert.Equal(Table.AvatarVoteReward.Get(1)!.RewardInfo[0].Count, DataManager.userInfo.GetGoodsCount(3));

        string Progress(string tips) => panel.Object.Child($"VotingPanel/reward_tip_obj/{tips}/txt_progress")!.Get<Text>()!.Value;
        void Take(string tips) => panel.Object.Child($"VotingPanel/reward_tip_obj/{tips}")!.Get<Button>()!.Press();
    }

    [Fact]
    public void Who_has_no_ticket_left_can_buy_some_for_emeralds()
    {
        using var game = Begin();
        Contest.GiveFreeAvatarLeaderboardTicket(null);
        DataManager.userInfo.AvatarLeaderboardTicket = 0;
        DataManager.userInfo.SetGoodsCount(5, 15);
        // With an outfit already stored, the voting panel has someone to show without a server.
        AvatarLeaderboardActivityLogic.SerializeVotingPlayer(new AvatarLeaderboardData { PlayerID = "7", PlayerAvatarInfo = OwnOutfit });
        var screen = game.Show<UIAvatarLeaderboardMain>(Screen);
        screen.OpenSubPanel(AvatarLeaderboardPanel.VOTING);
        game.Run(seconds: 1);

        // With no ticket the like leads to the purchase panel instead of a vote. Nothing changes
        // until the question is confirmed; then 10 emeralds become 5 tickets, so 15 falls to 5.
        screen.Object.Child("VotingPanel/BtnContent/btn_like")!.Get<Button>()!.Press();
        screen.Object.Child("VotingPanel/purchase_ticket_panel/Image/Button")!.Get<Button>()!.Press();
        Assert.Equal((0, 15), (Tickets, DataManager.userInfo.GetGoodsCount(5)));
        UIManager.Instance.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child("Bg/Buttons/Ok")!.Get<Button>()!.Press();
        game.Run(seconds: 1);
        Assert.Equal((5, 5), (Tickets, DataManager.userInfo.GetGoodsCount(5)));
    }

    [Theory]
    [InlineData("MoreVotes", "VotingPanel", "purchase_ticket_panel"), InlineData("Prizes", "LeaderboardPanel", "Sheet/reward_info")]
    public void Escape_closes_what_lies_over_a_panel_and_then_leaves_the_panel(string sample, string panel, string window)
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        _ = game.Screens;
        Gallery.Open($"{Screen}/{sample}");
        game.Run(1);
        game.TurnTo(Screen);
        // The states before any press, after one and after two. The window is asked with
        // IsActiveInTree, which takes its parents into account, so it counts as closed under a
        // closed panel.
        foreach (var (isPanelOpen, isWindowOpen) in ((bool, bool)[])[(true, true), (true, false), (false, false)])
        {
            Assert.Equal((isPanelOpen, isWindowOpen), (game.Find(panel).Active, game.Find($"{panel}/{window}").IsActiveInTree));
            game.Press(Key.Escape);
            game.Run(1);
        }
    }

    [Fact]
    public void The_board_may_glide_on_while_the_player_leaves_it()
    {
        using var server = new NearServer();
        server.Clock.Set(At(13));
        using var game = new ServedGame(server.Gateway).Start();
        var (screen, list) = OpenBoard(game);
        game.Run(seconds: 1);
        // The glide takes a second and the panel is left at once, so the list is hidden while it
        // still moves. FirstIndex shows that it got away from the top.
        list.JumpTo(list.Count - 1, seconds: 1);
        screen.OpenSubPanel(AvatarLeaderboardPanel.MAIN);
        game.Run(seconds: 1);
        Assert.False(list.Object.IsActiveInTree);
        Assert.NotEqual(0, list.FirstIndex);
    }

    [Fact]
    public void The_board_goes_on_behind_the_hundredth_place()
    {
        using var server = new NearServer();
        server.Clock.Set(At(18));
        using var game = new ServedGame(server.Gateway).Start();
        var (screen, list) = OpenBoard(game);
        var loaded = list.Count;
        list.JumpTo(loaded - 1);
        game.Await(() => list.Count > loaded, "the next page");
        list.JumpTo(loaded);
        game.Run(seconds: 0.1);
        // Indexes start at 0, so the row after a first page of 100 has index 100 and place 101.
        // The leader has an item of its own, which must still say 1.
        Assert.Equal("101", list.CellAt(loaded)!.Object.Child<Text>("Rank/txt_rank")!.Value);
        Assert.Equal("1", screen.Object.Child<Text>("LeaderboardPanel/Sheet/billboard_item_first/Rank/txt_rank")!.Value);
    }

    /// <summary>
    /// For tests without a server: the contest is begun by rehearsal. Screens is read inside the
    /// assertion, so that comes before the contest starts.
    /// </summary>
    static TestGame Begin()
    {
        var game = new TestGame();
        StorageManager.Instance.Init();
        ActivityManager.Init();
        Assert.NotNull(game.Screens);
        EventRehearsal.Begin(Contest);
        return game;
    }

    static DateTimeOffset At(int day) => new(2026, 1, day, 12, 0, 0, TimeSpan.Zero);

    static IEnumerable<MailData> Letters() => StorageManager.User.MailData.Where(static letter => letter.Id == Run);

    static UIAvatarLeaderboardMain Open(ServedGame game)
    {
        // The tickets come first, so the page opens with five of them to spend.
        Contest.GiveFreeAvatarLeaderboardTicket(null);
        return game.Show<UIAvatarLeaderboardMain>(Screen);
    }

    static (UIAvatarLeaderboardMain Screen, LongList Rows) OpenBoard(ServedGame game)
    {
        DataManager.userInfo.Level = 39;
        Visit(game);
        var screen = Open(game);
        screen.OpenSubPanel(AvatarLeaderboardPanel.BILLBOARD);
        // The list may still be inactive right after the panel opens, so the search includes
        // inactive objects; the rows arrive later with the server's answer.
        var rows = screen.Object.GetBelow<LongList>(inactiveToo: true)!;
        game.Await(() => rows.Count > 0, "the board");
        return (screen, rows);
    }

    static AvatarLeaderboardData Offered(ServedGame game)
    {
        AvatarLeaderboardData? somebody = null;
        AvatarLeaderboardActivityLogic.RequestVotingPlayer(answer => somebody = answer);
        game.Await(() => somebody is not null, "an outfit");
        return somebody!;
    }

    /// <summary>The player comes into the villa, and the game hears what is new.</summary>
    static void Visit(ServedGame game)
    {
        // The server's time has to arrive before the calendar is asked for, or the game would
        // still judge by the old day.
        ServerDataManager.heartBeatInfo.HeartBeat();
        game.Await(() => !HttpRequestTool.IsBusy, "the time");
        // The second announcement goes out after the answers to the first are in, so that it can
        // act on what they brought.
        for (var time = 0; time < 2; time++)
        {
            EventDispatcher.TriggerEvent(EventKey.SceneFinishedLoading, "Main");
            game.Await(() => !HttpRequestTool.IsBusy, "the calendar");
        }
    }
}
