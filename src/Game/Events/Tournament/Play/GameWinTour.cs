/*
 * Shows a won cup level's pay step by step. InitData lays out the goods and draws the bar as it
 * stood before the level, OnShowBegin grows the items in turn, and OnShowEnd queues the counting,
 * which HandleTaskAnim runs. The laurels' page follows the bar, and closing it draws the next
 * stage. Both buttons end in Leave, which flies the goods off once and then goes home or onwards.
 */
namespace Petalwheel.Events;

/// <summary>
/// What a won level of the cup has paid, and how far its pennants have brought the player in the season. The next level takes a ticket. Opened with the
/// level's rewards, and with its pennants and the laurels that they have brought.
/// </summary>
public sealed class GameWinTour : GameWinBase
{
    [Bind("Panel/HardAward")] SceneObject hardAward = null!;
    [Bind("Panel/HardAward/Item")] SceneObject itemTemplate = null!;
    [Bind("Panel/Progress")] LevelProgressBar lvlPrg = null!;
    [Bind("Panel/Progress/Stage")] Text stage = null!;
    [Bind("Panel/Full")] SceneObject full = null!;
    [Bind("Panel/Buttons")] SceneObject buttons = null!;
    [Bind("Panel/Buttons/BackHome")] Button backHomeBtnObj = null!;
    [Bind("Panel/Buttons/NextLevel")] Button nextLevelBtnObj = null!;
    [Bind("Panel/Buttons/NextLevel/Icon")] Picture imgTicketIcon = null!;
    [Bind("Season")] TopBarComponent butterflyComponent = null!;

    /// <summary>
    /// The order sets how late each item grows, and Leave flies these same icons.
    /// </summary>
    [NotCopied] readonly List<(Picture Icon, Goods Goods)> items = [];

    /// <summary>Between which stages the player stood before this level, and the laurels for those that it has reached.</summary>
    [NotCopied] Int2 band = new(0, 0);
    [NotCopied] int curLvelCollectButterfly, laurels;
    [NotCopied] bool isLeaving;

    static TournamentActivityLogic logic => ActivityManager.Instance.TournamentActivityLogic;
    static int Total => TournamentActivityLogic.StorageData.GetButterfly(logic.ID);
    /// <summary>
    /// The stored total already includes this level's pennants, so the earlier count is found by
    /// subtraction: 23 stored and 5 won give 18.
    /// </summary>
    int Before => Math.Max(0, Total - curLvelCollectButterfly);

    protected override void OnAwake()
    {
        backHomeBtnObj.Clicked += BackHomeBtnClick;
        nextLevelBtnObj.Clicked += NextLevelBtnClick;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        // Two lists of goods must come first, and further arguments are ignored. Anything else
        // leaves the level at once.
        if (objs is not [List<Goods> rewards, List<Goods> extra, ..])
        {
            Log.Error("GameWinTour Data Error");
            ExitLevel();
            return;
        }

        logic.RefreshTourFreeTicketsCount();
        // Pennants come first in the list and laurels second; a missing entry counts as zero.
        curLvelCollectButterfly = extra.FirstOrDefault()?.Count ?? 0;
        laurels = extra.ElementAtOrDefault(1)?.Count ?? 0;
        // Take(1) keeps the laurels out of the row, since they have a page of their own.
        foreach (var goods in extra.Take(1).Concat(rewards).Where(static goods => goods.Count > 0))
            ShowAward(goods);

        // Drawn with the earlier count, so that ShowProgress has somewhere to climb from.
        ShowStage(Before);
        nextLevelBtnObj.Object.Active = TournamentActivityLogic.GetCurStage() == TournamentActivityLogic.Stage.InSeason;
        // Begins with the ticket, which the next level takes, and adds the counters to which the
        // awards will fly.
        m_TopBarType = items.Aggregate(TopBarType.TournamentTicket, static (all, award) => all | CommonUtil.GetTopbarType(award.Goods.Kind));
        butterflyComponent.Init(logic.CurrencyType, Total, true);
        PlayFanfare(waits: false);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.OnGameWinTourButterFlyShow, UpdateButterFlyShow);
        // With three items the factors are 0, 1 and 2, and the buttons below get 3. The parent is
        // grown so that the number comes with its icon.
        foreach (var (place, (icon, _)) in items.Index())
            Grow(icon.Object.Parent!, BetweenItems * place);

        Grow(buttons, BetweenItems * items.Count);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        _taskQueue.Enqueue(ShowProgress);
        LevelInterAd();
    }

    protected override void HandleTaskAnim()
    {
        // One step is taken per call, and an empty queue does nothing.
        if (_taskQueue.TryDequeue(out var next))
            next();
    }

    void UpdateButterFlyShow(bool isShown) => butterflyComponent.Activate(isShown);

    void ShowStage(int pennants)
    {
        // An upper bound of 0 means that no stage is left, so the full sign replaces the bar.
        band = TournamentActivityLogic.StagesAround(pennants);
        (lvlPrg.Object.Active, full.Active) = (band.field2 > 0, band.field2 == 0);
        // The award belongs to the stage whose threshold is the upper bound; without such a row it
        // is 0.
        stage.Value = CommonUtil.Times(Table.TourMatchStageRewarf.GetAll().Find(stage => stage.ThresholdValue == band.field2)?.Award ?? 0);
        if (band.field2 > 0)
            lvlPrg.setProgress(band.field1, band.field2, pennants);
    }

    /// <summary>Nobody leaves before the laurels are seen.</summary>
    void ShowProgress()
    {
        // There is no bar to fill here, but laurels may still be due.
        if (band.field2 == 0)
        {
            ShowLaurels();
            return;
        }

        var hold = Loop.InputBlocks.Hold("pennants are counted", this);
        // The bar stops at the end of the old stage: with bounds of 10 and 20, going from 18 to 23
        // fills it from 18 to 20. ShowStage draws the rest once the laurels are closed.
        lvlPrg.playAni(band.field1, band.field2, Before, Math.Min(Total, band.field2), () =>
        {
            // Released before the laurels open, so that their page can take input.
            hold.Release();
            ShowLaurels();
        });
    }

    /// <summary>After them the next stage begins.</summary>
    void ShowLaurels()
    {
        if (laurels > 0)
            UITournamentGetReward.Open(laurels)?.closedEvent += () => ShowStage(Total);
    }

    void BackHomeBtnClick() => Leave(ExitLevel);

    void NextLevelBtnClick()
    {
        // Asked before paying, because the check in Leave would come only after the payment.
        if (isLeaving)
            return;

        if (SystemClock.Instance.CheckNetworkReachability())
            logic.PayForLevel(this, imgTicketIcon.Place.Position, () => Leave(GoOn));
        else
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Download_Conten02"));
    }

    /// <summary>The goods fly to their counters, and then the player goes.</summary>
    void Leave(Action where)
    {
        if (isLeaving)
            return;

        // Nothing here resets it, so a second click can't send the same goods flying again.
        isLeaving = true;
        // Goods without a counter have nowhere to fly and shrink away with the panel.
        var flying = items.Where(static award => CommonUtil.GetTopbarType(award.Goods.Kind) != TopBarType.None);
        UITopBar.Instance.Fly([.. flying.Select(static award => new TopBarFlyData(award.Icon.Place.Position, award.Goods.Kind, award.Goods.Count, flyModel: award.Icon.Object))],
            () => panel.ScaleTo(0, GrowSeconds).With(Ease.InBack).Then(where));
    }

    /// <summary>
    /// The page is hidden at once during the change of board, before the next level starts.
    /// </summary>
    void GoOn() => SceneLoadManager.Instance.ChangeBoard(() =>
    {
        Hide(immediately: true);
        LevelManager.NextLevel();
    });

    void ShowAward(Goods goods)
    {
        var item = itemTemplate.Copy(hardAward);
        item.Active = true;
        item.Child<Text>("Num")!.Value = $"+{goods.Count}";
        var icon = item.Child<Picture>("Icon")!;
        icon.Sprite = goods.Picture;
        items.Add((icon, goods));
    }
}
