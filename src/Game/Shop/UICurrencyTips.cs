namespace Petalwheel.Shop;

public enum CommonSpineTipsType { Star, Flower, ACoin, PiggyBank, Monopoly }

/// <summary>Explains where a currency comes from and what it is for; any tap closes it. Opened with its kind.</summary>
public sealed class UICurrencyTips : BaseUI
{
    [Bind("Bg/Icon")] Picture icon = null!;
    [Bind("Bg/Text")] Text text = null!;

    [NotCopied] CommonSpineTipsType currencyType;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        currencyType = objs is [CommonSpineTipsType kind] ? kind : currencyType;
        icon.Sprite = CommonUtil.GetItemSprite(GoodsOf(currencyType));
        text.Value = LanguageTool.Get("Currency_" + currencyType);
    }

    static int GoodsOf(CommonSpineTipsType kind) => kind switch
    {
        CommonSpineTipsType.Star => Table.GoodsId.Star,
        CommonSpineTipsType.Flower => Table.GoodsId.Flower,
        CommonSpineTipsType.ACoin => Table.GoodsId.ACoin,
        CommonSpineTipsType.Monopoly => Table.GoodsId.Dice,
        _ => Table.GoodsId.Coin,
    };
}
