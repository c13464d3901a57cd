namespace Petalwheel.Server.Rankings;

/// <summary>What <c>rivals.json</c> says of one kind of competition.</summary>
/// <param name="Best">The highest final score of an invented player, and …</param>
/// <param name="Median">… that of the one in the middle.</param>
/// <param name="Step">What one level pays.</param>
/// <param name="Most">The largest score that the game may send at once.</param>
/// <param name="Highest">All that the levels of a run can pay.</param>
sealed record Competition(int Type, int Best, int Median, int Step, int Most, int Highest = int.MaxValue);

/// <summary>The invented players: what they are called, look like and reach.</summary>
sealed record RivalBook(List<Competition> Competitions, List<int> Heads, List<string> Names)
{
    public const int Rivals = 199, FirstPid = 900_000_001;

    public static bool IsRival(int pid) => pid is >= FirstPid and < FirstPid + Rivals;

    /// <summary>The run of this id and its rules; null when there never is such a run.</summary>
    public (EventRun Run, Competition Rules)? Find(IEnumerable<EventPlan> events, int type, string id)
    {
        var rules = Competitions.Find(competition => competition.Type == type);
        return rules is not null && EventRun.Find(events, type, id) is { } run ? (run, rules) : null;
    }

    /// <summary>Two of one name are told apart by a number.</summary>
    public BoardRow RowOf(EventRun run, Competition rules, int rival, long now)
    {
        var (score, reached) = new Rival(run, rules, rival).At(now);
        return RowOf(run, rival, score, reached);
    }

    /// <summary>The same player with a score that was reached elsewhere.</summary>
    public BoardRow RowOf(EventRun run, int rival, int score, long reached)
    {
        var place = rival + (int)(Rival.Chance(run.Id, 0, 0) * Names.Count);
        var name = Names[place % Names.Count] + (rival < Names.Count ? "" : $"{10 + (int)(Rival.Chance(run.Id, rival, 1) * 90)}");
        return new BoardRow(FirstPid + rival, name, Heads[(int)(Rival.Chance(run.Id, rival, 2) * Heads.Count)], score, reached);
    }
}
