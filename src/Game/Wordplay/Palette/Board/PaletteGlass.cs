using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Holds what was painted in one colour. The level is won when every glass is full.</summary>
public sealed class PaletteGlass : Component
{
    const float Rise = 0.4f;

    /// <summary>The surface at the bottom and at the brim: its height in the picture, 0 to 1, and its width.</summary>
    const float Bottom = 0.09f, Brim = 0.78f, BottomWidth = 0.76f;

    [Bind("Fill")] Picture fill = null!;
    [Bind("Fill/Surface")] Picture surface = null!;
    [Bind("Mark")] Picture mark = null!;
    [Bind("Count")] Picture count = null!;
    [Bind("Count/Text")] Text progressText = null!;
    [Bind("Full")] SceneObject full = null!;

    public Color TextColor = Color.White, ErrorColor = Color.White;

    /// <summary>What can be seen; the last words may still be on their way.</summary>
    [NotCopied] int shown;

    [NotCopied] public string colorId { get; private set; } = "";
    [NotCopied] public int Cur { get; private set; }
    [NotCopied] public int Max { get; private set; }

    public bool IsFinish => Cur >= Max;
    public bool IsFailed => Cur > Max;
    public float Progress => (float)Cur / Max;

    public void Init(string color, int max)
    {
        (colorId, Max, Cur, shown) = (color, max, 0, 0);
        (fill.Sprite, surface.Sprite, mark.Sprite, count.Sprite) = (Paint.Liquid(color), Paint.Surface(color), Paint.Mark(color), Paint.Count(color));
        SetProgress();
    }

    /// <summary>What was in it when the player left the level.</summary>
    public void ChangeProgressNoAnim(int delta)
    {
        Cur += delta;
        shown += delta;
        SetProgress();
    }

    /// <summary>Counts at once. What rises can be seen when <see cref="Pour"/> tells so.</summary>
    public void ChangeProgress(int delta)
    {
        Cur += delta;
        if (delta < 0)
            Pour(delta);
    }

    /// <summary>Shows a part of what was counted.</summary>
    public void Pour(int delta)
    {
        var wasFull = shown >= Max;
        shown += delta;
        progressText.Object.PunchScale(new Vector3(0.2f), 0.2, elasticity: 0);
        SetProgress(Rise);
        if (wasFull || shown < Max)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_glass_full);
        full.ScaleTo(1, Rise).From(new(Vector3.Zero)).With(Ease.OutBack);
        Hop();
    }

    /// <summary>Too much is told in a colour of its own, and with an outline while the player looks for the word that has to go.</summary>
    public void SetTextColor(Color color, bool isHighlighted = false)
    {
        var isTooMuch = shown > Max;
        (progressText.Color, progressText.HasOutline) = (isTooMuch ? ErrorColor : color, isTooMuch && isHighlighted);
    }

    public void Hop()
    {
        this.PunchScale(new Vector3(0.14f, 0.14f, 0), 0.5, 4);
        Paint.Splash(surface.Object, colorId, 1.6f);
    }

    void SetProgress(float seconds = 0)
    {
        // A word can be taken back before its letters have arrived.
        progressText.Set($"{Math.Max(shown, 0)} / {Max}");
        SetTextColor(TextColor);
        full.Active = shown >= Max;
        var height = float.Lerp(Bottom, Brim, Math.Clamp((float)shown / Math.Max(Max, 1), 0, 1));
        if (seconds == 0)
        {
            fill.Amount = height;
            Float();
        }
        else
        {
            fill.FillTo(height, seconds).With(Ease.OutBack).Replacing().WhenStepped(Float);
        }
    }

    /// <summary>The surface lies on what is in the glass, which is wider above.</summary>
    void Float()
    {
        surface.Object.Active = shown > 0 || fill.Amount > Bottom;
        surface.Place.LocalPosition = new Vector3(0, (fill.Amount - 0.5f) * fill.Box.Height, 0);
        surface.Place.LocalScale = new Vector3(float.Lerp(BottomWidth, 1, fill.Amount), 1, 1);
    }
}
