/*
 * Runs the board screen: it fills the counters from the logic and turns steps into a walk, then
 * into the screen of the tile reached. A throw (OnBtnDicesClick) and chosen steps (PlayDices,
 * called by event) both get a MonopolyThrow from the logic and meet in StartMove. Its routine Move
 * waits for the board and then calls Arrive. The logic has settled the result before the walk
 * begins; the walk only shows it. While isWalking is set, RefreshView does nothing, so the flag
 * must be cleared before the refresh that ends the walk.
 */
namespace Petalwheel.Events;

/// <summary>The promenade around the garden: the board, and every way to more dice.</summary>
public sealed class UIMonopoly : BaseActivityEntry<MonopolyActivityLogic>
{
    /// <summary>The bar of the day's levels: how long it is up to the first mark, within a mark, and between two.</summary>
    public float head = 49, buffer, step = 76;

    [Bind("Time/Text")] UICountDown uiCountDown = null!;
    [Bind("Pebbles/Text")] Text textPebbles = null!;
    [Bind("Dice/Text")] Text textDices = null!;
    [Bind("Board")] MonopolyBoard board = null!;
    [Bind("Board/Comma/Double")] SceneObject doubled = null!;
    [Bind("Throw")] SceneObject btnDices = null!;
    [Bind("Throw/Text")] Text throwText = null!;
    [Bind("Throw/Count")] SceneObject imgDicesNumBg = null!;
    [Bind("Throw/Count/Text")] Text textHeld = null!;
    [Bind("Choose")] SceneObject btnProp = null!;
    [Bind("ToShop/Dot")] SceneObject imgShopRedPoint = null!;
    [Bind("Film")] SceneObject btnWatchAds = null!;
    [Bind("Film/Left")] Text textWatchTimes = null!;
    [Bind("Levels")] SceneObject levels = null!;
    [Bind("Levels/Text")] Text textTips = null!;
    [Bind("Levels/Go")] SceneObject btnEnterLevel = null!;
    [Bind("Levels/Bar/Fill")] SceneObject imgProgressFill = null!;

    /// <summary>
    /// Set by Move for the length of the walk and read by RefreshView, which events and OnResume
    /// can call at any moment.
    /// </summary>
    [NotCopied] bool isWalking;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Logic.TryGetActivity(out var run))
            uiCountDown.SetData(run.activity_end, EndPlay, isServerTime: true);

        // The tiles are laid out first, then the sign is put on the current one.
        board.LayOut();
        board.UpdateSignPos(Logic.CurrStep);
        BeginDay();
    }

    public override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.UIAction(1, 2, 37, Id);
        Hear(EventKey.OnRefreshMonopoly, RefreshView);
        Hear(EventKey.OnPlayDices, PlayDices);
    }

    public override void OnResume()
    {
        base.OnResume();
        // Another screen may have changed dice or pebbles, so the counters are read again on
        // return.
        RefreshView();
    }

    public override void OnHideEnd()
    {
        base.OnHideEnd();
        // Opening the shop silences its red dot through this flag. Clearing it here lets the dot
        // show again when the board is next opened.
        Logic.isOpenShop = false;
    }

    /// <summary>When the board opens, and at midnight also to who looks on.</summary>
    void BeginDay()
    {
        Logic.IsSameDay();
        // The callback is this method itself, so each midnight sets the countdown for the next
        // one.
        uiCountDown.SetCloseTime(SystemClock.ServerNextDay, BeginDay);
        RefreshView();
    }

    /// <summary>While Comma walks, nothing tells yet what waits at the end.</summary>
    void RefreshView()
    {
        if (isWalking)
            return;

        var isFree = Logic.FreeDices > 0;
        textPebbles.Value = $"{DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton)}";
        textDices.Value = textHeld.Value = $"{Logic.Dices}";
        throwText.Value = LanguageTool.Get(isFree ? "Monopoly_Free" : "Monopoly_Throw");
        // The count on the throw button is hidden when the throw is free or no dice are left.
        imgDicesNumBg.Active = !isFree && Logic.Dices > 0;
        // After the run these four vanish, while the button to the shop is left as it is.
        btnDices.Active = btnProp.Active = btnWatchAds.Active = levels.Active = Logic.IsOpen;
        textWatchTimes.Value = $"{Logic.WatchAdsTimes}/{Table.GameConst.MonopolyWatchaAdsTimes}";
        // The dot needs an offer that is not sold out and costs no more than the pebbles held, and
        // a shop not yet visited since the board opened.
        imgShopRedPoint.Active = !Logic.isOpenShop && Logic.Offers().Any(static offer => !offer.IsGone && offer.Price <= DataManager.userInfo.GetGoodsCount(Table.GoodsId.Jetton));
        doubled.Active = Logic.DoubleRewardTimes > 0;
        board.SetBubbleInfo(Logic.CurrStep, (TileKind)Logic.BubbleType);
        InitGetDiceProgress();
    }

    /// <summary>The day's levels, with a mark for each time that they bring dice.</summary>
    void InitGetDiceProgress()
    {
        var marks = levels.GetAllBelow<MonopolyGainDiceItem>();
        // The marks stand at multiples of GainDices_Level: with 3 levels per gain and three marks,
        // at 3, 6 and 9. There must be at least one mark, as nodes[^1] is read below.
        var nodes = marks.Select((_, place) => Logic.GainDices_Level * (place + 1)).ToArray();
        // Capped at the last mark, so that the bar can't run past its end: 11 levels with a last
        // mark of 9 count as 9.
        var passed = Math.Min(Logic.PassedLevel, nodes[^1]);
        foreach (var (mark, node) in marks.Zip(nodes))
        {
            mark.SetData(node, Logic.GainDices_Number);
            mark.SetObtainedState(passed >= node);
        }

        imgProgressFill.Box.Width = CommonUtil.NormalProgress(passed, nodes, head, buffer, step, 0);
        btnEnterLevel.Active = Logic.DailyGetDices > 0;
        // Below the last mark the text is one, at it the other; the cap above makes "at" cover
        // everything beyond.
        textTips.Value = LanguageTool.Get(passed < nodes[^1] ? "Activity_Dice_18" : "Activity_Dice_19");
    }

    /// <summary>What the pebbles can buy stays.</summary>
    void EndPlay()
    {
        uiCountDown.SetEndText("EventEnded");
        RefreshView();
    }

    protected override void OnSeen()
    {
        // Null means that no dice from levels are waiting, and nothing is shown.
        if (Logic.TakeLevelDice() is { } dice)
            ShowReward(dice);
    }

    void OnBtnDicesClick()
    {
        if (Logic.TellIfOver())
            return;

        // Read before the throw, because the walk must start at the tile where Comma stands now,
        // even when Throw moves CurrStep.
        var from = Logic.CurrStep;
        // Null means that no throw took place; the player is then led to the window that exchanges
        // for dice.
        if (Logic.Throw() is { } thrown)
            StartMove(from, thrown, isThrown: true);
        else
            OnBtnBuyClick();
    }

    /// <summary>Goes so far without a throw.</summary>
    void PlayDices(int steps, bool isCostDices)
    {
        // As with a throw, the start is kept before Walk is called. UIMonopolyProp sends
        // isCostDices as false, so its steps are not shown as a throw.
        var from = Logic.CurrStep;
        StartMove(from, Logic.Walk(steps, isCostDices), isThrown: isCostDices);
    }

    void StartMove(int from, MonopolyThrow thrown, bool isThrown) => Run(Move(from, thrown, isThrown));

    IEnumerator<Wait> Move(int from, MonopolyThrow thrown, bool isThrown)
    {
        // Input stays blocked until the release below, so no second throw can be tapped during the
        // walk.
        var hold = Loop.InputBlocks.Hold("Comma walks", this);
        isWalking = true;
        // RefreshView is barred from here on, so the dice left after the throw are written
        // directly.
        textDices.Value = textHeld.Value = $"{Logic.Dices}";
        // The routine pauses here until the board has finished the walk.
        yield return Wait.For(board.StartMove(from, thrown.Steps, isThrown));

        hold.Release();
        isWalking = false;
        // Comes after the flag is cleared, or it would return at once and leave the old counters
        // and bubble standing.
        RefreshView();
        Arrive(thrown);
    }

    /// <summary>
    /// Special tiles open their own screen, even when IsDoubled is set. A doubled plain reward gets
    /// the stamped window, any other plain reward the general one, and a plain tile without an
    /// award shows nothing.
    /// </summary>
    void Arrive(MonopolyThrow thrown)
    {
        var (tile, reward) = (thrown.Tile, thrown.Tile.Reward);
        if (tile.Kind != TileKind.Plain)
            Open(tile);
        else if (thrown.IsDoubled)
            UIMonopolyGetReward.Open(reward, times: 2);
        else if (tile.Award != "")
            ShowReward(reward);
    }

    void OnBtnBubbleClick()
    {
        TableBI.UIAction(1, 2, 51, Id);
        // The bubble belongs to the tile where Comma stands, so that tile's screen is opened
        // again.
        Open(MonopolyActivityLogic.Tiles[Logic.CurrStep]);
    }

    /// <summary>
    /// The callback hands the tile's goods to the screen. The wheel is not a MonopolyTileScreen, so
    /// the cast gives null and the call is skipped; it fills itself in its OnOpen. Kinds not named
    /// in the switch open the double-reward screen.
    /// </summary>
    internal static void Open(GMTableMonopoly tile) => UIManager.Instance.ShowUI<BaseUI>(
        tile.Kind switch
        {
            TileKind.BigWin => UIModuleEnum.UIMonopolyBigWin,
            TileKind.Gift => UIModuleEnum.UIMonopolyDiscountGift,
            TileKind.Film => UIModuleEnum.UIMonopolyWatchAds,
            TileKind.Wheel => UIModuleEnum.UIMonopolyLuckyWheel,
            TileKind.Level => UIModuleEnum.UIMonopolyChallenge,
            _ => UIModuleEnum.UIMonopolyDoubleReward,
        },
        screen => (screen as MonopolyTileScreen)?.Show(tile.Reward));

    static void ShowReward(Goods reward) => UIGetReward.Open([reward])?.StopQueue();

    void OnBtnAdsClick()
    {
        // With no films left today, a message is shown instead of a film.
        if (Logic.WatchAdsTimes < 1)
            UISkinShopItemLockTip.Say(LanguageTool.Get("NoAds_Tomorrow"), isLocked: false);
        else
            MonopolyFilm.Show("MonopolyMain", Table.string2List_Triangle_int_int_int(Table.GameConst.MonopolyWatchAdReward), isOfTile: false);
    }

    void OnBtnEnterLevelClick() => Logic.EnterStoryLevel();

    void OnBtnBuyClick() => UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeDices);

    void OnBtnPropClick() => UIManager.Instance.ShowUI(UIModuleEnum.UIMonopolyProp);

    void OnBtnShopClick()
    {
        Logic.isOpenShop = true;
        UIManager.Instance.ShowUI(UIModuleEnum.UIMonopolyShop);
    }

    void OnClickHelp() => UICurrencyTips.Open(CommonSpineTipsType.Monopoly);
}
