namespace Petalwheel.Ui;

/// <summary>Leads to the other places of the villa, once there are some.</summary>
public sealed class SideButtonTown : BaseSideButton
{
    public override bool IsEnable() =>
        UITown.HasPlaces && Table.Area.GetAll() is [var first, ..] && ConditionManager.Instance.CheckCondition(first.ConditionID);

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UITown);
    }
}
