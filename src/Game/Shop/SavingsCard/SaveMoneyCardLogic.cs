namespace Petalwheel.Shop;

/// <summary>
/// Savings cards: bought once, each pays something at once and something more on each day of a week. The player collects it in the shop; what they miss
/// comes by mail.
/// </summary>
public sealed class SaveMoneyCardLogic : IFeature
{
    const int Unknown = 0, Announced = 1, ShownByCoins = 2;
    const string Seen = "SaveCard_";

    /// <summary>The server has told its time since the login.</summary>
    bool isHeardBeatSuccess;

    /// <summary>A reward of today waits in the shop.</summary>
    public bool IsTodayCollect => _saveMoneyCardData.Keys.Any(id => GetCardState(id, out _, out _) == SaveCardState.BuyNotCollect);

    static StorageDictionary<int, SaveMoneyCardData> _saveMoneyCardData => StorageManager.Instance.GetStorage<StorageActivityInfo>().SaveMoneyCard_Data;
    static int Time => SystemClock.ServerTime;

    /// <summary>An order that an earlier run has left may be delivered before the server has told its time.</summary>
    static int Today => Time > 0 ? SystemClock.ServerToday : SystemClock.Now - (int)SystemClock.LocalDateTime.TimeOfDay.TotalSeconds;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.HeartBeat, OnHeardBeat);
        EventDispatcher.AddEventListener(EventKey.SceneFinishedLoading, OnSceneFinish);
    }

    /// <summary>Another account has come: what the last one has seen doesn't count.</summary>
    public void Refresh()
    {
        isHeardBeatSuccess = false;
        ClearPopType();
    }

    /// <summary>A bought card keeps its state, whether or not it is still on offer.</summary>
    public SaveCardState GetCardState(int id, out int maxDay, out int awardDay)
    {
        (maxDay, awardDay) = (0, 0);
        if (!isHeardBeatSuccess)
            return SaveCardState.Null;

        if (!_saveMoneyCardData.TryGetValue(id, out var card))
            return Check(id) ? SaveCardState.NotBuy : SaveCardState.Null;

        maxDay = card.MaxAwardDays;
        if (card.IsFinish)
            return SaveCardState.Finish;

        var isWaiting = card.IsTodayCollect(Time, out _);
        awardDay = card.AwardDays;
        return isWaiting ? SaveCardState.BuyNotCollect : SaveCardState.Collect;
    }

    /// <summary>Whether the shop shows the card. One whose days are over can be bought again as long as it is on offer.</summary>
    public bool IsInShop(int id) => GetCardState(id, out _, out _) switch
    {
        SaveCardState.Null => false,
        SaveCardState.Finish => Check(id),
        _ => true,
    };

    /// <summary>Until when the card is on offer; false for one that always is.</summary>
    public static bool TryGetActyItem(int id, out int endTime)
    {
        var isListed = ServerDataManager.activityInfo.TryGetActivity(id, out var run) && Table.SaveMoneyCard.Get(id) is { IsLocal: false };
        endTime = isListed ? run!.activity_end : 0;
        return isListed;
    }

    /// <summary>Begins the days of a card that has just been paid.</summary>
    public static void AddSaveCardRecord(int storeId)
    {
        if (Table.SaveMoneyCard.Get(storeId) is { } row)
            _saveMoneyCardData[storeId] = new SaveMoneyCardData { Id = storeId, StartTime = Today, MaxAwardDays = row.ExtraAward.Count };
    }

    public static void ClickTodayCollect(int id)
    {
        if (Table.SaveMoneyCard.Get(id) is not { } row || !_saveMoneyCardData.TryGetValue(id, out var card) || !card.IsTodayCollect(Time, out var day) || day >= row.ExtraAward.Count)
            return;

        card.AwardDays = day + 1;
        var goods = row.ExtraAward[day];
        DataManager.userInfo.Give(goods, Const.FormatAction(DataAction.SaveMoneyCard, $"{id}", $"{day + 1}"));
        UIGetReward.Open([goods]);
    }

    /// <summary>A card that the player has not looked at yet; -1 when there is none. Each is named once.</summary>
    public int IsBeforeOpenShopPop()
    {
        var id = NewCard(Announced);
        if (id > 0)
            SetPopType(id, ShownByCoins);

        return id;
    }

    static bool Check(int id) =>
        Table.SaveMoneyCard.Get(id) is { } row && ConditionManager.Instance.CheckCondition(row.ConditionId) && (row.IsLocal || ServerDataManager.activityInfo.TryGetActivity(id));

    internal void OnHeardBeat()
    {
        isHeardBeatSuccess = true;
        SendHistoryAward();
    }

    /// <summary>The first card on offer that the player knows no better than so; -1 without one.</summary>
    int NewCard(int seen) =>
        Table.SaveMoneyCard.GetAll().Find(card => GetCardState(card.Id, out _, out _) == SaveCardState.NotBuy && GetPopType(card.Id) <= seen)?.Id ?? -1;

    /// <summary>Days that went by without the player lie in the mail box, at the latest a minute after midnight.</summary>
    static void SendHistoryAward()
    {
        foreach (var (id, card) in _saveMoneyCardData.Where(static entry => !entry.Value.IsFinish).ToArray())
        {
            // Bought while the clock was ahead: it goes on today.
            if (card.StartTime > Time)
                card.StartTime = Today - card.AwardDays * SystemClock.secondsOfDay;

            var today = card.GetCollectDays(Time);
            if (today <= card.AwardDays)
                continue;

            if (Table.SaveMoneyCard.Get(id) is not { } row)
            {
                DebugUtil.LogError("not find saveMoneyCard id {0}", id);
                continue;
            }

            var missed = card.AwardDays;
            card.AwardDays = today;
            for (var day = missed; day < Math.Min(today, row.ExtraAward.Count); day++)
                ActivityManager.Instance.MailLogic.AddNewMail(Letter(row, day, card.StartTime + day * SystemClock.secondsOfDay));
        }
    }

    static MailData Letter(TableSaveMoneyCard row, int day, int time) =>
        new(row.Id * 100 + day, "Card", row.MailContent, "Rank_Mail_Sender", [row.ExtraAward[day]], $"SMC|{Table.Store.Get(row.Id)?.Icon}")
        {
            Values = [$"{row.ExtraAward.Count - day - 1}", SystemClock.TimeFormate(time)],
        };

    /// <summary>Announces a card on a visit that brings little else, and leads to it who wants to see it.</summary>
    void OnSceneFinish(string scene)
    {
        var id = scene == SceneName.MapScene ? NewCard(Unknown) : -1;
        if (Table.Store.Get(id) is not { } product)
            return;

        ServerDataManager.activityInfo.TryGetActivity(id, out var run);
        PopStackManager.Instance.PushOffer(UIModuleEnum.UITipActivity_SaveCard, UITipActivity.About(
            product.Name, "Thanksgiving_35", run, () => SetPopType(id, Announced), Const.GiftPath + product.Icon, ("Event_Look", ShowIt)));

        void ShowIt() => UIShop.Open(ShopVisit.SavingsCard, (ShopTab)product.ShopGoodType, id);
    }

    static int GetPopType(int id) => CPlayerPrefs.GetInt($"{Seen}{id}");

    static void ClearPopType() => Table.SaveMoneyCard.GetAll().ForEach(static card => CPlayerPrefs.DeleteKey($"{Seen}{card.Id}"));

    static void SetPopType(int id, int type) => CPlayerPrefs.SetInt($"{Seen}{id}", type);
}
