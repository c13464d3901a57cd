/*
 * Asks before a timed level is played, showing its limit, its prizes, the fastest players and the
 * player's own record. Open passes the level's data through ShowUI to InitData, which fills each
 * section and then sizes the panel. The button spends a ticket and enters the level, or opens the
 * ticket shop when there are too few.
 */
namespace Petalwheel.Events;

/// <summary>A level before it is played: how much time there is, what it gives, and who was fastest.</summary>
public sealed class UITimeLimitedLvlConfirmEnter : BaseUI, IQuestion
{
    const int Usual = 2, Hard = 3;

    /// <summary>Of the panel without its list and its prizes, and of the list with the three fastest and with nobody.</summary>
    const float Frame = 430, Ranked = 290, Unranked = 130;

    [Bind("Bg")] SceneObject panel = null!;
    [Bind("Bg/Middle")] SceneObject middle = null!;
    [Bind("Bg/Title")] Picture imgBg = null!;
    [Bind("Bg/Title/Text")] Text txtTitle = null!;
    [Bind("Bg/Watch")] Picture imgContentBg = null!;
    [Bind("Bg/Mark")] SceneObject imgHardMark = null!;
    [Bind("Bg/Mark/Text")] Text hardText = null!;
    [Bind("Bg/Limit")] Text txtBottomTips = null!;
    [Bind("Bg/Middle/Rewards")] SceneObject rewards = null!;
    [Bind("Bg/Middle/Rewards/Items/Item")] UITimeLimitedLvlConfirmEnterAwardItem awardItem = null!;
    [Bind("Bg/Middle/Ranks/Empty")] SceneObject nobody = null!;
    [Bind("Bg/Middle/Ranks")] SceneObject ranks = null!;
    [Bind("Bg/Middle/Ranks/Rows")] SceneObject rankLeftContent = null!;
    [Bind("Bg/Middle/Ranks/Mine")] Text rankRightMine = null!;
    [Bind("Bg/Go")] Button btnGo = null!;
    [Bind("Bg/Go/Icon")] Picture imgTicketIcon = null!;

    [NotCopied] TimeLimitedLvlItemLvlNodeData dataInfo = null!;

    static TimeLimitedLevelLogic Logic => ActivityManager.Instance.TimeLimitedLevelLogic;

    public static void Open(TimeLimitedLvlItemLvlNodeData level) => UIManager.Instance.ShowUI(UIModuleEnum.UITimeLimitedLvlConfirmEnter, level);

    protected override void OnAwake() => btnGo.Clicked += OnClickEnterLevel;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        // The first argument must be the level's data, as Open passes it, and has to be stored
        // before the Refresh methods below, which read it.
        dataInfo = (TimeLimitedLvlItemLvlNodeData)objs[0]!;
        txtTitle.Value = Say("Acitvity_LimitLevel_Title1", dataInfo.ID);
        txtBottomTips.Value = Say("Acitvity_LimitLevel_Tips2", dataInfo.TableInfo.LimitTime);
        RefreshHardIconInfo();
        RefreshReward();
        RefreshRank();
        // Comes after the prizes are switched and the ranks sized, so that the height of the
        // middle is read once both are settled. A middle of 400 gives a panel of 830.
        panel.Box.Height = Frame + middle.Box.Height;
    }

    void RefreshHardIconInfo()
    {
        var row = dataInfo.TableInfo;
        (imgBg.Sprite, imgContentBg.Sprite) = (row.PictureOf("ribbon"), row.PictureOf("before"));
        // Stage 1 shows no mark. The text below is still set then, but it lies inside the hidden
        // mark.
        imgHardMark.Active = row.Stage is Usual or Hard;
        hardText.Value = LanguageTool.Get(row.Stage == Hard ? "Clock_Hard" : "Clock_Usual");
    }

    void RefreshReward()
    {
        // AwardState.Null means no prize here, whatever the table lists, and the whole block is
        // hidden. Gain shows the prizes as already got.
        var goods = dataInfo.RewardState == AwardState.Null ? [] : dataInfo.TableInfo.StageRewards;
        rewards.Active = goods.Count > 0;
        foreach (var (item, reward) in awardItem.Object.Repeat(goods.Count).Zip(goods))
            item.Get<UITimeLimitedLvlConfirmEnterAwardItem>()!.SetData(reward, dataInfo.RewardState == AwardState.Gain);
    }

    void RefreshRank()
    {
        var best = Logic.GetBestOf(dataInfo.ID);
        nobody.Active = best.Count == 0;
        ranks.Box.Height = nobody.Active ? Unranked : Ranked;
        foreach (var (index, row) in rankLeftContent.Children.Index())
        {
            // Rows beyond the records are switched off: with two records the first two rows show
            // ranks 1 and 2 and the rest vanish. Ranks start at 1 because the item picks its medal
            // by rank - 1.
            row.Active = index < best.Count;
            if (row.Active)
                row.Get<UITimeLimitedLvlConfirmEnterRankItem>()!.SetData(best[index], index + 1);
        }

        // A time of 0 means that the player has no record yet, so the line is hidden even though
        // its text is written.
        var own = Logic.TLLAllLevelsRankData[dataInfo.ID].MineData.RecordTime;
        rankRightMine.Object.Active = own > 0;
        rankRightMine.Value = string.Format(LanguageTool.Get("Acitvity_LimitLevel_List2"), UITimeLimitedLvlConfirmEnterRankItem.Seconds(own));
    }

    void OnClickEnterLevel()
    {
        // Asked at the click, because the event can end while this question stands open.
        if (Logic.TellIfOver())
            return;

        // The level is entered only from the callback given to TLLUseTicketForPlay, so entering
        // must not be moved out in front of the ticket's use.
        if (Logic.CheckTicketsEnoughEnter())
            Logic.TLLUseTicketForPlay(this, imgTicketIcon.Place.Position, () => Logic.EnterActivityLvl(dataInfo.ID));
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIExchangeTimeLimitedTicket);
    }

    static string Say(string key, int number) => string.Format(LanguageTool.Get(key), number);
}
