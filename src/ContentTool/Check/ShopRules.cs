/*
 * Checks the tables of what the shop sells and pays out, from store products and the piggy bank to
 * ad rewards and payment layers. Check goes through them once, table by table: it looks for
 * clashing and missing store rows by hand, then gives each table a chain of SheetRules. Every Must
 * names a column, a complaint and the condition that a good row meets. Some conditions look up
 * other rows or tables, so the tables must be readable before this runs. Nothing is returned; the
 * complaints gather in findings.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class ShopRules
{
    const int NoAdsProduct = 16;

    public static void Check(Findings findings)
    {
        var products = Table.Store.GetAll();
        // Ids that differ by a multiple of 10000 fall into one group: 16 and 10016 both leave 16.
        foreach (var same in products.GroupBy(product => product.Id % 10000).Where(group => group.Count() > 1))
            findings.Add($"Store.json: {string.Join(" and ", same.Select(product => product.Id))} count as the same product.");

        // An empty store is not blamed for lacking this row.
        if (products.Count > 0 && Table.Store.Get(NoAdsProduct) is null)
            findings.Add($"Store.json: row {NoAdsProduct}, no ads, is missing.");

        // Any number of products may leave ProductId empty. A filled one must be counted exactly
        // once, since the product finds itself.
        new SheetRules<TableStore, int>(Table.Store, findings)
            .Must("Price", "costs nothing", product => product.Price > 0)
            .Must("Content", "holds nothing", product => product.Content.Count > 0)
            .Must("ProductIdGoogle", "is that of another product", product => product.ProductId == "" || products.Count(other => other.ProductId == product.ProductId) == 1);
        // The list is compared with its sorted copy, so 100, 300, 200 is reported, and so is a
        // list of a single step.
        new SheetRules<TablePiggyBank, int>(Table.PiggyBank, findings)
            .Must("StoreId", "must not be 14", bank => bank.StoreId != 14)
            .Must("RewardCoinList", "must rise, with one text for each step",
                bank => bank.RewardCoinList.Length > 1 && bank.RewardCoinList.SequenceEqual(bank.RewardCoinList.Order()) && bank.Des.Length == bank.RewardCoinList.Length);
        // Three numbers must agree: with 3 rewards, CD needs 3 entries and Times must be 3.
        new SheetRules<TableAdsReward, int>(Table.AdsReward, findings)
            .Must("CD", "must be as long as the rewards", offer => offer.CD.Length == offer.Reward.Count && offer.Times == offer.Reward.Count);
        new SheetRules<TableSaveMoneyCard, int>(Table.SaveMoneyCard, findings)
            .Refers("Id", Table.Store, card => card.Id)
            .Must("ExtraAward", "must hold seven rewards", card => card.ExtraAward.Count == 7);
        // Gifts that are not local pass both rules and do not count as rivals for an ActyId.
        new SheetRules<TableFestivalLimitGift, int>(Table.FestivalLimitGift, findings)
            .Must("Duration", "is over before it has begun", gift => !gift.IsLocal || gift.Duration > 0)
            .Must("ActyId", "is that of another gift", gift => !gift.IsLocal || Table.FestivalLimitGift.GetAll().Count(other => other.IsLocal && other.ActyId == gift.ActyId) == 1);
        // Layers are compared along Next, and the last one has none. After a MaxValue of 99 the
        // next may begin at 99 or 100; 101 is reported, and so is 98.
        new SheetRules<TablePayLayer, int>(Table.PayLayer, findings)
            .Must("MinValue", "the first layer begins at 0", layer => layer != Table.PayLayer.Head() || layer.MinValue == 0)
            .Must("MaxValue", "leaves a gap to the next layer", layer => layer.Next is not { } next || next.MinValue - layer.MaxValue is 0 or 1);
        new SheetRules<TablePreciousAdsAward, int>(Table.PreciousAdsAward, findings).Counts("Id", award => award.Id);
        new SheetRules<TableLovePackageReward, int>(Table.LovePackageReward, findings).Counts("Id", reward => reward.Id);
    }
}
