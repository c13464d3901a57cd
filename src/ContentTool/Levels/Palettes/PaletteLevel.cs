namespace Petalwheel.ContentTool;

/// <summary>
/// A level with coloured letters: a word takes the colour of its first letter, and every target colour has a glass to fill.
/// Its rows are row|column|direction|length|shown colour|colour, where the shown colour 0 takes a word of any colour.
/// </summary>
sealed record PaletteLevel(int Id, string Wheel, string[] LetterColors, string[] Answers, string[] TargetColors, int[] Targets, int Rows, int Columns, string[] Slots)
{
    const string Reward = "1:5:0,138:1:0";

    public string Layout => LayoutText.Write(Id, Wheel, Rows, Columns, Slots);

    public string Digest => LayoutText.Digest(Layout + Content);

    string Content => $"\"Word\": \"{Wheel}\", \"LetterColor\": {List(LetterColors)}, \"Answers\": {List(Answers)}, \"TargetColor\": {List(TargetColors)}, \"Target\": [{string.Join(", ", Targets)}]";

    public string ToJson() => $"{{\"_id\": {Id}, \"_levelLayout\": {Layout}, \"_reward\": \"{Reward}\", \"md5\": \"{Digest}\", {Content}}}";

    public static PaletteLevel Parse(JsonTree line)
    {
        string[] Texts(string name) => [.. line[name].Select(item => item.Text)];
        var layout = line["_levelLayout"];
        return new(line["_id"].Int, line["Word"].Text, Texts("LetterColor"), Texts("Answers"), Texts("TargetColor"), [.. line["Target"].Select(item => item.Int)],
            layout["row"].Int, layout["col"].Int, [.. layout["answers"].Select(item => item.Text)]);
    }

    public string ColorOf(string word) => LetterColors[Wheel.IndexOf(word[0])];

    static string List(IEnumerable<string> texts) => $"[{string.Join(", ", texts.Select(text => $"\"{text}\""))}]";
}
