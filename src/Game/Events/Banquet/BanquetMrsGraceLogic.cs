namespace Petalwheel.Events;

/// <summary>Bruna's banquet: levels of the story bring one dish after the other. Each comes with a gift, and is served in the villa.</summary>
public sealed class BanquetMrsGraceLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int Levels = -100;

    public override DataAction BIAction => DataAction.Banquet;

    /// <summary>How many levels were won since it began.</summary>
    public int CurMainLvlNum { get => ActivityData?[Levels] ?? 0; set => ActivityData![Levels] = value; }

    public override bool CallsPlayer => Ready.Count > 0;

    public override bool IsFinish => GetAllLevelTable().TrueForAll(dish => CheckGiftIsGot(dish.Id));

    /// <summary>The dishes, as they are served.</summary>
    public static List<GMTableBanquet> GetAllLevelTable() => [.. GMTable.Banquet.GetAll().OrderBy(static dish => dish.Order)];

    /// <summary>The dish on which Bruna works now; the last one when all are ready.</summary>
    public GMTableBanquet? GetCurLevelTable() => GetAllLevelTable() is var dishes ? dishes.Find(dish => !CheckDishDinnerStateByTableId(dish.Id)) ?? dishes.LastOrDefault() : null;

    /// <summary>A dish is ready.</summary>
    public bool CheckDishDinnerStateByTableId(int dish) => GMTable.Banquet.Get(dish) is { } row && CurMainLvlNum >= row.LevelNum;

    /// <summary>It was served.</summary>
    public bool CheckGiftIsGot(int dish) => Has(dish);

    public NormalRewardGetState CheckGiftStateByTableId(int dish) =>
        CheckGiftIsGot(dish) ? NormalRewardGetState.IsGot : CheckDishDinnerStateByTableId(dish) ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;

    List<GMTableBanquet> Ready => GetAllLevelTable().FindAll(dish => CheckGiftStateByTableId(dish.Id) == NormalRewardGetState.UnLock);

    /// <summary>What emeralds buy now.</summary>
    public (GMTableBanquet? Dish, int Price) ForSale => Shortcut.ToNew(
        GetAllLevelTable().Where(dish => !CheckDishDinnerStateByTableId(dish.Id)), static dish => dish.Reward.IsWorthEmeralds, static dish => dish.Consume);

    /// <summary>Has a dish ready at once, and those before it. The wallet asks first.</summary>
    public void BuyDishDinnerByACoin(GMTableBanquet dish, Action bought)
    {
        var (sold, price) = ForSale;
        if (dish != sold)
            return;

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.ACoin, -price, 0, Report, Source, isPaid =>
        {
            if (!isPaid)
                return;

            CurMainLvlNum = Math.Max(CurMainLvlNum, dish.LevelNum);
            bought();
        });
    }

    /// <summary>Serves a dish that is ready, and gives its gift, once. Tells what was given in place of what the player had already.</summary>
    public Dictionary<int, Goods>? Serve(GMTableBanquet dish)
    {
        if (CheckGiftStateByTableId(dish.Id) != NormalRewardGetState.UnLock)
            return null;

        var (player, report) = (DataManager.userInfo, BIBanquet(dish.Id));
        UpdateGetRewardData(dish);
        var exchange = CommonUtil.GetExchangeGoods(dish.Reward, dish.ExchangeReward);
        var given = exchange.GetValueOrDefault(0) ?? dish.Reward;
        player.Give(given, report, Source);
        WonFurniture.ChooseAndShow(given);
        return exchange;
    }

    /// <summary>The table is laid anew.</summary>
    protected override void NewActyHandle()
    {
        foreach (var dish in GetAllLevelTable())
            DataManager.taskInfo.Undo(dish.PostCutSceneId);
    }

    protected override List<Goods> TakeLeftovers()
    {
        var ready = Ready;
        ready.ForEach(UpdateGetRewardData);
        return ready.ConvertAll(static dish => CommonUtil.ExchangeGoods(dish.Reward, dish.ExchangeReward) ?? dish.Reward);
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(OnLevelFinish);
    }

    /// <summary>Opens the event when the level has made a dish ready.</summary>
    void OnLevelFinish()
    {
        if (!IsOpen || GetCurLevelTable() is not { } dish || CheckDishDinnerStateByTableId(dish.Id))
            return;

        CurMainLvlNum++;
        if (CheckDishDinnerStateByTableId(dish.Id))
            ActivityManager.Instance.News.Add(this);
    }

    Dictionary<string, string> BIBanquet(int dish) => Const.FormatAction(BIAction, $"{ID}", $"{dish}");

    /// <summary>From now on it stands on the table in the villa.</summary>
    void UpdateGetRewardData(GMTableBanquet dish)
    {
        var player = DataManager.userInfo;
        player.ChangeGoodsCount(dish.Skin.FindAll(skin => !player.IsOwn(skin)), BIBanquet(dish.Id), Source);
        ActivityData![dish.Id] = dish.PostCutSceneId;
        DataManager.taskInfo.AddTaskIdToFinishedList(dish.PostCutSceneId);
    }
}
