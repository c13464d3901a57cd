namespace Petalwheel.Avatar;

/// <summary>A tab above the clothes of a category: what the player has, or what there is to buy.</summary>
public sealed class UIDressMenuButton : Component
{
    const float ComesFrom = 10, RestsAt = -0.5f;
    const double ANIMATION_DURATION_TIME = 0.2;

    [Bind("btn_active")] Box buttonActive = null!;
    [Bind("Image")] Button buttonDisable = null!;
    [Bind("Img_RedPoint")] SceneObject redPointImage = null!;

    public bool IsShop;

    /// <summary>The player wants to see this one.</summary>
    public Signal<bool> Chosen = new();

    public void SetButtonActive(bool isActive)
    {
        buttonDisable.Object.Active = !isActive;
        if (isActive && !buttonActive.Object.Active)
        {
            buttonActive.AnchoredPosition = buttonActive.AnchoredPosition with { X = ComesFrom };
            buttonActive.Object.AnchorXTo(RestsAt, ANIMATION_DURATION_TIME).Replacing();
        }

        buttonActive.Object.Active = isActive;
    }

    public void RefreshRedPoint(DressUIShortType category) =>
        redPointImage.Active = IsShop ? DressList.HasNewInShop(category) : RedPointSystem.Owned.HasNewRedPoint(category);

    protected override void OnCreated() => buttonDisable.Clicked += () => Chosen.Raise(IsShop);
}
