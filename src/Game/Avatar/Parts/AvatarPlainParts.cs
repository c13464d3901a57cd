namespace Petalwheel.Avatar;

// Worn at places that need no rules of their own.
public sealed class AvatarCoatPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_COAT, config);

public sealed class AvatarEyesPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_EYES, config);

public sealed class AvatarFacePart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_FACE, config);

public sealed class AvatarEarringsPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_EARRINGS, config);

public sealed class AvatarNecklacePart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_NECKLACE, config);

public sealed class AvatarHandHeldPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_HAND_HOLD, config);

public sealed class AvatarBandsPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_BANDS, config);

public sealed class AvatarBackPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_BACK, config);

public sealed class AvatarGlassesPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_GLASSES, config);

/// <summary>The bare forearm between a short sleeve and a hand.</summary>
public sealed class AvatarForearmPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_FOREARM, config);

/// <summary>One thing in place of several, its soles among them.</summary>
public sealed class AvatarCombinedPart(TableDress config) : AvatarPartBase(AvatarPartID.E_AVATAR_COMBINE_PARTS, config)
{
    public float CombinedPartHeight() => AvatarConfig.ShadowOffset;
}
