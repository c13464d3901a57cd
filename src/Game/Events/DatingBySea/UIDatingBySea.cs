/*
 * Shows the letters and the way to the next one, and takes what is due once the page is seen or
 * levels are paid for. Taking letters starts a chain: the logic records the gifts, the page
 * redraws, the rewards show, the letters are read, the bar grows, and a scene or another look for
 * something due follows. That last look can find the final gift. The callbacks after the guide,
 * the reading and the payment first test whether the page still exists.
 */
namespace Petalwheel.Events;

/// <summary>The page of the letters from the sea: a shore on which they lie, and at its end what they lead to.</summary>
public sealed class UIDatingBySea : BaseActivityEntry<DatingBySeaLogic>
{
    const double GrowSeconds = 1, BeforeScene = 0.5;
    const string Mask = nameof(UIDatingBySea);

    [Bind("Time/Text")] UICountDown timer = null!;
    [Bind("Help")] Button btnHelp = null!;
    [Bind("Bottom/Play")] SceneObject btnEnterLevel = null!;
    [Bind("Bottom/Play/Arrow")] SceneObject updownArrow = null!;
    [Bind("Bottom/Buy")] SceneObject btnBuyLevels = null!;
    [Bind("Bottom/Buy/Row/Price")] Text sliderBuyTxt = null!;
    [Bind("Bottom/Bar")] Box sliderBgRect = null!;
    [Bind("Bottom/Bar/Fill")] Box sliderRect = null!;
    [Bind("Bottom/Bar/Text")] Text sliderTxt = null!;
    [Bind("Bottom/Tip")] Text bottomTipTxt = null!;
    [Bind("Letters")] SceneObject content = null!;
    [Bind("Final")] UIDatingBySeaItem finalGiftItem = null!;

    [NotCopied] readonly List<UIDatingBySeaItem> items = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Logic.TryGetActivity(out var run))
            timer.SetData(run.activity_end, () => timer.SetEndText("EventEnded"), isServerTime: true);

        // Places and letters are paired in order, and pairing stops at the shorter list, so the
        // places must lie in the order of the letters' ids.
        foreach (var (place, stage) in content.Children.Zip(DatingBySeaLogic.GetAllStageData()))
        {
            items.Add(place.Get<UIDatingBySeaItem>()!);
            items[^1].SetData(stage, Logic);
        }

        if (DatingBySeaLogic.GetFinalRewardInfo() is { } final)
            finalGiftItem.SetData(final, Logic);

        // Needs the items filled above, because the width is a share of their count. The
        // percentage is read from the bar, so it comes after.
        sliderRect.Width = Width();
        ShowShare();
        RefreshPanel();
    }

    /// <summary>What is due is taken as soon as the player looks. Who is new here reads first where the bottles come from.</summary>
    protected override void OnSeen() => GuideMananger.Tell("OpenUIDatingBySea", OnShowUIThisActivity);

    public override void OnHideEnd()
    {
        base.OnHideEnd();
        // Lifts the mask also when the page goes before the callback that normally lifts it has
        // run.
        UIManager.Instance.MaskUI(false, Mask);
    }

    void RefreshPanel()
    {
        items.ForEach(static item => item.RefreshGiftState());
        finalGiftItem.RefreshGiftState();
        var next = Logic.GetCurStageTable();
        btnEnterLevel.Active = Logic.IsOpen;
        btnBuyLevels.Active = Logic.IsOpen && next is not null;
        sliderBuyTxt.Value = (next?.Consume ?? 0).ToString();
        RefreshBottomTipCurStageLvl();
    }

    void RefreshBottomTipCurStageLvl()
    {
        var way = Logic.GetCurStageSchedule();
        // An id of 0 means that no letter is left. Surplus levels are cut off: 12 won for a letter
        // that needs 10 reads 10 of 10.
        bottomTipTxt.Value = way.field3 == 0
            ? LanguageTool.Get("Letters_All")
            : string.Format(LanguageTool.Get("Letters_Way"), Math.Min(way.field1, way.field2), way.field2);
    }

    void OnShowUIThisActivity()
    {
        // The arrow appears only if nothing was due, as a gift starts its own chain of windows.
        if (this.Exists() && !TryGetStageGift())
            TryStartPlayArrowAni();
    }

    /// <summary>A finger points at the way to the next letter until the player does something.</summary>
    void TryStartPlayArrowAni()
    {
        if (this.Exists())
            updownArrow.Active = Logic.GetCurStageTable() is not null;
    }

    /// <summary>Letters that have piled up are taken together. What they lead to comes by itself.</summary>
    bool TryGetStageGift()
    {
        // Building the queue runs Take on each item in turn, and Take accepts only the row that is
        // due. With letters of 5 levels each and 12 won, the first and second are taken, and the
        // third is refused with 2 left over. The items must therefore stay in the letters' order.
        var letters = new Queue<UIDatingBySeaItem>(items.Where(item => Logic.Take(item.Row)));
        if (letters.Count == 0)
            return TryGetFinalGift();

        RefreshPanel();
        ShowReward([.. letters.SelectMany(static letter => letter.Row.Reward)], letters.Peek().Place.Position, () => Read(letters));
        return true;
    }

    bool TryGetFinalGift()
    {
        if (Logic.GetDue() is not { } final || !Logic.Take(final))
            return false;

        RefreshPanel();
        ShowReward(final.Reward, finalGiftItem.Place.Position, () => ShowBuilt(final.PostCutSceneId));
        return true;
    }

    /// <summary>One letter after the other, and then what people say about the last one.</summary>
    void Read(Queue<UIDatingBySeaItem> letters)
    {
        var letter = letters.Dequeue();
        // Each letter leads to the next when it is closed, and only the last one's row goes on to
        // the bar and the scene. If no window opens, the chain goes on at once instead of
        // stopping.
        Action then = letters.Count > 0 ? () => Loop.Routines.NextFrame(() => Read(letters), this) : () => OnItemRewardGotCallBack(letter.Row);
        if (letter.Read() is { } opened)
            opened.closedEvent += then;
        else
            then();
    }

    void OnItemRewardGotCallBack(GMTableDatingBySea row)
    {
        if (!this.Exists())
            return;

        UIManager.Instance.MaskUI(true, Mask);
        RefreshSchedule(() => Loop.Routines.After(BeforeScene, () =>
        {
            UIManager.Instance.MaskUI(false, Mask);
            // Without a scene the page looks again for what is due, which is how the final gift
            // follows the last letter.
            if (row.PostCutSceneId != 0)
                ShowBuilt(row.PostCutSceneId);
            else
                OnShowUIThisActivity();
        }, this));
    }

    /// <summary>The bar grows by what was read.</summary>
    void RefreshSchedule(Action then) => sliderRect.Object.WidthTo(Width(), GrowSeconds).Replacing().WhenStepped(ShowShare).Then(then);

    /// <summary>The bar is full when every letter has been read.</summary>
    float Width() => sliderBgRect.Width * Logic.GetFinishedStageCount() / items.Count;

    /// <summary>
    /// Taken from the bar's present width, so the number climbs while the bar grows: 150 of 600
    /// reads 25%.
    /// </summary>
    void ShowShare() => sliderTxt.Value = $"{Math.Round(100 * sliderRect.Width / sliderBgRect.Width)}%";

    void OnClickHelp()
    {
        updownArrow.Active = false;
        UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), btnHelp)?.closedEvent += TryStartPlayArrowAni;
    }

    void OnClickEnterMainLvl()
    {
        TableBI.UIAction(1, 2, 54, Logic.ID);
        // The logic reads this when a level is won, to open the event again, and then clears it.
        // It stays false once all letters are read.
        Logic.IsEnterMainLvlFromUIBtn = Logic.GetCurStageTable() is not null;
        LevelManager.EnterGamePlay();
    }

    void OnClickBuyCurStageRemainLvls()
    {
        updownArrow.Active = false;
        if (Logic.GetCurStageTable() is not { } stage)
            return;

        TableBI.UIAction(1, 2, 55, Logic.ID);
        if (DataManager.userInfo.ACoins < stage.Consume)
            UIShop.Open(ShopVisit.Letters, ShopTab.Emeralds);
        else
            Logic.BuyLevels(stage, isPaid =>
            {
                // The paid levels are counted before this answer comes, so the letter is due by
                // now. If the page is gone, it stays due until the next visit.
                if (isPaid && this.Exists())
                    TryGetStageGift();
            });
    }
}
