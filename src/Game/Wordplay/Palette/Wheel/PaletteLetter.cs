using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A letter of a coloured wheel. While a word goes through it, it wears the colour of that word.</summary>
public sealed class PaletteLetter : PanLetter
{
    const float Wiggle = 15;

    SpellPaletteWordArea Area => field ??= Object.GetAbove<SpellPaletteWordArea>()!;

    /// <summary>Its own colour.</summary>
    [NotCopied] public string ColorId { get; private set; } = "";

    public override void SetSelect(bool state)
    {
        if (!state)
        {
            Area.Leave(this);
            ResetColor();
            return;
        }

        Area.Take(this);
        SetColorImage(Area.play.CurSelectWordColorId);
        selectBg.Object.ScaleTo(1, 0.16).From(new(new Vector3(1.2f))).Replacing();
        if (Area.play.CurSelectWordColorId != PaletteLevelDetail.NoPaint)
            Paint.Splash(Object, Area.play.CurSelectWordColorId);
    }

    /// <summary>Wears its own colour again, or that of the crayon.</summary>
    public void ResetColor() => SetLetterColor(Area.play.CurSelectLetterColor == "" ? ColorId : Area.play.CurSelectLetterColor);

    /// <summary>The brush comes by.</summary>
    public void DoLetterColor(string colorId, double delay) => Loop.Routines.After(delay, () =>
    {
        SetLetterColor(colorId);
        this.PunchScale(new Vector3(0.2f), 0.3);
        Paint.Splash(Object, colorId);
    }, this);

    /// <summary>Points at itself.</summary>
    public void DoPunch() => letterTxt.PunchTurn(new Vector3(0, 0, Wiggle), 0.4).Then(() => letterTxt.Place.LocalTurn = Vector3.Zero);

    internal override void Show(char sign, int place)
    {
        ColorId = Area.ColorOf(place);
        letterTxt.Value = letter = sign.ToString();
        Object.Name = letter;
        ResetColor();
    }

    /// <summary>A word of this colour goes through it.</summary>
    void SetColorImage(string colorId) => selectBg.Sprite = Paint.TakenLetter(colorId);

    void SetLetterColor(string colorId) => selectBg.Sprite = Paint.Letter(colorId);
}
