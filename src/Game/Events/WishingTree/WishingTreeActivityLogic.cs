namespace Petalwheel.Events;

/// <summary>A tree full of presents. Missions pay coins, a coin is a wish, and a wish opens one of the presents that it can reach.</summary>
public sealed class WishingTreeActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int StageRewardStateBaseNum = -100;
    const int RunBegins = -1, CoinsBought = 2, WishMade = 3, GiftOpened = 4;

    public override DataAction BIAction => DataAction.WishingTree;
    protected override string EndText => "Activity_Wish_Mail_Content";

    /// <summary>What the player can do for coins today.</summary>
    public WishingTreeMissionProxy MissionProxy => field ??= new(this);

    /// <summary>The presents on the tree.</summary>
    public static List<GMTableWishingTree> GetAllItemRewardData => GMTable.WishingTree.GetAll();

    /// <summary>The gifts for having made many wishes.</summary>
    public static IEnumerable<GMTableWishingTree> GetAllItemExtraRewardData => GetAllItemRewardData.Where(static row => row.ExtraAward.Kind != 0).OrderBy(static row => row.WishNum);

    public int GetCurObtainedTreeGiftTotalNum => GetAllItemRewardData.Count(row => IsTreeRewardObtained(row.Id));

    /// <summary>The next wish: what it costs, and how far it reaches. None when all presents are open.</summary>
    public GMTableWishingTree? GetCurMakeWishData => GetCurObtainedTreeGiftTotalNum is var made ? GetAllItemRewardData.Find(row => row.WishNum == made + 1) : null;

    public bool IsEnoughMakeWish => GetCurMakeWishData is { } wish && DataManager.userInfo.WishingCOINS >= wish.ConsumeNum;

    /// <summary>The first gift that waits to be opened.</summary>
    public GMTableWishingTree? TryGetUnlockExtraRewardData => GetAllItemExtraRewardData.FirstOrDefault(CheckExtraRewardIsUnlock);

    public bool CheckCanShowRedPoint => IsOpen && (TryGetUnlockExtraRewardData is not null || IsEnoughMakeWish || MissionProxy.CheckMissionRedPoint);

    public bool IsTreeRewardObtained(int id) => Has(id);

    public bool IsExtraRewardObtained(GMTableWishingTree gift) => Has(GetExtraRewardDicKey(gift));

    /// <summary>Enough presents are open for a gift that the player does not have yet.</summary>
    public bool CheckExtraRewardIsUnlock(GMTableWishingTree gift) => !IsExtraRewardObtained(gift) && GetCurObtainedTreeGiftTotalNum >= gift.WishNum;

    /// <summary>How wishing coins that are bought are reported.</summary>
    public Dictionary<string, string> PurchaseReport => BIWishingTree(CoinsBought, 0);

    /// <summary>Pays for a wish and gives what it brings; none when the player cannot make one.</summary>
    public GMTableWishingTree? MakeWish()
    {
        if (!IsOpen || OpenNext() is not { } present)
            return null;

        Give(present.Award, WishMade, ActivityData![present.Id]);
        return present;
    }

    /// <summary>Opens a gift below the tree, once.</summary>
    public bool GainGift(GMTableWishingTree gift)
    {
        if (!CheckExtraRewardIsUnlock(gift))
            return false;

        UpdateExtraStageRewardData(gift);
        Give([gift.ExtraAward], GiftOpened, gift.WishNum);
        return true;
    }

    internal void Give(List<Goods> goods, int reason, int number)
    {
        DataManager.userInfo.Give(goods, BIWishingTree(reason, number), Source);
        WonFurniture.ChooseAndShowAll(goods);
    }

    /// <summary>Coins that are left from the last run are answered with a letter, unless that was done at its end.</summary>
    protected override void NewActyHandle()
    {
        if (TakeCoins() is { Count: > 0 } rewards)
            ActivityManager.Instance.MailLogic.AddNewMail(new MailData(ID, "Activity_Wish_Mail_Title", "Activity_Wish_Mail_Content", "Rank_Mail_Sender", rewards));
    }

    /// <summary>Done missions pay first, and all coins that are enough for a wish make one.</summary>
    protected override List<Goods> TakeLeftovers()
    {
        var rewards = TakeIn(MissionProxy.TakeDone());
        while (OpenNext() is { } present)
            rewards.AddRange(present.Award);

        var gifts = GetAllItemExtraRewardData.Where(CheckExtraRewardIsUnlock).ToList();
        gifts.ForEach(UpdateExtraStageRewardData);
        return [.. rewards, .. gifts.Select(static gift => gift.ExtraAward), .. TakeCoins()];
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

    /// <summary>Pays for a wish and marks the present that it opens.</summary>
    GMTableWishingTree? OpenNext()
    {
        if (!IsEnoughMakeWish || GetCurMakeWishData is not { } wish)
            return null;

        var present = Draw(wish);
        UpdateTreeRewardData(present, wish);
        DataManager.userInfo.ChangeGoodsCount(CurrencyType, -wish.ConsumeNum, 0, BIWishingTree(WishMade, wish.WishNum), Source);
        return present;
    }

    /// <summary>A wish that reaches the top reaches everything.</summary>
    static bool IsInFinalRandomLayer(GMTableWishingTree wish) => wish.RandomLayers.Contains(GetAllItemRewardData.Max(static row => row.Layer));

    /// <summary>One of the closed presents within reach.</summary>
    GMTableWishingTree Draw(GMTableWishingTree wish)
    {
        var closed = GetAllItemRewardData.FindAll(row => !IsTreeRewardObtained(row.Id));
        var inReach = IsInFinalRandomLayer(wish) ? closed : closed.FindAll(row => wish.RandomLayers.Contains(row.Layer));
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

    void UpdateTreeRewardData(GMTableWishingTree present, GMTableWishingTree wish) => ActivityData![present.Id] = wish.WishNum;

    void UpdateExtraStageRewardData(GMTableWishingTree gift) => ActivityData![GetExtraRewardDicKey(gift)] = Now;

    static int GetExtraRewardDicKey(GMTableWishingTree gift) => StageRewardStateBaseNum - gift.WishNum;

    Dictionary<string, string> BIWishingTree(int reason, int number) => Const.FormatAction(BIAction, $"{ID}", $"{reason}", $"{number}");
}
