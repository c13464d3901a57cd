/*
 * Applies ITheme's shared rules to the server's event, taking the level manager's count for this
 * activity as the levels won. A level change reported for this event while it is open leads to
 * OpenSoon; changes of other activities are ignored.
 */
namespace Petalwheel.Events;

/// <summary>The theme of the server's calendar. It has levels of its own.</summary>
public sealed class ThemeActivityLogic(int typeId) : BaseActivityLogic(typeId), ITheme
{
    public override DataAction BIAction => DataAction.ActThanksGivingDay;
    public override bool CallsPlayer => ((ITheme)this).Waiting.Any();
    public override (int Done, int All) Way => ((ITheme)this).GetCommonLevelProgress();
    /// <summary>
    /// ITheme relies on this order: Next is the first row beyond the given mark, and marking the
    /// last row finishes the theme.
    /// </summary>
    public IReadOnlyList<IThemeRow> Rows => [.. GMTable.Theme.GetAll().OrderBy(static row => row.Order)];
    public int Won => LevelManager.GetActivityLevel(TypeID, ID);
    public bool HasLevels => LevelsLeft > 0;

    public void SetCommonLevelCount(int count) => LevelManager.SetLevelCount(TypeID, ID, count, passed: true);

    public void EnterCommonLevel() => LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.ACTIVITY);

    void ITheme.Finish() => ActivityData![FinishSymbol] = Now;

    /// <summary>
    /// Hands back the goods after marking them as given, without paying them here.
    /// </summary>
    protected override List<Goods> TakeLeftovers() => ((ITheme)this).TakeReached().ConvertAll(static row => row.Award);

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, OnActyLevelChange);
    }

    void OnActyLevelChange(int activity, int won, int next, List<Goods> reward)
    {
        if (IsOpen && activity == ID)
            OpenSoon();
    }
}
