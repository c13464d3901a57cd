namespace Petalwheel.Engine;

/// <summary>What lies below its object is seen and touched outside of all clips around it, also beside the stage.</summary>
public sealed class Spill : Component;
