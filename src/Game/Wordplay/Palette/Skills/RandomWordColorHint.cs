namespace Petalwheel.Wordplay;

/// <summary>The brush: finds a word and paints it where it is needed most. Nothing is taken when there is none.</summary>
public sealed class RandomWordColorHint : PaletteHint
{
    public override int GoodId => Table.GoodsId.PaletteRandomHint;
    public override int Cost => Skills.PaletteRandomCost;

    protected override void Use()
    {
        if (Play.GetCanSpellWord(isAnyLetter: true) is not { } found)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Palette_NoPlace"));
        else if (Spend())
            Play.RandomColorWord(found, Place.Position);
    }
}
