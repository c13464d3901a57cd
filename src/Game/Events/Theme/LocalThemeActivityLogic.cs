/*
 * Keeps a theme's progress in a local counter, while ITheme's shared rules compare Won with the
 * mark of what was given. A won story level raises the counter by one and may put the event among
 * the news. Claims and purchases run in ITheme, which calls back into SetCommonLevelCount and
 * Finish.
 */
namespace Petalwheel.Events;

/// <summary>The theme that the game holds by itself. Every main level that is won counts for it.</summary>
public sealed class LocalThemeActivityLogic(int typeId, int groupId) : BaseLocalActivityLogic(typeId, groupId), ITheme
{
    public override DataAction BIAction => DataAction.ActThanksGivingDay;
    public override bool CallsPlayer => ((ITheme)this).Waiting.Any();
    public override (int Done, int All) Way => ((ITheme)this).GetCommonLevelProgress();
    public IReadOnlyList<IThemeRow> Rows => (ActyTable as ThemeTable)?.GetAll() ?? [];
    public int LevelCount => ActyConfig?.LevelCount ?? 0;

    public int Won => Math.Max(0, CounterManager.Instance.GetCounterIdValue(Counter));
    public bool HasLevels => Won < LevelCount;

    int Counter => ActyConfig?.CounterId ?? 0;

    public void SetCommonLevelCount(int count)
    {
        // Won reads the counter, while the activity's data holds a copy of the count, so both are
        // written together.
        CounterManager.Instance.SetCounterValue(Counter, count);
        ActivityData![CurrentProgressSymbol] = count;
    }

    public void EnterCommonLevel()
    {
        if (HasLevels)
            LevelManager.EnterGamePlay();
        else
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Thanksgiving_34"));
    }

    void ITheme.Finish() => TriggerFinish();

    /// <summary>
    /// Marks the rewards as given without paying them; the caller receives the goods.
    /// </summary>
    protected override List<Goods> TakeLeftovers() => ((ITheme)this).TakeReached().ConvertAll(static row => row.Award);

    protected override void CheckActivityData()
    {
        if (CounterManager.Instance.GetCounterIdValueAndRegister(Counter, 0) > LevelCount)
            DebugUtil.LogError("CounterId {0} ERROR", Counter);
    }

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfStory(OnCommonLevelChange);
    }

    /// <summary>Opens the event when the level has brought a reward.</summary>
    void OnCommonLevelChange()
    {
        // With a LevelCount of 30, the win that raises 29 to 30 is the last that counts.
        if (!HasLevels)
            return;

        SetCommonLevelCount(Won + 1);
        // Won already includes this level.
        if (Rows.Any(row => row.UnlockCondition == Won))
            ActivityManager.Instance.News.Add(this);
    }
}
