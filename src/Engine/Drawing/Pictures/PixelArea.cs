namespace Petalwheel.Engine;

/// <summary>A part of a picture in its own pixels, from the upper left.</summary>
public readonly record struct PixelArea(int Left, int Top, int Width, int Height);
