namespace Petalwheel.Tables;

/// <summary>A short film in which somebody of the town recommends a thing.</summary>
public sealed class TableFilm : TableRow<TableFilm, int>
{
    public string Figure { get; private set; } = "";
    public string Mood { get; private set; } = "";
    [Text] public string Title { get; private set; } = "";
    [Text] public string Text { get; private set; } = "";
    public string Place { get; private set; } = "";

    /// <summary>The thing, and how it moves.</summary>
    public string Picture { get; private set; } = "";

    /// <summary>How much it is worth to the town that somebody sees it.</summary>
    public float Value { get; private set; }
}
