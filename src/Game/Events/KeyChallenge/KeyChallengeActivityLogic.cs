namespace Petalwheel.Events;

/// <summary>
/// Missions pay keys, and so many keys open one gift after another. Keys are held, not spent, and none are left for the next run.
/// </summary>
public sealed partial class KeyChallengeActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    /// <summary>Why goods change, as reports number it.</summary>
    const int RunBegins = 0, MissionDone = 1, MissionChanged = 2, KeysBought = 3, GiftOpened = 4;

    public override DataAction BIAction => DataAction.KeyChallenge;

    /// <summary>A gift can be opened, or a mission pays.</summary>
    public override bool CallsPlayer => Awardlink.Any() || Data.Done.Any();

    public int Collect => DataManager.userInfo.GetGoodsCount(CurrencyType);

    /// <summary>What keys cost, and how many there are for it.</summary>
    public static (Goods Price, Goods Keys) Exchange =>
        Table.string2List_Triangle_int_int_int(Table.GameConst.ExchangeGreenToKey) is [var price, var keys, ..] ? (price, keys) : (new(), new());

    /// <summary>So many open the last gift.</summary>
    public static int KeysWanted => GMTable.KeyChallenge.GetAll().Select(static gift => gift.UnlockCondition).DefaultIfEmpty().Max();

    /// <summary>The gifts that have been reached and wait to be opened.</summary>
    public IEnumerable<GMTableKeyChallenge> Awardlink => GMTable.KeyChallenge.GetAll().Where(gift => StateOf(gift) == AwardState.NotGain);

    /// <summary>Opens waiting gifts before the player. The event's page sets it.</summary>
    public Action? ShowAwardCallback { get; set; }

    public AwardState StateOf(GMTableKeyChallenge gift) =>
        IsGetProgressAward(gift.Id) ? AwardState.Gain : Collect < gift.UnlockCondition ? AwardState.Not : AwardState.NotGain;

    public bool IsGetProgressAward(int gift) => Has(gift);

    /// <summary>Gives a gift once.</summary>
    public bool GainAward(GMTableKeyChallenge gift)
    {
        if (StateOf(gift) != AwardState.NotGain)
            return false;

        ActivityData![gift.Id] = DataManager.userInfo.Level;
        Give(gift.Award, GiftOpened);
        WonFurniture.ChooseAndShowAll(gift.Award);
        return true;
    }

    /// <summary>Sells keys. The wallet may ask first; the answer tells whether the player has them now.</summary>
    public void BuyKeys(Action<bool> answer)
    {
        var (price, keys) = Exchange;
        DataManager.userInfo.ChangeGoodsCount(price.Kind, -price.Count, price.Item, BI(KeysBought), Const.GMSource, isPaid =>
        {
            if (isPaid)
                Give([keys], KeysBought);

            answer(isPaid);
        });
    }

    public static void ShowExchange() => UIManager.Instance.ShowUI("Activity/KeyChallenge/UIBuyKeyTip");

    protected override void NewActyHandle()
    {
        base.NewActyHandle();
        DataManager.userInfo.ChangeGoodsCount(CurrencyType, -Collect, 0, BI(RunBegins), Const.GMSource);
    }

    /// <summary>Done missions pay first: their keys may open another gift.</summary>
    protected override List<Goods> TakeLeftovers()
    {
        var others = TakeIn(Data.TakeDone());
        var gifts = Awardlink.ToArray();
        Array.ForEach(gifts, gift => ActivityData![gift.Id] = DataManager.userInfo.Level);
        return [.. gifts.SelectMany(static gift => gift.Award), .. others];
    }

    void Give(List<Goods> goods, int reason, int value = 0) => DataManager.userInfo.Give(goods, BI(reason, value), Const.GMSource);

    Dictionary<string, string> BI(int code, int value = 0) => Const.FormatAction(BIAction, $"{ID}", $"{code}", $"{value}");
}
