/*
 * Copies the stored red point to the badge and then clears it, so the badge lasts until a tap or
 * refill.
 */
namespace Petalwheel.Avatar;

/// <summary>Something that the player has. Its badge is seen once.</summary>
public sealed class DressOwnedItem : AvatarMenuItem
{
    [Bind("Img_RedPoint")] SceneObject newAvatarFlagObj = null!;

    private protected override void Fill(DressOffer offer)
    {
        // Must come before the removal, which would leave nothing to read.
        newAvatarFlagObj.Active = RedPointSystem.Owned.IsRedPointStatus(offer.Id);
        RedPointSystem.Owned.RemoveRedPoint(offer.Id);
    }

    protected override void OnItemClick()
    {
        newAvatarFlagObj.Active = false;
        base.OnItemClick();
    }
}
