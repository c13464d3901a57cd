namespace Petalwheel.Avatar;

/// <summary>The places of a figure that can wear something; each wears one thing. The numbers stand in the tables of clothes.</summary>
public enum AvatarPartID
{
    E_AVATAR_NONE,
    E_AVATAR_HAIR,

    /// <summary>In place of top and pants.</summary>
    E_AVATAR_ROMPERS,
    E_AVATAR_COAT,
    E_AVATAR_TOP,
    E_AVATAR_PANTS,
    E_AVATAR_SOCKS,
    E_AVATAR_SHOE,

    /// <summary>Worn as its pieces.</summary>
    E_AVATAR_SUIT = 10,
    E_AVATAR_EYES,
    E_AVATAR_FACE,
    E_AVATAR_EARRINGS = 16,
    E_AVATAR_CAP,
    E_AVATAR_NECKLACE,
    E_AVATAR_HAND_HOLD,
    E_AVATAR_HANDS,
    E_AVATAR_BANDS,
    E_AVATAR_BACK,
    E_AVATAR_GLASSES = 26,

    /// <summary>The picture behind the figure in the dressing room.</summary>
    E_AVATAR_WALLPAPER = 50,
    E_AVATAR_BODY = 101,
    E_AVATAR_FOREARM = 1002,

    /// <summary>One thing that stands for several places.</summary>
    E_AVATAR_COMBINE_PARTS = 1005,
}
