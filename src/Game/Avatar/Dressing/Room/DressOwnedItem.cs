namespace Petalwheel.Avatar;

/// <summary>Something that the player has.</summary>
public sealed class DressOwnedItem : AvatarMenuItem
{
    [Bind("Img_RedPoint")] SceneObject newAvatarFlagObj = null!;

    public override void RefreshSelectState()
    {
        base.RefreshSelectState();
        newAvatarFlagObj.Active = RedPointSystem.Owned.IsRedPointStatus(m_currentDressID);
    }

    private protected override void Fill(DressOffer offer)
    {
    }
}
