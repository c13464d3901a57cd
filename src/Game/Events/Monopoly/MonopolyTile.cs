namespace Petalwheel.Events;

/// <summary>A tile of the promenade as a card: what lies there, and how many.</summary>
public sealed class MonopolyTile : Component
{
    [Bind] Picture card = null!;
    [Bind("Icon")] Picture icon = null!;
    [Bind("Count")] Text count = null!;

    public Sprite? plain, special, gold, start;

    /// <summary>Where the icon stands when a count stands beside it; alone it stands in the middle.</summary>
    public float besideCount;

    public void Show(GMTableMonopoly tile)
    {
        icon.Sprite = tile.Icon;
        card.Sprite = tile switch
        {
            { Award: "" } => start,
            { Kind: TileKind.BigWin } => gold,
            { Kind: not TileKind.Plain } => special,
            _ => plain,
        };
        var isCounted = tile is { Award: not "", Kind: TileKind.Plain or TileKind.BigWin };
        count.Value = isCounted ? CommonUtil.GetGoodsCountStr(tile.Reward, "") : "";
        icon.Box.AnchoredPosition = icon.Box.AnchoredPosition with { X = isCounted ? besideCount : 0 };
    }
}
