using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// The colours of a wheel. A word takes the colour of its first letter, and the line, the letters and the word show so. The crayon gives all letters one colour
/// for a word.
/// </summary>
public sealed class SpellPaletteWordArea : Component
{
    const float Sweep = 0.9f;

    [Bind] public Pan pan = null!;
    [Bind("Line")] Line line = null!;
    [Bind("Brush")] SceneObject brush = null!;

    [NotCopied] List<string> letterColors = [];
    [NotCopied] PaletteLetter? first;

    public AnswerPreview AnswerPre { get; set; } = null!;

    /// <summary>The colour that the player has chosen for the next word; "" for none.</summary>
    [NotCopied] public string Crayon { get; private set; } = "";

    /// <summary>The colour of the word that is being drawn.</summary>
    [NotCopied] public string WordColor { get; private set; } = "";

    IEnumerable<PaletteLetter> Letters => pan.panLetterList.OfType<PaletteLetter>();

    public void Init(string word, List<string> colors, string crayon, Action whenLaid)
    {
        (letterColors, Crayon, first) = (colors, crayon, null);
        Run(pan.InitPanLayout(word, initedFinishCall: whenLaid));
    }

    /// <summary>Letters of a colour wiggle.</summary>
    public void PlayTipAnim(string colorId)
    {
        foreach (var letter in Letters)
        {
            if (letter.ColorId == colorId)
                letter.DoPunch();
        }
    }

    /// <summary>A brush goes round and paints one letter after the other.</summary>
    public void SetAllLetterColor(string colorId)
    {
        Crayon = colorId;
        var hold = Loop.InputBlocks.Hold("the crayon paints the wheel", this);
        brush.Active = true;
        brush.Child<Picture>("Tip")!.Color = CommonUtil.GetColor(colorId);
        SoundPlay.PlaySFX("sfx_brush");
        foreach (var (place, letter) in Letters.Index())
        {
            Loop.Routines.After(Sweep * (place + 0.5) / pan.panLetterList.Count, () =>
            {
                letter.ResetColor();
                letter.PunchScale(new Vector3(0.2f), 0.3);
                Paint.Splash(letter.Object, colorId);
            }, letter);
        }

        brush.Place.LocalTurn = Vector3.Zero;
        brush.SpinTo(new Vector3(0, 0, 360), Sweep).With(Ease.Linear).Then(() =>
        {
            brush.Active = false;
            hold.Release();
        });
    }

    /// <summary>The crayon is used up: the letters have their own colours again.</summary>
    public void TakeCrayonAway()
    {
        Crayon = "";
        foreach (var letter in Letters)
            letter.ResetColor();
    }

    internal string ColorOf(int place) => letterColors[place];

    /// <summary>A letter is taken into the word. Tells the word's colour.</summary>
    internal string Take(PaletteLetter letter)
    {
        if (first is not null)
            return WordColor;

        (first, WordColor) = (letter, Crayon == "" ? letter.ColorId : Crayon);
        line.StartColor = line.EndColor = CommonUtil.GetColor(WordColor);
        AnswerPre.previewBg.Sprite = Paint.Word(WordColor);
        return WordColor;
    }

    internal void Leave(PaletteLetter letter)
    {
        if (first == letter)
            first = null;
    }
}
