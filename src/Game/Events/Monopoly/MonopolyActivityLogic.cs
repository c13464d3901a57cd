namespace Petalwheel.Events;

/// <summary>
/// A walk around the garden: a die tells how far, and every tile holds something. Dice come once a day, for levels of the story, for films and for
/// emeralds; painted pebbles from the way buy prizes.
/// </summary>
public sealed partial class MonopolyActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    /// <summary>The gift whose goods lie on the wheel.</summary>
    public const int Wheel = 2100001;

    const int DailyFreeDices = 1, MaxDaliyGainDices = 3, LevelsPerTier = 100;
    const int FreeDicesKey = -100, GetDicesKey = -101, WatchAdsKey = -102, CurrStepKey = -103, DoubleRewardKey = -104, LevelDicesKey = -105, BubbleTypeKey = -106, SameDayKey = -10;

    public static IReadOnlyList<GMTableMonopoly> Tiles => GMTable.Monopoly.GetAll();

    public override DataAction BIAction => DataAction.Monopoly;

    /// <summary>Only the dice lead to one.</summary>
    public override int LevelsLeft => 0;

    /// <summary>The tile on which the player stands.</summary>
    public int CurrStep { get => this[CurrStepKey]; private set => this[CurrStepKey] = value; }

    /// <summary>What is special about it, while it can still be taken; 0 when nothing is left there.</summary>
    public int BubbleType { get => this[BubbleTypeKey]; private set => this[BubbleTypeKey] = value; }

    /// <summary>So many plain rewards will count twice.</summary>
    public int DoubleRewardTimes { get => this[DoubleRewardKey]; private set => this[DoubleRewardKey] = value; }

    /// <summary>Left today: throws that cost nothing, films, and how often levels bring dice.</summary>
    public int FreeDices { get => this[FreeDicesKey]; private set => this[FreeDicesKey] = value; }
    public int WatchAdsTimes { get => this[WatchAdsKey]; private set => this[WatchAdsKey] = value; }
    public int DailyGetDices { get => this[GetDicesKey]; private set => this[GetDicesKey] = value; }

    /// <summary>Levels of the story that were won today.</summary>
    public int PassedLevel
    {
        get => Counters.TryGetCounterIdValue(ID, out var levels) ? levels : 0;
        private set => Counters.ChangeCounterValueAndRegister(ID, value - PassedLevel, 0);
    }

    /// <summary>Dice that levels have brought and the player has not seen yet.</summary>
    public int GetDiceByPassLevel { get => this[LevelDicesKey]; private set => this[LevelDicesKey] = value; }

    /// <summary>So many levels bring dice, and how many.</summary>
    public int GainDices_Level => Table.string2ArrayInt(LevelDice)[0];
    public int GainDices_Number => Table.string2ArrayInt(LevelDice)[1];

    public int Dices => DataManager.userInfo.GetGoodsCount(Table.GoodsId.Dice);

    /// <summary>The player has left the board for a level, and comes back to it.</summary>
    public bool isEnterLevel { get; set; }

    static string LevelDice => Table.GameConst.MonopolyGainDiceByLevel.Replace('_', ',');
    static CounterManager Counters => CounterManager.Instance;

    int this[int key] { get => ActivityData?[key] ?? 0; set => ActivityData![key] = value; }

    /// <summary>A new day brings a free throw, films and dice for levels.</summary>
    public bool IsSameDay()
    {
        if (ActivityData is null || SystemClock.Instance.SameDay(this[SameDayKey], Now))
            return true;

        (FreeDices, DailyGetDices, PassedLevel) = (DailyFreeDices, MaxDaliyGainDices, 0);
        (WatchAdsTimes, this[SameDayKey]) = (Table.GameConst.MonopolyWatchaAdsTimes, Now);
        return false;
    }

    /// <summary>Throws for nothing or for a die, and walks. None for who has neither.</summary>
    public MonopolyThrow? Throw()
    {
        if (!IsOpen || FreeDices + Dices < 1)
            return null;

        var isFree = FreeDices > 0;
        TableBI.PlayDice(isFree ? 1 : 2, 1);
        if (isFree)
            FreeDices--;

        return Walk(GetRandomDicesNum(), !isFree);
    }

    /// <summary>What the tile at the end gives is the player's before anything moves; what must still be taken there waits until the next throw.</summary>
    public MonopolyThrow Walk(int steps, bool isCostDices)
    {
        if (isCostDices)
            DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Dice, -1, 0, BIMonopoly(MonopolyWay.Throw), Source);

        CurrStep = (CurrStep + steps) % Tiles.Count;
        var tile = Tiles[CurrStep];
        BubbleType = tile.Kind is TileKind.Gift or TileKind.Film or TileKind.Wheel or TileKind.Level ? (int)tile.Kind : 0;
        var isDoubled = tile is { Kind: TileKind.Plain, Award: not "" } && DoubleRewardTimes > 0;
        if (tile.Kind == TileKind.Double)
            DoubleRewardTimes++;
        else if (tile is { Kind: TileKind.Plain or TileKind.BigWin, Award: not "" })
            GainReward(tile.Reward, isDoubled);

        return new(steps, tile, isDoubled);
    }

    /// <summary>Pays for going so far without a throw; false for who has too little.</summary>
    public bool PayForSteps(Goods price)
    {
        if (!CommonUtil.IsEnough(price))
            return false;

        DataManager.userInfo.ChangeGoodsCount(price.Kind, -price.Count, 0, BIMonopoly(MonopolyWay.ChosenSteps), Source);
        return true;
    }

    internal static TableGift WheelGift => Table.Gift.Get(Wheel)!;

    internal static int DrawWheel() => Utils.RandomByWeight(WheelGift.RandomGiftGoods);

    /// <summary>The wheel gives its prize when it begins to turn. Tells at which place it stops.</summary>
    public int SpinWheel()
    {
        var place = DrawWheel();
        LeaveTile();
        Give(WheelGift.GiftGoods[place], MonopolyWay.Throw);
        return place;
    }

    /// <summary>A film was seen to its end: one of the day's, or the one of a tile.</summary>
    public void TakeFilm(List<Goods> reward, bool isOfTile)
    {
        if (!isOfTile)
            WatchAdsTimes--;

        reward.ForEach(goods => Give(goods, MonopolyWay.Film));
        EventDispatcher.TriggerEvent(EventKey.OnRefreshMonopoly);
    }

    /// <summary>Leads into one of a hundred levels that are as hard as the tile says, from 1 to 3.</summary>
    public void EnterChallenge(int tier)
    {
        TableBI.EnterLevelByActivity(ID, "Challenge");
        LeaveTile();
        LevelManager.SetLevelCount(TypeID, ID, LevelsPerTier * (tier - 1) + Utils.Random.Next(LevelsPerTier) + 1, passed: false);
        LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.ACTIVITY);
    }

    /// <summary>To the next level of the story, and back to the board.</summary>
    public void EnterStoryLevel()
    {
        TableBI.EnterLevelByActivity(ID, "");
        isEnterLevel = true;
        LevelManager.EnterGamePlay();
    }

    /// <summary>The special tile was taken.</summary>
    public void LeaveTile()
    {
        BubbleType = 0;
        EventDispatcher.TriggerEvent(EventKey.OnRefreshMonopoly);
    }

    /// <summary>The player sees what levels have brought, one batch at a time.</summary>
    public Goods? TakeLevelDice()
    {
        if (GetDiceByPassLevel < 1)
            return null;

        GetDiceByPassLevel -= GainDices_Number;
        return new(Table.GoodsId.Dice, GainDices_Number);
    }

    /// <summary>What reports say about goods of the walk.</summary>
    public Dictionary<string, string> BIMonopoly(MonopolyWay way, int stage = 0) => Const.FormatAction(BIAction, $"{ID}", $"{(int)way}", $"{stage}");

    /// <summary>Nothing of an earlier walk counts.</summary>
    protected override void NewActyHandle()
    {
        foreach (var goods in (int[])[Table.GoodsId.Dice, Table.GoodsId.Jetton])
            DataManager.userInfo.ChangeGoodsCount(goods, -DataManager.userInfo.GetGoodsCount(goods), 0, BIMonopoly(MonopolyWay.NewRun), Source);

        Exchanges.Clear();
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(OnLevelWon);
    }

    protected override void OnSceneFinish(string scene)
    {
        base.OnSceneFinish(scene);
        if (scene != SceneName.MapScene || !isEnterLevel)
            return;

        isEnterLevel = false;
        if (IsOpen)
            OpenSoon();
    }

    int GetRandomDicesNum() => Utils.RandomByWeight(Tiles[CurrStep].Weight) + 1;

    /// <summary>A few times a day so many levels bring dice, and lead back here.</summary>
    void OnLevelWon()
    {
        if (!IsOpen)
            return;

        IsSameDay();
        PassedLevel++;
        if (DailyGetDices < 1 || PassedLevel % GainDices_Level != 0)
            return;

        DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Dice, GainDices_Number, 0, BIMonopoly(MonopolyWay.Level, MaxDaliyGainDices + 1 - DailyGetDices), Source);
        DailyGetDices--;
        GetDiceByPassLevel += GainDices_Number;
        ActivityManager.Instance.News.Add(this);
        EventDispatcher.TriggerEvent(EventKey.OnRefreshMonopoly);
    }

    void GainReward(Goods reward, bool isDoubled)
    {
        if (isDoubled)
            DoubleRewardTimes--;

        Give(isDoubled ? new(reward.Kind, 2 * reward.Count, reward.Item) : reward, MonopolyWay.Throw);
    }

    void Give(Goods goods, MonopolyWay way) => DataManager.userInfo.Give(goods, BIMonopoly(way), Source);
}
