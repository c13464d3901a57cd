namespace Petalwheel.Wordplay;

/// <summary>Opens the letter that the player picks. Until then the board lies in the light and everything else in the dark; another press calls it off.</summary>
public sealed class AssignHint : CellHint
{
    [Bind] Picture buttonBg = null!;
    [Bind("Icon")] SceneObject iconBg = null!;

    /// <summary>The button while it waits, and at other times.</summary>
    public Sprite? cancelSprite, normalSprite;

    public override int GoodId => Table.GoodsId.AppointedHint;
    public override int Cost => Skills.directedHintCost;
    protected override int OpenLevel => Table.UnlockConfig.DirectHint_Open_Level;
    protected override PropsType? DiscountType => PropsType.DIRECTED_HINT;
    protected override ShopVisit Visit => ShopVisit.ChosenLetter;
    protected override string RevealSound => Table.Sound.sfx_specific_hint;

    [NotCopied] bool isActive;

    /// <summary>It waits for a cell.</summary>
    public bool GetAssignHintActiveState() => isActive;

    public override void UpdateCount()
    {
        if (!isActive)
            base.UpdateCount();
    }

    public void CancelAssignStatus()
    {
        if (!isActive)
            return;

        (curId, isActive) = (0, false);
        Offer(false);
        SetHighLight(false);
        SetState(true);
    }

    protected override void OnClickBtn(SceneObject go)
    {
        if (!isActive)
        {
            base.OnClickBtn(go);
            return;
        }

        CancelAssignStatus();
    }

    /// <summary>It is paid when the player has picked.</summary>
    protected override void Use(List<Cell> cells)
    {
        if (IsCanUse())
            OnAssignStatus();
        else
            curId = 0;
    }

    protected override List<Cell> FindCells() => Board.GetAllCells().FindAll(cell => IsFree(cell, []));

    protected override void SetBtnImage(bool isNormal)
    {
        buttonBg.Sprite = isNormal ? normalSprite : cancelSprite;
        iconBg.Active = isNormal;
    }

    void OnAssignStatus()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_specific_hint_click);
        (curId, isActive) = (GoodId, true);
        SetHighLight(true);
        SetState(false);
        Offer(true);
    }

    /// <summary>Leaves only the board and the button in the light.</summary>
    void SetHighLight(bool state)
    {
        foreach (var lit in (SceneObject[])[Board.wordArea, Object])
        {
            if (state)
                Board.JoinToShadeLayer(lit);
            else
                Board.RecoverFromShadeLayer(lit);
        }
    }

    void Offer(bool isOffered)
    {
        Board.pan.lineDrawer.CanDraw = !isOffered;
        Board.CellPicked = isOffered ? AssignHintCellClick : null;
        Board.GetAllCells().ForEach(cell => cell.AssginHintStatus(isOffered && IsFree(cell, [])));
    }

    void AssignHintCellClick(Cell cell)
    {
        CancelAssignStatus();
        if (Pay())
            PlayCellEffect([cell]);
    }
}
