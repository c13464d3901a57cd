namespace Petalwheel.Wordplay;

/// <summary>Words in a given order: each row asks for a colour and a length, and shows itself when the one before it is painted.</summary>
public sealed class PaletteLimitPlay : PaletteRowsPlay
{
    PaletteWord? Next => CurIndex < Words.Count ? Words[CurIndex] : null;

    protected override void InitWordsLayout(List<WordInfo> painted)
    {
        base.InitWordsLayout(painted);
        HandleNextWord();
    }

    protected override PaletteWord? PlaceFor(string word, string colorId) => Next is { } row && row.ColorId == colorId && row.CellCount == word.Length ? row : null;

    protected override IEnumerable<(string ColorId, int Length)> Wanted() => Next is { } row ? [(row.ColorId, row.CellCount)] : [];

    protected override void Remind() => Next?.DoPunchPos();

    protected override void OnPainted(WordInfo info) => HandleNextWord();

    void HandleNextWord()
    {
        if (CurIndex >= _detail.Layout.layoutData.Length)
            return;

        var asked = _detail.Layout.layoutData[CurIndex];
        AddRow().InitTip(asked.ColorId, asked.Length);
        LocationScroll(CurIndex);
    }
}
