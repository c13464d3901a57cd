namespace Petalwheel.Shop;

/// <summary>Coins that are saved while the player wins levels, and paid out when the bank is bought. One bank follows the other.</summary>
public static class PiggyBank
{
    const int Bought = -1;

    static StorageUserInfo Save => StorageManager.User;

    /// <summary>The bank that is open now; opens the next one when it is due.</summary>
    public static TablePiggyBank? Current => Table.PiggyBank.Get(Open());

    /// <summary>When the newest bank closes, by the clock of the device.</summary>
    public static int End => Save.PiggyBankReward.Count > 0 ? Save.PiggyBankReward.Last().Value : Bought;

    /// <summary>A won level puts coins in as long as there is room. Tells how many.</summary>
    public static int Fill(int coins)
    {
        var gain = Math.Clamp((Current?.RewardCoinList.LastOrDefault() ?? 0) - Save.PiggyBankCoin, 0, coins);
        Save.PiggyBankCoin += gain;
        return gain;
    }

    /// <summary>Gives the saved coins to whoever has bought this product, if it opens the newest bank. It may have run out since it was paid.</summary>
    public static Goods? PayOut(TableStore product)
    {
        var (id, end) = Save.PiggyBankReward.LastOrDefault();
        if (end is 0 or Bought || Table.PiggyBank.Get(id)?.StoreId != product.Id)
            return null;

        var coins = new Goods(Table.GoodsId.Coin, Save.PiggyBankCoin);
        Save.PiggyBankReward[id] = Bought;
        Save.PiggyBankCoin = 0;
        var action = Const.FormatAction(DataAction.PiggyBank);
        (action["Price"], action["ProductId"]) = (product.Price.ToString(), product.ProductId);
        DataManager.userInfo.Give(coins, action);
        return coins;
    }

    /// <summary>The piggy bank that runs now, begun when it is time for the next one; -1 when there is none.</summary>
    internal static int Open()
    {
        var next = Table.PiggyBank.GetAll().FirstOrDefault();
        if (Save.PiggyBankReward.Count > 0)
        {
            var (last, end) = Save.PiggyBankReward.Last();
            if (Table.PiggyBank.Get(last) is not { } bank)
                return -1;

            if (SystemClock.Now < end || IsAtTheTill(bank))
                return last;

            Save.PiggyBankCoin = 0;
            next = bank.Next;
        }

        if (next is null || next.TriggerLevel > DataManager.userInfo.Level)
            return -1;

        Save.PiggyBankCoin = 0;
        Save.PiggyBankReward[next.Id] = SystemClock.Now + next.RemainTime;
        return next.Id;
    }

    /// <summary>The player came in time, and only looks at the price for long.</summary>
    static bool IsAtTheTill(TablePiggyBank bank) => GameLoop.Current.Purchases.Question?.StoreId == $"{bank.StoreId}";
}
