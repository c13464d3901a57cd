namespace Petalwheel.Wordplay;

/// <summary>The crayon: gives all letters of the wheel the colour that the player picks, for one word.</summary>
public sealed class SelectSpellLetterColorHint : PaletteHint
{
    const string Chooser = "Activity/Championship/RankNormalLevel/UISelectPaletteColor";

    public override int GoodId => Table.GoodsId.PaletteLetterColorHint;
    public override int Cost => Skills.PaletteLetterColorCost;

    protected override void Use()
    {
        if (!CanUse())
            return;

        SetState(false);
        UIManager.Instance.ShowUI(Chooser, Play.ColorIds, (Action<string>)Pick, (Func<string, bool>)IsNew, () => SetState(true), Place.Position, isGift);
    }

    bool IsNew(string colorId) => colorId != Play.SpellWordComponent.Crayon;

    void Pick(string colorId)
    {
        if (!Spend())
            return;

        Play.SpellWordComponent.SetAllLetterColor(colorId);
        Play.SaveProgress();
    }
}
