using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

static class ShopRules
{
    const int NoAdsProduct = 16;

    public static void Check(Findings findings)
    {
        var products = new SheetRules<TableStore, int>(Table.Store, findings)
            .Text("Name", product => product.Name)
            .Goods("Content", product => product.Content)
            .Refers("IsCoinSale", Table.Goods, product => product.IsCoinSale)
            .Rows;
        foreach (var same in products.GroupBy(product => product.Id % 10000).Where(group => group.Count() > 1))
            findings.Add($"Store.json: {string.Join(" and ", same.Select(product => product.Id))} count as the same product.");

        if (products.Count > 0 && Table.Store.Get(NoAdsProduct) is null)
            findings.Add($"Store.json: row {NoAdsProduct}, no ads, is missing.");

        new SheetRules<TablePiggyBank, int>(Table.PiggyBank, findings)
            .Refers("StoreId", Table.Store, bank => bank.StoreId)
            .Must("RewardCoinList", "must rise, with one text for each step",
                bank => bank.RewardCoinList.Length > 1 && bank.RewardCoinList.SequenceEqual(bank.RewardCoinList.Order()) && bank.Des.Length == bank.RewardCoinList.Length);
        new SheetRules<TableAdsReward, int>(Table.AdsReward, findings)
            .Goods("Reward", offer => offer.Reward)
            .Must("CD", "must be as long as the rewards", offer => offer.CD.Length == offer.Reward.Count && offer.Times == offer.Reward.Count);
        new SheetRules<TableSaveMoneyCard, int>(Table.SaveMoneyCard, findings)
            .Refers("Id", Table.Store, card => card.Id)
            .Condition("ConditionId", card => card.ConditionId)
            .Goods("ExtraAward", card => card.ExtraAward)
            .Must("ExtraAward", "must hold seven rewards", card => card.ExtraAward.Count == 7);
        new SheetRules<TableDress, int>(Table.Dress, findings)
            .Text("Name", dress => dress.Name)
            .Condition("UnlockCondition", dress => dress.UnlockCondition)
            .Refers("ChildId", Table.Dress, dress => dress.ChildId)
            .Must("CurrencyType", "must be coins, blossoms, emeralds or clovers", dress => dress.Price == 0 || dress.CurrencyType is 1 or 3 or 5 or 9)
            .Must("Id", "lies in a range that means something else", dress => dress.Id is > 500 and < 500000);
        new SheetRules<TableTourMatchWeight, int>(Table.TourMatchWeight, findings)
            .Must("Conditon", "the last row must hold for everyone", row => row != Table.TourMatchWeight.GetAll()[^1] || row.Conditon == 0);
        new SheetRules<TableChallengeGroup, int>(Table.ChallengeGroup, findings).Refers("Group", Table.ChallengeLib, group => group.Group);
    }
}
