using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>All that is shown and all cameras. Draws the world before the canvas.</summary>
public sealed class Visuals
{
    /// <summary>So many units of a picture make one unit of the world.</summary>
    public const float PictureUnits = 128;

    readonly GameLoop loop;
    readonly List<Visual> shown = [], animated = [];
    readonly List<ViewCamera> cameras = [];
    Entry[] order = new Entry[256];
    long treeVersion;

    internal Visuals(GameLoop loop) => this.loop = loop;

    /// <summary>Enabled cameras, lowest depth first.</summary>
    public IReadOnlyList<ViewCamera> Cameras => cameras;

    /// <summary>The camera that looks at the world on the stage, while there is one.</summary>
    public ViewCamera? MainCamera => cameras.Find(static camera => camera.Sheet is null);

    /// <summary>Draws what a camera sees, over the whole of its size.</summary>
    public void Draw(DrawList list, ViewCamera camera)
    {
        var count = Sort(camera);
        for (var i = 0; i < count; i++)
        {
            var visual = order[i].Visual;
            var brush = new Brush { Camera = camera, Place = camera.ToCard(visual.Place), Look = camera.Grade, Rests = visual.Place.Rests && camera.Place.Rests };
            try
            {
                visual.Draw(list, brush);
            }
            catch (Exception error)
            {
                Log.Exception(error, visual);
            }
        }
    }

    /// <summary>Away from the viewer, along the ground.</summary>
    internal static Vector3 GroundAhead(ViewCamera camera) => Vector3.Normalize(camera.Forward with { Y = 0 } + new Vector3(0, 0, 1e-6f));

    internal void Add(ViewCamera camera)
    {
        var place = cameras.FindIndex(other => other.Depth > camera.Depth);
        cameras.Insert(place < 0 ? cameras.Count : place, camera);
    }

    internal void Remove(ViewCamera camera) => cameras.Remove(camera);

    internal void Add(Visual visual)
    {
        visual.ListedAt = shown.Count;
        visual.Ground = visual.Object.GetAbove<GroundPoint>();
        shown.Add(visual);
        if (visual.IsAnimated)
            animated.Add(visual);
    }

    internal void Remove(Visual visual)
    {
        if (visual.ListedAt < 0)
            return;

        var last = shown[^1];
        shown[visual.ListedAt] = last;
        last.ListedAt = visual.ListedAt;
        shown.RemoveAt(shown.Count - 1);
        visual.ListedAt = -1;
        animated.Remove(visual);
    }

    internal void Animate()
    {
        var seconds = (float)loop.Clocks.GameStep;
        for (var i = 0; i < animated.Count; i++)
        {
            var visual = animated[i];
            try
            {
                visual.Animate(seconds);
            }
            catch (Exception error)
            {
                Log.Exception(error, visual);
            }
        }
    }

    internal void Draw()
    {
        foreach (var camera in cameras)
        {
            if (camera.Sheet is null)
            {
                Draw(loop.DrawList, camera);
                continue;
            }

            loop.DrawList.SheetIn(camera.Sheet);
            Draw(loop.DrawList, camera);
            loop.DrawList.TargetOut();
        }
    }

    int Sort(ViewCamera camera)
    {
        if (treeVersion != loop.TreeVersion)
        {
            treeVersion = loop.TreeVersion;
            foreach (var visual in shown)
                visual.Ground = visual.Object.GetAbove<GroundPoint>();
        }

        if (order.Length < shown.Count)
            order = new Entry[shown.Count * 2];

        var ahead = GroundAhead(camera);
        var (count, isSorted) = (0, true);
        foreach (var visual in shown)
        {
            var thing = visual.Object;
            if (thing.IsOnCanvas || (camera.Layers >> thing.RenderLayer & 1) == 0)
                continue;

            var ground = visual.Ground?.Place ?? visual.Place;
            var entry = new Entry(visual, (long)visual.SortingLayer << 32 | (uint)(visual.SortingOrder ^ int.MinValue), -Vector3.Dot(ground.Position, ahead), visual.ActivationNumber);
            isSorted &= count == 0 || order[count - 1].CompareTo(entry) <= 0;
            order[count++] = entry;
        }

        if (!isSorted)
            order.AsSpan(0, count).Sort();

        return count;
    }

    /// <param name="Nearness">Rises towards the viewer.</param>
    /// <param name="Age">Parents and elder ones come first.</param>
    readonly record struct Entry(Visual Visual, long Layer, float Nearness, long Age) : IComparable<Entry>
    {
        public int CompareTo(Entry other)
        {
            var byLayer = Layer.CompareTo(other.Layer);
            if (byLayer != 0)
                return byLayer;

            var byNearness = Nearness.CompareTo(other.Nearness);
            return byNearness != 0 ? byNearness : Age.CompareTo(other.Age);
        }
    }
}
