using Petalwheel.Events;
using Petalwheel.Player;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>What events give is worth winning, also for who has it already, and what they sell costs less than in the shops.</summary>
static class PrizeRules
{
    /// <summary>What comes instead of a prize that the player has stands in a column of its own.</summary>
    static readonly (string Prize, string Instead)[] replaced = [("FreeAward", "FreeRepeatAward"), ("PayAward", "PayRepeatAward"), ("Reward", "ExchangeReward"), ("Reward", "RepeatReward")];

    /// <summary>Looks through one row of an event of the server. The game's own come before the levels have brought much.</summary>
    public static void CheckGifts(string file, object id, object row, Findings findings)
    {
        foreach (var column in row.GetType().GetProperties().Where(GoodsRules.AreIn))
        {
            foreach (var piece in In(row, column.Name).Where(static goods => CommonUtil.IsSkin(goods) && ComesWithLevels(goods.Item)))
                findings.Add(file, id, column.Name, $"everybody gets {piece.Item} with the levels");
        }

        foreach (var (prizes, instead) in replaced)
        {
            foreach (var (prize, given) in In(row, prizes).Zip(In(row, instead)))
            {
                if (given.Kind != 0 && Possessions.Of(prize)?.Price?.Invoke(prize.Item) is { } usual && Worth(given.Kind, given.Count) < Worth(usual.Kind, usual.Count))
                    findings.Add(file, id, instead, $"is worth less than {usual}, which {prize.Item} brings everywhere else");
            }
        }
    }

    /// <summary>A sale tells truly what its furniture and clothes cost otherwise.</summary>
    public static void CheckSale(string file, object id, object row, Findings findings)
    {
        if (row is not IBundle bundle || !bundle.Content.TrueForAll(static goods => PriceOf(goods) > 0))
            return;

        var usual = (int)Math.Round(bundle.Content.Sum(PriceOf));
        if (bundle.OriginalPrice.Count != usual || bundle.Price.Count >= usual)
            findings.Add(file, id, nameof(bundle.Price), $"must be less than {usual} emeralds, the original price");
    }

    static List<Goods> In(object row, string column) => row.GetType().GetProperty(column)?.GetValue(row) switch { Goods one => [one], List<Goods> several => several, _ => [] };

    static bool ComesWithLevels(int style) => Table.FurnitureSuits.GetAll().Exists(suit => !suit.isActivity && suit.Furniture.Contains(style));

    /// <summary>What the shops take for a thing, in emeralds; 0 when they don't have it.</summary>
    static double PriceOf(Goods goods) =>
        CommonUtil.IsSkin(goods) ? Table.SuitSkinItem.Get(goods.Item) is { } piece ? Worth(piece.GoodsId, piece.Price) : 0
        : goods.Kind != Table.GoodsId.Avatar ? 0
        : UserInfo.IsWallpaper(goods.Item) ? Table.DressWallpaper.Get(goods.Item) is { } paper ? Worth(paper.CurrencyType, paper.Price) : 0
        : Table.Dress.Get(goods.Item) is { } dress ? Worth(dress.CurrencyType, dress.Price) : 0;

    static double Worth(int currency, int count) =>
        currency == Table.GoodsId.Coin ? count / 10.0 : currency == Table.GoodsId.Flower ? count / 5.0 : currency == Table.GoodsId.Ornament ? count * 2 : count;
}
