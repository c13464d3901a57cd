/*
 * Shows what a won level has paid as a row of cards, then sends the goods to the top bar and the
 * player to the next level or home. Open has Show build the cards, which must be done before
 * OnShowBegin makes them grow and count up from the same list, recycle. The class itself gives out
 * just the extra flowers for a combo and the reward of a hard level; the other amounts it is
 * handed are only displayed. Either button leads through GetAward, which fills the step queue, and
 * HandleTaskAnim takes one step at a time until Go leaves.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The win screen of levels that lead straight on to the next one.</summary>
public sealed class GameWin : GameWinBase
{
    const double CountsOne = 0.1, CountsLongest = 0.5;
    const int FitsInRow = 3;

    [Bind("Panel/Level")] Text level = null!;
    [Bind("Panel/HardAward")] SceneObject hardAward = null!;
    [Bind("Panel/HardAward/Item")] SceneObject itemTemplate = null!;

    /// <summary>Shines where a level has paid nothing but its star.</summary>
    [Bind("Panel/AwardStar")] SceneObject awardStarObj = null!;
    [Bind("Panel/Dictionary")] Button dicBtn = null!;
    [Bind("Panel/Gift")] GameWinProgressBarReward lvlPrg = null!;
    [Bind("Panel/Buttons")] SceneObject buttons = null!;
    [Bind("Panel/Buttons/BackHome")] Button backHomeBtnObj = null!;
    [Bind("Panel/Buttons/NextLevel")] Button nextLevelBtnObj = null!;

    /// <summary>
    /// One entry per card, in the order shown. The growing, the counting, the choice of counters
    /// and the final flight all read it.
    /// </summary>
    [NotCopied] readonly List<(Picture Icon, Goods Goods)> recycle = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];

    /// <summary>The player goes on to the next level and not home.</summary>
    [NotCopied] bool isEnterLevel;
    /// <summary>
    /// Set by the first tap on a button and not reset here, so a second tap can't send the goods
    /// off again.
    /// </summary>
    [NotCopied] bool isLeaving;
    [NotCopied] int totalFlowers;

    /// <param name="screen">The template in the levels' folder.</param>
    /// <param name="star">What the level pays first.</param>
    /// <param name="combo">The best row of right words.</param>
    /// <param name="hard">The row of a hard level, which pays more.</param>
    /// <param name="others">What events have paid.</param>
    public static GameWin? Open(string screen, int coins, int flowers, Goods star, int combo = 0, TableLevelDegree? hard = null, List<Goods>? others = null) =>
        UIManager.Instance.ShowUI<GameWin>(screen, win => win.Show(coins, flowers, star, combo, hard, others ?? []), Const.LevelUIPath);

    protected override void OnAwake()
    {
        dicBtn.Clicked += static () => LevelManager.CurBasePlay?.GameWinDicClick?.Invoke();
        backHomeBtnObj.Clicked += BackHomeBtnClick;
        nextLevelBtnObj.Clicked += NextLevelBtnClick;
    }

    void Show(int coins, int flowers, Goods star, int combo, TableLevelDegree? hard, List<Goods> others)
    {
        // The user's level already stands at the next one.
        var won = DataManager.userInfo.Level - 1;
        level.Value = string.Format(LanguageTool.Get("Win_Level"), won);
        if (combo > 0)
            level.Value += $" · {LanguageTool.Get("Combo")} ×{combo}";

        ShowAward(star);
        ShowAward(new(Table.GoodsId.Flower, totalFlowers = flowers + GrowByCombo(flowers, combo)));
        ShowAward(new(Table.GoodsId.Coin, coins));
        if (hard is { Reward.Count: > 0 })
            PayHardLevel(hard, won);

        others.ForEach(goods => ShowAward(goods));
        if (recycle.Count == 1)
            LetShine();

        // Up to three cards keep their full size; five are shrunk to 3 / 5 = 0.6.
        hardAward.Place.LocalScale = new Vector3(Math.Min(1, FitsInRow / (float)Math.Max(1, recycle.Count)));
        lvlPrg.Init(won);
        lvlPrg.TurnOnManualTrigger();
        nextLevelBtnObj.Object.Active = !LevelManager.CompleteAllLevel();
        // Needs the finished list of cards. The coin counter is the seed, so it is asked for even
        // when no coins were paid.
        m_TopBarType = recycle.Aggregate(TopBarType.Coin, static (all, award) => all | CommonUtil.GetTopbarType(award.Goods.Kind));
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
        PlayFanfare();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        foreach (var (place, (icon, goods)) in recycle.Index())
        {
            // The icon's parent is its card or, after LetShine, the shining star's holder, so both
            // cases share this code. Starts lie 0.15 s apart: the third card begins at 0.3 s, and
            // the buttons follow the last card.
            Grow(icon.Object.Parent!, BetweenItems * place);
            CountUp(icon.Object.Parent!.Child<Text>("Num")!, goods.Count, BetweenItems * place);
        }

        Grow(buttons, BetweenItems * recycle.Count);
        if (lvlPrg.IsEnable)
            lvlPrg.ProgressAnim(HandleTaskAnim);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (totalFlowers > 0)
            TellLimit(LevelInterAd);
        else
            LevelInterAd();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    /// <summary>Whoever taps need not watch the bar.</summary>
    protected override void Update()
    {
        base.Update();
        if (Loop.Pointer.WentDown && UIManager.Instance.IsTopUI(this))
            lvlPrg.CompleteProgress();
    }

    protected override void HandleTaskAnim()
    {
        // Does nothing on an empty queue, as when the bar or the film is done before the player
        // has tapped a button.
        if (_taskQueue.TryDequeue(out var next))
            next();
    }

    /// <summary>Where a row of right words wins no award of its own, it lets more flowers grow. Pays these, and tells how many they are.</summary>
    static int GrowByCombo(int flowers, int combo)
    {
        if (combo < 1 || LevelManager.CurComboAward is not null)
            return 0;

        // Each right word after the first adds ComboFlower to the factor, and the total is rounded
        // up. If it were 0.25, a combo of 3 with 5 flowers would give 1.5 × 5 = 7.5, so 8, and 3
        // more are paid. A combo of 1 adds none.
        var more = (int)Math.Ceiling((Table.GameConst.ComboFlower * (combo - 1) + 1) * flowers) - flowers;
        Pay([new(Table.GoodsId.Flower, more)], LevelManager.CurBasePlay?.BIAction ?? []);
        return more;
    }

    void PayHardLevel(TableLevelDegree degree, int won)
    {
        // Copies, so that neither the payment nor the cards hold the table's own entries.
        var goods = degree.Reward.ConvertAll(static goods => new Goods(goods.Kind, goods.Count, goods.Item));
        Pay(goods, Const.FormatAction(DataAction.LevelExtra, $"{won}", $"{degree.Difficulty}", $"{degree.WordSheet}_{LevelManager.MainCollectStorage.CurLevelID}"));
        goods.ForEach(goods => ShowAward(goods, isHard: true));
    }

    static void Pay(List<Goods> goods, Dictionary<string, string> action) => DataManager.userInfo.Give(goods, action);

    void ShowAward(Goods goods, bool isHard = false)
    {
        // Goods without a count get no card, and so don't count when Show looks for an only
        // reward.
        if (goods.Count < 1)
            return;

        var item = itemTemplate.Copy(hardAward);
        item.Active = true;
        item.Child("Hard")!.Active = isHard;
        var icon = item.Child<Picture>("Icon")!;
        icon.Sprite = goods.Picture;
        recycle.Add((icon, goods));
    }

    /// <summary>The only reward needs no card among others.</summary>
    void LetShine()
    {
        var star = awardStarObj.Child<Picture>("starIcon")!;
        star.Sprite = recycle[0].Icon.Sprite;
        // The list must point to the new icon, since growing, counting and flying start from it
        // while the row of cards is hidden.
        recycle[0] = recycle[0] with { Icon = star };
        (hardAward.Active, awardStarObj.Active) = (false, true);
    }

    void CountUp(Text text, int count, double delay)
    {
        text.Value = "+0";
        // Takes 0.1 s for each piece but at most 0.5 s: 3 pieces count for 0.3 s, 5 or more for
        // 0.5 s. Fractions are cut off, so the full number appears only at the end.
        Loop.Tweens.Number(0, count, Math.Min(count * CountsOne, CountsLongest), shown => text.Set($"+{(int)shown}"), text).After(delay);
    }

    void BackHomeBtnClick() => GetAward(isNext: false);

    void NextLevelBtnClick() => GetAward(isNext: true);

    /// <summary>The goods fly to their counters, the bar opens a gift that is reached, and then the player goes.</summary>
    void GetAward(bool isNext)
    {
        if (isLeaving)
            return;

        (isEnterLevel, isLeaving) = (isNext, true);
        Hush();
        // From here the queue holds only the steps of leaving: the gift, if the bar is enabled,
        // then the shrinking panel. The flight's end calls the first; the bar got HandleTaskAnim
        // in OnShowBegin to call for the next.
        _taskQueue.Clear();
        if (lvlPrg.IsEnable)
            _taskQueue.Enqueue(lvlPrg.ExecuteTrigger);

        _taskQueue.Enqueue(() => panel.ScaleTo(0, GrowSeconds).With(Ease.InBack).Then(Go));
        UITopBar.Instance.Fly(recycle.ConvertAll(static award => new TopBarFlyData(award.Icon.Place.Position, award.Goods.Kind, award.Goods.Count, flyModel: award.Icon.Object)), HandleTaskAnim);
    }

    void Go()
    {
        if (!isEnterLevel)
        {
            ExitLevel();
            return;
        }

        Hide(true);
        LevelManager.NextLevel();
    }
}
