using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The colours of a wheel. A word takes the colour of its first letter, and the line, the letters and the word show so.</summary>
public sealed class SpellPaletteWordArea : Component
{
    const float Sweep = 0.9f;

    [Bind] public Pan pan = null!;
    [Bind("Line")] Line line = null!;
    [Bind("Brush")] SceneObject brush = null!;

    /// <summary>Turns to the letter that gives the word its colour.</summary>
    [Bind("PanAreaBg/Pointer")] SceneObject pointer = null!;
    [Bind("PanAreaBg/Pointer/Drop")] Picture drop = null!;

    /// <summary>Of a word that begins without paint.</summary>
    public Color GrayLineColor;

    [NotCopied] List<string> letterColors = [];
    [NotCopied] PaletteLetter? first;

    public AnswerPreview AnswerPre { get; set; } = null!;

    internal PalettePlayBase play => field ??= Object.GetAbove<PalettePlayBase>()!;

    IEnumerable<PaletteLetter> Letters => pan.panLetterList.OfType<PaletteLetter>();

    public void Init(string word, List<string> colors, Action whenLaid)
    {
        (letterColors, first) = (colors, null);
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
        var hold = Loop.InputBlocks.Hold("the crayon paints the wheel", this);
        brush.Active = true;
        brush.Child<Picture>("Tip")!.Color = CommonUtil.GetColor(colorId);
        SoundPlay.PlaySFX(Table.Sound.sfx_brush);
        foreach (var (place, letter) in Letters.Index())
            letter.DoLetterColor(colorId, Sweep * (place + 0.5) / pan.panLetterList.Count);

        brush.Place.LocalTurn = Vector3.Zero;
        brush.SpinTo(new Vector3(0, 0, 360), Sweep).With(Ease.Linear).Then(() =>
        {
            brush.Active = false;
            hold.Release();
        });
    }

    /// <summary>The crayon is used up: the letters have their own colours again.</summary>
    public void ResetColors()
    {
        foreach (var letter in Letters)
            letter.ResetColor();
    }

    internal string ColorOf(int place) => letterColors[place];

    /// <summary>A letter is taken into the word.</summary>
    internal void Take(PaletteLetter letter)
    {
        if (first is null)
            HandleFirstDown(letter);
    }

    internal void Leave(PaletteLetter letter)
    {
        if (first != letter)
            return;

        first = null;
        pointer.Active = false;
    }

    void HandleFirstDown(PaletteLetter letter)
    {
        first = letter;
        play.OnFirstLetter(letter);
        var color = play.CurSelectWordColorId;
        line.StartColor = line.EndColor = drop.Color = color == PaletteLevelDetail.NoPaint ? GrayLineColor : CommonUtil.GetColor(color);
        AnswerPre.Usual = Paint.Word(color);
        pointer.Active = true;
        var (x, y) = (letter.Place.LocalPosition.X, letter.Place.LocalPosition.Y);
        pointer.Place.LocalTurn = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-x, y)));
    }
}
