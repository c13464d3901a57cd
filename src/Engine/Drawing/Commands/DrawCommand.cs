using System.Numerics;

namespace Petalwheel.Engine;

public enum DrawKind : byte
{
    Picture,
    Text,
    Mesh,
    Line,

    /// <summary>From here on only what lies inside <see cref="DrawCommand.Area"/> shows, until the matching <see cref="ClipOut"/>. Clips within clips add up.</summary>
    ClipIn,
    ClipOut,

    /// <summary>What follows is drawn for itself, and then as one picture in the command's colour at the matching <see cref="GroupOut"/>.</summary>
    GroupIn,
    GroupOut,

    /// <summary>What follows is drawn on <see cref="DrawCommand.Sheet"/>, in its pixels.</summary>
    SheetIn,
    SheetOut,
}

/// <summary>A stretch of triangles with one texture and look, or a change of where things are drawn.</summary>
public struct DrawCommand
{
    public DrawKind Kind;

    /// <summary>A clip that shows only what lies outside of it.</summary>
    public bool IsHole;

    /// <summary>What it was drawn for: a component or an object, so that a test or the developer panel can ask back.</summary>
    public EngineObject? Source;

    public Texture? Texture;
    public Look? Look;
    public RenderSheet? Sheet;

    /// <summary>The indices count from this vertex on.</summary>
    public int FirstVertex;
    public int FirstIndex, IndexCount;

    /// <summary>Its own vertices begin here and end where those of the next command do, counted from the first of the list.</summary>
    public int FirstCorner;

    /// <summary>What it covers in stage units, without regard to clips.</summary>
    public Area Area;

    /// <summary>The colour it was drawn in, its look included, before it was multiplied by alpha.</summary>
    public Color Color;

    /// <summary>A band of light that runs over the picture just now, in its own space from 0, 0 to 1, 1; see <see cref="LightSweep"/>.</summary>
    public Vector4 Sweep;

    /// <summary>Of a clip: its rectangle and round corners in its own space, and the way from the stage to there.</summary>
    public Area Shape;
    public float Radius;
    public Matrix3x2 FromStage;

    public readonly bool HasTriangles => Kind <= DrawKind.Line;
}
