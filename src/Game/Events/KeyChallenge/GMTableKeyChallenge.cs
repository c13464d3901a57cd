namespace Petalwheel.Events;

/// <summary>A gift for enough keys.</summary>
public sealed class GMTableKeyChallenge : GMRow<GMTableKeyChallenge>
{
    public List<Goods> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }

    /// <summary>The colour of its box.</summary>
    public string GiftName { get; private set; } = "";

    public Sprite? PictureOf(bool isOpen) => Res.LoadResource<Sprite>($"UIs/ActivityUIs/KeyChallenge/{GiftName}-{(isOpen ? "open" : "closed")}");
}
