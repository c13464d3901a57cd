/*
 * Checks the daily claim QSignIn and what QHeartBeat says about it, with the clock moved by hand.
 * Claim sends a claim that must succeed and returns the day within the run and the total; StateOf
 * reads the state without claiming. In that state 1 means today is still open and 2 that it is
 * claimed.
 */
using System.Text.Json.Nodes;

namespace Petalwheel.Server.Tests.Accounts;

public class SignInTests
{
    readonly GameServer server = new();

    [Fact]
    public void Each_game_day_is_claimed_once_and_a_new_run_follows_a_full_one()
    {
        server.Clock.Set(new(2026, 6, 1, 9, 0, 0, TimeSpan.Zero));
        var player = TestPlayer.LoggedIn(server);
        Assert.Equal((1, 0), StateOf(player));

        for (var day = 1; day <= 9; day++)
        {
            // Day 8 gives (1, 8): the run starts again after seven claims while the total goes on.
            Assert.Equal((day <= 7 ? day : day - 7, day), Claim(player));
            Assert.Equal(Code.DoneToday, player.Send("QSignIn").Code());
            Assert.Equal((2, day <= 7 ? day : day - 7), StateOf(player));
            // Four days pass after the third claim, yet the next one must give (4, 4), so a gap
            // does not break the run.
            server.Clock.Move(TimeSpan.FromDays(day == 3 ? 4 : 1));
        }
    }

    [Fact]
    public void A_claim_made_by_a_clock_that_ran_ahead_keeps_nobody_away_and_brings_no_second_one_on_a_day()
    {
        server.Clock.Set(new(2026, 9, 1, 9, 0, 0, TimeSpan.Zero));
        var player = TestPlayer.LoggedIn(server);
        Claim(player);

        server.Clock.Move(TimeSpan.FromDays(-1));
        Assert.Equal(Code.DoneToday, player.Send("QSignIn").Code());

        // The stored claim now lies 91 days ahead. It no longer blocks the player, while one day
        // ahead it still did.
        server.Clock.Move(TimeSpan.FromDays(-90));
        Assert.Equal((2, 2), Claim(player));
        Assert.Equal(Code.DoneToday, player.Send("QSignIn").Code());
    }

    [Theory]
    [InlineData("EN", 8)]
    [InlineData("DE", 23)]
    public void The_day_changes_at_the_regions_midnight(string region, int hour)
    {
        // One minute before the hour, EN stands at 07:59 UTC and DE at 22:59. Two minutes later
        // the claim of the old day no longer counts.
        server.Clock.Set(new DateTimeOffset(2026, 6, 1, hour, 0, 0, TimeSpan.Zero).AddMinutes(-1));
        var player = TestPlayer.LoggedIn(server);
        player.Send("QSignIn", new() { ["language"] = region });
        Assert.Equal((2, 1), StateOf(player, region));

        server.Clock.Move(TimeSpan.FromMinutes(2));

        Assert.Equal((1, 1), StateOf(player, region));
    }

    [Fact]
    public void A_claim_whose_answer_was_lost_is_answered_again()
    {
        var player = TestPlayer.LoggedIn(server);
        // The claim is carried out and only its answer is lost. Number 17 sent again gets that
        // first answer, while 18 is a new claim and comes too late.
        server.Faults.Plan("QSignIn", FaultKind.TimeoutAfter, 1);

        Assert.True(player.Ask("QSignIn", new() { ["once"] = 17 }).IsLost);
        Assert.Equal((1, 1), Claim(player, number: 17));
        Assert.Equal(Code.DoneToday, player.Send("QSignIn", new() { ["once"] = 18 }).Code());
    }

    /// <summary>
    /// The default number 0 does not mark a repeat: the nine claims of the loop share it and each
    /// gets its own answer.
    /// </summary>
    static (int Days, int Total) Claim(TestPlayer player, long number = 0)
    {
        var reply = player.Send("QSignIn", new() { ["once"] = number });
        Assert.Equal((0, 1), (reply.Code(), Number(reply, "status")));
        return (Number(reply, "days"), Number(reply, "total"));
    }

    static (int Status, int Days) StateOf(TestPlayer player, string region = "EN")
    {
        var reply = player.Send("QHeartBeat", new() { ["language"] = region });
        return (Number(reply, "signin_status"), Number(reply, "signin_days"));
    }

    static int Number(JsonObject reply, string member) => reply[member]!.GetValue<int>();
}
