namespace Petalwheel.Player;

/// <summary>
/// The player's wallet and inventory. A reward is one call of <see cref="Give(IList{Goods}, Dictionary{string, string}, int)"/>,
/// a price one of <see cref="ChangeGoodsCount(int, int, int, Dictionary{string, string}, int, Action{bool}, string)"/>.
/// What was granted is in the save at once; a part of it stays pending until its flight has reached the top bar, so that the number shown rises with it.
/// </summary>
public sealed partial class UserInfo
{
    /// <summary>Her role.</summary>
    public const string Heroine = "1";

    const int DearestUnaskedCoins = 998;
    const int ServerTimeKnown = 100;

    readonly Dictionary<int, int> pending = [];

    static TableGoodsId Ids => Table.GoodsId;
    static StorageUserInfo Save => StorageManager.User;

    /// <summary>Whether the main view's pouch of tools is open.</summary>
    public bool UIMainGameRightToolBtnsPouchOpenState { get; set; }

    public int GetGoodsCount(int goodsId) => Save.GoodsCount.GetValueOrDefault(goodsId);

    public void SetGoodsCount(int goodsId, int count)
    {
        // What blossoms and violet stars have led to stays when they are spent.
        if (goodsId == Ids.Flower)
            Save.MostFlowers = MostFlowers;
        else if (goodsId == Ids.Crown)
            LevelManager.KeepDailyStars(LevelManager.DailyStars + Math.Max(0, count - Crowns));

        Save.GoodsCount[goodsId] = count;
    }

    /// <summary>How much of it is still on its way to the top bar, or from there.</summary>
    public int GetPending(int goodsId) => pending.GetValueOrDefault(goodsId);

    public void SetPending(int goodsId, int count) => pending[goodsId] = count;

    /// <summary>
    /// Gives or takes goods. <paramref name="itemID"/> says which skin, dress, picture or chapter it is. With a callback a larger price is
    /// asked for first, and the callback hears what the player said. It is never called for what is given, nor for goods that nobody is asked about.
    /// </summary>
    public void ChangeGoodsCount(
        int goodsId, int count, int itemID, Dictionary<string, string> action, int source = 0, Action<bool>? pSuccessCallback = null, string pNameToBuy = "")
    {
        if (Possessions.Of(goodsId, itemID) is { } possession)
            possession.Give(this, new(goodsId, count, itemID), action, source);
        else if (goodsId == Ids.NoInterstitialAd)
            ProlongWithoutAds(itemID);
        else if (pSuccessCallback is null || count > 0 || !IsAskedFor(goodsId))
            changeFortune(goodsId, count, action, source);
        else if (count == 0 || (goodsId == Ids.Coin && count >= -DearestUnaskedCoins))
            Spend();
        else
            AskToSpend(goodsId, -count, agreed =>
            {
                if (agreed)
                    Spend();
                else
                    pSuccessCallback(false);
            });

        void Spend()
        {
            changeFortune(goodsId, count, action, source);
            pSuccessCallback(true);
        }
    }

    public void ChangeGoodsCount(Goods itemData, Dictionary<string, string> action, int source = 0, Action<bool>? pSuccessCallback = null) =>
        ChangeGoodsCount(itemData.Kind, itemData.Count, itemData.Item, action, source, pSuccessCallback);

    public void ChangeGoodsCount(IList<Goods> itemDataList, Dictionary<string, string> action, int source = 0)
    {
        foreach (var item in itemDataList)
            ChangeGoodsCount(item, action, source);
    }

    /// <summary>
    /// Gives rewards that the player is going to see: they are in the save at once, and the top bar counts them when they have flown there.
    /// </summary>
    public void Give(IList<Goods> rewards, Dictionary<string, string> reason, int source = 0)
    {
        ChangeGoodsCountWithFly(CommonUtil.Unpacked(rewards));
        ChangeGoodsCount(rewards, reason, source);
    }

    public void Give(Goods reward, Dictionary<string, string> reason, int source = 0) => Give([reward], reason, source);

    /// <summary>Changes a count without any question and reports it.</summary>
    public void changeFortune(int goodsId, int count, Dictionary<string, string> action, int source = 0)
    {
        var left = GetGoodsCount(goodsId) + count;
        SetGoodsCount(goodsId, left);

        // A price may take some of what has still to fly in.
        if (count < 0)
            SetPending(goodsId, Math.Min(GetPending(goodsId), Math.Max(left, 0)));

        if (Table.Goods.Get(goodsId) is not { } goods)
            return;

        if (goods.Type == Table.GameConst.ItemType)
            TableBI.Goods(action, source, goodsId, left, count);

        if (goods.Type == Table.GameConst.CurrencyType)
            TableBI.Resources(action, source, goodsId, left, count);
    }

    /// <summary>Holds an amount back from the top bar until it has flown there, or from there. Only currencies fly.</summary>
    public void ChangeGoodsCountWithFly(int goodsId, int value, int itemId = 0)
    {
        if (Currencies.Of(goodsId) is not null)
            pending[goodsId] = GetPending(goodsId) + value;
    }

    public void ChangeGoodsCountWithFly(Goods item) => ChangeGoodsCountWithFly(item.Kind, item.Count, item.Item);

    public void ChangeGoodsCountWithFly(IList<Goods> items)
    {
        foreach (var item in items)
            ChangeGoodsCountWithFly(item);
    }

    /// <summary>Shows everything that waited for a flight when a level is left. Event goods keep waiting.</summary>
    public void ClearUncludeCurrency()
    {
        foreach (var goods in pending.Keys.Where(static goods => Currencies.Of(goods) is not { WaitsForEvent: true }).ToArray())
            pending.Remove(goods);
    }

    /// <summary>Another player is here now: nothing waits any more.</summary>
    public void ForgetFlights() => pending.Clear();

    /// <summary>Answers once, however the question ends. A yes only counts while the player still has the price.</summary>
    void AskToSpend(int goodsId, int price, Action<bool> answer)
    {
        if (UIManager.Instance.Existing()?.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips, tip => tip.ShowCounters(CommonUtil.GetTopbarType(goodsId))) is not { } question)
        {
            answer(false);
            return;
        }

        var sum = string.Format(LanguageTool.Get(Currencies.Of(goodsId)!.Sum!), price);
        var text = string.Format(LanguageTool.Get("Skin_Drop_Title10"), sum);
        var isAnswered = false;
        question.SetData(() => Answer(GetGoodsCount(goodsId) >= price), () => Answer(false), text, "Button_Yse", "Button_No");
        // A yes is told in the frame after the question has closed.
        question.closedEvent += () => GameLoop.Current.Routines.NextFrame(() => Answer(false));

        void Answer(bool agreed)
        {
            if (isAnswered)
                return;

            isAnswered = true;
            answer(agreed);
        }
    }

    /// <summary>Who spends these may be asked first; the callback of all others is never called.</summary>
    public static bool IsAskedFor(int goodsId) => Currencies.Of(goodsId) is { Sum: not null };

    static void ProlongWithoutAds(int seconds)
    {
        var now = SystemClock.ServerTime > ServerTimeKnown ? SystemClock.ServerTime : SystemClock.Now;
        Save.NoAdExp = Math.Max(Save.NoAdExp, now) + seconds;
    }
}
