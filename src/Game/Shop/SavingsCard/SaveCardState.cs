namespace Petalwheel.Shop;

public enum SaveCardState
{
    /// <summary>Not on offer.</summary>
    Null,
    NotBuy,

    /// <summary>Today's reward waits.</summary>
    BuyNotCollect,

    /// <summary>Nothing to collect until tomorrow.</summary>
    Collect,

    /// <summary>All its days are over.</summary>
    Finish,
}
