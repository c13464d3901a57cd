using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Changes the corners of the picture on its object after they were made. Texts have gradients and letter spacing of their own.</summary>
public abstract class VertexEffect : Component
{
    /// <param name="corners">On the stage, their colours multiplied by alpha.</param>
    /// <param name="place">From the picture's own space to the stage.</param>
    protected internal abstract void Edit(Span<Vertex> corners, in Matrix3x2 place);
}
