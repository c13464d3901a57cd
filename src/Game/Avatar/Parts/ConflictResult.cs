namespace Petalwheel.Avatar;

/// <summary>What becomes of one place when something is put on or taken off at another.</summary>
public readonly record struct ConflictResult(AvatarPartID ConflictPartID, ConflictResult.EConflictType ConflictType)
{
    /// <summary>The numbers stand in the table of clothes.</summary>
    public enum EConflictType
    {
        /// <summary>Stays on, but is not seen.</summary>
        E_DISABLE_AVATA = 1,
        E_REMOVE_AVATAR,

        /// <summary>The default thing of that place is put on.</summary>
        E_ADD_AVATAR,

        /// <summary>The same, without consequences for other places.</summary>
        E_ADD_AVATAR_SILENCE,
        E_REMOVE_AVATAR_SILENCE,

        /// <summary>Fits itself anew to what is worn around it.</summary>
        E_REBUILD_AVATAR,

        /// <summary>Is seen again.</summary>
        E_ACTIVE_AVATAR,
    }
}

/// <summary>What the table of clothes says.</summary>
/// <param name="Target">A place, or with a high number a certain thing.</param>
readonly record struct AvatarConflictOperationData(int Target, ConflictResult.EConflictType Action);
