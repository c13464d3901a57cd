namespace Petalwheel.Wordplay;

public enum SpellWordState
{
    /// <summary>No level has begun.</summary>
    Null,
    Normal,

    /// <summary>The crayon has given all letters of the wheel one colour.</summary>
    SelectSpellLetter,

    /// <summary>The player is to point at the word that goes.</summary>
    SelectWord,
}
