using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// A window on the canvas into a small studio of its own, where a figure stands. What is put below <see cref="Container"/> is seen; shadows and
/// wallpapers belong below <see cref="Studio"/>. A drag turns the figure.
/// </summary>
[MakesObject]
public sealed class FigureView : Graphic, IDrag, IEndDrag
{
    const float WidestTurn = 35, TurnPerUnit = 0.25f, FirstStudio = -2000, BetweenStudios = 100;
    const double SpringsBack = 0.3;

    static readonly TweenValue<FigureView> aim = new(
        static view => new(view.Turn, view.Distance, view.Offset.X, view.Offset.Y),
        static (view, value) => (view.Turn, view.Distance, view.Offset) = ((float)value.A, (float)value.B, new Vector2((float)value.C, (float)value.D)));

    [NotCopied] SceneObject? studio, container;
    [NotCopied] ViewCamera? camera;
    [NotCopied] Sprite? picture;

    /// <summary>Degrees that the figure has turned.</summary>
    public float Turn { get; set; }

    /// <summary>World units from the lower to the upper edge.</summary>
    public float Distance { get; set; } = 7.2f;

    /// <summary>The point of the studio that is seen in the middle: sideways, and above the ground.</summary>
    public Vector2 Offset { get; set; } = new(0, 3.3f);

    /// <summary>The player may turn the figure.</summary>
    public bool CanTurn { get; set; } = true;

    public SceneObject Studio => studio.Existing() ?? Build();

    public SceneObject Container
    {
        get
        {
            _ = Studio;
            return container!;
        }
    }

    /// <summary>Moves everything that is seen to another view of it.</summary>
    public Tween AimTo(float turn, float distance, Vector2 offset, double seconds) =>
        Loop.Tweens.Start(this, aim, new(turn, distance, offset.X, offset.Y), seconds).Replacing();

    /// <summary>A picture of the studio, without what lies before or behind the view.</summary>
    public Photo Photograph()
    {
        Aim();
        return camera!.Photograph();
    }

    void IDrag.OnDrag(Touch touch)
    {
        const float further = 15;
        if (CanTurn)
            Turn = Math.Clamp(Turn + touch.Movement.X * TurnPerUnit, -WidestTurn - further, WidestTurn + further);
    }

    void IEndDrag.OnEndDrag(Touch touch)
    {
        if (MathF.Abs(Turn) > WidestTurn)
            AimTo(Math.Clamp(Turn, -WidestTurn, WidestTurn), Distance, Offset, SpringsBack);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Studio.Active = true;
    }

    /// <summary>What nobody sees needs no memory. Without any sheet the camera would look onto the stage when it comes back.</summary>
    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        studio.Existing()?.Active = false;
        camera?.Sheet?.Drop();
        camera?.Sheet = new RenderSheet(1, 1);
        picture = null;
    }

    protected internal override void OnDestroyed() => studio.Existing()?.Destroy();

    protected internal override void UpdateLate() => Aim();

    protected override void Fill(DrawList list, in Brush brush)
    {
        if (picture is not null)
            list.Picture(brush, picture, Box.Area);
    }

    void Aim()
    {
        _ = Studio;
        var (width, height) = ((int)MathF.Ceiling(Box.Width * Loop.Stage.PixelsPerUnit), (int)MathF.Ceiling(Box.Height * Loop.Stage.PixelsPerUnit));
        if (width < 1 || height < 1)
            return;

        if (camera!.Sheet is not { } sheet || sheet.Width != width || sheet.Height != height)
        {
            camera.Sheet?.Drop();
            camera.Sheet = sheet = new RenderSheet(width, height);
            picture = new Sprite("figure", Box.Size, sheet.Texture);
        }

        camera.Size = Distance / 2;
        camera.Place.LocalPosition = new Vector3(Offset, -10);
        TurnAll(container!);
    }

    void TurnAll(SceneObject thing)
    {
        thing.Get<SheetFigure>()?.Facing = Turn;
        for (var i = 0; i < thing.Children.Count; i++)
            TurnAll(thing.Children[i]);
    }

    /// <summary>Each stands far from the villa and from all others, also from those that are hidden now.</summary>
    SceneObject Build()
    {
        var place = FirstStudio;
        while (Loop.Scenes.Everything().Any(other => MathF.Abs(other.Place.Position.X - place) < BetweenStudios / 2))
            place -= BetweenStudios;

        studio = new SceneObject($"Studio of {Object.Name}");
        studio.Place.Position = new Vector3(place, 0, 0);
        container = new SceneObject("Container", studio);
        camera = new SceneObject("Camera", studio).Add<ViewCamera>();
        camera.Sheet = new RenderSheet(1, 1);
        return studio;
    }
}
