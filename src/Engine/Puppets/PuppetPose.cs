/*
 * Keeps the changing state of one figure and draws it. Reset gives the resting state, then each
 * Apply writes one motion over it, so of two motions that move the same value the later one wins.
 * Draw and PlaceOf work out the matrices and the drawing order only when something has changed
 * since the last time. Reset has to come before the first use, as new bone states have a scale of
 * 0.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>How a figure stands: where its bones are, and what its slots show.</summary>
sealed class PuppetPose
{
    readonly PuppetData figure;
    readonly BoneState[] bones;
    readonly SlotState[] slots;
    readonly int[] order;
    readonly Matrix3x2[] places;
    /// <summary>
    /// Sorts by number plus shift, then by shift. With slots 0, 1, 2 and a shift of 1 on slot 0,
    /// both 0 and 1 come to 1; the smaller shift goes first, which gives 1, 0, 2. A shift of -1 on
    /// slot 2 gives 0, 2, 1.
    /// </summary>
    readonly Comparison<int> byPlaceInOrder;
    bool isPlaced, isReordered;

    public PuppetPose(PuppetData figure)
    {
        this.figure = figure;
        bones = new BoneState[figure.Bones.Count];
        slots = new SlotState[figure.Slots.Count];
        order = new int[slots.Length];
        places = new Matrix3x2[bones.Length];

        // A slot that is moved onto the place of another one passes it.
        byPlaceInOrder = (one, other) => (one + slots[one].Shift, slots[one].Shift).CompareTo((other + slots[other].Shift, slots[other].Shift));
    }

    public bool IsReady
    {
        get
        {
            // Goes through all slots without an early return, because asking for a Sprite is what
            // starts its loading; otherwise they would load one after another. An empty slot
            // counts as ready.
            var isReady = true;
            foreach (var slot in slots)
                isReady &= slot.Picture?.Sprite is not { IsReady: false };

            return isReady;
        }
    }

    /// <summary>As it was drawn, in these clothes.</summary>
    public void Reset(string skin)
    {
        Array.Fill(bones, new BoneState(0, 0, 0, 1, 1));
        for (var i = 0; i < slots.Length; i++)
            (slots[i], order[i]) = (new SlotState(figure.PictureIn(i, skin), Color.White, 0), i);

        (isPlaced, isReordered) = (false, false);
    }

    public void Apply(PuppetMotion motion, double time)
    {
        // Needed for slot tracks too, as Place also sorts the drawing order.
        isPlaced = false;
        foreach (var track in motion.Bones)
        {
            var value = (float)track.Keys.NumbersAt(time).A;
            ref var bone = ref bones[track.Bone];
            bone = track.Value switch
            {
                BoneValue.X => bone with { X = value },
                BoneValue.Y => bone with { Y = value },
                BoneValue.Turn => bone with { Turn = value },
                BoneValue.ScaleX => bone with { ScaleX = value },
                BoneValue.ScaleY => bone with { ScaleY = value },
                _ => bone with { ScaleX = value, ScaleY = value },
            };
        }

        foreach (var track in motion.Slots)
        {
            ref var slot = ref slots[track.Slot];
            switch (track.Value)
            {
                case SlotValue.Picture:
                    slot.Picture = (PuppetPicture?)track.Keys.ThingAt(time);
                    break;
                case SlotValue.Color:
                    // Keeps the alpha that the slot has, so a Color track does not undo an Alpha
                    // track applied before it.
                    slot.Color = Color.FromVector4(track.Keys.NumbersAt(time).AsVector4) with { A = slot.Color.A };
                    break;
                case SlotValue.Alpha:
                    slot.Color = slot.Color.WithAlpha((float)track.Keys.NumbersAt(time).A);
                    break;
                default:
                    slot.Shift = (float)track.Keys.NumbersAt(time).A;
                    isReordered = true;
                    break;
            }
        }
    }

    /// <summary>Draws it around its origin.</summary>
    public void Draw(DrawList list, in Brush brush)
    {
        if (!isPlaced)
            Place();

        for (var i = 0; i < order.Length; i++)
        {
            ref readonly var slot = ref slots[order[i]];
            // Alpha is tested first, so drawing does not load the picture of an invisible slot.
            if (slot.Color.A <= 0 || slot.Picture?.Sprite is not { } sprite)
                continue;

            var bone = figure.Slots[order[i]].Bone;
            var own = brush;
            own.Place = places[bone] * brush.Place;
            own.Color *= slot.Color * figure.Tint;
            list.Picture(own, sprite, sprite.Size == figure.Canvas.Size ? figure.Canvas : Area.Around(sprite.Size).Moved(figure.Bones[bone].Joint));
        }
    }

    /// <summary>How a bone has moved everything on it.</summary>
    public Matrix3x2 PlaceOf(int bone)
    {
        if (!isPlaced)
            Place();

        return places[bone];
    }

    void Place()
    {
        isPlaced = true;
        // One pass is enough because a parent stands before its children in the list, so
        // places[parent] is already new.
        for (var i = 0; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            var (joint, parent) = (figure.Bones[i].Joint, figure.Bones[i].Parent);
            // Scales and turns around the joint, then moves. With the joint at (10, 0), a Turn of
            // 90 and X 5, the point (12, 0) becomes (2, 0), then (0, 2), and ends at (15, 2).
            var own = Matrix3x2.CreateTranslation(-joint) * Matrix3x2.CreateScale(bone.ScaleX, bone.ScaleY) *
                Matrix3x2.CreateRotation(bone.Turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(joint + new Vector2(bone.X, bone.Y));
            places[i] = parent < 0 ? own : own * places[parent];
        }

        if (isReordered)
            order.AsSpan().Sort(byPlaceInOrder);
    }

    readonly record struct BoneState(float X, float Y, float Turn, float ScaleX, float ScaleY);

    record struct SlotState(PuppetPicture? Picture, Color Color, float Shift);
}
