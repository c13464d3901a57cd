using System.Numerics;

namespace Petalwheel.DevTools;

/// <summary>
/// Throws a square picture along a line onto a plane, and tells how it has to be drawn to look the same there: how wide and high, how far it leans and
/// how far it is turned.
/// </summary>
public sealed class TestImage : ToolPanel
{
    const float Parallel = 0.001f, Degree = MathF.PI / 180;
    const int Step = 5, LabelWidth = 90, Mark = 12;

    /// <summary>What stands at which angle, around the upright axis and the level one.</summary>
    readonly (string Name, int Yaw, int Pitch)[] things = [("Picture", 0, 0), ("Line", 0, 0), ("Plane", 45, 0)];

    /// <summary>Where the corners have come to lie, as the plane is seen from the front.</summary>
    Vector2[] marks = [];

    protected override string Title => "Projection";

    protected override void Update()
    {
        if (Loop.Keys.WentDown(Key.A))
            test();
    }

    protected override void DrawTool(PanelGui gui)
    {
        foreach (ref var thing in things.AsSpan())
        {
            using var row = gui.Row();
            gui.Label(thing.Name, LabelWidth);
            var half = (gui.RoomWidth - gui.Spacing) / 2;
            thing = (thing.Name, gui.Stepper(thing.Yaw, Step, half), gui.Stepper(thing.Pitch, Step, half));
        }

        if (gui.Button("Project (A)"))
            test();

        var sheet = gui.Space(gui.RoomWidth, gui.RoomWidth);
        gui.Paint(sheet, Color.White);
        foreach (var (number, mark) in marks.Index())
        {
            var place = new PanelRect(sheet.X + (int)(sheet.Width * (0.5f + mark.X / 6)), sheet.Y + (int)(sheet.Width * (0.5f - mark.Y / 6)), Mark * (number + 1), Mark * (number + 1));
            gui.Paint(place, gui.ButtonColor);
        }
    }

    void test()
    {
        var (picture, line, plane) = (TurnOf(0), TurnOf(1), TurnOf(2));
        var (right, up) = (Vector3.Transform(Vector3.UnitX, picture), Vector3.Transform(Vector3.UnitY, picture));
        var (direction, normal) = (Vector3.Transform(Vector3.UnitZ, line), Vector3.Transform(Vector3.UnitZ, plane));
        var slope = Vector3.Dot(normal, direction);
        if (MathF.Abs(slope) < Parallel)
        {
            marks = [];
            Tell("The line never meets the plane.");
            return;
        }

        Vector3[] corners = [up - right, up + right, right - up, -right - up];
        for (var i = 0; i < corners.Length; i++)
            corners[i] -= direction * Vector3.Dot(normal, corners[i]) / slope;

        var (planeRight, planeUp) = (Vector3.Transform(Vector3.UnitX, plane), Vector3.Transform(Vector3.UnitY, plane));
        marks = Array.ConvertAll(corners, corner => new Vector2(Vector3.Dot(corner, planeRight), Vector3.Dot(corner, planeUp)));
        var (top, side, bottom) = (corners[1] - corners[0], corners[0] - corners[3], corners[2] - corners[3]);
        var turned = Between(top, planeRight) * (Vector3.Dot(Vector3.Cross(planeRight, top), normal) > 0 ? -1 : 1);
        Tell($"w={top.Length() / 2:P}   h={Vector3.Cross(top, side).Length() / top.Length() / 2:P}  H={Between(side, bottom) - 90:N2}  R={turned:N2}");
    }

    Quaternion TurnOf(int thing) => Quaternion.CreateFromYawPitchRoll(things[thing].Yaw * Degree, things[thing].Pitch * Degree, 0);

    static float Between(Vector3 one, Vector3 other) => MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(one), Vector3.Normalize(other)), -1, 1)) / Degree;
}
