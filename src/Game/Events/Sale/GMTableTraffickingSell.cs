namespace Petalwheel.Events;

/// <summary>A bundle that can be bought a few times.</summary>
public sealed class GMTableTraffickingSell : GMRow<GMTableTraffickingSell>, IBundle
{
    /// <summary>Empty for the name of its first goods, like the icon.</summary>
    [Text] public string Name { get; private set; } = "";
    public string Icon { get; private set; } = "";
    public List<Goods> Content { get; private set; } = [];

    /// <summary>Goods that the player has already are taken off.</summary>
    public Goods Price { get; private set; } = new(0, 0);
    public Goods OriginalPrice { get; private set; } = new(0, 0);
    public string Discount { get; private set; } = "";
    public int Inventory { get; private set; }
    public int GoodsType { get; private set; }
    public int Rank { get; private set; }

    /// <summary>It has the place of honour.</summary>
    public bool IsRecommend { get; private set; }
    public bool IsPreview { get; private set; }
    public string[] HideList { get; private set; } = [];
}
