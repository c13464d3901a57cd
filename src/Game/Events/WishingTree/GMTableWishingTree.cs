namespace Petalwheel.Events;

/// <summary>A box on the tree and, counted apart, a wish.</summary>
public sealed class GMTableWishingTree : GMRow<GMTableWishingTree>
{
    /// <summary>The branch on which the box hangs.</summary>
    public int Layer { get; private set; }
    public string BigBoxTop { get; private set; } = "";
    public string BigBoxBot { get; private set; } = "";
    public List<Goods> Award { get; private set; } = [];
    public int WishNum { get; private set; }

    /// <summary>The branches that this wish can reach.</summary>
    public int[] RandomLayers { get; private set; } = [];

    /// <summary>What the wish costs.</summary>
    public int ConsumeNum { get; private set; }

    /// <summary>A reward for having come past this wish.</summary>
    public Goods ExtraAward { get; private set; } = new(0, 0);
    public string ExtraBigBoxTop { get; private set; } = "";
    public string ExtraBigBoxBot { get; private set; } = "";
}
