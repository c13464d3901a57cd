using System.Globalization;
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// What a won level has paid: the star first, then the other goods, then how far it is to the next gift. All of it is the player's already. Opened
/// with the level's rewards, and with those that only a hard level pays.
/// </summary>
public sealed class GameWinNew : GameWinBase
{
    const int LimitCondition = 8001;
    const double StarDelay = 0.5, StarStays = 1.4, StarFlies = 1, BetweenItems = 0.3;

    /// <summary>Between the middles of two rewards, and where their rows stand.</summary>
    const float Spacing = 120, OnlyRow = -190, UpperRow = -151, LowerRow = -271;
    const int MostInARow = 4;

    /// <summary>How high the rewards stand over the bars below them, and in the first levels, which have none.</summary>
    const float AboveBars = 112, Alone = 36;
    const float LargeScale = 1.5f, UsualScale = 1.1f;

    [Bind("Heroine")] Puppet heroine = null!;
    [Bind("Panel/Level")] Text level = null!;
    [Bind("Buff")] SceneObject buffBadge = null!;
    [Bind("Panel/Rewards")] SceneObject RewardContent = null!;
    [Bind("Panel/Rewards/Item")] SceneObject RewardItem = null!;
    [Bind("Panel/Progress")] SceneObject Progress = null!;
    [Bind("Panel/Progress/Gift")] GameWinProgressBarReward PbRewards = null!;
    [Bind("Panel/Progress/Milestone")] GameWinProgressBarMilestone PbMilestone = null!;
    [Bind("Panel/Confirm")] Button btnConfirm = null!;
    [Bind("Collect")] SceneObject collect = null!;
    [Bind("Collect/Event")] CollectAwardItem collectTemplate = null!;

    [NotCopied] readonly List<FlyItem> _flyItemDic = [];
    [NotCopied] readonly List<Triangle<int, int, int>> _rewards1 = [], _rewards2 = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];

    /// <summary>The star or the crown that the level pays.</summary>
    [NotCopied] SceneObject? Star;
    [NotCopied] Triangle<int, int, int>? starCount;

    [NotCopied] Playback? audioLevelWait;
    [NotCopied] bool mIsCompletingAll, mHasFinalFlied, isLeaving;

    /// <summary>A reward on its tile, and what flies to the top bar for it.</summary>
    readonly record struct FlyItem(Picture Icon, int Id, int Count);

    static int LevelWon => LevelManager.CurActivityId.field1 == (int)ActivityId.Null ? DataManager.userInfo.Level - 1 : LevelManager.ShownLevel;

    protected override void OnAwake() => btnConfirm.Clicked += BtnConfirm;

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [IEnumerable<Triangle<int, int, int>> rewards, IEnumerable<Triangle<int, int, int>> extra, ..])
        {
            Log.Error("GameWinNew Data Error");
            ExitLevel();
            return;
        }

        SoundPlay.Stop();
        SoundPlay.PlaySFX(Table.Sound.sfx_level_win);
        level.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Win_Level"), LevelWon);
        _rewards2.AddRange(extra.Where(static goods => goods.V2 > 0));
        foreach (var goods in rewards.Where(static goods => goods.V2 > 0))
            Sort(goods);

        m_TopBarType = _rewards1.Concat(_rewards2).Append(starCount).Aggregate(TopBarType.None, static (all, goods) => goods is null ? all : all | CommonUtil.GetTopbarType(goods.V1));
        if (Star is not null)
            audioLevelWait = SoundPlay.PlaySFX(Table.Sound.sfx_level_wait, looping: true);

        ShowEvents();
        ShowBuff();
        PbRewards.Init(LevelWon);
        PbMilestone.Init(LevelWon);
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Shrink(btnConfirm.Object);
        Shrink(Progress);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        heroine.Play(0, "start").Completed += _ => ShowRewards();
        if (Star is not null)
            Run(ShowStar(Star, starCount!));
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    protected override void OnDisabled() => Hush();

    protected override void HandleTaskAnim()
    {
        if (!mIsCompletingAll && _taskQueue.TryDequeue(out var next))
            next();
    }

    /// <summary>How far the level has brought the small events.</summary>
    void ShowEvents()
    {
        collectTemplate.Object.Active = false;
        foreach (var activity in LevelManager.CurActivityId.field1 == (int)ActivityId.Null ? ActivityManager.Instance.SmallTargets.Where(static activity => activity.IsRunning) : [])
        {
            if (activity.CalculateNormalProgress(activity.LastCollect).Target is not { } target)
                continue;

            var item = collectTemplate.Object.Copy(collect).Get<CollectAwardItem>()!;
            item.Object.Active = true;
            item.Init(activity, target, activity.LastCollect);
            _taskQueue.Enqueue(() =>
            {
                item.SliderAnim();
                activity.PopTip(HandleTaskAnim);
            });
        }
    }

    /// <summary>Why there is more than usual.</summary>
    void ShowBuff()
    {
        BuffData? buff = null;
        buffBadge.Active = LevelManager.CurActivityId.field1 == (int)ActivityId.Null && ActivityManager.Instance.BuffRewardLogic.TryGetBuff(out buff);
        if (buff is null)
            return;

        buffBadge.Child<Picture>("Icon")!.Sprite = CommonUtil.GetItemSprite(buff.Double);
        buffBadge.Child<Text>("Count")!.Value = $"×{buff.Double.V2}";
        buffBadge.Child<UICountDown>("Time")!.SetData(buff.EndTime, () => buffBadge.Active = false, isServerTime: true);
    }

    void Sort(Triangle<int, int, int> goods)
    {
        var name = goods.V1 == Table.GoodsId.Star ? "Star" : goods.V1 == Table.GoodsId.Crown ? "Crown" : null;
        if (name is null)
            _rewards1.Add(goods);
        else
            (Star, starCount) = (Object.Child(name), goods);
    }

    IEnumerator<Wait> ShowStar(SceneObject star, Triangle<int, int, int> goods)
    {
        yield return Wait.RealSeconds(StarDelay);

        var number = star.Child<Text>("Num")!;
        number.Value = $"+{goods.V2}";
        star.Active = true;
        star.PunchScale(new Vector3(1.2f), 0.5, vibrato: 4, elasticity: 0);
        yield return Wait.RealSeconds(StarStays);

        number.Object.Active = false;
        var start = star.Place.Position;
        var end = UITopBar.Instance.GetTopBarItem(CommonUtil.GetTopbarType(goods.V1))?.Object.Child("icon")?.Place.Position ?? start;
        star.MoveAlong(Course.Smooth(Utils.GetMiddlePoint(start, end, 1), end), StarFlies).Then(Hush);
        star.ScaleTo(0.5f, StarFlies);
        star.SpinTo(new Vector3(0, 0, -4 * 360), StarFlies).Then(() => star.Active = false);
        UITopBar.Instance.Fly(new TopBarFlyData(start, goods.V1, goods.V2, flyModel: star), isShow: false);
    }

    void ShowRewards()
    {
        heroine.Play(0, "loop", loop: true);
        var count = _rewards1.Count + _rewards2.Count;
        var places = PlacesOf(count);
        RewardContent.Box.AnchoredPosition = new Vector2(0, PbRewards.IsEnable || PbMilestone.IsEnable ? AboveBars : Alone);
        RewardContent.Place.LocalScale = new Vector3(count < MostInARow ? LargeScale : UsualScale);
        for (var i = 0; i < count; i++)
        {
            var isHard = i >= _rewards1.Count;
            var item = MakeItem(isHard ? _rewards2[i - _rewards1.Count] : _rewards1[i], isHard, places[i]);
            item.ScaleTo(1.1f, 0.5).After(BetweenItems * i).Then(() => item.ScaleTo(1, 0.1));
        }

        _taskQueue.Enqueue(TellLimit);
        if (PbRewards.IsEnable)
            _taskQueue.Enqueue(() => PbRewards.ProgressAnim(HandleTaskAnim));

        if (PbMilestone.IsEnable)
            _taskQueue.Enqueue(() => PbMilestone.ProgressAnim(BtnConfirm));

        if (PbRewards.IsEnable || PbMilestone.IsEnable)
        {
            Progress.Box.AnchoredPosition = new Vector2(0, count > MostInARow ? -125.5f : -90);
            Grow(Progress);
        }

        Loop.Routines.After(BetweenItems * count, LevelInterAd, this);
        Grow(btnConfirm.Object);
    }

    /// <summary>One row, or two from five on; from left to right and from top to bottom.</summary>
    static Vector2[] PlacesOf(int count)
    {
        var first = count > MostInARow ? (count + 1) / 2 : count;
        return [.. Row(first, count > MostInARow ? UpperRow : OnlyRow), .. Row(count - first, LowerRow)];

        static IEnumerable<Vector2> Row(int size, float y) => Enumerable.Range(0, size).Select(i => new Vector2(Spacing * i - Spacing / 2 * (size - 1), y));
    }

    SceneObject MakeItem(Triangle<int, int, int> goods, bool isHard, Vector2 place)
    {
        var item = RewardItem.Copy(RewardContent);
        (item.Name, item.Active, item.Place.LocalScale, item.Box.AnchoredPosition) = ($"{goods.V1}_{isHard}", true, Vector3.Zero, place);
        item.Child("Hard")!.Active = isHard;
        item.Child<Text>("Num")!.Value = $"+{goods.V2}";
        var icon = item.Child<Picture>("Icon")!;
        icon.Sprite = CommonUtil.GetItemSprite(goods);
        _flyItemDic.Add(new FlyItem(icon, goods.V1, goods.V2));
        return item;
    }

    /// <summary>Once, when there are so many flowers that the counter needs an explanation.</summary>
    void TellLimit()
    {
        var (conditions, counters) = (ConditionManager.Instance, CounterManager.Instance);
        var limit = conditions.GetConditionParam(LimitCondition);
        if (!conditions.CheckCondition(LimitCondition) || counters.GetCounterIdValueAndRegister(CounterManager.LimitFlowerSymbol, 0) >= limit
            || !UITopBar.HasScreen(UIModuleEnum.UILimitTip))
        {
            HandleTaskAnim();
            return;
        }

        counters.ChangeCounterValue(CounterManager.LimitFlowerSymbol, limit);
        UIManager.Instance.ShowUI(UIModuleEnum.UILimitTip, (Action)HandleTaskAnim);
    }

    /// <summary>The first press shows at once what is still to come; then the goods fly to the top bar, and the player goes home.</summary>
    void BtnConfirm()
    {
        if (isLeaving)
            return;

        if (_taskQueue.Count > 0 && !mIsCompletingAll)
        {
            CompleteAll();
            return;
        }

        isLeaving = true;
        Hush();
        CommonUtil.PlayCommonBtnSound();
        if (mIsCompletingAll)
            ExitLevel();
        else
            FinalFly(ExitLevel);
    }

    void CompleteAll()
    {
        mIsCompletingAll = true;
        if (PbMilestone.IsEnable)
            PbMilestone.TurnOnManualTrigger();

        while (_taskQueue.TryDequeue(out var step))
            step();

        if (PbRewards.IsEnable)
            PbRewards.CompleteProgress(PbMilestone.IsEnable ? PbMilestone.ExecuteTrigger : null);

        if (PbMilestone.IsEnable)
            PbMilestone.CompleteProgress();

        FinalFly(null);
    }

    void FinalFly(Action? callback)
    {
        if (mHasFinalFlied)
            return;

        mHasFinalFlied = true;
        UITopBar.Instance.Fly(_flyItemDic.ConvertAll(static item => new TopBarFlyData(item.Icon.Place.Position, item.Id, item.Count, flyModel: item.Icon.Object)), callback);
    }

    void Hush()
    {
        SoundPlay.StopSFX(audioLevelWait);
        audioLevelWait = null;
    }

    static void Shrink(SceneObject thing) => (thing.Active, thing.Place.LocalScale) = (false, Vector3.Zero);

    static void Grow(SceneObject thing)
    {
        thing.Active = true;
        thing.ScaleTo(1, 0.3);
    }
}
