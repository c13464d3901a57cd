namespace Petalwheel.Events;

/// <summary>Every level of the story is a step.</summary>
public sealed class MainLevelTalentActivityLogic(int typeId) : SmallTargetActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.MainLevelTalent;
    public override IReadOnlyList<ISmallTarget> Targets => GMTable.MainLevelTalent.GetAll();

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        EventDispatcher.AddEventListener<int, int>(EventKey.MainLevelChange, OnLevel);
    }

    protected override void UnRegisterEvent()
    {
        base.UnRegisterEvent();
        EventDispatcher.RemoveEventListener<int, int>(EventKey.MainLevelChange, OnLevel);
    }

    void OnLevel(int before, int now) => Collect(1);
}
