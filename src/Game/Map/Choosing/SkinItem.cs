/*
 * Shows one variant with its picture, price and marks, and reports presses on it. SetData fills it
 * from a table row, and may do so again for another row. The two signals carry the item itself, so
 * a listener can read Row from it. It decides nothing about buying or choosing.
 */
namespace Petalwheel.Map;

/// <summary>One variant in the strip of the chooser.</summary>
public sealed class SkinItem : Component
{
    [Bind] Button button = null!;
    [Bind("Skin")] Picture icon = null!;
    [Bind("New")] SceneObject isNew = null!;
    [Bind("CurSelect")] SceneObject selected = null!;
    [Bind("CurSelect/Tick")] SceneObject tick = null!;
    [Bind("ResourceIcon")] Picture goods = null!;
    [Bind("ResourceIcon/Price")] Text price = null!;
    [Bind("AD")] SceneObject offer = null!;
    [Bind("AD/Price")] Text offerPrice = null!;
    [Bind("ReplaceAll")] Button replaceAll = null!;

    /// <summary>
    /// Null until SetData has run.
    /// </summary>
    [NotCopied] public TableMapSkin Row { get; private set; } = null!;

    public Signal<SkinItem> Chosen = new(), ReplacesAll = new();

    /// <summary>It can be had for clovers instead of a currency of its own.</summary>
    public bool IsOffered => offer.Active;

    public bool IsSelected { set => selected.Active = value; }

    /// <param name="amount">What it costs this player.</param>
    public void SetData(TableMapSkin row, int amount, bool hasSkin, bool isOffered, bool replacesAll)
    {
        Row = row;
        Object.Name = $"{row.Idx}";
        icon.Sprite = CommonUtil.GetSkinSprite(row.Id);
        // A variant of channel 0 is not marked new, even if the player lacks it. The price needs
        // this mark and an amount above 0: one not owned, with another channel and amount 0, is
        // new but shows no price.
        isNew.Active = !hasSkin && row.Channel != 0;
        goods.Object.Active = isNew.Active && amount > 0;
        tick.Active = hasSkin;
        // Channel doubles as the number of the currency, so its picture is only fetched when a
        // price is shown.
        if (goods.Object.Active)
            goods.Sprite = CommonUtil.GetItemSprite(row.Channel);

        price.Value = offerPrice.Value = $"{amount}";
        offer.Active = isOffered;
        replaceAll.Object.Active = replacesAll;
        // Filling an item takes its selection away, so it has to be selected after SetData.
        IsSelected = false;
    }

    protected override void OnCreated()
    {
        button.Clicked += () => Chosen.Raise(this);
        replaceAll.Clicked += () => ReplacesAll.Raise(this);
    }
}
