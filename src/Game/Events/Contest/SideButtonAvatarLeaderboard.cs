namespace Petalwheel.Events;

/// <summary>Leads to the contest of outfits while there is one.</summary>
public sealed class SideButtonAvatarLeaderboard : EventSideButton
{
    protected override ActivityLogic Event => AvatarLeaderboardActivityLogic.Instance;
}
