namespace Petalwheel.Events;

/// <summary>What is special about a tile of the promenade.</summary>
public enum TileKind { Plain = 0, BigWin = -100, Gift = -102, Film = -103, Wheel = -104, Level = -105, Double = -106 }

/// <summary>A throw: how far it led, and what the player got there. Of a wheel, the place at which it stops.</summary>
public readonly record struct MonopolyThrow(int Number, GMTableMonopoly Tile, TileKind Kind, Goods? Reward, int Place);
