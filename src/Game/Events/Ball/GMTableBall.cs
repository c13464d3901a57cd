/*
 * Describes one gift of the server's race, reached when the own runner's place is at least
 * ProcessNum, and remembered as given by its Id.
 */
namespace Petalwheel.Events;

/// <summary>A milestone of the race.</summary>
public sealed class GMTableBall : GMRow<GMTableBall>, IRaceGift
{
    public int ProcessNum { get; private set; }
    public List<Goods> Reward { get; private set; } = [];
    public string GiftIcon { get; private set; } = "";
    public string GiftSpine { get; private set; } = "";
    public string CutSceneId { get; private set; } = "";
}
