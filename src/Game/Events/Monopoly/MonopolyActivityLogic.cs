using System.Globalization;

namespace Petalwheel.Events;

/// <summary>
/// A walk around the garden: a die tells how far, and every tile holds something. Dice come once a day, for levels of the story, for films and for
/// emeralds; painted pebbles from the way buy prizes.
/// </summary>
public sealed class MonopolyActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    /// <summary>Only the dice lead to one.</summary>
    public override int LevelsLeft => 0;

    /// <summary>The gift whose goods lie on the wheel.</summary>
    public const int Wheel = 2100001;

    const int DailyFreeDices = 1, MaxDaliyGainDices = 3, Unlimited = 999;
    const int freeDicesKey = -100, getDicesKey = -101, watchAdsKey = -102, currStepKey = -103, doubleRewardKey = -104, passedLevelKey = -107, SameDayKey = -10;

    public override DataAction BIAction => DataAction.Monopoly;

    public static IReadOnlyList<GMTableMonopoly> Tiles => GMTable.Monopoly.GetAll();

    /// <summary>The tile on which the player stands.</summary>
    public int CurrStep { get => this[currStepKey]; private set => this[currStepKey] = value; }

    public int FreeDices { get => this[freeDicesKey]; private set => this[freeDicesKey] = value; }
    public int WatchAdsTimes { get => this[watchAdsKey]; private set => this[watchAdsKey] = value; }
    public int DoubleRewardTimes { get => this[doubleRewardKey]; private set => this[doubleRewardKey] = value; }
    public int Dices => DataManager.userInfo.GetGoodsCount(Table.GoodsId.Dice);
    public bool CanThrow => IsOpen && Tiles.Count > 0 && FreeDices + Dices > 0;

    int this[int key] { get => ActivityData?[key] ?? 0; set => ActivityData![key] = value; }

    /// <summary>A new day brings a free throw, films and dice for levels.</summary>
    public void IsSameDay()
    {
        if (ActivityData is null || SystemClock.Instance.SameDay(this[SameDayKey], Now))
            return;

        (FreeDices, this[getDicesKey], this[passedLevelKey]) = (DailyFreeDices, MaxDaliyGainDices, 0);
        (WatchAdsTimes, this[SameDayKey]) = (Table.GameConst.MonopolyWatchaAdsTimes, Now);
    }

    /// <summary>Throws and walks. What the tile gives is the player's before anything moves; none for who has no die.</summary>
    public MonopolyThrow? Throw()
    {
        if (!CanThrow)
            return null;

        if (FreeDices > 0)
            FreeDices--;
        else
            DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Dice, -1, 0, Report, Source);

        var number = Utils.RandomByWeight(Tiles[CurrStep % Tiles.Count].Weight) + 1;
        CurrStep = (CurrStep + number) % Tiles.Count;
        return Land(number, Tiles[CurrStep]);
    }

    /// <summary>A film was seen to its end. What a tile promises for it is no part of the day's films.</summary>
    public List<Goods> TakeFilm(Goods? promised)
    {
        List<Goods> reward = promised is null ? Table.string2List_Triangle_int_int_int(Table.GameConst.MonopolyWatchAdReward) : [promised];
        if (promised is null)
            WatchAdsTimes--;

        reward.ForEach(goods => Give(goods));
        return reward;
    }

    /// <summary>What pebbles buy in this run.</summary>
    public IEnumerable<PointOffer> Offers()
    {
        Table.MonopolyShop.SpecifyFileByActivityId(ID);
        return Table.MonopolyShop.GetAll().Select(row => new PointOffer(row.Id, row.Reward, Math.Abs(row.Price.Count), Left(row) < 1 || CommonUtil.IsExistGoods(row.Reward), () => ExchangeByJetton(row)));
    }

    public bool ExchangeByJetton(TableMonopolyShop row)
    {
        if (Left(row) < 1 || !CommonUtil.IsEnough(row.Price))
            return false;

        if (row.ExchangeCount != Unlimited)
            Exchanges[row.Id] = Left(row) - 1;

        DataManager.userInfo.ChangeGoodsCount(row.Price.Kind, -Math.Abs(row.Price.Count), 0, Report, Source);
        Give(row.Reward);
        CommonUtil.SetUserInfoSkinAndSetMapNotMoveCam(row.Reward);
        return true;
    }

    /// <summary>Nothing of an earlier walk counts.</summary>
    protected override void NewActyHandle()
    {
        foreach (var goods in (int[])[Table.GoodsId.Dice, Table.GoodsId.Jetton])
            DataManager.userInfo.ChangeGoodsCount(goods, -DataManager.userInfo.GetGoodsCount(goods), 0, Report, Source);

        Exchanges.Clear();
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.MainLevelChange, OnLevelChange);
    }

    static StorageDictionary<int, int> Exchanges => StorageManager.Instance.GetStorage<StorageActivityInfo>().MonoShopItemExchangeCount;

    static int Left(TableMonopolyShop row) => Exchanges.TryGetValue(row.Id, out var left) ? left : row.ExchangeCount;

    /// <summary>A few times a day so many levels bring dice, and lead back here.</summary>
    void OnLevelChange(int before, int now)
    {
        if (!IsOpen || Table.string2ArrayInt(Table.GameConst.MonopolyGainDiceByLevel.Replace('_', ',')) is not [> 0 and var levels, var dices])
            return;

        IsSameDay();
        if (++this[passedLevelKey] % levels != 0 || this[getDicesKey] < 1)
            return;

        this[getDicesKey]--;
        Give(new(Table.GoodsId.Dice, dices));
        ActivityManager.Instance.News.Add(this);
    }

    MonopolyThrow Land(int number, GMTableMonopoly tile)
    {
        var parts = tile.Award.Split('_');
        var kind = parts is [var special, _] ? (TileKind)int.Parse(special, CultureInfo.InvariantCulture) : TileKind.Plain;
        var (reward, place) = (Table.string2Triangle_int_int_int(parts[^1]), 0);
        switch (kind)
        {
            case TileKind.Plain when reward.Kind == 0:
                return new(number, tile, kind, null, 0);
            case TileKind.Plain when DoubleRewardTimes > 0:
                DoubleRewardTimes--;
                reward = new(reward.Kind, 2 * reward.Count, reward.Item);
                Give(reward);
                break;
            case TileKind.Plain or TileKind.BigWin:
                Give(reward);
                break;
            case TileKind.Wheel when Table.Gift.Get(Wheel) is { } wheel:
                place = Utils.RandomByWeight(wheel.RandomGiftGoods);
                Give(wheel.GiftGoods[place]);
                break;
            case TileKind.Double:
                DoubleRewardTimes++;
                break;
        }

        return new(number, tile, kind, reward, place);
    }

    void Give(Goods goods)
    {
        DataManager.userInfo.ChangeGoodsCountWithFly(goods);
        DataManager.userInfo.ChangeGoodsCount(goods, Report, Source);
    }
}
