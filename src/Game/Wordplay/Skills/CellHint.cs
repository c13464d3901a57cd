namespace Petalwheel.Wordplay;

/// <summary>
/// A hint that opens letters of a crossword. They fly from its button to the board. It opens none with which the level could not be won any more.
/// </summary>
public abstract class CellHint : BaseHint
{
    protected BasePlay Board => (BasePlay)playWord;

    List<Word> Missing => Board.GetAllWords().FindAll(static word => !word.hasFind);

    protected abstract string RevealSound { get; }

    /// <summary>Nothing is taken when there is no cell to open.</summary>
    protected override void OnClickBtn(SceneObject go)
    {
        var cells = FindCells();
        if (IsMask || cells.Count == 0)
            return;

        base.OnClickBtn(go);
        Use(cells);
    }

    protected virtual void Use(List<Cell> cells)
    {
        if (Pay())
            PlayCellEffect(cells);
    }

    /// <summary>What a press would open.</summary>
    protected abstract List<Cell> FindCells();

    /// <summary>The next closed cell of the first word that is missing.</summary>
    protected Cell? FindOneCell() => Missing.SelectMany(static word => word.cellList).FirstOrDefault(cell => IsFree(cell, []));

    /// <summary>A closed cell of each word that is missing, and more of the first words until there are enough.</summary>
    protected List<Cell> FindMultiCells(int count = 6)
    {
        List<Cell> chosen = [];
        foreach (var word in Missing)
        {
            if (word.cellList.Find(cell => IsFree(cell, chosen)) is { } cell)
                chosen.Add(cell);
        }

        foreach (var cell in Missing.SelectMany(static word => word.cellList))
        {
            if (chosen.Count >= count)
                break;

            if (IsFree(cell, chosen))
                chosen.Add(cell);
        }

        return chosen;
    }

    /// <summary>It can be opened together with those that are chosen already.</summary>
    protected bool IsFree(Cell cell, List<Cell> chosen) => !cell.hasFind && !chosen.Contains(cell) && Board.CanWinWith([.. chosen, cell]);

    protected void PlayCellEffect(List<Cell> cells)
    {
        SoundPlay.PlaySFX(RevealSound);
        foreach (var cell in cells)
            cell.PlayHint(Place.Position);

        Board.MultiHintOperation(cells);
    }
}

/// <summary>Opens the next letter.</summary>
public sealed class NormalHint : CellHint
{
    public override int GoodId => Table.GoodsId.RandomHint;
    public override int Cost => Skills.hintCost;
    protected override int OpenLevel => Table.UnlockConfig.Hint_Open_Level;
    protected override PropsType? DiscountType => PropsType.HINT;
    protected override string RevealSound => Table.Sound.sfx_usehint;

    protected override List<Cell> FindCells() => FindOneCell() is { } cell ? [cell] : [];

    protected override void Use(List<Cell> cells)
    {
        if (!Pay())
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        PlayCellEffect(cells);
    }
}

/// <summary>Opens a letter of each word, and some more of the last words.</summary>
public sealed class MultiHint : CellHint
{
    [Bind("Lock")] SceneObject lockImg = null!;

    public override int GoodId => Table.GoodsId.MultiHint;
    public override int Cost => Skills.multiHintCost;
    protected override int OpenLevel => Table.UnlockConfig.MultiHint_Open_Level;
    protected override PropsType? DiscountType => PropsType.MULTI_HINT;
    protected override ShopVisit Visit => ShopVisit.RandomLetter;
    protected override string RevealSound => Table.Sound.sfx_mult_hint;

    public override void UpdateCount()
    {
        lockImg.Active = !Skills.multiHintUnlock;
        if (lockImg.Active)
            HideBadges();
        else
            base.UpdateCount();
    }

    protected override void OnClickBtn(SceneObject go)
    {
        if (!lockImg.Active)
            base.OnClickBtn(go);
    }

    protected override List<Cell> FindCells() => FindMultiCells();
}
