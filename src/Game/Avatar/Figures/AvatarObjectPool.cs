/*
 * Supplies the parts that AvatarSystem puts on and takes back those it takes off. GetAvatarPart
 * prefers a cached part with the same table row and otherwise builds one through the kinds table.
 * A part leaves the cache when handed out and returns through ReleaseAvatarPart, which destroys
 * the oldest of its place when that place is full.
 */
namespace Petalwheel.Avatar;

/// <summary>Keeps what was taken off a while, so that trying things on and off is quick.</summary>
sealed class AvatarObjectPool
{
    /// <summary>For each place.</summary>
    const int AVATARPART_POOL_SIZE = 5;

    /// <summary>
    /// The keys also decide what CanBeWorn accepts, so a new place needs an entry here before its
    /// clothes can be put on.
    /// </summary>
    static readonly Dictionary<AvatarPartID, Func<TableDress, AvatarPartBase>> kinds = new()
    {
        [AvatarPartID.E_AVATAR_HAIR] = static dress => new AvatarHairPart(dress),
        [AvatarPartID.E_AVATAR_ROMPERS] = static dress => new AvatarRompersPart(dress),
        [AvatarPartID.E_AVATAR_COAT] = static dress => new AvatarCoatPart(dress),
        [AvatarPartID.E_AVATAR_TOP] = static dress => new AvatarTopPart(dress),
        [AvatarPartID.E_AVATAR_PANTS] = static dress => new AvatarPantsPart(dress),
        [AvatarPartID.E_AVATAR_SOCKS] = static dress => new AvatarSocksPart(dress),
        [AvatarPartID.E_AVATAR_SHOE] = static dress => new AvatarShoePart(dress),
        [AvatarPartID.E_AVATAR_EYES] = static dress => new AvatarEyesPart(dress),
        [AvatarPartID.E_AVATAR_FACE] = static dress => new AvatarFacePart(dress),
        [AvatarPartID.E_AVATAR_EARRINGS] = static dress => new AvatarEarringsPart(dress),
        [AvatarPartID.E_AVATAR_CAP] = static dress => new AvatarCapPart(dress),
        [AvatarPartID.E_AVATAR_NECKLACE] = static dress => new AvatarNecklacePart(dress),
        [AvatarPartID.E_AVATAR_HAND_HOLD] = static dress => new AvatarHandHeldPart(dress),
        [AvatarPartID.E_AVATAR_HANDS] = static dress => new AvatarHandPart(dress),
        [AvatarPartID.E_AVATAR_BANDS] = static dress => new AvatarBandsPart(dress),
        [AvatarPartID.E_AVATAR_BACK] = static dress => new AvatarBackPart(dress),
        [AvatarPartID.E_AVATAR_GLASSES] = static dress => new AvatarGlassesPart(dress),
        [AvatarPartID.E_AVATAR_FOREARM] = static dress => new AvatarForearmPart(dress),
        [AvatarPartID.E_AVATAR_COMBINE_PARTS] = static dress => new AvatarCombinedPart(dress),
    };

    /// <summary>The longest unused first.</summary>
    readonly List<AvatarPartBase> cached = [];

    /// <summary>Suits are worn as their pieces, and wallpapers not at all.</summary>
    public static bool CanBeWorn(TableDress dress) => kinds.ContainsKey((AvatarPartID)dress.AvatarPartID);

    /// <summary>
    /// Ask CanBeWorn first: a place without an entry in kinds throws here unless a matching part is
    /// cached.
    /// </summary>
    public AvatarPartBase GetAvatarPart(TableDress dress)
    {
        var part = cached.Find(part => part.AvatarConfig == dress);
        if (part is null)
            return kinds[(AvatarPartID)dress.AvatarPartID](dress);

        // Out of the cache while it is worn, so it can be neither handed out a second time nor
        // destroyed to make room.
        cached.Remove(part);
        return part;
    }

    public void ReleaseAvatarPart(AvatarPartBase part)
    {
        // Parts are appended at the end, so the first match is the one released longest ago. With
        // five caps cached, a sixth destroys the oldest cap and leaves other places untouched.
        if (cached.Count(other => other.AvatarPartName == part.AvatarPartName) >= AVATARPART_POOL_SIZE)
            RemoveAvatarPartFromPool(cached.First(other => other.AvatarPartName == part.AvatarPartName));

        cached.Add(part);
    }

    public void DestroyAvatarObjectPool()
    {
        // Ends because RemoveAvatarPartFromPool shortens the list; without that removal the same
        // first part would come up forever.
        while (cached is [var part, ..])
            RemoveAvatarPartFromPool(part);
    }

    void RemoveAvatarPartFromPool(AvatarPartBase part)
    {
        // Removed before it is destroyed, so GetAvatarPart cannot hand out a destroyed part.
        cached.Remove(part);
        part.DestroyAvatarPart();
    }
}
