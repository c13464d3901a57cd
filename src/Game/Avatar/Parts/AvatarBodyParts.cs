/*
 * Works out what putting on a top, pants or a dress does to other places, and what must be filled
 * when a dress comes off. The overrides only add to the list of results that AvatarPartBase has
 * begun with the conflicts from the table; they change nothing that is worn. A dress stands in for
 * top and pants, so LegsIn gives shoes and socks one way to ask for the shape of the legs.
 */
using static Petalwheel.Avatar.AvatarLengths;
using static Petalwheel.Avatar.AvatarPartID;
using static Petalwheel.Avatar.ConflictResult.EConflictType;

namespace Petalwheel.Avatar;

public sealed class AvatarTopPart(TableDress config) : AvatarPartBase(E_AVATAR_TOP, config)
{
    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // Without a length for the top or for worn gloves, no result is added here. Otherwise Fit
        // may already have added one for the forearms.
        if (LengthOf(this) is not { } sleeve || !AvatarForearms.Fit(sleeve, worn, results))
            return;

        if (worn.ContainsKey(E_AVATAR_ROMPERS))
            results.Add(new ConflictResult(E_AVATAR_ROMPERS, E_REMOVE_AVATAR));

        // The gloves choose their mask by the shape of the top, so they must choose again.
        results.Add(new ConflictResult(E_AVATAR_HANDS, E_REBUILD_AVATAR));
    }
}

public sealed class AvatarPantsPart(TableDress config) : AvatarPartBase(E_AVATAR_PANTS, config)
{
    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // Having no shoe on is fine; only a worn shoe without a length stops it.
        if (LengthOf(this) is null || (worn.TryGetValue(E_AVATAR_SHOE, out var shoe) && LengthOf(shoe) is null))
            return;

        results.Add(new ConflictResult(E_AVATAR_SHOE, E_REBUILD_AVATAR));
        if (worn.ContainsKey(E_AVATAR_ROMPERS))
            results.Add(new ConflictResult(E_AVATAR_ROMPERS, E_REMOVE_AVATAR));

        // The mask of the socks depends on the legs as well as on the shoe.
        results.Add(new ConflictResult(E_AVATAR_SOCKS, E_REBUILD_AVATAR));
    }
}

/// <summary>A dress: top and pants in one. Its length has two digits, that of the sleeves and that of the legs; so has its shape.</summary>
public sealed class AvatarRompersPart(TableDress config) : AvatarPartBase(E_AVATAR_ROMPERS, config)
{
    /// <summary>
    /// A size of 21 means sleeves of 21 / 10 = 2 and legs of 21 % 10 = 1.
    /// </summary>
    public int SleeveLength => AvatarConfig.AvatarSize / 10;
    public int LegLength => AvatarConfig.AvatarSize % 10;

    /// <summary>The shape of the trousers, or of the lower half of the dress in their place.</summary>
    public static AvatarPartData? LegsIn(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn) =>
        worn.TryGetValue(E_AVATAR_ROMPERS, out var rompers) ? new AvatarPartData(E_AVATAR_PANTS, rompers.AvatarPartDataInfo.AvatarPartFlag % 10)
        : worn.GetValueOrDefault(E_AVATAR_PANTS)?.AvatarPartDataInfo;

    protected override void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // Top and pants go before any length is checked, so they make room even when a later check
        // returns early.
        if (worn.ContainsKey(E_AVATAR_TOP))
            results.Add(new ConflictResult(E_AVATAR_TOP, E_REMOVE_AVATAR_SILENCE));

        if (worn.ContainsKey(E_AVATAR_PANTS))
            results.Add(new ConflictResult(E_AVATAR_PANTS, E_REMOVE_AVATAR_SILENCE));

        // Below 10 there is no digit for the sleeves, and 10 itself leaves 0 for the legs.
        if (AvatarConfig.AvatarSize <= 10)
        {
            DebugUtil.LogError("连体衣：{0} 格式不正确,AvatarSize = xx", AvatarConfig.Id);
            return;
        }

        if (!AvatarForearms.Fit(SleeveLength, worn, results))
            return;

        if (worn.TryGetValue(E_AVATAR_SHOE, out var shoe))
        {
            if (LengthOf(shoe) is not { } shaft)
                return;

            // Legs of 1 and a shaft of 1 make 2, less than 3, so socks are added to fill the gap;
            // 1 and 2 make 3 and need none.
            if (LeaveGap(LegLength, shaft) && !worn.ContainsKey(E_AVATAR_SOCKS))
                results.Add(new ConflictResult(E_AVATAR_SOCKS, E_ADD_AVATAR_SILENCE));
        }

        results.Add(new ConflictResult(E_AVATAR_SHOE, E_REBUILD_AVATAR));
        results.Add(new ConflictResult(E_AVATAR_SOCKS, E_REBUILD_AVATAR));
        results.Add(new ConflictResult(E_AVATAR_HANDS, E_REBUILD_AVATAR));
    }

    protected override void ResolveConflictAfterRemove(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
        // Each place is checked by itself, so a top or pants already put on are kept.
        if (!worn.ContainsKey(E_AVATAR_TOP))
            results.Add(new ConflictResult(E_AVATAR_TOP, E_ADD_AVATAR));

        if (!worn.ContainsKey(E_AVATAR_PANTS))
            results.Add(new ConflictResult(E_AVATAR_PANTS, E_ADD_AVATAR));
    }
}
