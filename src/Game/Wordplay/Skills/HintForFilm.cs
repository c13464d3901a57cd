using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Whoever is stuck is offered a hint for a film. It appears after some mistakes and then sits on the hint's button, also when the player leaves the
/// level and comes back, until the film is seen or the level won.
/// </summary>
public sealed class HintForFilm : Component
{
    const double ShownSeconds = 1.8, FlySeconds = 0.6;
    const float ShownScale = 2.4f, ShownAt = 260;

    static readonly Vector3 corner = new(-36, 34, 0);

    [Bind("Icon")] Picture icon = null!;
    [Bind("Tip")] SceneObject tip = null!;

    [NotCopied] IBasePlay play = null!;
    [NotCopied] CellHint[] hints = [];
    [NotCopied] TweenChain? appearance;

    /// <summary>By row: how often it has offered something today, in which level last, and when.</summary>
    static StorageDictionary<string, Int3> Record => LevelManager.adSkillRecord;

    static StorageUserInfo Save => StorageManager.User;

    static int CurDayPopAdSkillCount => Table.LevelAdSkill.GetAll().Sum(static row => Record.GetValueOrDefault(Key(row))?.field1 ?? 0);

    CellHint? Offered => Array.Find(hints, static hint => hint.GoodId == LevelStat.GetSkillAd());

    /// <summary>A level begins, or goes on.</summary>
    public void InitData(IBasePlay level, CellHint[] openHints)
    {
        (play, hints) = (level, openHints);
        CheckAdSkill();
    }

    /// <summary>The player has drawn a wrong word.</summary>
    public void AnalysisLevelAdSkill()
    {
        if (!AdManager.IsOffered || LevelStat.Stat.Count == 0 || LevelStat.GetSkillAd() > 0 || Table.LevelAdSkill.GetAll().Find(IsDue) is not { } row)
            return;

        LevelStat.RecordAdSkill(row);
        Record[Key(row)] = new Int3((Record.GetValueOrDefault(Key(row))?.field1 ?? 0) + 1, play.GetCurLevel(), SystemClock.Now);
        Save.levelAdSkillTotal++;
        if (Offered is { } hint)
            Appear(hint);
    }

    protected override void OnCreated() => Object.Get<Button>()!.Clicked += WatchFilm;

    static string Key(TableLevelAdSkill row) => row.Id.ToString();

    /// <summary>Two numbers are the first and the last one; otherwise there is no last one.</summary>
    static bool Holds(int[] range, int value) => range[0] <= value && (range is not [_, var last] || value <= last);

    bool IsDue(TableLevelAdSkill row)
    {
        var level = play.GetCurLevel();
        if (Record.TryGetValue(Key(row), out var last)
            && (last.field1 >= row.PopCount || IsSoonAfter(last.field2) || SystemClock.Now - last.field3 < row.TimeCD))
            return false;

        return hints.Sum(static hint => DataManager.skillInfo.GetPropCount(hint.GoodId)) <= row.RemainSkillCount
            && Holds(row.LimitLevel, level) && Holds(row.Coin, DataManager.userInfo.Coins)
            && Holds(row.TotalError, LevelStat.TotalErrorAnswer()) && Holds(row.ContinueError, LevelStat.GetValue(LevelStat.ConerrorAnswer).field1);

        // An offer in an event or a daily puzzle may have a higher number. It does not keep the story waiting.
        bool IsSoonAfter(int offered) => level >= offered && level - offered < row.LevelCD;
    }

    /// <summary>What was offered on an earlier visit is on its button again.</summary>
    void CheckAdSkill()
    {
        Object.Active = Offered is not null;
        if (Offered is { } hint)
            SetAdSkillHandle(hint);
    }

    /// <summary>First large and with a word about it, then on its way to the button.</summary>
    void Appear(CellHint hint)
    {
        SetAdSkillHandle(hint);
        var goal = Place.LocalPosition;
        tip.Active = Object.Active = true;
        Place.LocalPosition = new Vector3(0, ShownAt, 0);
        Place.LocalScale = Vector3.Zero;
        appearance = Loop.Tweens.Chain().Append(Object.ScaleTo(ShownScale, FlySeconds / 2).With(Ease.OutBack)).Wait(ShownSeconds)
            .Append(Object.ScaleTo(1, FlySeconds).With(Ease.InCubic)).Join(Object.LocalMoveTo(goal, FlySeconds).With(Ease.InCubic)).Then(() => tip.Active = false);
        AdReports.OfFilm(Describe(hint, AdStep.ShowBtn));
    }

    void SetAdSkillHandle(CellHint hint)
    {
        appearance?.Kill();
        icon.Sprite = CommonUtil.GetItemSprite(hint.GoodId);
        Place.LocalPosition = hint.Place.LocalPosition + corner;
        Place.LocalScale = Vector3.One;
        tip.Active = false;
        TableBI.Ad_ShowRewardVideoBtn(2);
    }

    void WatchFilm()
    {
        if (Offered is not { } hint)
            return;

        AdManager.Instance.ShowRewardAd(() => Give(hint), Describe(hint, AdStep.Click));
    }

    /// <summary>What reports say about the offer.</summary>
    Dictionary<string, string> Describe(CellHint hint, AdStep step) => AdReports.Describe(
        "AdSkill", step, AdScene.LevelItem, goodsId: hint.GoodId, goodsNum: 1,
        levelAdCount: CurDayPopAdSkillCount, levelAdAddErrorNum: LevelStat.TotalErrorAnswer(),
        levelAdConnectErrorNum: LevelStat.GetValue(LevelStat.ConerrorAnswer).field1, levelAdAddNum: Save.levelAdSkillTotal,
        levelAdClickInterval: SystemClock.Now - LevelStat.GetValue(LevelStat.CurLevelAdId).field2, activityId: play.StatId);

    /// <summary>The hint is the player's, and helps at once.</summary>
    void Give(CellHint hint)
    {
        LevelStat.ResetSkillAd(hint.GoodId);
        Object.Active = false;
        List<Goods> gift = [new(hint.GoodId, 1)];
        DataManager.userInfo.ChangeGoodsCount(gift, Const.FormatAction(DataAction.Ad, $"{(int)AdScene.LevelItem}"));
        UIGetReward.Open(gift, LanguageTool.Get("Video_Title"))?.closedEvent += hint.AdSkill;
    }
}
