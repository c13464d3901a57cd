using System.Globalization;

namespace Petalwheel.Wordplay;

/// <summary>
/// The win screen of levels that lead straight on to the next one. Opened with what the level has paid: coins, flowers, and its star; then, if there are
/// any, the best combo, the row of a hard level with what it pays besides, and what events have paid.
/// </summary>
public sealed class GameWin : GameWinBase
{
    [Bind("Panel/Level")] Text level = null!;
    [Bind("Panel/Awards/Item")] SceneObject ItemTemplate = null!;
    [Bind("Panel/Gift")] GameWinProgressBarReward lvlPrg = null!;
    [Bind("Panel/Buttons")] SceneObject buttons = null!;
    [Bind("Panel/Buttons/BackHome")] Button BackHomeBtnObj = null!;
    [Bind("Panel/Buttons/NextLevel")] Button NextLevelBtnObj = null!;

    [NotCopied] readonly List<(Picture Icon, Triangle<int, int, int> Goods)> _recycle = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];

    /// <summary>The player goes on to the next level and not home.</summary>
    [NotCopied] bool IsEnterLevel;
    [NotCopied] bool isLeaving;

    protected override void OnAwake()
    {
        BackHomeBtnObj.Clicked += () => Leave(isNext: false);
        NextLevelBtnObj.Clicked += () => Leave(isNext: true);
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [int coins, int flowers, Triangle<int, int, int> star, ..])
        {
            Log.Error("GameWin Data Error");
            ExitLevel();
            return;
        }

        var won = DataManager.userInfo.Level - 1;
        level.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get("Win_Level"), won);
        ShowAward(star);
        ShowAward(new(Table.GoodsId.Flower, flowers));
        ShowAward(new(Table.GoodsId.Coin, coins));
        (objs.ElementAtOrDefault(4) as TableLevelDegree)?.Reward.ForEach(ShowAward);
        (objs.ElementAtOrDefault(5) as List<Triangle<int, int, int>>)?.ForEach(ShowAward);
        lvlPrg.Init(won);
        NextLevelBtnObj.Object.Active = !LevelManager.CompleteAllLevel();
        m_TopBarType = _recycle.Aggregate(TopBarType.None, static (all, award) => all | CommonUtil.GetTopbarType(award.Goods.V1));
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
        PlayFanfare();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        foreach (var (place, (icon, _)) in _recycle.Index())
            Grow(icon.Object.Parent!, BetweenItems * place);

        Grow(buttons, BetweenItems * _recycle.Count);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        LevelInterAd();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UITopBar.Instance.BackLastClickState(barItems);
    }

    protected override void HandleTaskAnim()
    {
        if (_taskQueue.TryDequeue(out var next))
            next();
    }

    void ShowAward(Triangle<int, int, int> goods)
    {
        if (goods.V2 < 1)
            return;

        var item = ItemTemplate.Copy(ItemTemplate.Parent);
        item.Active = true;
        item.Child<Text>("Num")!.Value = $"+{goods.V2}";
        var icon = item.Child<Picture>("Icon")!;
        icon.Sprite = CommonUtil.GetItemSprite(goods);
        _recycle.Add((icon, goods));
    }

    /// <summary>The goods fly to their counters, the bar moves on and opens a gift that is reached, and then the player goes.</summary>
    void Leave(bool isNext)
    {
        if (isLeaving)
            return;

        (IsEnterLevel, isLeaving) = (isNext, true);
        Hush();
        CommonUtil.PlayCommonBtnSound();
        _taskQueue.Enqueue(() => UITopBar.Instance.Fly(
            _recycle.ConvertAll(static award => new TopBarFlyData(award.Icon.Place.Position, award.Goods.V1, award.Goods.V2, flyModel: award.Icon.Object)), HandleTaskAnim));
        if (lvlPrg.IsEnable)
            _taskQueue.Enqueue(() => lvlPrg.ProgressAnim(HandleTaskAnim));

        _taskQueue.Enqueue(() => panel.ScaleTo(0, GrowSeconds).With(Ease.InBack).Then(Go));
        HandleTaskAnim();
    }

    void Go()
    {
        if (!IsEnterLevel)
        {
            ExitLevel();
            return;
        }

        Hide(true);
        LevelManager.NextLevel();
    }
}
