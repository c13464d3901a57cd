namespace Petalwheel.Events;

/// <summary>Leads to the snail race while there is one.</summary>
public sealed class SideButtonBall : EventSideButton
{
    protected override ActivityLogic Event => ActivityManager.Instance.BallActivityLogic;
}
