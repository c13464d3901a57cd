using System.Runtime.InteropServices;

namespace Petalwheel.Engine.Desktop;

/// <summary>Remembers what the window shows, so that an equal frame need not be painted again.</summary>
sealed class ShownFrame
{
    Vertex[] vertices = [];
    ushort[] indices = [];
    DrawCommand[] commands = [];
    int vertexCount, indexCount, commandCount, stageVersion;

    /// <summary>Whether it would look as the last one did; if not, it is the one to compare with from now on.</summary>
    public bool Repeats(DrawList list, Stage stage)
    {
        if (stage.Version == stageVersion && IsEqual(list))
            return true;

        stageVersion = stage.Version;
        vertexCount = Keep(list.Vertices, ref vertices);
        indexCount = Keep(list.Indices, ref indices);
        commandCount = Keep(list.Commands, ref commands);
        return false;
    }

    bool IsEqual(DrawList list)
    {
        if (list.Commands.Length != commandCount || !Bytes(list.Vertices).SequenceEqual(Bytes<Vertex>(vertices.AsSpan(0, vertexCount))) || !list.Indices.SequenceEqual(indices.AsSpan(0, indexCount)))
            return false;

        for (var i = 0; i < commandCount; i++)
        {
            if (!IsEqual(list.Commands[i], commands[i]))
                return false;
        }

        return true;
    }

    static bool IsEqual(in DrawCommand one, in DrawCommand other) =>
        one.Texture == other.Texture && one.Look == other.Look && one.Sheet == other.Sheet && one.Kind == other.Kind && one.IsHole == other.IsHole
        && one.FirstVertex == other.FirstVertex && one.IndexCount == other.IndexCount && one.Area == other.Area && one.Sweep == other.Sweep
        && one.Shape == other.Shape && one.Radius == other.Radius && one.FromStage == other.FromStage;

    static int Keep<T>(ReadOnlySpan<T> now, ref T[] kept)
    {
        if (kept.Length < now.Length)
            kept = new T[now.Length * 2];

        now.CopyTo(kept);
        return now.Length;
    }

    static ReadOnlySpan<byte> Bytes<T>(ReadOnlySpan<T> values) where T : struct => MemoryMarshal.AsBytes(values);
}
