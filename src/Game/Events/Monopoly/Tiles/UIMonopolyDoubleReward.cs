namespace Petalwheel.Events;

/// <summary>Tells that the next plain reward counts twice.</summary>
public sealed class UIMonopolyDoubleReward : MonopolyTileScreen
{
    protected override int Control => 44;
}
