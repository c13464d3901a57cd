using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A letter of the wheel.</summary>
public class PanLetter : Component
{
    [Bind("Text")] public Text letterTxt = null!;

    /// <summary>Behind a letter that is taken.</summary>
    [Bind("Mark")] public Picture selectBg = null!;

    public string letter = "";
    public Color selctColor = Color.White, normalColor;

    public virtual void SetSelect(bool state)
    {
        selectBg.Object.Active = state;
        letterTxt.Color = state ? selctColor : normalColor;
        if (state)
            this.ScaleTo(1, 0.12).From(new(new Vector3(1.15f))).Replacing();
    }

    internal virtual void Show(char sign, int place)
    {
        letterTxt.Value = letter = sign.ToString();
        Object.Name = letter;
        SetSelect(false);
    }
}
