namespace Petalwheel.Engine;

/// <summary>A row of items inside a group. Equal times fire in the order of the tracks.</summary>
[MakesObject]
public sealed class Track : Component;
