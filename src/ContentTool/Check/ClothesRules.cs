/*
 * Checks the wardrobe tables: drawings, effects, sizes, prices, wallpapers, trails, animations and
 * masks. Check runs the rules row by row and passes the dress rows on to CheckMeetings, which
 * works across rows. There each shape of one body part is paired with each shape of another, and a
 * mask row is demanded for the pair. Paths are put together from the constants and the names in
 * the tables, then looked up in the assets of the current game loop.
 */
using Petalwheel.Avatar;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>What the heroine can wear, how it fits together, and how she moves in it.</summary>
static class ClothesRules
{
    /// <summary>
    /// Drawings and Effects are put before a name and so end in a slash; Clips is the whole path of
    /// one asset.
    /// </summary>
    const string Drawings = "Avatar/Dodera/AvatarPart/", Effects = "Avatar/AvatarFx/", Clips = "Avatar/Dodera/AnimationClips";
    const int Suit = (int)AvatarPartID.E_AVATAR_SUIT;

    /// <summary>Where garments meet others, their length must be told.</summary>
    static readonly AvatarPartID[] measured = [AvatarPartID.E_AVATAR_TOP, AvatarPartID.E_AVATAR_PANTS, AvatarPartID.E_AVATAR_SHOE, AvatarPartID.E_AVATAR_HANDS];

    static AssetSource Assets => GameLoop.Current.Assets;

    public static void Check(Findings findings)
    {
        // A suit is exempt from having drawings; other garments need at least one, and all they
        // name must exist. For rompers one number holds both lengths, so 23 passes and 7 does not.
        // The currency matters only when there is a price, and ids must lie from 501 to 499999.
        var clothes = new SheetRules<TableDress, int>(Table.Dress, findings)
            .Must("ActorModelPath", "has no drawing", dress => dress.AvatarPartID == Suit || (dress.ActorModelPath.Length > 0 && dress.ActorModelPath.All(name => Assets.Has(AssetKind.Sprite, Drawings + name))))
            .Must("AvatarFXPath", "is no effect", dress => dress.AvatarFXPath == "" || Assets.Has(AssetKind.Template, Effects + dress.AvatarFXPath))
            .Must("AvatarSize", "must tell how long it is", dress => !measured.Contains((AvatarPartID)dress.AvatarPartID) || dress.AvatarSize > 0)
            .Must("AvatarSize", "must have two digits, sleeves and legs", dress => dress.AvatarPartID != (int)AvatarPartID.E_AVATAR_ROMPERS || dress.AvatarSize > 10)
            .Must("CurrencyType", "must be coins, blossoms, emeralds or clovers", dress => dress.Price == 0 || dress.CurrencyType is 1 or 3 or 5 or 9)
            .Must("Id", "lies in a range that means something else", dress => dress.Id is > 500 and < 500000);
        CheckMeetings(findings, clothes.Rows);

        // Paper 1207 needs a path that ends in 07: the remainder is padded to two digits.
        new SheetRules<TableDressWallpaper, int>(Table.DressWallpaper, findings)
            .Must("Path", "must end in the last two digits of its number", paper => paper.Path.EndsWith($"{paper.Id % 100:00}", StringComparison.Ordinal));
        new SheetRules<TableDressCamera, int>(Table.DressCamera, findings).Holds(1);
        new SheetRules<TableDefaultDress, int>(Table.DefaultDress, findings).Holds(0, 1);
        new SheetRules<TableDressTail, int>(Table.DressTail, findings)
            .Must("Id", "is no garment", tail => Table.Dress.Get(tail.Id) is not null)
            .Must("TailName", "is no trail", tail => Assets.Has(AssetKind.Template, "Avatar/Tails/" + tail.TailName));
        // If the motion set itself is missing, the lookup gives null and each row is reported as
        // no clip.
        new SheetRules<TableAvatarAnimationConfig, int>(Table.AvatarAnimationConfig, findings)
            .Holds(1000)
            .Must("AvatarAnimationName", "is no clip", row => Assets.Get<MotionSet>(Clips)?.Find(row.AvatarAnimationName) is not null)
            .Must("AnimationFx", "is no effect", row => row.AnimationFx == "" || Assets.Has(AssetKind.Template, Effects + row.AnimationFx));
        // Rows whose main part is a cap are exempt, as are empty names and placeholders.
        new SheetRules<TableAvatarMaskInfo, string>(Table.AvatarMaskInfo, findings)
            .Must("MaskTexName", "is no picture", mask => mask.MainMaskAvatarPartID == (int)AvatarPartID.E_AVATAR_CAP || mask.MaskTexName == "" || AvatarHelper.IsPlaceHolder(mask.MaskTexName) || Assets.Has(AssetKind.Sprite, "Avatar/Textures/" + mask.MaskTexName));
    }

    /// <summary>Any hair may come under any cap, and any boots under any trousers: the masks must know all their shapes.</summary>
    static void CheckMeetings(Findings findings, IReadOnlyList<TableDress> clothes)
    {
        // Groups the shapes by body part. A shape is the part together with the variant of its
        // first drawing; further drawings do not count. Garments without that drawing are left
        // out, which also keeps the model lookup from returning null.
        var shapes = clothes.Where(static dress => dress.ActorModelPath.Length > 0 && Assets.Has(AssetKind.Sprite, Drawings + dress.ActorModelPath[0]))
            .ToLookup(static dress => (AvatarPartID)dress.AvatarPartID, static dress => new AvatarPartData((AvatarPartID)dress.AvatarPartID, Assets.Get<SheetModel>(Drawings + dress.ActorModelPath[0])!.Variant));
        // A pair has a direction, because the main part comes first in the row id. Hair and cap
        // are therefore checked both ways, shoes and hands only as the part that is covered.
        Meet(AvatarPartID.E_AVATAR_HAIR, AvatarPartID.E_AVATAR_CAP);
        Meet(AvatarPartID.E_AVATAR_CAP, AvatarPartID.E_AVATAR_HAIR);
        Meet(AvatarPartID.E_AVATAR_SHOE, AvatarPartID.E_AVATAR_PANTS);
        Meet(AvatarPartID.E_AVATAR_HANDS, AvatarPartID.E_AVATAR_TOP);

        void Meet(AvatarPartID main, AvatarPartID covering)
        {
            // Distinct reduces garments to their shapes first, so two hair shapes and three caps
            // ask for six rows, however many garments share them. A part without garments gives an
            // empty group and asks for nothing.
            foreach (var id in shapes[main].Distinct().SelectMany(one => shapes[covering].Distinct().Select(other => $"{one}{other}")).Where(static id => Table.AvatarMaskInfo.Get(id) is null))
                findings.Add($"AvatarMaskInfo.json: row {id} is missing: {main} meets {covering}.");
        }
    }
}
