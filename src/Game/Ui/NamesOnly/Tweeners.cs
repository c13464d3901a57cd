/*
 * Tweens for single properties of an object: position, scale, turn, fill, slider value, alpha and
 * colour. Most give the shared base a Current value to read and write, and a Begin that builds the
 * tween from To and Duration. The two turning ones have no Current: they keep their own vectors
 * and write out the four copying methods themselves. Components are looked up at each use, so a
 * missing one throws only when its value is touched or the tween begins.
 */
using System.Numerics;

namespace Petalwheel.Ui;

public sealed class TweenPosition : ValueTweener<Vector3>
{
    /// <summary>
    /// Decides how From and To are read: places in the world, or anchored positions. Changing it
    /// does not convert values already stored.
    /// </summary>
    public bool IsWorldSpace;

    protected override Vector3 Current
    {
        get => IsWorldSpace ? Box.Position : Box.AnchoredPosition3D;
        set
        {
            if (IsWorldSpace)
                Box.Position = value;
            else
                Box.AnchoredPosition3D = value;
        }
    }

    public static TweenPosition BeginTween(SceneObject target, Vector3 to, float duration, bool isWorldSpace) =>
        Start<TweenPosition>(target, to, duration, tweener => tweener.IsWorldSpace = isWorldSpace);

    /// <summary>
    /// The anchored tween gets only X and Y of To, while Current reads and writes Z as well.
    /// </summary>
    protected override Tween Begin() => IsWorldSpace ? this.MoveTo(To, Duration) : this.AnchorTo(To.AsVector2(), Duration);
}

public sealed class TweenScale : ValueTweener<Vector3>
{
    public TweenScale() => (From, To) = (Vector3.One, Vector3.One);

    protected override Vector3 Current { get => Place.LocalScale; set => Place.LocalScale = value; }

    public static TweenScale BeginTween(SceneObject target, Vector3 to, float duration) => Start<TweenScale>(target, to, duration);

    protected override Tween Begin() => this.ScaleTo(To, Duration);
}

/// <summary>A push that swings out.</summary>
public sealed class TweenPunchRotation : UITweenerBase
{
    /// <summary>
    /// RotationEuler is both the push given to PunchTurn and the turn that SetCurrentValueToEnd
    /// writes. Begin does not use m_originRotationEuler, which only serves to store a turn and put
    /// it back.
    /// </summary>
    public Vector3 RotationEuler, m_originRotationEuler;
    public int VibratoFactor = 10, ElasticityFactor = 1;

    public override void SetStartToCurrentValue() => m_originRotationEuler = Place.LocalTurn;
    public override void SetEndToCurrentValue() => RotationEuler = Place.LocalTurn;
    public override void SetCurrentValueToStart() => Place.LocalTurn = m_originRotationEuler;
    public override void SetCurrentValueToEnd() => Place.LocalTurn = RotationEuler;

    protected override Tween Begin() => this.PunchTurn(RotationEuler, Duration, VibratoFactor, ElasticityFactor);
}

public sealed class TweenShakeRotation : UITweenerBase
{
    /// <summary>
    /// As with the punch, Strength is the force of the shake and also what the two end methods copy
    /// from and to the object.
    /// </summary>
    public Vector3 Strength, m_originRotationEuler;
    public int VibratoFactor = 10;

    public override void SetStartToCurrentValue() => m_originRotationEuler = Place.LocalTurn;
    public override void SetEndToCurrentValue() => Strength = Place.LocalTurn;
    public override void SetCurrentValueToStart() => Place.LocalTurn = m_originRotationEuler;
    public override void SetCurrentValueToEnd() => Place.LocalTurn = Strength;

    protected override Tween Begin() => this.ShakeTurn(Strength, Duration, VibratoFactor);
}

public sealed class TweenFillAmount : ValueTweener<float>
{
    public TweenFillAmount() => (From, To) = (1, 1);

    Picture Picture => Object.Get<Picture>() ?? throw new InvalidOperationException("can't find image component");

    protected override float Current { get => Picture.Amount; set => Picture.Amount = value; }

    protected override Tween Begin() => Picture.FillTo(To, Duration);
}

public sealed class TweenSlider : ValueTweener<float>
{
    /// <summary>
    /// Only To is set here; From keeps what the base gives it.
    /// </summary>
    public TweenSlider() => To = 1;

    Slider Slider => Object.Get<Slider>() ?? throw new InvalidOperationException("can't find slider component");

    protected override float Current { get => Slider.Value; set => Slider.Value = value; }

    public static TweenSlider BeginTween(SceneObject target, float to, float duration) => Start<TweenSlider>(target, to, duration);

    protected override Tween Begin() => Slider.SlideTo(To, Duration);
}

/// <summary>Fades the whole group on the object, or only its picture or text when it has none.</summary>
public sealed class TweenAlpha : ValueTweener<float>
{
    public TweenAlpha() => (From, To) = (1, 1);

    GroupFade? Group => Object.Get<GroupFade>();
    Visual Visual => Object.Get<Visual>() ?? throw new InvalidOperationException($"{Object.Path} has nothing to fade.");

    protected override float Current
    {
        // Visual is asked for only when there is no group, so an object with a group alone does
        // not throw.
        get => Group?.Alpha ?? Visual.Alpha;
        set
        {
            if (Group is { } group)
                group.Alpha = value;
            else
                Visual.Alpha = value;
        }
    }

    /// <summary>
    /// Makes the same choice as Current, so the tween moves the alpha that Current reads.
    /// </summary>
    protected override Tween Begin() => Group?.FadeTo(To, Duration) ?? Visual.FadeTo(To, Duration);
}

public sealed class TweenColor : ValueTweener<Color>
{
    public TweenColor() => (From, To) = (Color.White, Color.White);

    Visual Visual => Object.Get<Visual>() ?? throw new InvalidOperationException($"{Object.Path} has nothing to colour.");

    /// <summary>
    /// Covers the whole colour, alpha included, so writing it also replaces the alpha part of the
    /// colour.
    /// </summary>
    protected override Color Current { get => Visual.Color; set => Visual.Color = value; }

    protected override Tween Begin() => Visual.ColorTo(To, Duration);
}
