namespace Petalwheel.Wordplay;

/// <summary>The crayon: gives all letters of the wheel the colour that the player picks, for one word.</summary>
public sealed class SelectSpellLetterColorHint : PaletteHint
{
    public override int GoodId => Table.GoodsId.PaletteLetterColorHint;
    public override int Cost => Skills.PaletteLetterColorCost;

    protected override void Use()
    {
        if (!IsCanUse())
            return;

        SetState(false);
        UISelectPaletteColor.Open(Play.colorIds, Place.Position, Pick, colorId => colorId != Play.CurSelectLetterColor, CancelClick, isGift);
    }

    void CancelClick() => SetState(true);

    void Pick(string colorId)
    {
        if (Spend())
            Play.SelectSpellLetterColor(colorId);
    }
}
