namespace Petalwheel.Avatar;

/// <summary>A tab above the clothes of a category: what the player has, or what there is to buy.</summary>
public sealed class UIDressMenuButton : Component
{
    const float ComesFrom = 10, RestsAt = -0.5f;
    const double ANIMATION_DURATION_TIME = 0.2;

    [Bind("btn_active")] Box m_buttonActive = null!;
    [Bind("Image")] Button m_buttonDisable = null!;
    [Bind("Img_RedPoint")] SceneObject m_imgRedPoint = null!;

    public bool IsShop;

    /// <summary>The player wants to see this one.</summary>
    public Signal<bool> Chosen = new();

    public void SetButtonActive(bool isActive)
    {
        m_buttonDisable.Object.Active = !isActive;
        if (isActive && !m_buttonActive.Object.Active)
        {
            m_buttonActive.AnchoredPosition = m_buttonActive.AnchoredPosition with { X = ComesFrom };
            m_buttonActive.Object.AnchorXTo(RestsAt, ANIMATION_DURATION_TIME).Replacing();
        }

        m_buttonActive.Object.Active = isActive;
    }

    public void RefreshRedPoint(DressUIShortType category) =>
        m_imgRedPoint.Active = IsShop ? DressList.HasNewInShop(category) : RedPointSystem.Owned.HasNewRedPoint(category);

    protected override void OnCreated() => m_buttonDisable.Clicked += () => Chosen.Raise(IsShop);
}
