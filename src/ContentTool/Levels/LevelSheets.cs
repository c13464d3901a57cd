namespace Petalwheel.ContentTool;

/// <summary>All sheets of crossing boards. Each is as hard as certain main levels, since players know those.</summary>
public static class LevelSheets
{
    const string EventCoins = "1:5:0";
    const int Rounds = 3;

    /// <summary>Drawn by lot, ninety times on the way to the last level. Who fails too often gets the easier board of the same number.</summary>
    const int Gatherings = 120;

    /// <summary>The first four times, for who has only begun.</summary>
    const int FirstGatherings = 40;

    static readonly string[] comboGifts = ["3:20:0", "1:15:0", "102:1:0"];

    static readonly int[] levelsOfRounds = [.. Enumerable.Range(1, MainLevels.Last).Where(level => LevelTables.KindOf(level) == LevelTables.Special.Rounds)];

    public static readonly LevelSheet Main = new("Word", MainLevels.Last, MainLevels.PlanOf, PayMain) { AnswerRestAt = MainLevels.AnswerRestAt, MetAt = place => place };

    public static readonly LevelSheet[] All =
    [
        Main,
        new("Serial", 180, PlanRound, (_, level) => level with { Reward = "1:30:0", Star = "2:6:0" }) { MetAt = place => levelsOfRounds[(place - 1) / Rounds] },
        new("CollectFirst", FirstGatherings, place => PlanLike(20 + place / 2), (_, level) => PayCollect(level, 4)) { MetAt = _ => MainLevels.LastEasy / 2 },
        new("CollectHard", Gatherings, place => PlanLike(40 + place / 2), (place, level) => PayCollect(level, 4 + place % 3)),
        new("CollectEasy", Gatherings, place => PlanLike(20 + place / 6), (_, level) => PayCollect(level, 3)),
        Event("ThemeLevels", 15, place => 40 + 2 * place),
        Event("RankLevels", 30, place => 20 + 2 * place, (_, level) => level with { Reward = EventCoins + ",126:1:0" }),
        Event("ChampLevels", 20, place => 50 + 4 * place, (place, level) => level with { Reward = EventCoins, ComboNum = Math.Min(4 + place % 3, level.Board.Answers.Count - 1), ComboReward = comboGifts[place % comboGifts.Length] }),
        Event("TourLevels", 60, place => (place <= 20 ? 40 : place <= 40 ? 100 : 180) + 2 * ((place - 1) % 20),
            (_, level) => level with { Reward = EventCoins, Collect = $"162:{Math.Min(6, level.Board.Answers.Count - 3)}:0" }) with { Bands = [20, 40, 60] },
        Event("DailyLevels", 42, place => (place - 1) % 3 * 35 + 20 + (place - 1) / 3),
        Event("DesignLevels", 30, place => 50 + 2 * place, (place, level) => level with { Reward = $"{EventCoins},11:{2 + place % 3}:0" }),
        Event("ClockLevels", 75, place => 25 + (place - 1) / 5 * 4 + (place - 1) % 5) with { IdOf = place => ((place - 1) / 5 + 1) * 1000 + (place - 1) % 5 + 1 },
        Event("DiceLevels", 300, place => 30 + place / 3),
        Event("Pack1Levels", 15, place => 30 + 2 * place, PayPack),
        Event("Pack501Levels", 30, place => 60 + 2 * place, PayPack),
    ];

    /// <summary>What players meet on their way through the story. Each of these has regard to those before it.</summary>
    public static IEnumerable<LevelSheet> Story => All.Where(sheet => sheet.MetAt is not null);

    /// <summary>The puzzle of the day: one board a file, none of them with fewer than seven answers.</summary>
    public static readonly LevelSheet Daily = new("Daily", 90, place => PlanLike(100 + place * 2), (_, level) => level);

    static LevelSheet Event(string name, int count, Func<int, int> asHardAs, Func<int, LevelRecord, LevelRecord>? pay = null) =>
        new(name, count, place => PlanLike(asHardAs(place)), pay ?? ((_, level) => level with { Reward = EventCoins }));

    public static LevelSheet Find(string name) =>
        All.FirstOrDefault(sheet => sheet.Name == name) ?? throw new InvalidDataException($"There is no sheet {name}; there are {string.Join(", ", All.Select(sheet => sheet.Name))}.");

    /// <summary>Three short boards make one level, each a little longer than the one before.</summary>
    static BoardPlan PlanRound(int place)
    {
        var round = (place - 1) % Rounds;
        var plan = PlanLike(20 + (place - 1) / Rounds * 20);
        return plan with { Answers = plan.Answers / 2 + 1 + round };
    }

    static LevelRecord PayMain(int number, LevelRecord level)
    {
        var (stars, coins) = LevelTables.KindOf(number) switch
        {
            LevelTables.Special.Hard => (5, 25),
            LevelTables.Special.Expert => (6, 40),
            _ => (3, number <= 100 ? 10 : number <= 200 ? 12 : 14),
        };
        level = level with { Reward = $"1:{coins}:0", Star = $"2:{stars}:0" };
        if (LevelTables.KindOf(number) != LevelTables.Special.None)
            return level;

        var common = Enumerable.Range(1, number).Count(earlier => LevelTables.KindOf(earlier) == LevelTables.Special.None);
        return common % 5 != 0 ? level : level with
        {
            ComboNum = Math.Min(number < 80 ? 3 : number < 180 ? 4 : 5, level.Board.Answers.Count - 1),
            ComboReward = comboGifts[(common / 5 - 1) % comboGifts.Length],
        };
    }

    /// <summary>Two words can always be spared.</summary>
    static LevelRecord PayCollect(LevelRecord level, int ladybirds) => level with { Reward = "1:20:0", Star = "2:4:0", Collect = $"163:{Math.Min(ladybirds, level.Board.Answers.Count - 2)}:0" };

    static LevelRecord PayPack(int place, LevelRecord level) => level with { Reward = EventCoins, Star = "4:2:0" };

    /// <summary>Only the main sheet has words that stand alone, and quick boards.</summary>
    static BoardPlan PlanLike(int level) => MainLevels.PlanOf(MainLevels.IsQuick(level) ? level + 1 : level) with { HasAloneWord = false };
}
