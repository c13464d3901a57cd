using System.Runtime.InteropServices;

namespace Petalwheel.Engine.Desktop;

/// <summary>Remembers what the window shows, and finds where the next frame looks different: only that need be painted.</summary>
sealed class ShownFrame
{
    /// <summary>The painter goes through the whole list for each part.</summary>
    const int MostParts = 4;

    /// <summary>Two parts become one when the area around both is hardly larger than they are. When nearly all of the window is different, all of it counts as such.</summary>
    const float HardlyLarger = 1.25f, NearlyAll = 0.8f;

    readonly List<Area> parts = [];
    Vertex[] vertices = [];
    DrawCommand[] commands = [];
    Area window;
    int vertexCount, commandCount, stageVersion;

    /// <summary>What commands before this one draw may be seen elsewhere too: on a sheet, or in the soft copy of the stage that fills a wide window.</summary>
    int lastCopy;

    /// <summary>In stage units: nothing when it looks as the last one did, and <see cref="Area.Everywhere"/> alone when all of it is to be painted. It is the one to compare with from now on.</summary>
    public ReadOnlySpan<Area> FindChanges(DrawList list, Stage stage)
    {
        parts.Clear();
        window = stage.Window;
        if (stage.Version == stageVersion)
            Compare(list);
        else
            parts.Add(window);

        var changed = 0f;
        foreach (var part in parts)
            changed += SizeOf(part);

        if (changed > SizeOf(window) * NearlyAll)
        {
            parts.Clear();
            parts.Add(Area.Everywhere);
        }

        stageVersion = stage.Version;
        vertexCount = Keep(list.Vertices, ref vertices);
        commandCount = Keep(list.Commands, ref commands);
        return CollectionsMarshal.AsSpan(parts);
    }

    /// <summary>Both lists begin and end alike. What lies between, because something came or went there, counts as new.</summary>
    void Compare(DrawList list)
    {
        var now = list.Commands;
        lastCopy = now.Length;
        while (lastCopy > 0 && now[lastCopy - 1].Kind != DrawKind.SheetOut && now[lastCopy - 1].Texture != Texture.Stage)
            lastCopy--;

        var (first, end, oldEnd) = (0, now.Length, commandCount);
        for (; first < Math.Min(end, oldEnd) && IsSameThing(now[first], commands[first]); first++)
            Compare(list, first, first);

        for (; first < Math.Min(end, oldEnd) && IsSameThing(now[end - 1], commands[oldEnd - 1]); end--, oldEnd--)
            Compare(list, end - 1, oldEnd - 1);

        for (var i = first; i < end; i++)
            Add(i, now[i].Area);

        foreach (ref readonly var command in commands.AsSpan(first..oldEnd))
            Add(first, command.Area);
    }

    /// <summary>All that a look does stands in the corners, except how it mixes with what lies below. Which corners make a triangle follows from their number.</summary>
    void Compare(DrawList list, int index, int oldIndex)
    {
        ref readonly var now = ref list.Commands[index];
        ref readonly var old = ref commands[oldIndex];
        if (now.Area == old.Area && now.IndexCount == old.IndexCount && now.Look?.Multiplies == old.Look?.Multiplies && now.Sweep == old.Sweep && now.FromStage == old.FromStage
            && now.Shape == old.Shape && now.Radius == old.Radius && now.Texture is null or { Changes.IsEmpty: true }
            && CornersOf(list.Commands, index, list.Vertices).SequenceEqual(CornersOf(commands.AsSpan(0, commandCount), oldIndex, vertices.AsSpan(0, vertexCount))))
            return;

        Add(index, now.Area);
        Add(index, old.Area);
    }

    void Add(int index, Area area)
    {
        area = index < lastCopy ? window : area.Overlap(window);
        if (area.IsEmpty)
            return;

        while (FindNearest(area) is var nearest and >= 0)
        {
            area = area.Join(parts[nearest]);
            parts.RemoveAt(nearest);
        }

        parts.Add(area);
    }

    /// <summary>The part that it should be joined with; -1 when it is better left alone.</summary>
    int FindNearest(Area area)
    {
        var (nearest, least) = (-1, parts.Count < MostParts ? HardlyLarger : float.PositiveInfinity);
        for (var i = 0; i < parts.Count; i++)
        {
            var growth = SizeOf(area.Join(parts[i])) / (SizeOf(area) + SizeOf(parts[i]));
            if (growth < least)
                (nearest, least) = (i, growth);
        }

        return nearest;
    }

    static bool IsSameThing(in DrawCommand one, in DrawCommand other) =>
        one.Kind == other.Kind && one.Source == other.Source && one.Texture == other.Texture && one.Sheet == other.Sheet;

    static float SizeOf(Area area) => area.Width * area.Height;

    static ReadOnlySpan<byte> CornersOf(ReadOnlySpan<DrawCommand> commands, int index, ReadOnlySpan<Vertex> all)
    {
        var end = index + 1 < commands.Length ? commands[index + 1].FirstCorner : all.Length;
        return MemoryMarshal.AsBytes(all[commands[index].FirstCorner..end]);
    }

    static int Keep<T>(ReadOnlySpan<T> now, ref T[] kept)
    {
        if (kept.Length < now.Length)
            kept = new T[now.Length * 2];

        now.CopyTo(kept);
        return now.Length;
    }
}
