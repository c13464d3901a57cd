using System.Numerics;

namespace Petalwheel.Map;

/// <summary>
/// Looks down on the villa. The player drags and zooms it; let go, it glides on and comes to rest over the villa. It never moves the camera itself
/// but the pivot that carries it.
/// </summary>
public sealed class MapCamera : Component, ICameraRig
{
    /// <summary>Where the view rests, and how far it can be dragged: x, z, width, depth.</summary>
    public Vector4 camRange, camBorder;

    /// <summary>Sizes at which a zoom comes to rest, and those that it never leaves.</summary>
    public Vector2 ZoomRang = new(4, 8), ZoomBorder = new(3, 9.5f);
    public float Zooming = 0.01f;
    public Vector2 HandleSpeed = new(0.01f, 0.02f);
    public float Damping = 0.02f, Springback = 0.2f, MaxInertia = 0.5f;

    [Bind("Camera")] ViewCamera view = null!;
    [Bind("Camera/HalloweenMask")] SceneObject halloweenMask = null!;
    [NotCopied] Vector3 inertiaVector;
    [NotCopied] double draggedAt;
    [NotCopied] bool enableInertia;
    [NotCopied] Tween zooming, moving;
    [NotCopied] (Vector3 Place, float Size) goal;

    /// <summary>A taller window shows as much from left to right as the usual one, and more above and below.</summary>
    [NotCopied] float screenAdjust = 1;

    /// <summary>A window that becomes taller may show what lies beyond the villa: then the view glides back.</summary>
    [NotCopied] float seenHeight;

    public ViewCamera CurCamera => view;

    /// <summary>False while something else leads the camera.</summary>
    [NotCopied] public bool canControl { get; set; } = true;

    /// <summary>Half the height that is seen in the usual window.</summary>
    public float OrthographicSize => view.Size / screenAdjust;
    public float DefaultOrthographicSize { get; private set; }
    public Vector3 targetPosition => Place.Position;

    /// <summary>The same as the tables give it: measured from the root of the villa.</summary>
    public Vector3 targetLocalPos => Place.LocalPosition;

    /// <summary>Where it is and how much it sees; while it is led somewhere, what that will be.</summary>
    public (Vector3 Place, float Size) Goal => (moving.IsAlive ? goal.Place : targetLocalPos, zooming.IsAlive ? goal.Size : OrthographicSize);

    Vector3 ICameraRig.Target { get => targetPosition; set => LookAtPos(value, 0); }
    float ICameraRig.Size { get => OrthographicSize; set => SetOrthographicSize(value, 0); }

    /// <summary>True while a finger rests on something: until it leaves, it does not drag the villa.</summary>
    [NotCopied] public bool IsHeld { get; set; }

    /// <summary>The tutorial may hold the view still; taps count all the same.</summary>
    bool IsFree => canControl && GuideMananger.Existing is not { IsCanControl: false };

    public void SetOrthographicSize(float size, float duration)
    {
        (enableInertia, goal.Size) = (false, size);
        zooming.Kill();
        if (duration < 0.01f)
            view.Size = size * screenAdjust;
        else
            zooming = Loop.Tweens.Number(view.Size, size * screenAdjust, duration, value => view.Size = (float)value, view);
    }

    /// <summary>Sees as much at once, as far as the player may zoom.</summary>
    void SetOrthographicLimitSize(float size)
    {
        zooming.Kill();
        view.Size = Math.Clamp(size, ZoomBorder.X, ZoomBorder.Y) * screenAdjust;
    }

    /// <summary>Puts a point of the villa into the middle of the view.</summary>
    public void SetTargetLocal(Vector3 localPos, float duration)
    {
        (enableInertia, goal.Place) = (false, localPos);
        moving.Kill();
        if (duration < 0.01f)
            Place.LocalPosition = localPos;
        else
            moving = Object.LocalMoveTo(localPos, duration);
    }

    /// <summary>The same for where something stands in the world.</summary>
    public void LookAtPos(Vector3 pos, float duration) => SetTargetLocal(pos - (Place.Parent?.Position ?? default), duration);

    /// <summary>Goes to where a point is seen so far above the middle of the stage, at a size of the view.</summary>
    public void LookAtSeen(Vector3 point, float size, float above, float duration)
    {
        var away = point - view.Place.Position;
        var up = Vector3.Dot(away, view.Up) - above * 2 * size * screenAdjust / view.PixelSize.Y;
        LookAtPos(Place.Position + new Vector3(Vector3.Dot(away, view.Right), 0, up / view.Up.Z), duration);
        SetOrthographicSize(size, duration);
    }

    /// <summary>Puts what is seen at a point of the stage, or would be beyond its edges, into the middle of the view.</summary>
    public void LookAtSeen(Vector2 point, float duration) => LookAtSeen(view.ToGround(point), OrthographicSize, 0, duration);

    /// <summary>Lays the pictures of a haunted feast over the villa. They fill the view, however near the player looks.</summary>
    public void showHalloweenMask(bool show)
    {
        halloweenMask.Active = show;
        FitMask();
    }

    protected override void OnCreated()
    {
        DefaultOrthographicSize = view.Size;
        screenAdjust = view.PixelSize.Y / view.PixelSize.X / (Stage.UsualSize.Y / Stage.UsualSize.X);
        SetOrthographicSize(DefaultOrthographicSize, 0);
        seenHeight = view.SeenArea.Size.Y;
    }

    protected override void OnEnabled()
    {
        view.Enabled = true;
        Loop.Gestures.TouchStarted += Stop;
        Loop.Gestures.TouchEnded += Glide;
        Loop.Gestures.DragStarted += TellDrag;
        Loop.Gestures.Dragged += Drag;
        Loop.Gestures.Pinched += Pinch;
        Loop.Gestures.PinchEnded += Settle;
    }

    protected override void OnDisabled()
    {
        view.Enabled = false;
        Loop.Gestures.TouchStarted -= Stop;
        Loop.Gestures.TouchEnded -= Glide;
        Loop.Gestures.DragStarted -= TellDrag;
        Loop.Gestures.Dragged -= Drag;
        Loop.Gestures.Pinched -= Pinch;
        Loop.Gestures.PinchEnded -= Settle;
    }

    protected override void UpdateFixed()
    {
        if (!enableInertia)
            return;

        var place = Place.LocalPosition;
        var (low, high) = Inside(camRange);
        var back = new Vector3(Math.Clamp(place.X, low.X, high.X) - place.X, 0, Math.Clamp(place.Z, low.Y, high.Y) - place.Z) * Springback;
        Place.LocalPosition = place + inertiaVector + back;
        inertiaVector = new Vector3(Slower(inertiaVector.X), 0, Slower(inertiaVector.Z));
        enableInertia = (inertiaVector + back).LengthSquared() > 1e-6f;
    }

    protected override void UpdateLate()
    {
        FitMask();
        if (seenHeight == view.SeenArea.Size.Y)
            return;

        seenHeight = view.SeenArea.Size.Y;
        enableInertia |= canControl;
    }

    void FitMask()
    {
        if (halloweenMask.Active)
            halloweenMask.Place.LocalScale = new Vector3(new Vector2(Visuals.PictureUnits / view.PixelsPerWorldUnit), 1);
    }

    void Stop(Gesture touch)
    {
        (enableInertia, inertiaVector) = (false, default);
        if (canControl)
            Pointer.SendUp<IPointerDown>(touch.Picked, default, static (taker, pressed) => taker.OnPointerDown(pressed));
    }

    void Glide(Gesture touch)
    {
        const double rest = 0.1;

        // Who has held the villa still before letting go throws it nowhere.
        if (Clocks.Real - Clocks.RealStep - draggedAt > rest)
            inertiaVector = default;

        enableInertia = canControl && !IsHeld;
        IsHeld &= touch.Touches > 1;
        if (canControl)
            Pointer.SendUp<IPointerUp>(touch.Picked, default, static (taker, released) => taker.OnPointerUp(released));
    }

    void TellDrag(Gesture drag)
    {
        if (IsFree)
            Pointer.SendUp<IBeginDrag>(drag.Picked, default, static (taker, dragged) => taker.OnBeginDrag(dragged));
    }

    void Drag(Gesture drag)
    {
        const double shortestFrame = 0.01;
        if (!IsFree || IsHeld || drag.Touches > 1)
            return;

        moving.Kill();
        draggedAt = Clocks.Real;
        var scale = view.Size / (view.PixelSize.Y / 200);
        var step = new Vector3(-HandleSpeed.X * drag.Change.X, 0, -HandleSpeed.Y * drag.Change.Y) * scale;

        // It glides in even steps, while the finger comes further in a longer frame.
        var speed = step * (float)(Clocks.FixedStep / Math.Max(Clocks.RealStep, shortestFrame));
        inertiaVector = Vector3.Clamp(speed, new Vector3(-MaxInertia), new Vector3(MaxInertia));
        var (low, high) = Inside(camBorder);
        var place = Place.LocalPosition + step;
        Place.LocalPosition = place with { X = Math.Clamp(place.X, low.X, high.X), Z = Math.Clamp(place.Z, low.Y, high.Y) };
    }

    void Pinch(Gesture pinch)
    {
        if (IsFree)
            SetOrthographicLimitSize(OrthographicSize - pinch.PinchChange * Zooming);
    }

    void Settle(Gesture pinch)
    {
        if (!IsFree)
            return;

        if (Math.Clamp(OrthographicSize, ZoomRang.X, ZoomRang.Y) is var rest && rest != OrthographicSize)
            SetOrthographicSize(rest, 0.2f);

        enableInertia = true;
    }

    float Slower(float speed) => MathF.Sign(speed) * Math.Max(0, MathF.Abs(speed) - Damping);

    /// <summary>
    /// Where the pivot may be for the view to stay inside a rectangle of the ground. A view that is wider than it stays in its middle.
    /// The country goes on at both sides, but not above and below: there counts what the window shows.
    /// </summary>
    (Vector2 Low, Vector2 High) Inside(Vector4 ground)
    {
        var half = new Vector2(view.PixelSize.X, view.SeenArea.Size.Y / MathF.Max(0.1f, -view.Forward.Y)) * (view.Size / view.PixelSize.Y);
        var (low, high) = (new Vector2(ground.X, ground.Y) + half, new Vector2(ground.X + ground.Z, ground.Y + ground.W) - half);
        var middle = (low + high) / 2;
        return (Vector2.Min(low, middle), Vector2.Max(high, middle));
    }
}
