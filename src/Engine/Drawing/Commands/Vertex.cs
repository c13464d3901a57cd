using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>
/// One corner of what is drawn: place in stage units (origin bottom left, y up), place in the texture (0 to 1, top left first),
/// premultiplied colour and four effect strengths, both as bytes R, G, B, A from the lowest on.
/// Effects: R grey, G flash to white, B flow light.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(float x, float y, float u, float v, uint color, uint effects = 0)
{
    public float X = x, Y = y, U = u, V = v;
    public uint Color = color, Effects = effects;
}
