namespace Petalwheel.Wordplay;

/// <summary>Words in any order, of any colour that has a glass.</summary>
public sealed class PalettePlay : PaletteRowsPlay
{
    /// <summary>Empty rows at the beginning.</summary>
    public int ItemsOfPage = 5;

    protected override void InitWordsLayout(List<WordInfo> painted)
    {
        base.InitWordsLayout(painted);
        while (Words.Count < Math.Min(ItemsOfPage, _detail.Target.Sum()))
            AddRow();
    }

    protected override PaletteWord PlaceFor(string word, string colorId)
    {
        var row = CurIndex < Words.Count ? Words[CurIndex] : AddRow();
        LocationScroll(CurIndex);
        return row;
    }

    /// <summary>The emptiest glass first.</summary>
    protected override IEnumerable<(string ColorId, int Length)> Wanted() =>
        GlassDic.Values.Where(static glass => !glass.IsFinish).OrderBy(static glass => glass.Progress).Select(static glass => (glass.colorId, 0));
}
