namespace Petalwheel.Avatar;

/// <summary>Chooses a category of clothes. Its badge tells of something new there.</summary>
public sealed class DressBtn : Component
{
    [Bind] Button button = null!;
    [Bind("Img_RedPoint")] SceneObject redPointImage = null!;
    [Bind("Text")] Text nameText = null!;
    [Bind("Icon")] Picture icon = null!;

    public DressUIShortType dressType = DressUIShortType.None;

    /// <summary>Something is new to own or to buy.</summary>
    public void RefreshAvatarGroupButtonRedPoint() => redPointImage.Active = RedPointSystem.Owned.HasNewRedPoint(dressType) || DressList.HasNewInShop(dressType);

    protected override void OnCreated()
    {
        button.Clicked += () => EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, dressType);
        nameText.Key = $"Dress_{(int)dressType}";
        icon.Sprite = Res.LoadResource<Sprite>($"Avatar/AvatarIcons/category_{(int)dressType}");
    }
}
