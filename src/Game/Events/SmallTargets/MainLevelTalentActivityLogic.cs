namespace Petalwheel.Events;

/// <summary>Every level of the story is a step.</summary>
public sealed class MainLevelTalentActivityLogic(int typeId) : SmallTargetActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.MainLevelTalent;
    public override IReadOnlyList<ISmallTarget> Targets => GMTable.MainLevelTalent.GetAll();

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        HearOfLevels(() => Collect(1));
    }
}
