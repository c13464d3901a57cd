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
        UISelectPaletteColor.Open(Play.colorIds, Place.Position, Pick, Refuse, CancelClick, isGift);
    }

    /// <summary>Nobody pays for a colour that the letters have, or that no word can take.</summary>
    string? Refuse(string colorId) => colorId == Play.CurSelectLetterColor ? "Hard_Level4_useprops_hint" : Play.IsWanted(colorId) ? null : "Palette_NotWanted";

    void CancelClick() => SetState(true);

    void Pick(string colorId)
    {
        if (Spend())
            Play.SelectSpellLetterColor(colorId);
    }
}
