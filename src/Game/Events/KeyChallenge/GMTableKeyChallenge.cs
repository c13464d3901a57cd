namespace Petalwheel.Events;

/// <summary>A gift for enough keys.</summary>
public sealed class GMTableKeyChallenge : GMRow<GMTableKeyChallenge>
{
    public List<Goods> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }
    public string GiftName { get; private set; } = "";
}
