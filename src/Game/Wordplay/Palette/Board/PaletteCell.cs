using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// A cell that shows the colour it waits for, and then the letter that was painted into it. Where two bars cross it belongs to both: what was painted last
/// covers the rest.
/// </summary>
public sealed class PaletteCell : BaseCell
{
    const float Shown = 0.3f, HintFlight = 0.5f, UsualSize = 66;

    [Bind] Picture face = null!;

    [NotCopied] readonly List<Coat> coats = [];
    [NotCopied] string tip = "";

    /// <summary>The word whose letter can be seen, or is on its way.</summary>
    public PaletteWord? Top => coats.LastOrDefault()?.Word;

    /// <summary>Waits for a letter.</summary>
    public void SetTip(string colorId)
    {
        tip = colorId;
        Init("");
        letterBg.Object.Active = false;
        face.Sprite = Paint.Slot(colorId);
        face.Alpha = 1;
    }

    /// <summary>Waits for nothing any more.</summary>
    public void SetGray()
    {
        SetTip(tip);
        face.Alpha = 0.3f;
    }

    /// <summary>A word goes through it from now on.</summary>
    public void Cover(PaletteWord word, string sign, string colorId) => coats.Add(new(word, sign, colorId));

    /// <summary>The word is gone, and what it had covered comes back.</summary>
    public void Uncover(PaletteWord word)
    {
        coats.RemoveAll(coat => coat.Word == word);
        if (coats is [.., var below])
            Show(below.Sign, below.ColorId);
        else
            SetTip(tip);
    }

    /// <summary>The letter is there, as if it had been all the time.</summary>
    public void Show(string sign, string colorId)
    {
        Init(sign);
        (letterBg.Sprite, letterBg.Alpha, letterBg.Object.Active) = (Paint.Cell(colorId), 1, true);
        face.Alpha = 0;
    }

    /// <summary>The letter flies in from the word that was spelled.</summary>
    public void PlayShow(string sign, string colorId, int index, int count, Text spelled, SceneObject layer)
    {
        letter = sign;
        var (from, part) = (spelled.Place.Position, (float)index / count);
        PlayEffectManager.FlyTile(letterTxt, Paint.Cell(colorId), layer, from, spelled.FontSize, Box.Width, part);
        PlayEffectManager.FlyLetter(letterTxt, sign, layer, from, spelled.FontSize, part, () =>
        {
            Land(sign, colorId, index);
            letterBg.FadeTo(1, 0).Replacing();
        });
    }

    /// <summary>A hint paints it: a drop flies here from its button.</summary>
    public void PlayHint(string sign, string colorId, int index, Vector3 from, SceneObject layer)
    {
        letter = sign;
        Paint.Pour(layer, colorId, from, Place.Position, HintFlight, () => Land(sign, colorId, index));
    }

    /// <summary>Each letter rings a little higher than the one before. One that was taken back on the way is gone.</summary>
    void Land(string sign, string colorId, int index)
    {
        if (letter != sign || !this.Exists())
            return;

        Show(sign, colorId);
        DoFade();
        Paint.Splash(Object, colorId, GetEffectScale());
        SoundPlay.PlaySFX(Table.Sound.sfx_paint, pitch: SoundPlay.PitchOf(index));
    }

    void DoFade()
    {
        letterBg.FadeTo(1, Shown).From(new(0));
        this.PunchScale(new Vector3(0.2f), Shown);
    }

    /// <summary>Drops are as large as their cell.</summary>
    float GetEffectScale() => Box.Width / UsualSize;

    sealed record Coat(PaletteWord Word, string Sign, string ColorId);
}
