namespace Petalwheel.Wordplay;

/// <summary>The eraser: takes back a word that the player points at. Another press calls it off.</summary>
public sealed class SelectWordColorHint : PaletteHint
{
    public override int GoodId => Table.GoodsId.PaletteWordColorHint;
    public override int Cost => Skills.PaletteWordColorCost;

    PaletteLayoutPlay Mosaic => (PaletteLayoutPlay)Play;

    protected override void Use()
    {
        if (Mosaic.IsErasing)
            Mosaic.SetErasing(false);
        else if (!Mosaic.CanErase)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Palette_NothingPainted"));
        else if (CanUse())
            Mosaic.SetErasing(true);
    }
}
