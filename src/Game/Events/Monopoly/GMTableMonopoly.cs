namespace Petalwheel.Events;

/// <summary>A tile of the promenade, numbered from 0.</summary>
public sealed class GMTableMonopoly : GMRow<GMTableMonopoly>
{
    /// <summary>Goods, or the kind of a special tile and goods, parted by "_".</summary>
    public string Award { get; private set; } = "";
    public string IconPath { get; private set; } = "";

    /// <summary>How likely each throw is from here.</summary>
    public int[] Weight { get; private set; } = [];

    /// <summary>1 to look right, also after landing.</summary>
    public int JumpDirection { get; private set; }
    public int LandDirection { get; private set; }
}
