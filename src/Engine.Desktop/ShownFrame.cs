using System.Runtime.InteropServices;

namespace Petalwheel.Engine.Desktop;

/// <summary>Remembers what the window shows, and finds where the next frame looks different: only that need be painted.</summary>
sealed class ShownFrame
{
    /// <summary>The painter goes through the whole list for each part. Where two have so little between them, in square units, one is quicker.</summary>
    const int MostParts = 6, Little = 4000;

    /// <summary>From this share of the window on, all of it is painted.</summary>
    const float NearlyAll = 0.8f;

    /// <summary>So many commands may come or go in one place before all that follow count as new.</summary>
    const int MostUnlike = 50;

    readonly List<Area> parts = [];
    Vertex[] vertices = [];
    DrawCommand[] commands = [];
    Area window;
    int vertexCount, commandCount, stageVersion;

    /// <summary>What commands before this one draw may be seen elsewhere too: on a sheet, or in the soft copy of the stage that fills a wide window.</summary>
    int lastCopy;

    /// <summary>The first change counts as one of the whole window.</summary>
    bool isWhole;

    /// <summary>In stage units: nothing when it looks as the last one did, and <see cref="Area.Everywhere"/> alone when all of it is to be painted. It is the one to compare with from now on.</summary>
    /// <param name="inParts">Without it only whether something has changed is found out, which is quicker.</param>
    public ReadOnlySpan<Area> FindChanges(DrawList list, Stage stage, bool inParts = true)
    {
        isWhole = !inParts;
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

    /// <summary>Goes along both lists and leaves out what has come or gone.</summary>
    void Compare(DrawList list)
    {
        var now = list.Commands;
        lastCopy = now.Length;
        while (lastCopy > 0 && now[lastCopy - 1].Kind != DrawKind.SheetOut && now[lastCopy - 1].Texture != Texture.Stage)
            lastCopy--;

        for (var (index, old) = (0, 0); !IsAll && (index < now.Length || old < commandCount);)
        {
            var (come, gone) = CountUnlike(now[index..], commands.AsSpan(old..commandCount));
            for (; come > 0; come--, index++)
                AddUnlike(index, now[index]);

            for (; gone > 0; gone--, old++)
                AddUnlike(index, commands[old]);

            if (index < now.Length && old < commandCount)
                Compare(list, index++, old++);
        }
    }

    /// <summary>Nothing more can be found.</summary>
    bool IsAll => parts is [var all] && all == window;

    /// <summary>How many commands have come and gone before both lists go on with the same thing.</summary>
    static (int Come, int Gone) CountUnlike(ReadOnlySpan<DrawCommand> now, ReadOnlySpan<DrawCommand> old)
    {
        for (var count = 0; count < MostUnlike; count++)
        {
            if (IsMet(now, count, old, 0))
                return (count, 0);

            if (IsMet(now, 0, old, count))
                return (0, count);

            if (IsMet(now, count, old, count))
                return (count, count);
        }

        return (now.Length, old.Length);

        static bool IsMet(ReadOnlySpan<DrawCommand> now, int index, ReadOnlySpan<DrawCommand> old, int oldIndex) =>
            index < now.Length && oldIndex < old.Length && IsSameThing(now[index], old[oldIndex]);
    }

    /// <summary>A clip or group that comes or goes changes what is in it, wherever that is.</summary>
    void AddUnlike(int index, in DrawCommand command) => Add(index, command.HasTriangles ? command.Area : window);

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

        area = isWhole ? window : area;
        foreach (var part in parts)
        {
            if (part.Join(area) == part)
                return;
        }

        parts.Add(area);
        while (JoinNearest())
        {
        }
    }

    /// <summary>Makes one of the two parts between which least has to be painted for nothing, if that is little or there are too many.</summary>
    bool JoinNearest()
    {
        var (one, other, least) = (0, 0, parts.Count > MostParts ? float.PositiveInfinity : Little);
        for (var i = 1; i < parts.Count; i++)
        {
            for (var j = 0; j < i; j++)
            {
                var between = SizeOf(parts[i].Join(parts[j])) - SizeOf(parts[i]) - SizeOf(parts[j]);
                if (between < least)
                    (one, other, least) = (j, i, between);
            }
        }

        if (other == 0)
            return false;

        parts[one] = parts[one].Join(parts[other]);
        parts.RemoveAt(other);
        return true;
    }

    static bool IsSameThing(in DrawCommand one, in DrawCommand other) =>
        one.Kind == other.Kind && one.IsHole == other.IsHole && one.Source == other.Source && one.Texture == other.Texture && one.Sheet == other.Sheet;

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
