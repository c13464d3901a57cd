using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>A joint: everything that hangs on it turns about it.</summary>
/// <param name="Parent">Its number; -1 for the first one.</param>
readonly record struct PuppetBone(string Name, int Parent, Vector2 Joint);

/// <summary>A place for a picture; they are drawn in their order.</summary>
sealed record PuppetSlot(string Name, int Bone, PuppetPicture? Picture);

/// <summary>
/// A jointed figure: bones, pictures in slots, and the motions that it knows. Shared by all puppets that show it. All is measured from the figure's
/// origin, in stage units.
/// </summary>
public sealed class PuppetData
{
    readonly Dictionary<string, PuppetPicture?> pictures = [];
    readonly Dictionary<string, Dictionary<int, PuppetPicture?>> skins = [];
    readonly Dictionary<MotionSet, PuppetMotions> bound = [];
    readonly AssetSource assets;

    internal PuppetData(AssetSource assets, string name) => (this.assets, Name) = (assets, name);

    public string Name { get; }

    /// <summary>What it covers as it is drawn.</summary>
    public Area Bounds { get; internal set; }

    public IEnumerable<string> Skins => skins.Keys;

    internal List<PuppetBone> Bones { get; } = [];
    internal List<PuppetSlot> Slots { get; } = [];
    internal List<MotionSet> Motions { get; } = [];
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Where the folder of its pictures lies on the figure.</summary>
    internal Area Canvas { get; set; }
    internal string Folder { get; set; } = "";

    /// <summary>Colours of its drawings that are shown as others.</summary>
    internal IReadOnlyDictionary<string, string> Colors { get; init; } = new Dictionary<string, string>();

    /// <summary>The same figure in the clothes of one that can be dressed, both drawn on the same canvas.</summary>
    /// <param name="kept">Slots that go on showing its own pictures, where the other one wears something of that name: its face.</param>
    /// <param name="bones">For bones of the other figure, those of its own that carry what hangs on them; all else hangs on the body.</param>
    /// <param name="colors">Colours in its own pictures that become others, such as those of its eyes: <c>#3B1B25</c>.</param>
    public PuppetData DressedLike(SheetFigure other, IReadOnlyCollection<string> kept, IReadOnlyDictionary<string, string> bones, IReadOnlyDictionary<string, string> colors)
    {
        var figure = new PuppetData(assets, Name) { Bounds = Bounds, Canvas = Canvas, Folder = Folder, Tint = Tint, Colors = colors };
        figure.Bones.AddRange(Bones);
        figure.Motions.AddRange(Motions);
        foreach (var sheet in other.Seen)
        {
            var carrier = Array.Find(sheet.bones, bone => bones.ContainsKey(bone.name))?.name;
            figure.Slots.Add(kept.Contains(sheet.name) && SlotOf(sheet.name) is >= 0 and var own
                ? Slots[own]
                : new PuppetSlot(sheet.name, Math.Max(0, BoneOf(carrier is null ? "body" : bones[carrier])), new PuppetPicture(() => sheet.SpriteFor(GameLoop.Current))));
        }

        return figure;
    }

    internal int BoneOf(string name) => Bones.FindIndex(bone => bone.Name == name);

    internal int SlotOf(string name) => Slots.FindIndex(slot => slot.Name == name);

    internal void AddSkin(string name) => skins.TryAdd(name, []);

    internal void Dress(string skin, int slot, PuppetPicture? picture) => skins[skin][slot] = picture;

    /// <summary>What a skin puts into a slot; without one, what the figure wears anyway.</summary>
    internal PuppetPicture? PictureIn(int slot, string skin) =>
        skins.TryGetValue(skin, out var clothes) && clothes.TryGetValue(slot, out var picture) ? picture : Slots[slot].Picture;

    /// <summary>The motion of that name, from these before its own.</summary>
    internal PuppetMotion? Find(string name, MotionSet? others) => (others is null ? null : MotionsOf(others).Find(name)) ?? FindOwn(name);

    /// <summary>A picture of its folder; "face#mouth" is one group of a drawing.</summary>
    internal PuppetPicture? FindPicture(string name)
    {
        if (name is "" or "none")
            return null;

        if (!pictures.TryGetValue(name, out var picture))
            pictures.Add(name, picture = new PuppetPicture(() => Load(name)));

        return picture;
    }

    internal bool HasPicture(string name) => name is "" or "none" || assets.Has(AssetKind.Sprite, PathOf(name.Split('#')[0]));

    PuppetMotion? FindOwn(string name)
    {
        foreach (var set in Motions)
        {
            if (MotionsOf(set).Find(name) is { } found)
                return found;
        }

        return null;
    }

    PuppetMotions MotionsOf(MotionSet set) => bound.TryGetValue(set, out var known) ? known : bound[set] = new PuppetMotions(assets, this, set);

    string PathOf(string name) => name.Contains('/') || Folder == "" ? name : $"{Folder}/{name}";

    Sprite? Load(string name)
    {
        if (assets.FindPicture(PathOf(name)) is { } file)
            return GameLoop.Current.Pictures.Make((Colors.Count > 0 ? SvgGroup.Recolor(file, Colors) : file) with { IsZoomed = true, IsTrimmed = true });

        Log.Warning($"{Name} has no picture {name}");
        return null;
    }
}
