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
