namespace Petalwheel.Events;

/// <summary>A tree full of presents. Missions pay coins, a coin is a wish, and a wish opens one of the presents that it can reach.</summary>
public sealed class WishingTreeActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int StageRewardStateBaseNum = -100;
    const int RunBegins = -1, CoinsBought = 2, WishMade = 3, GiftOpened = 4;

    /// <summary>Each has a present, a wish and, here and there, a gift.</summary>
    static List<GMTableWishingTree> Rows => GMTable.WishingTree.GetAll();

    public override DataAction BIAction => DataAction.WishingTree;
    protected override string EndText => "Activity_Wish_Mail_Content";

    /// <summary>What the player can do for coins today.</summary>
    public WishingTreeMissionProxy MissionProxy => field ??= new(this);

    /// <summary>The presents on the tree.</summary>
    public List<WishingTreeItemRewardData> GetAllItemRewardData => Rows.ConvertAll(row => new WishingTreeItemRewardData(
        row.Id, row.Layer, row.BigBoxTop, row.BigBoxBot, row.Award, IsTreeRewardObtained(row.Id) ? NormalRewardGetState.IsGot : NormalRewardGetState.Lock));

    /// <summary>The gifts for having made many wishes.</summary>
    public IEnumerable<WishingTreeItemExtraRewardData> GetAllItemExtraRewardData => Rows.Where(static row => row.ExtraAward.Kind != 0).OrderBy(static row => row.WishNum)
        .Select(row => new WishingTreeItemExtraRewardData(row.WishNum, row.ExtraAward, StateOfGift(row.WishNum), row.ExtraBigBoxTop, row.ExtraBigBoxBot));

    public int GetCurObtainedTreeGiftTotalNum => Rows.Count(row => IsTreeRewardObtained(row.Id));

    /// <summary>The next wish. None when all presents are open.</summary>
    public WishingTreeItemMakeWishData? GetCurMakeWishData => GetAllMakeWishData.FirstOrDefault(static wish => wish.CanMakeWish);

    /// <summary>What all wishes cost that are left.</summary>
    public int CoinsWanted => GetAllMakeWishData.Where(static wish => wish.CanMakeWish).Sum(static wish => wish.Consume);

    public bool IsEnoughMakeWish => GetCurMakeWishData is { } wish && DataManager.userInfo.WishingCOINS >= wish.Consume;

    /// <summary>The first gift that waits to be opened.</summary>
    public WishingTreeItemExtraRewardData? TryGetUnlockExtraRewardData => GetAllItemExtraRewardData.FirstOrDefault(static gift => gift.CheckCanGetExtraReward);

    public override bool CallsPlayer => CheckCanShowRedPoint;

    public bool CheckCanShowRedPoint => IsOpen && (TryGetUnlockExtraRewardData is not null || IsEnoughMakeWish || MissionProxy.CheckMissionRedPoint);

    public bool IsTreeRewardObtained(int id) => Has(id);

    public bool IsExtraRewardObtained(int wishes) => Has(GetExtraRewardDicKey(wishes));

    /// <summary>Enough presents are open for a gift that the player does not have yet.</summary>
    public bool CheckExtraRewardIsUnlock(int wishes) => StateOfGift(wishes) == NormalRewardGetState.UnLock;

    /// <summary>How wishing coins that are bought are reported.</summary>
    public Dictionary<string, string> PurchaseReport => BIWishingTree(CoinsBought, 0);

    /// <summary>Pays for a wish and gives what it brings; none when the player cannot make one.</summary>
    public WishingTreeItemRewardData? MakeWish()
    {
        if (!IsOpen || OpenNext() is not { } present)
            return null;

        Give(present.reward, WishMade, ActivityData![present.ID]);
        return present;
    }

    /// <summary>Opens a gift below the tree, once.</summary>
    public bool GainGift(WishingTreeItemExtraRewardData gift)
    {
        if (!CheckExtraRewardIsUnlock(gift.WishNum))
            return false;

        UpdateExtraStageRewardData(gift);
        Give([gift.ExtraReward], GiftOpened, gift.WishNum);
        return true;
    }

    internal void Give(List<Goods> goods, int reason, int number)
    {
        DataManager.userInfo.Give(goods, BIWishingTree(reason, number), Source);
        WonFurniture.ChooseAndShowAll(goods);
    }

    protected override void NewActyHandle() => ReissueLastSeasonEmailReward();

    /// <summary>Coins that are left from the last run are answered with a letter, unless that was done at its end.</summary>
    void ReissueLastSeasonEmailReward()
    {
        if (TakeCoins() is { Count: > 0 } rewards)
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(ID, "Activity_Wish_Mail_Title", "Activity_Wish_Mail_Content", "Rank_Mail_Sender", rewards));
    }

    /// <summary>Done missions pay first, and all coins that are enough for a wish make one.</summary>
    protected override List<Goods> TakeLeftovers()
    {
        var rewards = TakeIn(MissionProxy.TakeDone());
        while (OpenNext() is { } present)
            rewards.AddRange(present.reward);

        var gifts = GetAllItemExtraRewardData.Where(static gift => gift.CheckCanGetExtraReward).ToList();
        gifts.ForEach(UpdateExtraStageRewardData);
        return [.. rewards, .. gifts.Select(static gift => gift.ExtraReward), .. TakeCoins()];
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.MainLevelChange, (before, now) => OnLevelsWon(now - before));
        Hear(EventKey.ActyLevelChange, (activity, won, next, reward) =>
        {
            if (LevelManager.CompleteAllLevel())
                OnLevelsWon(1);
        });
    }

    void OnLevelsWon(int count)
    {
        if (IsOpen)
            MissionProxy.TryUpdateProgressByType(ChallengeType.MainLevel, count);
    }

    IEnumerable<WishingTreeItemMakeWishData> GetAllMakeWishData => Rows.OrderBy(static row => row.WishNum)
        .Select(row => new WishingTreeItemMakeWishData(row.WishNum, row.RandomLayers, row.ConsumeNum, CanMakeWish: GetCurObtainedTreeGiftTotalNum < row.WishNum));

    /// <summary>Pays for a wish and marks the present that it opens.</summary>
    WishingTreeItemRewardData? OpenNext()
    {
        if (!IsEnoughMakeWish || GetCurMakeWishData is not { } wish)
            return null;

        var present = Draw(wish);
        UpdateTreeRewardData(present, wish);
        DataManager.userInfo.ChangeGoodsCount(CurrencyType, -wish.Consume, 0, BIWishingTree(WishMade, wish.WishIndex), Source);
        return present;
    }

    /// <summary>A wish that reaches the top reaches everything.</summary>
    static bool IsInFinalRandomLayer(WishingTreeItemMakeWishData wish) => wish.RandomLayerList.Contains(Rows.Max(static row => row.Layer));

    /// <summary>One of the closed presents within reach.</summary>
    WishingTreeItemRewardData Draw(WishingTreeItemMakeWishData wish)
    {
        var closed = GetAllItemRewardData.FindAll(static present => present.rewardState == NormalRewardGetState.Lock);
        var inReach = IsInFinalRandomLayer(wish) ? closed : closed.FindAll(present => wish.RandomLayerList.Contains(present.Layer));
        var chosen = inReach.Count > 0 ? inReach : closed;
        return chosen[Utils.Random.Next(chosen.Count)];
    }

    /// <summary>Takes all wishing coins, and tells what they are worth afterwards.</summary>
    List<Goods> TakeCoins()
    {
        var held = DataManager.userInfo.GetGoodsCount(CurrencyType);
        DataManager.userInfo.ChangeGoodsCount(CurrencyType, -held, 0, BIWishingTree(RunBegins, 0), Const.DefaultSource);
        var rate = Table.GameConst.ExchangeLastSeasonRemainWishCOINS.Split('_');
        CommonUtil.ParseBaseResource(rate[0], out _, out var coins);
        CommonUtil.ParseBaseResource(rate[^1], out var goods, out var count);
        return held >= coins ? [new(goods, held / coins * count, 0)] : [];
    }

    void UpdateTreeRewardData(WishingTreeItemRewardData present, WishingTreeItemMakeWishData wish) => ActivityData![present.ID] = wish.WishIndex;

    void UpdateExtraStageRewardData(WishingTreeItemExtraRewardData gift) => ActivityData![GetExtraRewardDicKey(gift.WishNum)] = Now;

    NormalRewardGetState StateOfGift(int wishes) =>
        IsExtraRewardObtained(wishes) ? NormalRewardGetState.IsGot : GetCurObtainedTreeGiftTotalNum >= wishes ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock;

    static int GetExtraRewardDicKey(int wishes) => StageRewardStateBaseNum - wishes;

    Dictionary<string, string> BIWishingTree(int reason, int number) => Const.FormatAction(BIAction, $"{ID}", $"{reason}", $"{number}");
}
