/*
 * Ties each motion of a set to the bone and slot numbers of one figure when it is built, so that
 * playing needs no look-up by name. The constructor runs Bind for each track, which adds to the
 * lists of a PuppetMotion; Find then hands that out by name. PuppetPose.Apply reads the lists in
 * track order.
 */
namespace Petalwheel.Engine;

enum BoneValue { X, Y, Turn, Scale, ScaleX, ScaleY }

enum SlotValue { Picture, Color, Alpha, Order }

/// <summary>The motions of a set, tied to the bones and slots of one figure. What the figure does not have is left out, so that many can share a set.</summary>
sealed class PuppetMotions
{
    readonly Dictionary<Motion, PuppetMotion> motions = [];
    readonly MotionSet set;

    public PuppetMotions(AssetSource assets, PuppetData figure, MotionSet set)
    {
        this.set = set;
        foreach (var motion in set.All)
        {
            var bound = new PuppetMotion(motion, [], []);
            foreach (var track in motion.Tracks)
            {
                try
                {
                    Bind(assets, figure, track, bound);
                }
                catch (FormatException error)
                {
                    // A track that cannot be bound costs only itself: the motion stays, with its
                    // other tracks.
                    assets.Report($"{set.Place}, line {track.Line}: {motion.Name}: {error.Message}");
                }
            }

            motions.Add(motion, bound);
        }
    }

    public PuppetMotion? Find(string name) => set.Find(name) is { } motion ? motions[motion] : null;

    static void Bind(AssetSource assets, PuppetData figure, MotionTrack track, PuppetMotion bound)
    {
        // Bone properties are tried first, so a name added to both enums would never reach the
        // slots.
        if (Enum.TryParse<BoneValue>(track.Property, ignoreCase: true, out var boneValue))
        {
            // An empty path means bone 0, the root, which PuppetReader puts first. A bone that the
            // figure lacks drops the track without a message.
            if ((track.Path == "" ? 0 : figure.BoneOf(track.Path)) is >= 0 and var bone)
                bound.Bones.Add(new BoneTrack(bone, boneValue, new KeyedValue(assets, track.Keys, typeof(float), default)));

            return;
        }

        if (!Enum.TryParse<SlotValue>(track.Property, ignoreCase: true, out var slotValue))
            throw new FormatException($"a figure has no '{track.Property}'{Spelling.Hint(track.Property, [.. Enum.GetNames<BoneValue>(), .. Enum.GetNames<SlotValue>()])}");

        // What is said of the figure itself goes for all its slots.
        for (var slot = 0; slot < figure.Slots.Count; slot++)
        {
            if (track.Path != "" && figure.Slots[slot].Name != track.Path)
                continue;

            // Picture keys are looked up through this figure, so they cannot be shared with
            // another one as numbers could.
            bound.Slots.Add(new SlotTrack(slot, slotValue, slotValue == SlotValue.Picture
                ? new KeyedValue(track.Keys, figure.FindPicture)
                : new KeyedValue(assets, track.Keys, slotValue == SlotValue.Color ? typeof(Color) : typeof(float), default)));
        }
    }
}

sealed record PuppetMotion(Motion Motion, List<BoneTrack> Bones, List<SlotTrack> Slots);

readonly record struct BoneTrack(int Bone, BoneValue Value, KeyedValue Keys);

readonly record struct SlotTrack(int Slot, SlotValue Value, KeyedValue Keys);
