using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>How the next things are drawn: where, in which colour and look, and for whom.</summary>
public struct Brush()
{
    /// <summary>What is drawn, so that a test or the developer panel can ask back: a component or an object.</summary>
    public EngineObject? Source;

    /// <summary>From the thing's own space to the stage.</summary>
    public Matrix3x2 Place = Matrix3x2.Identity;

    public Color Color = Color.White;
    public Look? Look;

    /// <summary>It does not move just now: it is put on whole pixels, so that its edges are sharp.</summary>
    public bool Rests;

    /// <summary>Sees the world; there is none on the canvas.</summary>
    public ViewCamera? Camera;

    /// <summary>Where the canvas that it draws on is seen; there is none in the world.</summary>
    public Stage? Stage;

    /// <summary>How long a unit of the world is on the stage.</summary>
    public readonly float UnitsPerWorldUnit => Camera?.PixelsPerWorldUnit ?? (Stage is null ? 1 : Visuals.PictureUnits);

    /// <summary>Where a point of the world is seen; the canvas stands in it too.</summary>
    public readonly Vector2 See(Vector3 point) => Camera?.ToScreen(point) ?? Stage?.FromWorld(point) ?? new Vector2(point.X, point.Y);

    /// <summary>A place on the canvas, seen from the front.</summary>
    public static Matrix3x2 Flat(in Matrix4x4 place) => new(place.M11, place.M12, place.M21, place.M22, place.M41, place.M42);

    /// <summary>The same brush, moved within the thing's own space.</summary>
    public readonly Brush Moved(Vector2 by) => this with { Place = Matrix3x2.CreateTranslation(by) * Place };
}

/// <summary>A component that shows something, on the canvas or in the world. Whoever walks the tree prepares the brush: place, source, and white.</summary>
public interface IDrawn
{
    void Draw(DrawList list, Brush brush);
}
