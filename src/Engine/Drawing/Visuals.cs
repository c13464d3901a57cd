using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>All that is shown and all cameras. Draws the world before the canvas.</summary>
public sealed class Visuals
{
    /// <summary>So many units of a picture make one unit of the world.</summary>
    public const float PictureUnits = 128;

    readonly GameLoop loop;
    readonly List<Visual> shown = [];
    readonly List<ViewCamera> cameras = [];
    Entry[] order = new Entry[256];
    long treeVersion;

    internal Visuals(GameLoop loop) => this.loop = loop;

    /// <summary>Enabled cameras, lowest depth first.</summary>
    public IReadOnlyList<ViewCamera> Cameras => cameras;

    /// <summary>The camera that looks at the world on the stage, while there is one.</summary>
    public ViewCamera? MainCamera => cameras.Find(static camera => camera.Sheet is null);

    /// <summary>Draws what a camera sees, over the whole of its size. What is about to come into view has its pictures fetched.</summary>
    public void Draw(DrawList list, ViewCamera camera)
    {
        var (seen, soon) = ViewOf(camera);
        var count = Sort(camera);
        for (var i = 0; i < count; i++)
        {
            var visual = order[i].Visual;
            var brush = new Brush { Camera = camera, Place = camera.ToCard(visual.Place), Look = camera.Grade, Rests = visual.Place.Rests && camera.Place.Rests };
            try
            {
                var bounds = visual.Bounds;
                var area = bounds.IsEmpty ? seen : bounds.Through(brush.Place);
                if (area.Meets(seen))
                    visual.Draw(list, brush);
                else if (area.Meets(soon))
                    visual.Expect(ScaleOf(brush.Place));
            }
            catch (Exception error)
            {
                Log.Exception(error, visual);
            }
        }
    }

    /// <summary>Fetches the pictures of something that is still switched off, as far as a camera will see them where it stands.</summary>
    public void Expect(SceneObject thing, ViewCamera camera)
    {
        foreach (var visual in thing.Components.OfType<Visual>())
        {
            var place = camera.ToCard(visual.Place);
            if (visual.Bounds.Through(place).Meets(ViewOf(camera).Soon))
                visual.Expect(ScaleOf(place));
        }

        foreach (var child in thing.Children.Where(static child => child.Active))
            Expect(child, camera);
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
            loop.DrawList.SheetOut();
        }
    }

    /// <summary>What is seen, with some room for what moves beyond its bounds, and what comes into view when the camera moves on.</summary>
    static (Area Seen, Area Soon) ViewOf(ViewCamera camera)
    {
        const float beside = 1 / 7f, ahead = 0.4f;
        var size = camera.PixelSize;
        var seen = camera.SeenArea.Grown(size.X * beside);
        return (seen, seen.Grown(size.X * ahead));
    }

    float ScaleOf(in Matrix3x2 place) => MathF.Sqrt(MathF.Abs(place.GetDeterminant())) * loop.Stage.PixelsPerUnit;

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
