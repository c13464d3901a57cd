using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The player's hands: presses, drags and keys, each with the frames that it takes.</summary>
public partial class TestHost
{
    const int FramesOfDrag = 6;

    /// <summary>Paths are told from here: the canvas, unless a test has opened something on it.</summary>
    public SceneObject Root { get => field.Existing() ?? Canvas.Object; set; } = null!;

    /// <summary>The main canvas; made when there is none.</summary>
    public Canvas Canvas => Loop.Canvases.Main ?? Canvas.Make();

    /// <summary>Puts a copy of a template on the canvas. Paths are told from it from now on.</summary>
    public SceneObject Open(string template)
    {
        Root = Loop.Assets.Copy(template, Canvas.Object) ?? throw new InvalidOperationException($"There is no template {template}.");
        Frame();
        return Root;
    }

    /// <summary>The object at a path below <see cref="Root"/>, or from the top when it begins with a stroke.</summary>
    public SceneObject Find(string path) =>
        (path.StartsWith('/') ? Loop.Scenes.Find(path, inactiveToo: true) : path == "" ? Root : Root.Child(path))
        ?? throw new InvalidOperationException($"There is no '{path}' below {Root.Path}");

    /// <summary>Presses the middle of a thing and lets go. Fails when something else would catch it, and tells what.</summary>
    public void Press(string path) => PressAt(PointOf(path));

    public void PressAt(Vector2 point)
    {
        Down(point);
        Frame();
        Up();
        Frame();
    }

    /// <summary>Presses what is seen at a point of the world.</summary>
    public void PressWorld(Vector3 point) =>
        PressAt((Loop.Visuals.MainCamera ?? throw new InvalidOperationException("No camera looks at the world.")).ToScreen(point));

    /// <summary>Drags from the first point through all others, some frames for each way.</summary>
    public void Drag(params ReadOnlySpan<Vector2> points)
    {
        Down(points[0]);
        Frame();
        for (var i = 1; i < points.Length; i++)
        {
            for (var step = 1; step <= FramesOfDrag; step++)
            {
                MoveTo(Vector2.Lerp(points[i - 1], points[i], (float)step / FramesOfDrag));
                Frame();
            }
        }

        Up();
        Frame();
    }

    public void Drag(string path, Vector2 by)
    {
        var start = PointOf(path);
        Drag(start, start + by);
    }

    /// <summary>Puts a finger down; the frame that notices it is up to the test.</summary>
    public void Down(Vector2 point, int finger = 0) => Report(InputKind.Pressed, point, finger);

    public void MoveTo(Vector2 point, int finger = 0) => Report(InputKind.Moved, point, finger);

    /// <summary>Lifts a finger where it is, or at another point.</summary>
    public void Up(Vector2? point = null, int finger = 0) => Report(InputKind.Released, point ?? fingers[finger], finger);

    /// <summary>Turns the wheel by so many notches, upwards positive.</summary>
    public void Wheel(Vector2 point, float notches)
    {
        Loop.Input.Report(new InputNote(InputKind.Wheel, point, Wheel: notches));
        Frame();
    }

    public void Press(Key key)
    {
        Loop.Input.Report(new InputNote(InputKind.KeyDown, Key: key));
        Frame();
        Loop.Input.Report(new InputNote(InputKind.KeyUp, Key: key));
        Frame();
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            Loop.Input.Report(new InputNote(InputKind.Character, Character: letter));

        Frame();
    }

    readonly Dictionary<int, Vector2> fingers = [];

    void Report(InputKind kind, Vector2 point, int finger)
    {
        fingers[finger] = point;
        Loop.Input.Report(new InputNote(kind, point, finger, At: Loop.Clocks.Real));
    }

    /// <summary>The middle of a thing, where a press on it would land.</summary>
    Vector2 PointOf(string path)
    {
        var thing = Find(path);
        if (!thing.IsActiveInTree)
            throw new InvalidOperationException($"{thing.Path} cannot be pressed: it is hidden.");

        if (Loop.InputBlocks.All is [var hold, ..])
            throw new InvalidOperationException($"{thing.Path} cannot be pressed: '{hold.Name}' blocks the input.");

        var point = thing.Box.StageCenter;
        var top = Loop.Canvases.Top(point);
        var taker = Pointer.FindTaker<IPointerKind>(thing);
        if (top is not null && (top == thing || top.IsBelow(thing) || (taker is not null && Pointer.FindTaker<IPointerKind>(top) == taker)))
            return point;

        throw new InvalidOperationException($"{thing.Path} cannot be pressed: {top?.Path ?? "nothing"} catches what is pressed at {point}.");
    }
}
