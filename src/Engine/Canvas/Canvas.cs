using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The root of a tree of rectangles, as large as the stage. In the world it stands around the origin, scaled down.</summary>
public sealed class Canvas : Component
{
    int stageVersion = -1;

    /// <summary>Measured in real pixels, as large as the window, and above everything else.</summary>
    public bool InPixels
    {
        get;
        set
        {
            field = value;
            stageVersion = -1;
        }
    }

    /// <summary>Makes an empty one.</summary>
    public static Canvas Make(string name = "Canvas", SceneObject? parent = null) => new SceneObject(name, parent, onCanvas: true).Add<Canvas>();

    protected internal override void OnCreated() => Fit();

    protected internal override void OnEnabled()
    {
        Fit();
        Loop.Canvases.Add(this);
    }

    protected internal override void OnDisabled() => Loop.Canvases.Remove(this);

    /// <summary>Takes the size of the stage when that has another one.</summary>
    internal void Fit()
    {
        var stage = Loop.Stage;
        if (stageVersion == stage.Version)
            return;

        stageVersion = stage.Version;
        var unit = InPixels ? 1 / stage.PixelsPerUnit : 1;
        Box.Anchor = Box.Pivot = new Vector2(0.5f);
        Box.Size = InPixels ? stage.WindowSize : stage.Size;
        Box.LocalScale = new Vector3(unit / Visuals.PictureUnits);
        Box.Position = InPixels ? stage.ToWorld((stage.WindowSize / 2 - stage.Corner) * unit) : Vector3.Zero;
    }
}
