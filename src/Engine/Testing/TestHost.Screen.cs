using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>The player's eyes: what the last frame shows, read from its draw list.</summary>
public partial class TestHost
{
    const int SamplesAcross = 5;
    const float Opaque = 0.95f;

    /// <summary>Whether any of a thing and what is below it can be seen: drawn, inside its clips, and not all under something opaque.</summary>
    public bool Shows(string path)
    {
        var thing = Find(path);
        return thing.IsActiveInTree && SeenParts(thing).Any(part => IsOpen(part.Area, part.Command));
    }

    /// <summary>What it covers on the stage, with what is below it, as far as its clips leave it.</summary>
    public Area WhereIs(string path)
    {
        var area = Area.Nothing;
        foreach (var part in SeenParts(Find(path)))
            area = area.Join(part.Area);

        return area.IsEmpty ? default : area;
    }

    /// <summary>What can be read on a thing, or on the first text below it.</summary>
    public string TextOf(string path) => Part<Text>(path).Shown;

    /// <summary>The name of the picture on a thing, or on the first one below it.</summary>
    public string? SpriteOf(string path) => Part<Picture>(path).Sprite?.Name;

    /// <summary>The name of the look that a thing was drawn with.</summary>
    public string LookOf(string path)
    {
        var thing = Find(path);
        foreach (var command in Loop.DrawList.Commands)
        {
            if (command.HasTriangles && ObjectOf(command.Source) is { } source && (source == thing || source.IsBelow(thing)))
                return command.Look?.Name ?? "none";
        }

        throw new InvalidOperationException($"{thing.Path} is not drawn.");
    }

    /// <summary>The object whose picture or text lies on top at a point.</summary>
    public SceneObject? TopAt(Vector2 point)
    {
        SceneObject? top = null;
        var commands = Loop.DrawList.Commands;
        for (var i = 0; i < commands.Length; i++)
        {
            if (commands[i].HasTriangles && ObjectOf(commands[i].Source) is { } thing && IsInClips(i, point) && IsDrawnAt(commands[i], point))
                top = thing;
        }

        return top;
    }

    /// <summary>Whether the first thing is drawn after all of the second.</summary>
    public bool IsInFront(string path, string other) => SeenParts(Find(path)).Min(part => part.Command) > SeenParts(Find(other)).Max(part => part.Command);

    /// <summary>Saves what the last frame shows, to be looked at. Only then pictures are drawn, which no other test needs; no time passes.</summary>
    public void SavePicture(string file)
    {
        if (Loop.Pictures.Loading == PictureLoading.Never)
        {
            Loop.Pictures.LoadAtOnce();
            Loop.RunFrame(0);
            Loop.RunFrame(0);
        }

        new SoftPainter().Save(file, Loop.DrawList, Loop.Stage, Color.White);
    }

    static SceneObject? ObjectOf(EngineObject? source) => source switch
    {
        Component component => component.Object,
        _ => source as SceneObject,
    };

    T Part<T>(string path) where T : Component =>
        Find(path).GetBelow<T>(inactiveToo: false) ?? throw new InvalidOperationException($"{path} shows no {typeof(T).Name}.");

    List<(Area Area, int Command)> SeenParts(SceneObject thing)
    {
        List<(Area, int)> parts = [];
        var commands = Loop.DrawList.Commands;
        for (var i = 0; i < commands.Length; i++)
        {
            if (!commands[i].HasTriangles || commands[i].Color.A <= 0 || ObjectOf(commands[i].Source) is not { } source || (source != thing && !source.IsBelow(thing)))
                continue;

            var area = commands[i].Area.Overlap(ClipAt(i));
            if (!area.IsEmpty)
                parts.Add((area, i));
        }

        return parts;
    }

    /// <summary>What the clips around a command leave of the stage.</summary>
    Area ClipAt(int command)
    {
        var area = new Area(0, 0, Loop.Stage.Size.X, Loop.Stage.Size.Y);
        var closed = 0;
        for (var i = command - 1; i >= 0; i--)
        {
            ref readonly var other = ref Loop.DrawList.Commands[i];
            if (other.Kind == DrawKind.ClipOut)
                closed++;
            else if (other.Kind == DrawKind.ClipIn && closed > 0)
                closed--;
            else if (other.Kind == DrawKind.ClipIn && !other.IsHole)
                area = area.Overlap(other.Area);
        }

        return area;
    }

    /// <summary>Whether any point of an area is free of opaque pictures that were drawn later.</summary>
    bool IsOpen(Area area, int after)
    {
        for (var i = 0; i < SamplesAcross * SamplesAcross; i++)
        {
            var point = new Vector2(area.Left, area.Bottom) + area.Size * (new Vector2(i % SamplesAcross, i / SamplesAcross) + new Vector2(0.5f)) / SamplesAcross;
            if (!IsCovered(point, after))
                return true;
        }

        return false;
    }

    bool IsCovered(Vector2 point, int after)
    {
        var commands = Loop.DrawList.Commands;
        for (var i = after + 1; i < commands.Length; i++)
        {
            if (commands[i] is { Kind: DrawKind.Picture, Source: Picture picture, Color.A: >= Opaque } && IsInClips(i, point)
                && picture.AlphaAt(picture.Box.FromStage(point)) >= Opaque)
                return true;
        }

        return false;
    }

    bool IsInClips(int command, Vector2 point)
    {
        var closed = 0;
        for (var i = command - 1; i >= 0; i--)
        {
            ref readonly var other = ref Loop.DrawList.Commands[i];
            if (other.Kind == DrawKind.ClipOut)
                closed++;
            else if (other.Kind == DrawKind.ClipIn && closed > 0)
                closed--;
            else if (other.Kind == DrawKind.ClipIn && other.Shape.Contains(Vector2.Transform(point, other.FromStage)) == other.IsHole)
                return false;
        }

        return true;
    }

    bool IsDrawnAt(in DrawCommand command, Vector2 point)
    {
        var corners = Loop.DrawList.Vertices[command.FirstVertex..];
        var indices = Loop.DrawList.Indices.Slice(command.FirstIndex, command.IndexCount);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (Side(indices[i], indices[i + 1], corners), Side(indices[i + 1], indices[i + 2], corners), Side(indices[i + 2], indices[i], corners));
            if ((a >= 0 && b >= 0 && c >= 0) || (a <= 0 && b <= 0 && c <= 0))
                return true;
        }

        return false;

        float Side(int from, int to, ReadOnlySpan<Vertex> corners) =>
            (corners[to].X - corners[from].X) * (point.Y - corners[from].Y) - (corners[to].Y - corners[from].Y) * (point.X - corners[from].X);
    }
}
