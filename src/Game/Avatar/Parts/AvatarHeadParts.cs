/*
 * Fits hair and cap to each other, whichever of them changes. The hair gets a mask chosen by both
 * shapes; the cap is moved to a mount below the head bone, which the same table names. Whichever
 * is put on rebuilds itself at once and asks for a rebuild of the other.
 */
using System.Numerics;
using static Petalwheel.Avatar.AvatarPartID;
using static Petalwheel.Avatar.ConflictResult.EConflictType;

namespace Petalwheel.Avatar;

/// <summary>What is under a cap is not seen.</summary>
public sealed class AvatarHairPart(TableDress config) : AvatarPartBase(E_AVATAR_HAIR, config)
{
    /// <summary>
    /// With no cap the mask is null, which clears an earlier one.
    /// </summary>
    public override void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn) =>
        MaskAvatarPart(worn.TryGetValue(E_AVATAR_CAP, out var cap) ? AvatarHelper.GetAvatarMaskTexture(AvatarPartDataInfo, cap.AvatarPartDataInfo) : null);

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        RebuildAvatarPart(worn);
        results.Add(new ConflictResult(E_AVATAR_CAP, E_REBUILD_AVATAR));
    }
}

/// <summary>Sits where the hair leaves room for it: at one of the places below the head's "headwear".</summary>
public sealed class AvatarCapPart(TableDress config) : AvatarPartBase(E_AVATAR_CAP, config)
{
    const string HEAD_BONE_NAME = "Bip001 Head", RELATIVE_ROOT_NAME = "headwear", UsualMount = "headwear_2";

    public override void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        // Without hair, head bone or headwear the cap keeps the shift it had.
        if (!worn.TryGetValue(E_AVATAR_HAIR, out var hair) || Body.Get<Skeleton>()?.Find(HEAD_BONE_NAME)?.Object.Child(RELATIVE_ROOT_NAME) is not { } headwear)
            return;

        // When the table has no row for this pair, the cap goes to headwear_2.
        var name = AvatarHelper.GetAvatarMaskInfo(AvatarPartDataInfo, hair.AvatarPartDataInfo)?.MaskTexName ?? UsualMount;
        var mount = name == "" ? headwear : headwear.Child(name);
        if (mount is null)
        {
            DebugUtil.LogError("找不到Headwear挂点骨骼" + name);
            return;
        }

        var place = mount == headwear ? default : mount.Place.LocalPosition * Visuals.PictureUnits;
        // The shift is set, not added to, so rebuilding again does not move the cap further. Y
        // changes its sign: a scaled place of (2, 3) becomes (2, -3).
        foreach (var sheet in Sheets)
            sheet.Shift = new Vector2(place.X, -place.Y);
    }

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        RebuildAvatarPart(worn);
        results.Add(new ConflictResult(E_AVATAR_HAIR, E_REBUILD_AVATAR));
    }

    /// <summary>
    /// The cap is gone, so the hair must drop the mask that it had for it.
    /// </summary>
    protected override void ResolveConflictAfterRemove(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results) =>
        results.Add(new ConflictResult(E_AVATAR_HAIR, E_REBUILD_AVATAR));
}
