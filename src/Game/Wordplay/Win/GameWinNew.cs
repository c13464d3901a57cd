using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// What a won level has paid, and how far it is to the next gift. All of it is the player's already. The star flies to its counter by itself, the other goods
/// when the player goes on. Each tap ends what still moves.
/// </summary>
public sealed class GameWinNew : GameWinBase
{
    const double FirstItem = 0.05, StarRests = 0.4, Flight = 0.7, BadgeComes = 0.2, CountsUp = 0.5;

    /// <summary>Between the middles of two rewards, and where their rows stand.</summary>
    const float Spacing = 120, OnlyRow = -190, UpperRow = -151, LowerRow = -271;
    const int MostInARow = 4;

    /// <summary>How high the rewards stand over the bars below them, and in the first levels, which have none.</summary>
    const float AboveBars = 112, Alone = 36;
    const float LargeScale = 1.5f, UsualScale = 1.1f;

    /// <summary>A second row of rewards moves the bars down. The panel grows by so much, the button stays below them, and the rows rise.</summary>
    const float SecondRow = 96, RowsRise = 28;

    [Bind("Panel/Level")] Text level = null!;
    [Bind("Buff")] GroupFade buffBadge = null!;
    [Bind("Panel/Rewards")] SceneObject rewardContent = null!;
    [Bind("Panel/Rewards/Item")] SceneObject rewardItem = null!;
    [Bind("Panel/Progress")] SceneObject progress = null!;
    [Bind("Panel/Progress/Gift")] GameWinProgressBarReward pbRewards = null!;
    [Bind("Panel/Progress/Milestone")] GameWinProgressBarMilestone pbMilestone = null!;
    [Bind("Panel/Confirm")] Button btnConfirm = null!;
    [Bind("Collect")] SceneObject collect = null!;
    [Bind("Collect/Event")] CollectAwardItem collectTemplate = null!;

    /// <summary>What has not flown to the top bar yet.</summary>
    [NotCopied] readonly List<FlyItem> flyItemDic = [];
    [NotCopied] readonly List<Goods> rewards1 = [], rewards2 = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];

    /// <summary>Goods of which a bonus gives more for a while, and the numbers that do not say so yet.</summary>
    [NotCopied] Goods? doubled;
    [NotCopied] readonly List<FlyItem> halves = [];

    [NotCopied] ScheduledCall? firstStep, starFlight, leaving;
    [NotCopied] bool isCompletingAll;

    /// <summary>A reward on its tile.</summary>
    readonly record struct FlyItem(Picture Icon, Text Number, int Id, int Count);

    static int LevelWon => !LevelManager.IsInEvent ? DataManager.userInfo.Level - 1 : LevelManager.ShownLevel;

    bool IsInFront => UIManager.Instance.IsTopUI(this);

    /// <param name="extra">What only a hard level pays.</param>
    public static GameWinNew? Open(List<Goods> rewards, List<Goods> extra) =>
        UIManager.Instance.ShowUIFrom<GameWinNew>(UIModuleEnum.UIGameWinNew, Const.LevelUIPath, rewards, extra);

    protected override void OnAwake() => btnConfirm.Clicked += BtnConfirm;

    /// <summary>The rewards come as an event's own win screen gets them, since an event may name this one too.</summary>
    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [List<Goods> rewards, List<Goods> extra, ..])
            return;

        PlayFanfare();
        level.Value = string.Format(LanguageTool.Get(LevelManager.IsRiddle ? "Riddle_Won" : "Win_Level"), LevelWon);
        rewards1.AddRange(rewards.Where(static goods => goods.Count > 0).OrderBy(static goods => !IsStar(goods.Kind)));
        rewards2.AddRange(extra.Where(static goods => goods.Count > 0));
        m_TopBarType = rewards1.Concat(rewards2).Aggregate(TopBarType.None, static (all, goods) => all | CommonUtil.GetTopbarType(goods.Kind));
        HandleCollect();
        ShowBuff();
        pbRewards.Init(LevelWon);
        pbMilestone.Init(LevelWon);
        ShowRewards();
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    protected override void Update()
    {
        base.Update();
        if (Loop.Pointer.WentDown && IsInFront)
            Hurry();
    }

    protected override void HandleTaskAnim()
    {
        if (!isCompletingAll && _taskQueue.TryDequeue(out var next))
            next();
    }

    static bool IsStar(int goods) => goods == Table.GoodsId.Star || goods == Table.GoodsId.Crown;

    /// <summary>How far the level has brought the small events.</summary>
    void HandleCollect()
    {
        collectTemplate.Object.Active = false;
        foreach (var activity in LevelManager.CountsAsStory ? ActivityManager.Instance.SmallTargets : [])
        {
            if (activity.SetCollectAwardItem(collectTemplate, collect) is { } item)
                _taskQueue.Enqueue(() => activity.HandleCollectAnim(item, HandleTaskAnim));
        }
    }

    /// <summary>Why there is more than usual.</summary>
    void ShowBuff()
    {
        var badge = buffBadge.Object;
        BuffData? buff = null;
        badge.Active = !LevelManager.IsInEvent && ActivityManager.Instance.BuffRewardLogic.TryGetBuff(out buff);
        if (buff is null)
            return;

        doubled = buff.Double;
        badge.Child<Picture>("Icon")!.Sprite = buff.Double.Picture;
        badge.Child<Text>("Count")!.Value = CommonUtil.Times(buff.Double.Count);
        badge.Child<UICountDown>("Time")!.SetData(buff.EndTime, () => badge.Active = false, isServerTime: true);
        buffBadge.Alpha = 0;
        buffBadge.FadeTo(1, BadgeComes).After(FirstItem + BetweenItems * (rewards1.Count + rewards2.Count)).Then(ShowDoubled);
    }

    /// <summary>What the bonus adds comes on top of the half that was shown so far.</summary>
    void ShowDoubled()
    {
        foreach (var (_, number, _, count) in halves)
        {
            Loop.Tweens.Number(count / 2, count, CountsUp, shown => number.Value = $"+{(int)shown}", number);
            number.PunchScale(new Vector3(0.4f), CountsUp, vibrato: 2, elasticity: 0);
        }

        halves.Clear();
    }

    /// <summary>One after the other, and the star or the crown first. What follows begins when all are there.</summary>
    void ShowRewards()
    {
        var count = rewards1.Count + rewards2.Count;
        var places = PlacesOf(count);
        var hasBars = pbRewards.IsEnable || pbMilestone.IsEnable;
        rewardContent.Box.AnchoredPosition = new Vector2(0, hasBars ? AboveBars : Alone);
        rewardContent.Place.LocalScale = new Vector3(count < MostInARow ? LargeScale : UsualScale);
        for (var i = 0; i < count; i++)
        {
            var isHard = i >= rewards1.Count;
            Grow(MakeItem(isHard ? rewards2[i - rewards1.Count] : rewards1[i], isHard, places[i]), FirstItem + BetweenItems * i);
        }

        _taskQueue.Enqueue(() => TellLimit(HandleTaskAnim));
        if (pbRewards.IsEnable)
            _taskQueue.Enqueue(() => pbRewards.ProgressAnim(HandleTaskAnim));

        if (pbMilestone.IsEnable)
            _taskQueue.Enqueue(() => pbMilestone.ProgressAnim(FinalFly));

        if (hasBars && count > MostInARow)
        {
            panel.Box.Height += SecondRow;
            rewardContent.Box.AnchoredPosition += new Vector2(0, RowsRise);
        }

        progress.Active = hasBars;
        progress.Box.AnchoredPosition = new Vector2(0, count > MostInARow ? -131 : -90);
        starFlight = Loop.Routines.After(FirstItem + GrowSeconds + StarRests, FlyStar, this);
        firstStep = Loop.Routines.After(FirstItem + BetweenItems * count + GrowSeconds, LevelInterAd, this);
    }

    /// <summary>One row, or two from five on; from left to right and from top to bottom.</summary>
    static Vector2[] PlacesOf(int count)
    {
        var first = count > MostInARow ? (count + 1) / 2 : count;
        return [.. Row(first, count > MostInARow ? UpperRow : OnlyRow), .. Row(count - first, LowerRow)];

        static IEnumerable<Vector2> Row(int size, float y) => Enumerable.Range(0, size).Select(i => new Vector2(Spacing * i - Spacing / 2 * (size - 1), y));
    }

    SceneObject MakeItem(Goods goods, bool isHard, Vector2 place)
    {
        var item = rewardItem.Copy(rewardContent);
        (item.Name, item.Active, item.Place.LocalScale, item.Box.AnchoredPosition) = ($"{goods.Kind}_{isHard}", true, Vector3.Zero, place);
        item.Child("Hard")!.Active = isHard;
        var (icon, number) = (item.Child<Picture>("Icon")!, item.Child<Text>("Num")!);
        icon.Sprite = goods.Picture;
        var isDoubled = goods.Kind == doubled?.Kind;
        number.Value = $"+{(isDoubled ? goods.Count / 2 : goods.Count)}";
        flyItemDic.Add(new FlyItem(icon, number, goods.Kind, goods.Count));
        if (isDoubled)
            halves.Add(flyItemDic[^1]);

        return item;
    }

    /// <summary>Ends what moves now; what comes next begins at once.</summary>
    void Hurry()
    {
        if (leaving is not null)
        {
            if (leaving.IsWaiting)
                ExitLevel();

            leaving.Stop();
        }
        else if (firstStep is { IsWaiting: true })
        {
            Loop.Tweens.SettleBelow(rewardContent);
            FlyStar();
            ShowDoubled();
            TakeFirstStep();
        }
        else if (pbRewards.IsFilling)
        {
            pbRewards.CompleteProgress();
        }
        else
        {
            pbMilestone.CompleteProgress();
        }
    }

    void TakeFirstStep()
    {
        if (firstStep is not { IsWaiting: true })
            return;

        firstStep.Stop();
        LevelInterAd();
    }

    /// <summary>The player goes home. What there was still to see comes first, and all at once.</summary>
    void BtnConfirm()
    {
        TakeFirstStep();
        if (IsInFront && (_taskQueue.Count > 0 || pbRewards.IsFilling || pbMilestone.IsFilling))
            CompleteAll();

        if (IsInFront)
            FinalFly();
    }

    void CompleteAll()
    {
        isCompletingAll = true;
        var opensGiftFirst = pbRewards.IsEnable && !pbRewards.HasTriggered;
        if (opensGiftFirst)
            pbMilestone.TurnOnManualTrigger();

        while (_taskQueue.TryDequeue(out var step))
            step();

        if (opensGiftFirst)
            pbRewards.CompleteProgress(pbMilestone.IsEnable ? pbMilestone.ExecuteTrigger : null);

        pbMilestone.CompleteProgress();
    }

    /// <summary>The goods set out for their counters, and the player follows.</summary>
    void FinalFly()
    {
        if (leaving is not null)
            return;

        Hush();
        leaving = Loop.Routines.After(flyItemDic.Count > 0 ? Flight : 0, ExitLevel, this);
        starFlight?.Stop();
        ShowDoubled();
        Fly(static _ => true);
    }

    void FlyStar()
    {
        starFlight?.Stop();
        Fly(static item => IsStar(item.Id));
    }

    void Fly(Predicate<FlyItem> isMeant)
    {
        UITopBar.Instance.Fly(flyItemDic.FindAll(isMeant).ConvertAll(static item => new TopBarFlyData(item.Icon.Place.Position, item.Id, item.Count, flyModel: item.Icon.Object)), null);
        flyItemDic.RemoveAll(isMeant);
    }
}
