namespace Petalwheel.Events;

/// <summary>A milestone of the race.</summary>
public sealed class GMTableBall : GMRow<GMTableBall>, IRaceGift
{
    public int ProcessNum { get; private set; }
    public List<Triangle<int, int, int>> Reward { get; private set; } = [];
    public string GiftIcon { get; private set; } = "";
    public string GiftSpine { get; private set; } = "";
    public string CutSceneId { get; private set; } = "";
}
