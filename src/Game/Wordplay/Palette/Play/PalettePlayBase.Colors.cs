namespace Petalwheel.Wordplay;

// Which colour the next word takes, and what the player does with the wheel meanwhile.
public abstract partial class PalettePlayBase
{
    /// <summary>What a state was called from lies below it: the eraser leaves the crayon in force.</summary>
    [NotCopied] readonly Stack<SpellWordState> states = [];

    public SpellWordState CurState => states.TryPeek(out var state) ? state : SpellWordState.Null;

    /// <summary>The colour that the player has chosen for the next word; "" for none.</summary>
    [NotCopied] public string CurSelectLetterColor { get; private set; } = "";

    /// <summary>The colour of the word that is being drawn.</summary>
    [NotCopied] public string CurSelectWordColorId { get; private set; } = "";

    /// <summary>The crayon gives all letters one colour, for a word.</summary>
    public void SelectSpellLetterColor(string colorId)
    {
        SwitchSate(SpellWordState.SelectSpellLetter);
        CurSelectLetterColor = colorId;
        SpellWordComponent.SetAllLetterColor(colorId);
        SaveProgress();
    }

    /// <summary>Something is still to be painted in this colour.</summary>
    public bool IsWanted(string colorId) => Wanted().Any(place => place.ColorId == colorId);

    /// <summary>A word begins.</summary>
    public void OnFirstLetter(PaletteLetter letter) => CurSelectWordColorId = CurSelectLetterColor == "" ? letter.ColorId : CurSelectLetterColor;

    /// <summary>Normal ends the present state, and what it was called from goes on.</summary>
    protected void SwitchSate(SpellWordState state)
    {
        if (state != SpellWordState.Normal)
        {
            if (CurState != state)
                states.Push(state);

            return;
        }

        if (CurState == SpellWordState.SelectSpellLetter)
            CurSelectLetterColor = "";

        if (CurState != SpellWordState.Normal)
            states.Pop();
    }

    /// <summary>A crayon with which nothing can be painted any more comes back, and no word has to be of its colour.</summary>
    void TakeCrayonBack()
    {
        if (CurSelectLetterColor == "" || IsWanted(CurSelectLetterColor))
            return;

        SwitchSate(SpellWordState.Normal);
        SpellWordComponent.ResetColors();
        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.PaletteLetterColorHint, 1, -1, BIAction);
        SaveProgress();
    }

    /// <summary>As it was when the player left.</summary>
    void RestoreColor(string colorId)
    {
        states.Clear();
        states.Push(SpellWordState.Normal);
        CurSelectLetterColor = colorId;
        if (colorId != "")
            SwitchSate(SpellWordState.SelectSpellLetter);
    }
}
