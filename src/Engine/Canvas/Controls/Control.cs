using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Something that the player can use: it answers to the pointer, sinks when it is pressed, and can be greyed.</summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerCancel
{
    const float PressedScale = 0.97f, HoveredScale = 1.02f;
    const double PressSeconds = 0.08, ReleaseSeconds = 0.18;

    static readonly TweenValue<Control> scaling = new(static control => new(control.scale), static (control, value) => control.scale = (float)value.A);

    [NotCopied] float scale = 1;
    [NotCopied] bool isOver, isPressed;

    /// <summary>Whether the player may use it. Its look stays as it is.</summary>
    public bool Clickable { get; set; } = true;

    /// <summary>Drawn in the tones of what cannot be used now. It can still be clickable, to tell why.</summary>
    public bool Greyed { get; set; }

    /// <summary>What sinks when it is pressed; without one the whole object does.</summary>
    public Graphic? Target { get; set; }

    /// <summary>Whether it would answer to the player now.</summary>
    public bool IsUsable => Clickable && IsRunning && IGate.LeadsTo(Object);

    /// <summary>The object whose look changes with the state.</summary>
    internal SceneObject Face => Target.Exists() ? Target.Object : Object;

    internal bool HasState => scale != 1 || isOver || Greyed;

    internal Look? StateLook => Greyed ? Loop.Looks.Find("Grey") : isOver ? Loop.Looks.Find("Hover") : null;

    /// <summary>How it is moved on the stage. It sinks onto its lower edge, and grows around its middle.</summary>
    internal Matrix3x2 StateShift
    {
        get
        {
            if (scale == 1)
                return Matrix3x2.Identity;

            var box = Face.Box;
            var area = box.Area;
            return Matrix3x2.CreateScale(scale, box.ToStage(scale < 1 ? new Vector2(area.Center.X, area.Bottom) : area.Center));
        }
    }

    void IPointerEnter.OnPointerEnter(Touch touch) => Show(over: true, isPressed);

    void IPointerExit.OnPointerExit(Touch touch) => Show(over: false, isPressed);

    void IPointerDown.OnPointerDown(Touch touch) => Show(over: true, pressed: true);

    void IPointerUp.OnPointerUp(Touch touch) => Show(isOver, pressed: false);

    void IPointerCancel.OnPointerCancel(Touch touch) => Show(isOver, pressed: false);

    protected internal override void OnDisabled()
    {
        (isOver, isPressed) = (false, false);
        if (scale != 1)
            Loop.Tweens.Start(this, scaling, new(1), 0).Replacing();
    }

    void Show(bool over, bool pressed)
    {
        var wasSunk = isOver && isPressed;
        (isOver, isPressed) = (over && IsUsable, pressed && IsUsable);
        var isSunk = isOver && isPressed;
        var to = isSunk ? PressedScale : isOver ? HoveredScale : 1;
        if (IsRunning && (scale != to || wasSunk != isSunk))
            Loop.Tweens.Start(this, scaling, new(to), isSunk ? PressSeconds : ReleaseSeconds).With(wasSunk ? Ease.OutBack : Ease.OutQuad).Real().Replacing();
    }
}
