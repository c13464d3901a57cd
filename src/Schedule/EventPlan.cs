using System.Text.Json.Nodes;

namespace Petalwheel.Schedule;

/// <summary>When an event runs, by <c>calendar.json</c>: for ever, from day 0 on.</summary>
public sealed record EventPlan
{
    public required int Type { get; init; }

    /// <summary>The name of the event's sheet.</summary>
    public required string Family { get; init; }

    /// <summary>A run begins every so many days …</summary>
    public required int Cycle { get; init; }

    /// <summary>… the first on this day.</summary>
    public int Offset { get; init; }
    public required int Days { get; init; }

    /// <summary>How long the results are shown after the end.</summary>
    public int ResultDays { get; init; } = 1;

    /// <summary>Number of the first run in its id. It keeps ids apart that are also ids of other things.</summary>
    public int FirstRun { get; init; } = 1;

    /// <summary>How many days ahead a run is listed. Some events act as soon as they are listed.</summary>
    public int ListedAhead { get; init; } = 7;

    /// <summary>How long after its end the game may still ask for a run's sheet, to pay its rewards.</summary>
    public int SheetDays { get; init; } = 365;

    /// <summary>The run's row in the game's event configuration; null for an event that has none.</summary>
    public JsonObject? Row { get; init; }

    /// <summary>What each run adds to a product of the shop: its columns in the sheet "BindStore".</summary>
    public JsonObject? Extra { get; init; }

    /// <summary>The runs that are shown at some moment from one time to another, in order.</summary>
    public IEnumerable<EventRun> Runs(long from, long to)
    {
        var past = Calendar.DayOf(from) - Days - ResultDays - Offset;
        for (var number = (int)Math.Max(0, past / Cycle); ; number++)
        {
            var run = new EventRun(this, number);
            if (run.Start >= to)
                yield break;
            if (run.ShowEnd > from)
                yield return run;
        }
    }
}

/// <summary>One run of an event, counted from 0.</summary>
public readonly record struct EventRun(EventPlan Plan, int Number)
{
    int Day => Plan.Offset + Number * Plan.Cycle;

    /// <summary>The run of this id; null when there never is such a one.</summary>
    public static EventRun? Find(IEnumerable<EventPlan> events, int type, string id) =>
        events.FirstOrDefault(plan => plan.Type == type) is { } plan && int.TryParse(id, out var number) && number / 100_000 == type && number % 100_000 >= plan.FirstRun
            ? new EventRun(plan, number % 100_000 - plan.FirstRun)
            : null;

    public int Id => Plan.Type * 100_000 + Plan.FirstRun + Number;
    public long Start => Calendar.StartOf(Day);
    public long End => Calendar.StartOf(Day + Plan.Days);
    public long ShowEnd => Calendar.StartOf(Day + Plan.Days + Plan.ResultDays);

    /// <summary>The season in which the run begins, 1 to 13. It chooses rows, texts and pictures.</summary>
    public int Season => Day / Calendar.SeasonDays % Calendar.Seasons + 1;

    public RunState StateAt(long now) =>
        now < Start || now >= ShowEnd ? RunState.Away : now < End ? RunState.Running : RunState.Ended;
}

/// <summary>As the game numbers it. 0, announced, is never used: the game would take such a run for an ended one.</summary>
public enum RunState
{
    Running = 1,
    Ended = 2,
    Away = 3,
}
