namespace Petalwheel.Events;

/// <summary>How far a throw led, and the tile at its end. A plain reward may count twice.</summary>
public readonly record struct MonopolyThrow(int Steps, GMTableMonopoly Tile, bool IsDoubled);
