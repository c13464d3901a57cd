/*
 * Lists the run's shop and carries out its purchases: Offers ties each row to ExchangeByJetton,
 * and both learn through Left what remains, from stored counts that NewActyHandle clears for a new
 * run.
 */
namespace Petalwheel.Events;

// What pebbles buy.
public sealed partial class MonopolyActivityLogic
{
    /// <summary>The shop was looked at since the board opened.</summary>
    public bool isOpenShop { get; set; }

    static StorageDictionary<int, int> Exchanges => StorageManager.Instance.GetStorage<StorageActivityInfo>().MonoShopItemExchangeCount;

    /// <summary>What there is in this run.</summary>
    public IEnumerable<PointOffer> Offers()
    {
        Table.MonopolyShop.SpecifyFileByActivityId(ID);
        return Table.MonopolyShop.GetAll()
            .Select(row => new PointOffer(row.Id, row.Reward, Math.Abs(row.Price.Count), row.Reward.IsOwned ? 0 : Left(row), row.ExchangeCount, () => ExchangeByJetton(row)));
    }

    public bool ExchangeByJetton(TableMonopolyShop row)
    {
        if (Left(row) < 1 || !CommonUtil.IsEnough(row.Price))
            return false;

        // Only limited rows are counted. With an ExchangeCount of 3, the first purchase finds no
        // entry and stores 2, and after the third the stored 0 makes the check above refuse.
        if (row.ExchangeCount != PointOffer.Unlimited)
            Exchanges[row.Id] = Left(row) - 1;

        DataManager.userInfo.ChangeGoodsCount(row.Price.Kind, -Math.Abs(row.Price.Count), 0, BIMonopoly(MonopolyWay.Shop), Source);
        Give(row.Reward, MonopolyWay.Shop);
        WonFurniture.ChooseAndShow(row.Reward);
        EventDispatcher.TriggerEvent(EventKey.OnRefreshMonopoly);
        return true;
    }

    static int Left(TableMonopolyShop row) => Exchanges.TryGetValue(row.Id, out var left) ? left : row.ExchangeCount;
}
