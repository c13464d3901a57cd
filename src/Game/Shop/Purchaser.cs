/*
 * Takes a purchase from the click to the delivered goods. Start checks the product and the
 * connection, then goes one of two ways: PayWithGoods takes the price from the player's own goods
 * and ends in GiveForGoods, while money goes to the platform, which answers through
 * DealPurchaseSuc and ends in Deliver. Both ways change the save through Give and store it before
 * rewards are shown. Init sends orders left from an earlier run through Deliver too. The field
 * callback is shared by these steps and also decides who shows the rewards of a money purchase.
 */
namespace Petalwheel.Shop;

/// <summary>
/// Buys products of the shop, for goods or through the platform. What was paid for is given before anything is shown, once, and also when the game
/// broke off in between: <code>Purchaser.Buy(product.Id);</code>
/// </summary>
public sealed class Purchaser : D_MonoSingleton<Purchaser>
{
    const string Asked = "-1";

    /// <summary>
    /// There is one place for it, so a new purchase replaces the caller of the one before.
    /// </summary>
    Action<bool>? callback;
    /// <summary>
    /// True only during Init; ShowRewards then queues its screen instead of opening it.
    /// </summary>
    bool isCatchingUp;

    static UserInfo Player => DataManager.userInfo;
    static Purchases Platform => GameLoop.Current.Purchases;

    /// <summary>Gives what an earlier run of the game has left undelivered. Once, when the save is loaded and the login is over.</summary>
    public static void Init()
    {
        Instance.isCatchingUp = true;
        foreach (var order in Platform.Paid)
            Instance.Deliver(order);

        Instance.isCatchingUp = false;
    }

    /// <summary>
    /// Starts a purchase. With a callback the caller shows the rewards, and hears how it ended; what is paid with goods only calls back when the
    /// player has too few of them.
    /// </summary>
    public static void Buy(int storeId, Action<bool>? callback = null) => Instance.Start(storeId, callback);

    /// <summary>The event that is behind a product just now; 0 without one.</summary>
    public static int BindActyId(int storeId) => ServerDataManager.StoreBonusInfo.IsBonus(storeId, out int activityId) || FestivalLimitGiftLogic.TryGetBindActyId(storeId, out activityId) ? activityId : 0;

    /// <summary>Takes the platform's answer.</summary>
    public void DealPurchaseSuc(PurchaseAnswer answer)
    {
        // Deliver finishes an order once its goods are given, so a repeated answer stops here and
        // gives nothing twice.
        if (answer.Success && !Platform.IsPaid(answer.OrderId))
        {
            Log.Warning($"This has been delivered already: {answer}");
            return;
        }

        var row = Find(answer.StoreId);
        // A paid answer whose product is not in the table counts as failed, and its order is not
        // finished.
        var result = row is not null && answer.Success;
        UIManager.Instance.NetMask(false, answer.StoreId);
        if (result)
        {
            Deliver(answer);
        }
        else
        {
            if (!GameConfig.DebugEnable)
                EventDispatcher.TriggerEvent(EventKey.OnRechargeResult, false, row!);

            DealPurchaseFail();
        }

        // Cleared before the call, so that a caller who starts another purchase from it keeps the
        // new callback. It must stay set until Deliver is through, which looks at it to decide
        // whether to show the rewards.
        var callback = this.callback;
        this.callback = null;
        callback?.Invoke(result);
        EventDispatcher.TriggerEvent(EventKey.OnPurchaseResult, result, row!);
    }

    public static void DealPurchaseFail() =>
        UICommonTipWithTitle.Say(LanguageTool.Get("Tips_Title"), LanguageTool.Get("Recharge_Content"));

    protected override void Initialize()
    {
        Platform.Answered += DealPurchaseSuc;
        // An empty product name gets no price, even if a row has an empty name too.
        Platform.PriceOf = static product => Table.Store.GetAll().Find(row => product != "" && row.ProductId == product)?.Price;
    }

    /// <summary>
    /// Orders carry the store id as text; what is not a number finds no product.
    /// </summary>
    static TableStore? Find(string storeId) => int.TryParse(storeId, out var id) ? Table.Store.Get(id) : null;

    void Start(int storeId, Action<bool>? callback)
    {
        this.callback = callback;
        if (Table.Store.Get(storeId) is not { } row)
        {
            Log.Error($"传入的storeID找不到：{storeId}");
            return;
        }

        // Stands before the split, so purchases with goods need the connection as well.
        if (CommonUtil.IsNetWorkInterruption() || !Platform.IsAvailable)
        {
            Log.Warning($"Nothing can be bought now: {storeId}");
            DealPurchaseFail();
            return;
        }

        // Zero means money; any other value is the kind of goods that pays.
        if (row.IsCoinSale != 0)
        {
            PayWithGoods(row);
            return;
        }

        // The same text goes to the mask and to the platform, because the answer lifts the mask by
        // its store id.
        var id = storeId.ToString();
        TableBI.Recharge_status(row.ProductId, "", row.Price, Asked, -1, Asked, storeId, BindActyId(storeId));
        UIManager.Instance.NetMask(true, id);
        Platform.Words = new PurchaseWords(LanguageTool.Get("Purchase_Title"), LanguageTool.Get("Purchase_PlayMoney"), LanguageTool.Get("Purchase_Yes"), LanguageTool.Get("Purchase_No"));
        // The event's extra travels with the order as text. Deliver reads it from there, so the
        // player gets what was offered at the purchase even if the event has ended meanwhile.
        ServerDataManager.StoreBonusInfo.IsBonus(row.Id, out Goods? extra);
        Platform.Buy(row.ProductId, row.Price, id, $"{extra}");
    }

    void PayWithGoods(TableStore row)
    {
        // Having exactly the price is enough: 300 held buys what costs 300.
        if (Player.GetGoodsCount(row.IsCoinSale) >= row.Price)
        {
            if (!UserInfo.IsAskedFor(row.IsCoinSale))
            {
                Player.ChangeGoodsCount(row.IsCoinSale, -row.Price, -1, Const.FormatAction(DataAction.ShopByCoin));
                GiveForGoods(row);
                return;
            }

            // For these goods the outcome comes later through the callback, so nothing is given
            // until it says that they were paid.
            Player.ChangeGoodsCount(row.IsCoinSale, -row.Price, -1, Const.FormatAction(DataAction.ShopByCoin), Const.DefaultSource, paid =>
            {
                if (paid)
                    GiveForGoods(row);
            });
            return;
        }

        // A caller with a callback deals with the shortage itself: no hint is shown and no event
        // is sent.
        if (this.callback is { } callback)
        {
            this.callback = null;
            callback(false);
            return;
        }

        var text = row.IsCoinSale == Table.GoodsId.Coin ? "NotEnough_Coin_Content02"
            : row.IsCoinSale == Table.GoodsId.GoldTicket ? "NotEnough_GoldTicket_Content"
            : row.IsCoinSale == Table.GoodsId.Star ? "NotEnough_star_Hint"
            : row.IsCoinSale == Table.GoodsId.Flower ? "NotEnough_Flower_Hint"
            : "NotEnough_ACoin_Content";
        UICommonTipWithTitle.Say(LanguageTool.Get("Tips_Title"), LanguageTool.Get(text));
        EventDispatcher.TriggerEvent(EventKey.OnPurchaseResult, false, row);
    }

    void GiveForGoods(TableStore row)
    {
        // There is no platform order here, hence no order details.
        Give(row, row.Content, []);
        StorageManager.Instance.SaveToLocal(null);
        if (row.Content.Count > 0)
            ShowRewards(row.Content);

        EventDispatcher.TriggerEvent(EventKey.OnPurchaseResult, true, row);
    }

    /// <summary>
    /// Gives all that belongs to a paid order, then finishes it, saves, and only then shows and
    /// reports it. An order with an unknown product is logged and left unfinished.
    /// </summary>
    void Deliver(PurchaseAnswer order)
    {
        if (Find(order.StoreId) is not { } row)
        {
            Log.Error($"There is no product for the order {order}");
            return;
        }

        // The extra is unpacked into single goods and given together with the basket.
        List<Goods> goods = [.. row.Content, .. CommonUtil.Unpacked(Table.string2List_Triangle_int_int_int(order.Extra))];
        Give(row, goods, new() { ["goodsId"] = order.StoreId, ["orderId"] = order.OrderId, ["thirdPartyOrderId"] = order.ShopOrderId });
        WonFurniture.Choose(goods);
        // PayOut has already given the saved coins. They join the list after Give, for the reward
        // screen only; added earlier they would be given twice.
        if (PiggyBank.PayOut(row) is { } saved)
            goods.Add(saved);

        SaveMoneyCardLogic.AddSaveCardRecord(row.Id);
        StorageManager.User.PayCount += row.Price;
        StorageManager.User.LastPayTime = SystemClock.Now;
        // Finishing comes after the giving: an order closed first could lose its goods if the game
        // broke off in between.
        Platform.Finish(order.OrderId);
        StorageManager.Instance.SaveToLocal(null);

        // With a callback the caller shows the rewards.
        if (callback is null)
            ShowRewards(goods);

        EventDispatcher.TriggerEvent(EventKey.OnRechargeResult, true, row);
        Report(row, order);
    }

    /// <summary>All that a purchase changes in the save, so that it is written in one step.</summary>
    static void Give(TableStore row, List<Goods> goods, Dictionary<string, string> order)
    {
        var action = Const.FormatAction(DataAction.Recharge);
        (action["Price"], action["ProductId"]) = (row.Price.ToString(), row.ProductId);
        foreach (var (key, value) in order)
            action[key] = value;

        Player.Give(goods, action, FestivalLimitGiftLogic.GetSource(row.Id));
        Player.AddPurchaseProduct(row);
        PaidCutSceneLogic.NoteBought(row);
        ActivityManager.Instance.FestivalLimitGiftLogic.HandlePurchaseSuccess(row.Id);
    }

    /// <summary>What was delivered while the game starts is shown when the player is free for it.</summary>
    void ShowRewards(List<Goods> goods)
    {
        var title = LanguageTool.Get("Recharge_Success_Title");
        if (isCatchingUp)
        {
            PopStackManager.Instance.Push(UIModuleEnum.UIGetReward, goods, title);
            return;
        }

        var screen = UIGetReward.Open(goods, title);
        screen?.StopQueue();
        // Furniture is shown once the reward screen is closed, not behind it.
        screen?.CloseCallBack = () => WonFurniture.Show(goods);
    }

    static void Report(TableStore row, PurchaseAnswer order)
    {
        Dictionary<string, string> details = new()
        {
            ["orderId"] = order.OrderId,
            ["productID"] = order.ProductId,
            ["thirdPartyOrderId"] = order.ShopOrderId,
            ["level"] = $"{Player.Level}",
            ["goodsId"] = order.StoreId,
            ["playerid"] = $"{StorageManager.Account.Uid}",
        };
        // Only payment type "1" outside debug mode is reported as a real purchase.
        var isTest = order.PaymentType != "1" || GameConfig.DebugEnable;
        ZQDSdk.logEventPurchase(AssetBundleConfig.AppChannel, row.ProductId, row.Name, row.Price, row.Price, "USD", isTest, isTrial: false, isScalp: false, details);
    }
}
