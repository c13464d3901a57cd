using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A letter of the wheel.</summary>
public class PanLetter : Component
{
    /// <summary>Festive letters have more to them, and need more room.</summary>
    const float FestivelySmaller = 5;

    [Bind("Text")] public Text letterTxt = null!;

    /// <summary>Behind a letter that is taken.</summary>
    [Bind("Mark")] public Picture selectBg = null!;

    public string letter = "";
    public Color selctColor = Color.White, normalColor;

    /// <summary>What letters wear at a festive time, at rest and while they are taken. Without them they look as always.</summary>
    public string ChristmasNormalFont = "", ChristmasSelectFont = "";

    public virtual void SetSelect(bool state)
    {
        selectBg.Object.Active = state;
        letterTxt.Color = state ? selctColor : normalColor;
        if (ChristmasSelectFont != "")
            letterTxt.Font = state ? ChristmasSelectFont : ChristmasNormalFont;

        if (state)
            this.ScaleTo(1, 0.12).From(new(new Vector3(1.15f))).Replacing();
    }

    internal virtual void Show(char sign, int place)
    {
        letterTxt.Value = letter = sign.ToString();
        Object.Name = letter;
        if (ChristmasSelectFont != "")
            letterTxt.FontSize -= FestivelySmaller;

        SetSelect(false);
    }
}
