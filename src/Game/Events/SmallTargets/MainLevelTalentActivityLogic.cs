/*
 * Feeds the levels of the story into the targets of its event, one step at a time, through Collect
 * of the base class, which counts only while the event runs.
 */
namespace Petalwheel.Events;

/// <summary>Every level of the story is a step.</summary>
public sealed class MainLevelTalentActivityLogic(int typeId) : SmallTargetActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.MainLevelTalent;
    public override IReadOnlyList<ISmallTarget> Targets => GMTable.MainLevelTalent.GetAll();

    protected override string GiftPrePath => Const.CommonItemPath + "GiftAnim/box_green";
    protected override string NormalTitle => "Activity_LevelMaster1";
    protected override string CompleteTitle => "Activity_LevelMaster2";

    /// <summary>
    /// One box serves all targets; the base would put the target's number behind the path.
    /// </summary>
    protected override string GetGiftName(int target) => GiftPrePath;

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(() => Collect(1));
    }
}
