/*
 * Fits forearms, gloves, shoes and socks to the sleeves and legs around them. Two lengths that
 * make less than 3 leave a gap, which the bare forearm fills at the arm and the socks at the
 * ankle. Masks go by the shapes of the neighbours, and there a dress comes before top or pants.
 * Changes to other places are only asked for through the results, while RebuildAvatarPart alters
 * the part itself at once.
 */
using static Petalwheel.Avatar.AvatarLengths;
using static Petalwheel.Avatar.AvatarPartID;
using static Petalwheel.Avatar.ConflictResult.EConflictType;

namespace Petalwheel.Avatar;

/// <summary>Bare forearms come and go with the sleeves.</summary>
static class AvatarForearms
{
    /// <returns>False when the gloves' row does not tell their length.</returns>
    public static bool Fit(int sleeve, IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // With nothing on the hands there is no cuff to compare, so the forearms stay as they are
        // and the caller goes on.
        if (!worn.TryGetValue(E_AVATAR_HANDS, out var gloves))
            return true;

        if (LengthOf(gloves) is not { } cuff)
            return false;

        // A sleeve of 1 and a cuff of 2 make 3, and a bare forearm goes; 1 and 1 make 2, and a
        // missing one is added.
        var isBare = worn.ContainsKey(E_AVATAR_FOREARM);
        if (isBare && Meet(sleeve, cuff))
            results.Add(new ConflictResult(E_AVATAR_FOREARM, E_REMOVE_AVATAR_SILENCE));
        else if (!isBare && LeaveGap(sleeve, cuff))
            results.Add(new ConflictResult(E_AVATAR_FOREARM, E_ADD_AVATAR_SILENCE));

        return true;
    }
}

/// <summary>Gloves, or the bare hands. A sleeve hides their cuffs.</summary>
public sealed class AvatarHandPart(TableDress config) : AvatarPartBase(E_AVATAR_HANDS, config)
{
    public override void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        // A dress has the shape of its sleeves in the tens: 23 gives 2. With neither dress nor top
        // the shape is 0.
        var shape = worn.TryGetValue(E_AVATAR_ROMPERS, out var rompers) ? rompers.AvatarPartDataInfo.AvatarPartFlag / 10
            : worn.TryGetValue(E_AVATAR_TOP, out var top) ? top.AvatarPartDataInfo.AvatarPartFlag
            : 0;
        // The sleeves of a dress are looked up as a top, so both use the same rows of masks.
        MaskAvatarPart(AvatarHelper.GetAvatarMaskTexture(AvatarPartDataInfo, new AvatarPartData(E_AVATAR_TOP, shape)));
    }

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        RebuildAvatarPart(worn);
        // Bare arms count as a sleeve of 0, so gloves of 2 leave a gap and gloves of 3 do not.
        var sleeve = worn.GetValueOrDefault(E_AVATAR_ROMPERS) is AvatarRompersPart rompers ? rompers.SleeveLength : worn.GetValueOrDefault(E_AVATAR_TOP)?.AvatarConfig.AvatarSize ?? 0;
        if (LeaveGap(sleeve, AvatarConfig.AvatarSize))
            results.Add(new ConflictResult(E_AVATAR_FOREARM, E_ADD_AVATAR_SILENCE));
        else if (worn.ContainsKey(E_AVATAR_FOREARM))
            results.Add(new ConflictResult(E_AVATAR_FOREARM, E_REMOVE_AVATAR_SILENCE));
    }
}

/// <summary>Long trousers fall over the shafts of boots.</summary>
public sealed class AvatarShoePart(TableDress config) : AvatarPartBase(E_AVATAR_SHOE, config)
{
    public override void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        // With no legs to cover it, the shoe keeps the mask it had.
        if (AvatarRompersPart.LegsIn(worn) is { } legs)
            MaskAvatarPart(AvatarHelper.GetAvatarMaskTexture(AvatarPartDataInfo, legs));
    }

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // The lengths only decide whether to go on; the mask itself is chosen by shapes.
        if (LengthOf(this) is null || (worn.TryGetValue(E_AVATAR_PANTS, out var pants) && LengthOf(pants) is null))
            return;

        results.Add(new ConflictResult(E_AVATAR_SOCKS, E_REBUILD_AVATAR));
        RebuildAvatarPart(worn);
    }
}

/// <summary>Seen where neither shoe nor trousers cover them. Drawings after the first reach higher, and are seen always.</summary>
public sealed class AvatarSocksPart(TableDress config) : AvatarPartBase(E_AVATAR_SOCKS, config)
{
    readonly List<SheetFigure> higher = [];
    bool isAnkleSeen = true;

    /// <summary>
    /// The base gives all drawings, the higher ones too. Once the ankle is covered the first is
    /// left out, and AvatarPartDataInfo then takes its shape from the first of the higher ones.
    /// </summary>
    public override IEnumerable<SheetFigure> Sheets => isAnkleSeen ? base.Sheets : higher;

    public override void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        if (!worn.TryGetValue(E_AVATAR_SHOE, out var shoe) || AvatarRompersPart.LegsIn(worn) is not { } legs)
            return;

        // LegsIn has found legs, so without a dress there are pants and the index holds.
        var length = worn.GetValueOrDefault(E_AVATAR_ROMPERS) is AvatarRompersPart rompers ? rompers.LegLength : worn[E_AVATAR_PANTS].AvatarConfig.AvatarSize;
        // A shoe of 2 and legs of 1 make 3: the ankle is covered, and socks with a single drawing
        // become inactive.
        isAnkleSeen = LeaveGap(shoe.AvatarConfig.AvatarSize, length);
        IsActive = isAnkleSeen || higher.Count > 0;
        // This comes after isAnkleSeen is set, since Sheets decides both the shape looked up and
        // the drawings that get the mask.
        MaskAvatarPart(AvatarHelper.GetAvatarMaskTexture(AvatarPartDataInfo, shoe.AvatarPartDataInfo, legs));
    }

    protected override void LoadAvatarPartObject(SceneObject part)
    {
        base.LoadAvatarPartObject(part);
        // The base has loaded the first path already. A drawing that cannot be found is left out.
        foreach (var name in AvatarConfig.ActorModelPath.Skip(1))
        {
            if (AddModel(part, name) is { } sheet)
                higher.Add(sheet);
        }
    }

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results) => RebuildAvatarPart(worn);
}
