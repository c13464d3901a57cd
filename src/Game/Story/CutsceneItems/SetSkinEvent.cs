namespace Petalwheel.Story;

/// <summary>The player chooses how a piece of furniture looks, and has to choose.</summary>
public sealed class SetSkinEvent : ScreenHold
{
    public int SkinId;

    /// <summary>Furniture that changes along with it.</summary>
    public int[] attchIds = [];

    protected override BaseUI? Open() => UISetSkin.Open(SkinId, canCancel: false, attchIds);
}
