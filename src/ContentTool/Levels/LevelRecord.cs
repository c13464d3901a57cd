using System.Text;

namespace Petalwheel.ContentTool;

/// <summary>One level as the game reads it: a board and what it pays. Goods are written as goods:count:extra.</summary>
public sealed record LevelRecord(int Id, Board Board)
{
    public string Reward { get; init; } = "";
    public string Star { get; init; } = "";
    public string Collect { get; init; } = "";
    public int ComboNum { get; init; }
    public string ComboReward { get; init; } = "";

    public string Layout => LayoutText.Write(Id, Board.Wheel, Board.Rows, Board.Columns, Board.Answers.Select(answer => answer.ToString()));

    /// <summary>A half-played board is only taken up again while this has not changed.</summary>
    public string Md5 => LayoutText.Digest(Layout);

    /// <summary>One line of a sheet. The layout is a text to the game, but stands there as plain JSON, so that people can read it.</summary>
    public string ToJson()
    {
        var line = new StringBuilder($"{{\"_id\": {Id}, \"_levelLayout\": {Layout}, \"_reward\": \"{Reward}\", \"md5\": \"{Md5}\"");
        if (ComboNum > 0)
            line.Append($", \"_comboNum\": {ComboNum}, \"_comboReward\": \"{ComboReward}\"");
        if (Star != "")
            line.Append($", \"_star\": \"{Star}\"");
        if (Collect != "")
            line.Append($", \"_collect\": \"{Collect}\"");
        return line.Append('}').ToString();
    }

    public static LevelRecord Parse(JsonTree line)
    {
        var layout = line["_levelLayout"];
        return new(line["_id"].Int, LayoutText.ToBoard(layout))
        {
            Reward = line["_reward"].Text,
            Star = line["_star"].Text,
            Collect = line["_collect"].Text,
            ComboNum = line["_comboNum"].Int,
            ComboReward = line["_comboReward"].Text,
        };
    }
}

/// <summary>The text form in which a play screen gets its board.</summary>
static class LayoutText
{
    public static string Write(int level, string letters, int rows, int columns, IEnumerable<string> answers) =>
        $"{{\"level\": {level}, \"letter\": \"{letters}\", \"row\": {rows}, \"col\": {columns}, \"answers\": [{string.Join(", ", answers.Select(answer => $"\"{answer}\""))}]}}";

    public static Board ToBoard(JsonTree layout) =>
        new(layout["letter"].Text, layout["row"].Int, layout["col"].Int, [.. layout["answers"].Select(answer => Placement.Parse(answer.Text))]);

    public static string Digest(string text) => Files.Md5(Encoding.UTF8.GetBytes(text));
}
