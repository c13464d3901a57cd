/*
 * Describes an avatar animation by name, type and order, together with the avatars and parts it
 * conflicts with and the effect that goes with it.
 */
namespace Petalwheel.Tables;

public sealed class TableAvatarAnimationConfig : TableRow<TableAvatarAnimationConfig, int>
{
    public string AvatarAnimationName { get; private set; } = "";
    public int AvatarAnimationType { get; private set; }
    public int AnimationOrder { get; private set; }
    /// <summary>
    /// Column reads both conflict lists from text cells through string2ArrayInt.
    /// </summary>
    public int[] ConflictAvatarIds { get; private set; } = [];
    public int[] ConflictAvatarPartIds { get; private set; } = [];
    public string AnimationFx { get; private set; } = "";
    public string AvatarFXParentName { get; private set; } = "";
}
