namespace Petalwheel.Events;

/// <summary>A gift for enough keys.</summary>
public sealed class GMTableKeyChallenge : GMRow<GMTableKeyChallenge>
{
    public List<Goods> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }

    /// <summary>The box that it lies in.</summary>
    public string GiftName { get; private set; } = "";

    public Sprite? PictureOf(bool isOpen) => Res.LoadResource<Sprite>(Const.GiftPath + GiftName + (isOpen ? "_open" : ""));
}
