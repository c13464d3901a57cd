namespace Petalwheel.Avatar;

/// <summary>Chooses a category of clothes. Its badge tells of something new there.</summary>
public sealed class DressBtn : Component
{
    [Bind] Button _button = null!;
    [Bind("Img_RedPoint")] SceneObject m_imgRedPoint = null!;
    [Bind("Text")] Text m_txtName = null!;
    [Bind("Icon")] Picture icon = null!;

    public DressUIShortType dressType = DressUIShortType.None;

    [NotCopied] bool m_isShop;

    public void RefreshAvatarGroupButtonRedPoint(bool isShop)
    {
        m_isShop = isShop;
        m_imgRedPoint.Active = HasNews(dressType);
    }

    /// <summary>Something new to own or to buy.</summary>
    static bool HasNews(DressUIShortType category) => RedPointSystem.Owned.HasNewRedPoint(category) || DressList.HasNewInShop(category);

    protected override void OnCreated()
    {
        _button.Clicked += Click;
        m_txtName.Key = $"Dress_{(int)dressType}";
        icon.Sprite = Res.LoadResource<Sprite>($"Avatar/AvatarIcons/category_{(int)dressType}");
    }

    void Click()
    {
        CommonUtil.PlayCommonBtnSound();
        if (m_isShop)
            RedPointSystem.NewGoods.RemoveNotity((AvatarPartID)dressType);

        EventDispatcher.TriggerEvent(EventKey.OnDressSelectTypeChange, dressType);
    }
}
