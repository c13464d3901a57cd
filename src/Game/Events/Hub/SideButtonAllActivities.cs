namespace Petalwheel.Events;

/// <summary>Leads to the list of all events, as soon as there is one.</summary>
public sealed class SideButtonAllActivities : BaseSideButton
{
    public override bool IsEnable() => EventNotice.All().Count > 0;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(nameof(UIAllActivities));
    }
}
