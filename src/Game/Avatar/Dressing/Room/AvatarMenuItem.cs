/*
 * Holds what owned and shop items share. DressList fills an item through SetData and uses it again
 * for other ids; Fill lets the subclass add its part. A tap only raises an event, and the mark
 * follows when RefreshSelectState is called.
 */
namespace Petalwheel.Avatar;

/// <summary>Something in the list of a category. A tap tries it on, or takes it off again.</summary>
public abstract class AvatarMenuItem : Component
{
    [Bind] Button itemButton = null!;
    [Bind("ImageIcon")] protected Picture m_icon = null!;
    [Bind("TextName")] Text itemNameText = null!;
    [Bind("ImageSelectBg")] SceneObject selectFlagObject = null!;

    [NotCopied] protected DressList List { get; private set; } = null!;
    [NotCopied] protected int m_currentDressID { get; private set; } = -1;

    public void SetData(DressList list, int dressId)
    {
        (List, m_currentDressID) = (list, dressId);
        // Throws when no offer exists for the id, so lists must pass only ids that DressOffer
        // knows.
        var offer = DressOffer.Of(dressId)!.Value;
        Object.Name = $"{dressId}";
        Object.Active = true;
        m_icon.Sprite = offer.Icon;
        itemNameText.Value = LanguageTool.Get(offer.Name);
        Fill(offer);
        RefreshSelectState();
    }

    public virtual void RefreshSelectState() => selectFlagObject.Active = List.Stage.IsShown(m_currentDressID);

    private protected abstract void Fill(DressOffer offer);

    protected virtual void OnItemClick() => EventDispatcher.TriggerEvent(EventKey.OnSelectOneDressShop, m_currentDressID, 0);

    /// <summary>
    /// An override must call this one, or taps do nothing.
    /// </summary>
    protected override void OnCreated() => itemButton.Clicked += OnItemClick;
}
