using System.Numerics;

namespace Petalwheel.Engine;

public enum DrawKind : byte
{
    Picture,
    Text,
    Mesh,
    Line,

    /// <summary>From here on only what lies inside <see cref="DrawCommand.Area"/> shows, until the matching <see cref="ClipOut"/>.</summary>
    ClipIn,
    ClipOut,
}

/// <summary>A stretch of triangles with one texture, or a change of the clip.</summary>
public struct DrawCommand
{
    public DrawKind Kind;

    /// <summary>What it was drawn for: a component or an object, so that a test or the developer panel can ask back.</summary>
    public EngineObject? Source;

    /// <summary>Null draws plain colour.</summary>
    public Texture? Texture;

    public int FirstIndex, IndexCount;

    /// <summary>What it covers in stage units: left, bottom, right, top.</summary>
    public Vector4 Area;
}

/// <summary>
/// Everything that one frame shows, in the order of drawing, in flat memory that is used again each frame.
/// The scene writes it; the window only executes it, and a test reads what is visible from it.
/// </summary>
public sealed class DrawList
{
    Vertex[] vertices = new Vertex[4096];
    int[] indices = new int[6144];
    DrawCommand[] commands = new DrawCommand[512];
    int vertexCount, indexCount, commandCount;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCommand> Commands => commands.AsSpan(0, commandCount);

    public void Clear() => vertexCount = indexCount = commandCount = 0;
}
