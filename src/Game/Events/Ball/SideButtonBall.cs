namespace Petalwheel.Events;

/// <summary>Leads to the snail race while there is one, and afterwards those who took part to its results.</summary>
public sealed class SideButtonBall : EventSideButton
{
    protected override ActivityLogic Event => ActivityManager.Instance.BallActivityLogic;

    public override bool IsEnable() => Event.IsShowMainEntryIcon;

    protected override void OnTimeUp()
    {
        time.Active = false;
        base.OnTimeUp();
    }
}
