/*
 * Lets callers animate what a widget shows over some seconds. Each static TweenValue pairs a
 * reader, which turns a property into a number or vector, with a writer that puts such a value
 * back. The extension methods hand the widget, one of these pairs, the goal and the time to the
 * tweens of the widget's own loop, and return the started Tween.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The movements of what widgets show: <c>label.FadeTo(0, 0.3)</c>.</summary>
public static class WidgetMovements
{
    static readonly TweenValue<Visual> color = new(static visual => new(visual.Color.AsVector4), static (visual, value) => visual.Color = Color.FromVector4(value.AsVector4));
    static readonly TweenValue<Visual> alpha = new(static visual => new(visual.Alpha), static (visual, value) => visual.Alpha = (float)value.A);
    static readonly TweenValue<GroupFade> groupAlpha = new(static group => new(group.Alpha), static (group, value) => group.Alpha = (float)value.A);
    static readonly TweenValue<Picture> amount = new(static picture => new(picture.Amount), static (picture, value) => picture.Amount = (float)value.A);
    static readonly TweenValue<Slider> sliding = new(static slider => new(slider.Value), static (slider, value) => slider.Value = (float)value.A);
    static readonly TweenValue<ScrollArea> position = new(static area => new(area.Position), static (area, value) => area.Position = value.AsVector2);
    static readonly TweenValue<ScrollArea> offset = new(static area => new(area.Offset), static (area, value) => area.Offset = value.AsVector2);
    /// <summary>
    /// Rounds each value on the way, so 20.4 sets 20 and 20.6 sets 21; a goal with a fraction ends
    /// on a whole size too.
    /// </summary>
    static readonly TweenValue<Text> fontSize = new(static text => new(text.FontSize), static (text, value) => text.FontSize = MathF.Round((float)value.A));
    /// <summary>
    /// Typed may exceed the text, so the start is capped: 500 with 12 letters begins at 12. The
    /// cast drops fractions, so 3.9 still shows three letters.
    /// </summary>
    static readonly TweenValue<Text> typed = new(static text => new(Math.Min(text.Typed, text.Length)), static (text, value) => text.Typed = (int)value.A);

    /// <summary>
    /// Words that do not parse as a whole number, such as "12 coins", count from 0. Writing through
    /// Value also marks the words as set by code, so Translate leaves them alone.
    /// </summary>
    static readonly TweenValue<Text> number = new(
        static text => new(int.TryParse(text.Value, out var shown) ? shown : 0),
        static (text, value) => text.Value = ((int)value.A).ToString());

    public static Tween ColorTo(this Visual visual, Color to, double seconds) => visual.Loop.Tweens.Start(visual, color, new(to.AsVector4), seconds);

    public static Tween FadeTo(this Visual visual, float to, double seconds) => visual.Loop.Tweens.Start(visual, alpha, new(to), seconds);

    public static Tween FadeTo(this GroupFade group, float to, double seconds) => group.Loop.Tweens.Start(group, groupAlpha, new(to), seconds);

    public static Tween FillTo(this Picture picture, float to, double seconds) => picture.Loop.Tweens.Start(picture, amount, new(to), seconds);

    public static Tween SlideTo(this Slider slider, float to, double seconds) => slider.Loop.Tweens.Start(slider, sliding, new(to), seconds);

    /// <summary>To a position from 0, 0 lower left to 1, 1 upper right.</summary>
    public static Tween ScrollTo(this ScrollArea area, Vector2 to, double seconds) => area.Loop.Tweens.Start(area, position, new(to), seconds);

    /// <summary>So far from the start.</summary>
    public static Tween OffsetTo(this ScrollArea area, Vector2 to, double seconds) => area.Loop.Tweens.Start(area, offset, new(to), seconds);

    /// <summary>In whole steps, so that few sizes of letters are made.</summary>
    public static Tween FontSizeTo(this Text text, float to, double seconds) => text.Loop.Tweens.Start(text, fontSize, new(to), seconds);

    /// <summary>From the number that the text shows to another one, over all whole numbers between them.</summary>
    public static Tween CountTo(this Text text, int to, double seconds) => text.Loop.Tweens.Start(text, number, new(to), seconds).Whole();

    /// <summary>Types the text letter by letter, evenly.</summary>
    public static Tween Type(this Text text, double seconds)
    {
        // The reader takes its start from Typed, so without this a fully shown text would have
        // nothing left to type.
        text.Typed = 0;
        return text.Loop.Tweens.Start(text, typed, new(text.Length), seconds).With(Ease.Linear);
    }
}
