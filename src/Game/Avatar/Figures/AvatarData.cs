namespace Petalwheel.Avatar;

/// <summary>Something to wear.</summary>
/// <param name="m_AvatarConfigID">Its row in the table of clothes.</param>
public readonly record struct AvatarData(int m_AvatarConfigID);

/// <summary>How closely a figure is looked at.</summary>
public enum EAvatarPolyType
{
    /// <summary>Small, in the villa: without effects.</summary>
    E_AVATAR_TYPE_LOW,

    /// <summary>On a screen of its own.</summary>
    E_AVATAR_TYPE_HIGH,
}
