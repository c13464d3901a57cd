namespace Petalwheel.Avatar;

/// <summary>Chooses a category of clothes. Its badge tells of something new there.</summary>
public sealed class DressBtn : Component
{
    [Bind] Button button = null!;
    [Bind("Img_RedPoint")] SceneObject redPointImage = null!;
    [Bind("Text")] Text nameText = null!;
    [Bind("Icon")] Picture icon = null!;

    public DressUIShortType dressType = DressUIShortType.None;

    [NotCopied] bool isShop;

    public void RefreshAvatarGroupButtonRedPoint(bool isShop)
    {
        this.isShop = isShop;
        redPointImage.Active = HasNews(dressType);
    }

    /// <summary>Something new to own or to buy.</summary>
    static bool HasNews(DressUIShortType category) => RedPointSystem.Owned.HasNewRedPoint(category) || DressList.HasNewInShop(category);

    protected override void OnCreated()
    {
        button.Clicked += Click;
        nameText.Key = $"Dress_{(int)dressType}";
        icon.Sprite = Res.LoadResource<Sprite>($"Avatar/AvatarIcons/category_{(int)dressType}");
    }

    void Click()
    {
        if (isShop)
            RedPointSystem.NewGoods.RemoveNotity((AvatarPartID)dressType);

        EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, dressType);
    }
}
