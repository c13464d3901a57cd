using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// The area that the game draws on, in stage units: 720 wide, 1280 high unless the window is made for a taller one. It is scaled into the window and keeps its shape.
/// </summary>
public sealed class Stage
{
    public static readonly Vector2 UsualSize = new(720, 1280);

    /// <summary>Of a long phone with round corners.</summary>
    public static readonly Vector2 TallSize = new(720, 1559);

    public Vector2 Size { get; private set; } = UsualSize;

    /// <summary>How many real pixels a stage unit covers.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The whole window in real pixels.</summary>
    public Vector2 WindowSize { get; private set; } = UsualSize;

    /// <summary>Where the stage's lower left corner lies in the window, in whole pixels from the lower left.</summary>
    public Vector2 Corner { get; private set; }

    /// <summary>Rises whenever pictures and letters must be made anew for another scale.</summary>
    public int Version { get; private set; }

    /// <summary>Fits a stage of this size into the window, in the middle.</summary>
    public void Fit(Vector2 size, Vector2 window)
    {
        if (window.X < 1 || window.Y < 1 || (size == Size && window == WindowSize))
            return;

        Size = size;
        WindowSize = window;
        PixelsPerUnit = MathF.Min(window.X / size.X, window.Y / size.Y);
        var free = window - size * PixelsPerUnit;
        Corner = new Vector2(MathF.Floor(free.X / 2), MathF.Floor(free.Y / 2));
        Version++;
    }

    public void FitWindow(Vector2 window) => Fit(Size, window);

    /// <summary>The whole window in stage units: the stage with the bars beside it.</summary>
    public Area Window => new Area(0, 0, WindowSize.X / PixelsPerUnit, WindowSize.Y / PixelsPerUnit).Moved(-Corner / PixelsPerUnit);

    public bool Contains(Vector2 point) => point is { X: >= 0, Y: >= 0 } && point.X < Size.X && point.Y < Size.Y;

    /// <summary>From the stage to the canvas in the world, which stands around the origin.</summary>
    public Vector3 ToWorld(Vector2 point) => new((point - Size / 2) / Visuals.PictureUnits, 0);

    public Vector2 FromWorld(Vector3 point) => new Vector2(point.X, point.Y) * Visuals.PictureUnits + Size / 2;

    /// <summary>The same, for places.</summary>
    internal Matrix3x2 WorldToStage => new(Visuals.PictureUnits, 0, 0, Visuals.PictureUnits, Size.X / 2, Size.Y / 2);

    /// <summary>From window pixels, counted from the lower left, to the stage: for what is measured in them.</summary>
    internal Matrix3x2 FromPixels => Matrix3x2.CreateTranslation(-Corner) * Matrix3x2.CreateScale(1 / PixelsPerUnit);

    /// <summary>From window pixels, counted from the upper left as pointers report them, to the stage.</summary>
    public Vector2 FromWindow(Vector2 pixel) => (new Vector2(pixel.X, WindowSize.Y - pixel.Y) - Corner) / PixelsPerUnit;

    public Vector2 ToWindow(Vector2 point)
    {
        var pixel = point * PixelsPerUnit + Corner;
        return new Vector2(pixel.X, WindowSize.Y - pixel.Y);
    }
}
