/*
 * Flattens trees of canvas objects into one list of entries, each pointing by index into a list of
 * surroundings: the clips, fades, control states and unseen plates around it. For every picture
 * and every touch query the plan is rebuilt by Clear, then Add for each root, then Sort. Draw
 * walks the entries forwards, entering and leaving surroundings as they change, and Find walks
 * them backwards. The indexes hold only until the next Clear.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.Engine;

/// <summary>
/// Everything on some canvases in the order of drawing, each with what lies around it. The picture is drawn along it, and a touch looks for
/// what it meets in the opposite direction, so both always agree.
/// </summary>
sealed class CanvasPlan(Stage stage)
{
    /// <summary>How far outlines, shadows and long words may stand out of their rectangles.</summary>
    const float Overhang = 150;

    readonly List<Entry> entries = [];
    /// <summary>
    /// Forms a forest: Parent is an index into this same list, or -1, and a parent is added before
    /// its children.
    /// </summary>
    readonly List<Surrounding> surroundings = [];
    readonly List<bool> meets = [];
    /// <summary>
    /// Controls whose face is another object. They wait here until the walk reaches that face.
    /// </summary>
    readonly List<Control> faces = [];
    readonly List<ScrollArea> areas = [];
    bool isSorted = true;

    public void Clear()
    {
        entries.Clear();
        surroundings.Clear();
        faces.Clear();
        areas.Clear();
        isSorted = true;
    }

    public void Add(SceneObject root) => Add(root, -1, 0, true);

    /// <summary>Puts what has an order of its own where it belongs.</summary>
    public void Sort()
    {
        // This sort does not keep equal items in order, so entries carry a Number that does.
        if (!isSorted)
            CollectionsMarshal.AsSpan(entries).Sort(static (one, other) => one.CompareTo(other));
    }

    public void Draw(DrawList list)
    {
        var open = -1;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            // Skipped before Change, so that nothing hidden opens a clip or a group.
            if (entry.Around >= 0 && surroundings[entry.Around].IsHidden)
                continue;

            var brush = BrushFor(entry.Thing, entry.Around);
            // Only graphics know their bounds; other drawn things are not left out here.
            if (entry.Drawn is Graphic graphic && !graphic.Bounds.Through(brush.Place).Grown(Overhang).Meets(SeenFrom(entry.Around)))
                continue;

            if (entry.Around != open)
                Change(list, ref open, entry.Around);

            // An error in one entry is logged and the walk goes on, so the rest is drawn and open
            // clips and groups are still closed at the end.
            var mark = entry.Thing.Loop.Memory.Begin();
            try
            {
                entry.Drawn.Draw(list, brush);
            }
            catch (Exception error)
            {
                Log.Exception(error, entry.Drawn as EngineObject);
            }

            entry.Thing.Loop.Memory.End(mark, entry.Drawn, ".Draw");
        }

        Change(list, ref open, -1);
    }

    /// <summary>The objects whose graphics catch a touch at a point, the topmost first. What takes touches on all of the stage takes those beside it too.</summary>
    public void Find(Vector2 point, List<SceneObject> found, int most = int.MaxValue)
    {
        // One answer for each surrounding: whether the point lies within it and all clips around
        // it. Going upwards works because a parent has the lower index.
        meets.Clear();
        for (var i = 0; i < surroundings.Count; i++)
            meets.Add((surroundings[i].Parent < 0 || meets[surroundings[i].Parent]) && (!surroundings[i].IsClip || surroundings[i].Thing.Box.Covers(point)));

        // What is already in the list counts towards the limit, so a list filled by one plan can
        // stop the search in the next.
        for (var i = entries.Count - 1; i >= 0 && found.Count < most; i--)
        {
            var entry = entries[i];
            if (entry is { IsTouchable: true, Drawn: Graphic graphic } && Catches(graphic, point, entry.Around < 0 || meets[entry.Around]))
                found.Add(entry.Thing);
        }
    }

    bool Catches(Graphic graphic, Vector2 point, bool isInClips)
    {
        // There are two ways to be hit: inside all clips and on the graphic itself, or beside the
        // stage when the graphic fills the stage.
        if (!graphic.TakesTouches || !((isInClips && graphic.IsMetAt(graphic.Box.FromStage(point))) || (!stage.Contains(point) && FillsStage(graphic.Box))))
            return false;

        var parts = graphic.Object.Components;
        for (var i = 0; i < parts.Count; i++)
        {
            // A single running filter that refuses is enough to let the touch through to what lies
            // beneath.
            if (parts[i] is ITouchFilter filter && parts[i].IsRunning && !filter.Catches(point))
                return false;
        }

        return true;
    }

    /// <summary>
    /// Testing one unit inside two opposite corners lets a box pass that falls slightly short. On a
    /// stage of 1000 by 600 the points are (1, 1) and (999, 599).
    /// </summary>
    bool FillsStage(Box box) => box.Covers(Vector2.One) && box.Covers(stage.Size - Vector2.One);

    void Add(SceneObject thing, int around, long key, bool isTouchable)
    {
        // Returning here leaves out everything below an inactive object too.
        if (!thing.IsActiveInTree)
            return;

        var parts = thing.Components;
        var (clip, plate, hasVisuals, fading, first) = ((Component?)null, (Picture?)null, false, -1, entries.Count);
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (!part.IsRunning)
                continue;

            hasVisuals |= part is IDrawn;
            // The order of the components counts, because each case builds on the surroundings
            // left by the one before. A Spill drops all of them, so a fade listed before it has no
            // effect on this object, while one listed after it has.
            switch (part)
            {
                case ClipBox:
                    clip = part;
                    break;
                case Spill:
                    around = -1;
                    break;
                case Picture { Sprite.IsMissing: true } picture:
                    plate = picture;
                    break;
                case ScrollArea area:
                    areas.Add(area);
                    break;
                case GroupFade { Alpha: < 1 } fade:
                    around = fading = Surround(around, thing, fade, fade.Alpha <= 0);
                    break;
                case Control { HasState: true } control when control.Face == thing:
                    around = Change(around, control);
                    break;
                case Control { HasState: true } control:
                    faces.Add(control);
                    break;
                // Replaces the inherited key for this object and all below it, but touches can
                // only be turned off: an order further down cannot turn them on again.
                case DrawOrder order:
                    key = KeyOf(order.SortingLayer, order.SortingOrder);
                    isTouchable &= order.TakesTouches;
                    break;
            }
        }

        foreach (var control in faces)
        {
            if (control.Face == thing)
                around = Change(around, control);
        }

        // Comes after both loops above, so that the object's own visuals get its final
        // surroundings and key. A lifted visual takes its own key for itself alone; the children
        // still inherit the other.
        for (var i = 0; hasVisuals && i < parts.Count; i++)
        {
            if (parts[i] is IDrawn drawn && parts[i].IsRunning)
                Add(new Entry(drawn, thing, around, drawn is Visual { IsLifted: true } visual ? KeyOf(visual.SortingLayer, visual.SortingOrder) : key, entries.Count, isTouchable));
        }

        // Words are not seen before the plate on which they stand.
        AddBelow(thing, plate is null ? around : Surround(around, thing, plate, true), clip, key, isTouchable);
        // A fade around exactly one entry needs no group, since the brush can carry its alpha.
        // Entries of children count as well, which is why this waits until they are added.
        if (fading >= 0 && entries.Count - first == 1 && entries[first] is { Drawn: not Puppet } only && only.Thing.Get<Shadow>() is null)
            surroundings[fading] = surroundings[fading] with { IsForOne = true };
    }

    void AddBelow(SceneObject thing, int around, Component? clip, long key, bool isTouchable)
    {
        var children = thing.Children;
        if (children.Count == 0)
            return;

        // The window of a scroll area clips its children, unless a ClipBox on the same object has
        // already been chosen.
        foreach (var area in areas)
            clip ??= area.Window?.Object == thing ? area : null;

        if (clip is not null)
            around = Surround(around, thing, clip, false);

        for (var i = 0; i < children.Count; i++)
            Add(children[i], around, key, isTouchable);
    }

    void Add(in Entry entry)
    {
        // Notices the first key that falls: 0, 0, 5 needs no sorting, but another 0 after that
        // does.
        isSorted &= entries.Count == 0 || entries[^1].Key <= entry.Key;
        entries.Add(entry);
    }

    int Surround(int around, SceneObject thing, Component source, bool isHidden)
    {
        var outer = around < 0 ? new Surrounding(-1, 0, thing, source, false, Matrix3x2.Identity, null, stage.Window) : surroundings[around];
        var inner = new Surrounding(around, outer.Depth + 1, thing, source, outer.IsHidden || isHidden, outer.Shift, outer.Look, outer.Seen);
        if (inner.IsClip)
            inner = inner with { Seen = inner.Seen.Overlap(thing.Box.Area.Through(BrushFor(thing, around).Place)) };

        surroundings.Add(inner);
        return surroundings.Count - 1;
    }

    /// <summary>Shows the state of a button on its face.</summary>
    int Change(int around, Control control)
    {
        var inner = Surround(around, control.Face, control, false);
        var next = surroundings[inner];
        // The control's own shift comes first, then that of what lies around it. The innermost
        // look wins, and without one the outer look stays.
        surroundings[inner] = next with { Shift = control.StateShift * next.Shift, Look = control.StateLook ?? next.Look };
        return inner;
    }

    /// <summary>Leaves the surroundings that do not hold any more and enters the new ones.</summary>
    void Change(DrawList list, ref int open, int to)
    {
        // Climbs until what is open also encloses the target. With 0 > 1 > 2 open and a target in
        // 0 > 3, it leaves 2 and 1, and Enter then adds 3. A target of -1 closes everything.
        while (open >= 0 && !IsWithin(to, open))
        {
            var left = surroundings[open];
            // These conditions must match those in Enter, so that each way in has its way out.
            // Control states and plates open nothing in the list.
            if (left.IsClip)
                list.ClipOut();
            else if (left is { Source: GroupFade, IsForOne: false })
                list.GroupOut();

            open = left.Parent;
        }

        if (to != open)
            Enter(list, open, to);

        open = to;
    }

    void Enter(DrawList list, int open, int to)
    {
        var next = surroundings[to];
        // Enters the outer ones first. What is open must enclose the target or be -1.
        if (next.Parent != open)
            Enter(list, open, next.Parent);

        var brush = BrushFor(next.Thing, next.Parent);
        brush.Source = next.Source;
        // The look is taken off the group because the entries inside already bring it with their
        // own brushes.
        if (next.IsClip)
            list.ClipIn(brush, next.Thing.Box.Area, (next.Source as ClipBox)?.Radius ?? 0);
        else if (next is { Source: GroupFade fade, IsForOne: false })
            list.GroupIn(brush with { Color = Color.White.WithAlpha(fade.Alpha), Look = null });
    }

    bool IsWithin(int inner, int outer)
    {
        // Depth falls by one with each parent, so the climb ends at the only level where both can
        // be the same.
        while (inner >= 0 && surroundings[inner].Depth > surroundings[outer].Depth)
            inner = surroundings[inner].Parent;

        return inner == outer;
    }

    Area SeenFrom(int around) => around < 0 ? stage.Window : surroundings[around].Seen;

    /// <summary>Puts a brush where a thing is seen, in stage units.</summary>
    Brush BrushFor(SceneObject thing, int around)
    {
        var place = Brush.Flat(thing.Place.ToWorld) * stage.WorldToStage;
        if (around < 0)
            return new Brush { Place = place, Rests = thing.Place.Rests, Stage = stage };

        var outer = surroundings[around];
        return new Brush
        {
            Place = place * outer.Shift, Look = outer.Look, Rests = thing.Place.Rests && outer.Shift.IsIdentity, Stage = stage, Color = Color.White.WithAlpha(AlphaOf(around)),
        };
    }

    /// <summary>What is left by fades that need no group.</summary>
    float AlphaOf(int around)
    {
        var alpha = 1f;
        // Multiplies such fades over the whole chain: two of 0.5 give 0.25. The other fades are
        // left to GroupIn.
        for (; around >= 0; around = surroundings[around].Parent)
        {
            if (surroundings[around] is { IsForOne: true, Source: GroupFade fade })
                alpha *= fade.Alpha;
        }

        return alpha;
    }

    /// <summary>
    /// The layer outweighs any order, even a negative one: layer 1 with order -5 gives 4294967291,
    /// still above the 2147483647 that layer 0 can reach.
    /// </summary>
    static long KeyOf(SortingLayer layer, int order) => ((long)layer << 32) + order;

    readonly record struct Entry(IDrawn Drawn, SceneObject Thing, int Around, long Key, int Number, bool IsTouchable) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Key != other.Key ? Key.CompareTo(other.Key) : Number.CompareTo(other.Number);
    }
}
