namespace Petalwheel.ContentTool;

/// <summary>A numbered row of levels: how hard each is and what it pays.</summary>
/// <param name="PlanOf">By the place in the sheet, from 1.</param>
/// <param name="PrizeOf">Sets what the level pays, by its place.</param>
public sealed record LevelSheet(string Name, int Count, Func<int, BoardPlan> PlanOf, Func<int, LevelRecord, LevelRecord> PrizeOf)
{
    /// <summary>The number that the game knows a level by.</summary>
    public Func<int, int> IdOf { get; init; } = place => place;

    /// <summary>The last place of each band, for sheets from which levels are drawn by lot.</summary>
    public int[] Bands { get; init; } = [];

    /// <summary>So many levels pass before an answer returns, by the place where it would.</summary>
    public Func<int, int> AnswerRestAt { get; init; } = _ => 15;

    /// <summary>The main level at which a board is met, by its place, or the middle of those among which it is drawn; none for events.</summary>
    public Func<int, int>? MetAt { get; init; }

    const string Folder = "GameData/LevelData/En/";

    public static string PathOf(string name) => $"{Folder}{name}.json";

    public string Write(IReadOnlyDictionary<int, Board> boards) =>
        Write(Name, Enumerable.Range(1, Count).Select(place => PrizeOf(place, new(IdOf(place), boards[place])).ToJson()), Bands);

    public static string Write(string name, IEnumerable<string> levels, int[] bands, string kind = "LevelGroup")
    {
        var edges = bands.Length == 0 ? "" : $" \"RandomNode\": [{string.Join(", ", bands.Select(last => last + 1).Prepend(1))}],";
        return $"{{\"class\": \"{(bands.Length == 0 ? kind : kind + "Random")}\", \"ID\": \"{name}\", \"Name\": \"{name}\",{edges} \"CommonGameWord\": [\n{string.Join(",\n", levels)}\n]}}\n";
    }
}
