namespace Petalwheel.Events;

/// <summary>A gift for enough keys.</summary>
public sealed class GMTableKeyChallenge : GMRow<GMTableKeyChallenge>
{
    public List<Triangle<int, int, int>> Award { get; private set; } = [];
    public int UnlockCondition { get; private set; }
    public string GiftName { get; private set; } = "";
}
