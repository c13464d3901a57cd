/*
 * Builds a PuppetData from the lines of a figure file, or from a single picture. ReadLines takes
 * the file line by line, and goes into other files at "like" lines, so that later lines add to or
 * change what those gave. Slots and clothes are only collected as names; Finish turns them into
 * numbers and pictures once all lines are known. A wrong line is reported and the next ones are
 * still read. A reader serves for one figure, since Finish converts the joints in place.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// Reads a figure. Places are told as in its drawings, from the upper left corner of their common canvas:
/// <code>
/// like Roles/Cast/people        starts from another figure
/// canvas 400 860
/// origin 200 842                the point that stands at the object's place
/// pictures Roles/Cast/hollis    their folder
/// motions Motions/Puppets/Talk  the sets that it knows
/// bone head 200 208 body        name, joint, what it hangs on
/// slot eyes face#eyes head      name, picture, bone; drawn in this order
/// slot arm arm body over apron  the same, drawn after another slot
/// skin winter                   other pictures in some slots:
///   top coat
/// </code>
/// A picture as large as the canvas lies on it as it was drawn; a smaller one is centred on its bone's joint.
/// </summary>
sealed class PuppetReader(AssetSource assets, string path)
{
    const string MotionsOfPictures = "Motions/Puppets/Pictures";

    readonly PuppetData figure = new(assets, AssetFile.NameOf(path));
    /// <summary>
    /// In drawing order, the first one at the back.
    /// </summary>
    readonly List<(string Name, string Picture, string Bone)> slots = [];
    /// <summary>
    /// Place is the file and line that a message begins with, kept because the slot is looked up
    /// only in Finish.
    /// </summary>
    readonly List<(string Skin, string Slot, string Picture, string Place)> clothes = [];
    Vector2 canvas = new(100), origin = new(50);
    /// <summary>
    /// The skin that indented lines belong to; null when none is open.
    /// </summary>
    string? skin;

    /// <summary>A figure with one slot, for a picture that has no bones.</summary>
    public static PuppetData Wrap(AssetSource assets, string path, string picture)
    {
        var reader = new PuppetReader(assets, path);
        // A missing picture gives a canvas of size zero. One of 200 by 100 gets its origin at
        // (100, 50), so the figure is centred on its object.
        var size = GameLoop.Current.Pictures.Get(picture)?.Size ?? Vector2.Zero;
        (reader.canvas, reader.origin) = (size, size / 2);
        reader.slots.Add(("picture", picture, "root"));
        if (assets.Has(AssetKind.Motion, MotionsOfPictures))
            reader.figure.Motions.Add(assets.Get<MotionSet>(MotionsOfPictures)!);

        return reader.Finish();
    }

    public PuppetData Read(AssetFile file)
    {
        // Set here and not in ReadLines, so a figure taken over by "like" changes the folder only
        // with a "pictures" line of its own.
        figure.Folder = AssetFile.FolderOf(file.Path);
        ReadLines(file, []);
        return Finish();
    }

    /// <summary>
    /// The way holds the paths of the files that led here, without this one. Each line gets a fresh
    /// list, so two "like" lines side by side do not count as a circle.
    /// </summary>
    void ReadLines(AssetFile file, List<string> way)
    {
        foreach (var (number, line) in file.ReadText().Split('\n').Index())
        {
            if (line.Trim() is not { Length: > 0 } text || text[0] == '#')
                continue;

            var place = $"{file.Place}, line {number + 1}: ";
            try
            {
                // The indent is read from the untrimmed line, as the words no longer show it.
                ReadLine(char.IsWhiteSpace(line[0]), text.Split(' ', StringSplitOptions.RemoveEmptyEntries), place, [.. way, file.Path]);
            }
            catch (FormatException error)
            {
                assets.Report(place + error.Message);
            }
        }

        // Closes a skin left open at the end of a "like" file, so that indented lines of the outer
        // file do not fall into it.
        skin = null;
    }

    void ReadLine(bool isInner, string[] words, string place, List<string> way)
    {
        if (isInner)
        {
            if (words is not [var slot, var picture] || skin is null)
                throw new FormatException("below a skin stands a slot and its picture");

            clothes.Add((skin, slot, picture, place));
            return;
        }

        skin = null;
        switch (words)
        {
            case ["like", var other]:
                // If a is like b and b is like a, the way is [a, b] when b names a, and the
                // reading stops there instead of going round forever.
                if (way.Contains(other))
                    throw new FormatException($"{other} is like itself");

                ReadLines(assets.Find(AssetKind.Puppet, other) ?? throw new FormatException($"there is no figure {other}{Spelling.Hint(other, assets.PathsOf(AssetKind.Puppet))}"), way);
                break;
            case ["canvas", var width, var height]:
                canvas = new Vector2(Number(width), Number(height));
                break;
            case ["origin", var x, var y]:
                origin = new Vector2(Number(x), Number(y));
                break;
            case ["pictures", var folder]:
                figure.Folder = folder;
                break;
            case ["tint", var color]:
                figure.Tint = Color.Parse(color);
                break;
            case ["motions", .. var sets]:
                foreach (var set in sets)
                    figure.Motions.Add(assets.Get<MotionSet>(set) ?? throw new FormatException($"there are no motions {set}{assets.Hint(typeof(MotionSet), set)}"));
                break;
            case ["bone", var name, var x, var y, .. var parent]:
                AddBone(name, new Vector2(Number(x), Number(y)), parent is [var above] ? above : "root");
                break;
            // Has to stand before the general slot case, which would match these words too. The
            // old slot is removed before the search, so the index is right for the insertion: arm
            // over apron in body, apron, face gives body, apron, arm, face.
            case ["slot", var name, var picture, var bone, "over", var other]:
                slots.RemoveAll(slot => slot.Name == name);
                if (slots.FindIndex(slot => slot.Name == other) is not (>= 0 and var below))
                    throw new FormatException($"there is no slot {other} above this line{Spelling.Hint(other, slots.Select(static slot => slot.Name))}");

                slots.Insert(below + 1, (name, picture, bone));
                break;
            case ["slot", var name, var picture, .. var bone]:
                // A slot told again keeps its place in the order, and its bone unless another is
                // named, so a figure can change just the picture.
                if (slots.FindIndex(slot => slot.Name == name) is >= 0 and var known)
                    slots[known] = (name, picture, bone is [var another] ? another : slots[known].Bone);
                else
                    slots.Add((name, picture, bone is [var carrier] ? carrier : "root"));
                break;
            case ["skin", var name]:
                skin = name;
                figure.AddSkin(name);
                break;
            default:
                throw new FormatException($"'{words[0]}' is not understood here{Spelling.Hint(words[0], ["like", "canvas", "origin", "pictures", "tint", "motions", "bone", "slot", "skin"])}");
        }
    }

    void AddBone(string name, Vector2 joint, string parent)
    {
        // The root must be there first, both to be found as a parent and to be bone 0.
        AddRoot();
        var above = figure.BoneOf(parent);
        if (above < 0)
            throw new FormatException($"there is no bone {parent} above this line{Spelling.Hint(parent, figure.Bones.Select(static bone => bone.Name))}");

        var bone = new PuppetBone(name, above, joint);
        // A known bone only gets a new joint. Its old parent stays, which keeps parents before
        // their children, as PuppetPose.Place needs.
        if (figure.BoneOf(name) is >= 0 and var known)
            figure.Bones[known] = bone with { Parent = figure.Bones[known].Parent };
        else
            figure.Bones.Add(bone);
    }

    void AddRoot()
    {
        if (figure.Bones.Count == 0)
            figure.Bones.Add(new PuppetBone("root", -1, origin));
    }

    /// <summary>From now on all is measured from the origin, upwards.</summary>
    PuppetData Finish()
    {
        AddRoot();
        // The root may have been added before the "origin" line was read, so its joint is set
        // again here.
        figure.Bones[0] = figure.Bones[0] with { Joint = origin };
        // Turns the downward Y of the drawing upwards: with the origin at 200 842, a joint at 200
        // 208 becomes (0, 634).
        for (var i = 0; i < figure.Bones.Count; i++)
            figure.Bones[i] = figure.Bones[i] with { Joint = (figure.Bones[i].Joint - origin) * new Vector2(1, -1) };

        // A canvas of 400 860 with that origin reaches from -200 to 200 across and from -18 to 842
        // in height.
        figure.Bounds = figure.Canvas = new Area(-origin.X, origin.Y - canvas.Y, canvas.X - origin.X, origin.Y);
        foreach (var (name, picture, bone) in slots)
        {
            var carrier = figure.BoneOf(bone);
            if (carrier < 0)
                assets.Report($"{figure.Name}: slot {name} hangs on '{bone}', which is no bone{Spelling.Hint(bone, figure.Bones.Select(static one => one.Name))}");

            // A slot with an unknown bone hangs on the root, and one whose picture is not there
            // starts empty.
            figure.Slots.Add(new PuppetSlot(name, Math.Max(0, carrier), figure.HasPicture(picture) ? figure.FindPicture(picture) : null));
        }

        // Comes after the slots, because clothes are stored by slot number.
        foreach (var (name, slot, picture, place) in clothes)
        {
            if (figure.SlotOf(slot) is >= 0 and var number)
                figure.Dress(name, number, figure.FindPicture(picture));
            else
                assets.Report($"{place}there is no slot {slot}{Spelling.Hint(slot, figure.Slots.Select(static one => one.Name))}");
        }

        return figure;
    }

    static float Number(string text) =>
        float.TryParse(text, out var number) ? number : throw new FormatException($"'{text}' is not a number");
}
