/*
 * Checks the calendar of events that the server builds from its content, by walking through
 * hundreds of days. Most tests ask Calendar.Listed for a moment and look at each run's state,
 * while one takes the runs straight from the plans. The last goes through a GameServer and reads
 * the list as a client gets it. The content is loaded once and shared, so the tests may only read
 * it.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Petalwheel.Schedule;
using Petalwheel.Server.Content;

namespace Petalwheel.Server.Tests.Events;

public class CalendarTests
{
    static readonly DateTimeOffset firstDay = new(2026, 1, 5, 8, 0, 0, TimeSpan.Zero);
    static readonly ServerContent content = new(ServerContent.FindFolder());

    /// <summary>Stories, the paid pack, the level bonus, the savings card and the haunted feast come on top.</summary>
    static readonly int[] extras = [2, 12, 19, 23, 30];

    /// <summary>
    /// A condition of 1025 means level 25. Without a row or condition the subtraction gives null,
    /// and level 10 is taken.
    /// </summary>
    static int LevelOf(EventPlan plan) => plan.Row?["Condition"]?.GetValue<int>() - 1000 ?? 10;

    [Fact]
    public void Every_day_has_events_for_beginners_and_more_for_old_hands()
    {
        for (var day = 0; day < 800; day++)
        {
            // The first day begins at 08:00 UTC, so four hours later it is 12:00 UTC.
            var noon = firstDay.AddDays(day).AddHours(4).ToUnixTimeSeconds();
            var running = Calendar.Listed(content.Events, noon)
                .Where(run => run.StateAt(noon) == RunState.Running && !extras.Contains(run.Plan.Type)).ToList();

            // The limits include all lower levels: events open at 25 are counted again among the 6
            // to 11 at level 50.
            Expect(untilLevel: 25, 3, 7);
            Expect(untilLevel: 50, 6, 11);

            void Expect(int untilLevel, int atLeast, int atMost)
            {
                var open = running.Where(run => LevelOf(run.Plan) <= untilLevel).Select(run => run.Plan.Family).ToList();
                Assert.True(open.Count >= atLeast && open.Count <= atMost,
                    $"On {firstDay.AddDays(day):d MMMM yyyy} level {untilLevel} finds {open.Count} events, not {atLeast} to {atMost}: {string.Join(", ", open)}");
            }
        }
    }

    /// <summary>After so many days all prizes have met.</summary>
    [Fact]
    public void No_two_events_give_the_same_furniture_at_the_same_time()
    {
        for (var day = 0; day < 336; day++)
        {
            var noon = firstDay.AddDays(day).AddHours(4).ToUnixTimeSeconds();
            // Finds the furniture by its pattern in the text of each run's rows. Distinct works
            // within one run, so a piece given twice by the same event is no clash.
            var given = Calendar.Listed(content.Events, noon).Where(run => run.StateAt(noon) == RunState.Running)
                .SelectMany(run => Regex.Matches($"{content.Sheets.Rows(run)?.ToJsonString()}", @"201:1:\d+").Select(piece => (run.Plan.Family, piece.Value)).Distinct());
            // Selects the clashes as texts, so a failing test names the day and the events.
            Assert.Empty(given.GroupBy(piece => piece.Value).Where(same => same.Count() > 1).Select(same => $"{firstDay.AddDays(day):d MMMM yyyy}: {string.Join(", ", same)}"));
        }
    }

    [Fact]
    public void Ids_never_return_and_are_no_ids_of_anything_else()
    {
        var from = firstDay.ToUnixTimeSeconds();
        var runs = content.Events.SelectMany(plan => plan.Runs(from, firstDay.AddDays(2000).ToUnixTimeSeconds())).ToList();

        Assert.Equal(runs.Count, runs.DistinctBy(run => run.Id).Count());
        // Works in both directions: type 14 must have the prefix, and no other type may.
        Assert.All(runs, run => Assert.Equal(run.Plan.Type == 14, $"{run.Id}".StartsWith("14")));
        // The type stands before the last five digits, as in 1700104 / 100,000 = 17.
        Assert.All(runs, run => Assert.Equal(run.Plan.Type, run.Id / 100_000));
        // Albums and savings cards are sold under their run's id; the shop compares the last four digits.
        var sold = runs.Where(run => run.Plan.Type is 17 or 30).Select(run => run.Id % 10_000).Concat(Enumerable.Range(1, 99)).ToList();
        // The numbers 1 to 99 are added as already taken, so no sold run may end in one of them.
        // 1700104 leaves 104 and passes.
        Assert.Equal(sold.Count, sold.Distinct().Count());
    }

    [Fact]
    public void The_running_run_is_listed_first_then_results_then_what_comes()
    {
        var cup = content.Events.Where(plan => plan.Type == 16).ToList();
        // On day 8 the first run is over but still listed with its results, ahead of the one to
        // come.
        Assert.Equal(["running", "next"], StatesAt(day: 5));
        Assert.Equal(["results", "next"], StatesAt(day: 8));
        Assert.Equal([1600001, 1600002], Calendar.Listed(cup, firstDay.AddDays(5).ToUnixTimeSeconds()).Select(run => run.Id));

        IEnumerable<string> StatesAt(int day)
        {
            var now = firstDay.AddDays(day).AddHours(1).ToUnixTimeSeconds();
            return Calendar.Listed(cup, now).Select(run => run.StateAt(now) switch { RunState.Running => "running", RunState.Ended => "results", _ => "next" });
        }
    }

    [Fact]
    public void Local_events_find_free_days_between_the_servers_runs()
    {
        // A day counts as free only if no run of the type is listed, not even one that is over or
        // still to come. At least 100 of 364 days must be free.
        foreach (var type in (int[])[3, 4, 7, 11, 15])
            Assert.InRange(Enumerable.Range(0, 364).Count(day => Calendar.Listed(content.Events, firstDay.AddDays(day).ToUnixTimeSeconds()).All(run => run.Plan.Type != type)), 100, 364);
    }

    /// <summary>
    /// The dates lie 0, 196, 336 and 364 days after the first. In steps of 28 days that gives
    /// seasons 1, 8 and 13, and then 1 again.
    /// </summary>
    [Theory]
    [InlineData("2026-01-05", 1)]
    [InlineData("2026-07-20", 8)]
    [InlineData("2026-12-07", 13)]
    [InlineData("2027-01-04", 1)]
    public void A_run_belongs_to_the_season_in_which_it_begins(string day, int season)
    {
        // Takes 08:00 UTC, the hour at which the calendar's first day begins, so the run starting
        // that day is already the current one.
        var now = DateTimeOffset.Parse(day + "T08:00Z").ToUnixTimeSeconds();
        Assert.Equal(season, Calendar.Listed(content.Events, now).First(run => run.Plan.Family == "BattlePass").Season);
    }

    [Fact]
    public void The_game_gets_the_list_as_a_text_with_ids_as_texts()
    {
        using var server = new GameServer();
        server.Clock.Set(firstDay.AddDays(100));
        var reply = TestPlayer.LoggedIn(server).Send("QActivities");

        Assert.Equal(firstDay.AddDays(100).ToUnixTimeSeconds(), reply["time"]!.GetValue<long>());
        // The list is JSON inside a text and must be parsed again. Its ids are texts, while type,
        // state and times are numbers.
        var album = JsonNode.Parse(reply["activities"]!.GetValue<string>())!.AsArray().First(run => run!["activity_type"]!.GetValue<int>() == 17)!;
        Assert.Equal("1700104", album["activity_id"]!.GetValue<string>());
        // Day 100 falls into the run from day 84 to day 112, which is 28 days long, so its state
        // is 1 for running.
        Assert.Equal(firstDay.AddDays(84).ToUnixTimeSeconds(), album["activity_start"]!.GetValue<long>());
        Assert.Equal(firstDay.AddDays(112).ToUnixTimeSeconds(), album["activity_end"]!.GetValue<long>());
        Assert.Equal(1, album["activity_state"]!.GetValue<int>());
    }
}
