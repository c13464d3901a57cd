namespace Petalwheel.Events;

/// <summary>Leads to the contest of outfits while there is one.</summary>
public sealed class SideButtonAvatarLeaderboard : EventSideButton
{
    protected override ActivityLogic Event => AvatarLeaderboardActivityLogic.Instance;

    public override float ActivityOnLineBeginTime() => Event.TryGetActivity(out var run) ? run.activity_show_start : 0;

    public override int ActivityConfigRank() => Event.Config?.Rank ?? 0;
}
