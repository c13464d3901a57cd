using System.Text.Json;

namespace Petalwheel.Wordplay;

/// <summary>What all boards have in common.</summary>
public abstract class Layout
{
    public int level;

    /// <summary>The letters of the wheel.</summary>
    public string answer = "";
    public byte row, col;

    /// <summary>Reads the places of the words. A board that cannot be read has none.</summary>
    protected TWord[] Read<TWord>(int number, string text, Converter<string, TWord> readWord)
    {
        level = number;
        try
        {
            var written = FieldCodec.Read<Json_LevelLayout>(JsonTree.Parse(text)) ?? throw new FormatException("there is no board");
            var words = Array.ConvertAll(written.answers, readWord);
            (answer, row, col) = (written.letter, written.row, written.col);
            return words;
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            Log.Error($"{level} is error: {error.Message}");
            return [];
        }
    }
}

/// <summary>A board of crossing words.</summary>
public sealed class LevelLayout : Layout
{
    public AnswerLayout[] layoutData;

    public LevelLayout(int level, string text) => layoutData = Read(level, text, static word => new AnswerLayout(word));
}

/// <summary>The board that is played.</summary>
public sealed class LevelData
{
    public LevelLayout levelLayout { get; private set; } = null!;

    public void LoadLevelData(int level, string text) => levelLayout = new LevelLayout(level, text);
}
