namespace Petalwheel.Events;

/// <summary>The Butterfly Derby's own button. The derby is reached through the events, so it stays away.</summary>
public sealed class SideTradeIn : EventSideButton
{
    protected override ActivityLogic Event => ActivityManager.Instance.RankChampionshipLogic;

    public override bool IsEnable() => false;
}
