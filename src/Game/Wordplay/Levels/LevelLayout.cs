using System.Text.Json;

namespace Petalwheel.Wordplay;

/// <summary>What all boards have in common.</summary>
public abstract class Layout
{
    public int level;

    /// <summary>The letters of the wheel.</summary>
    public string answer = "";
    public byte row, col;
}

/// <summary>A board of crossing words. One that cannot be read has no words.</summary>
public sealed class LevelLayout : Layout
{
    public AnswerLayout[] layoutData = [];

    public LevelLayout(int level, string text)
    {
        this.level = level;
        try
        {
            Read(text);
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            Log.Error($"{level} is error: {error.Message}");
        }
    }

    void Read(string text)
    {
        var written = FieldCodec.Read<Json_LevelLayout>(JsonTree.Parse(text)) ?? throw new FormatException("there is no board");
        layoutData = Array.ConvertAll(written.answers, static word => new AnswerLayout(word));
        (answer, row, col) = (written.letter, written.row, written.col);
    }
}

/// <summary>The board that is played.</summary>
public sealed class LevelData
{
    public LevelLayout levelLayout { get; private set; } = null!;

    public void LoadLevelData(int level, string text) => levelLayout = new LevelLayout(level, text);
}
