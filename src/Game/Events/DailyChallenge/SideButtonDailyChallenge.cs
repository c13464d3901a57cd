namespace Petalwheel.Events;

/// <summary>Leads to the riddles, with a dot while a present waits, or until the player has seen what today brings.</summary>
public sealed class SideButtonDailyChallenge : EventSideButton
{
    static DailyChallengeInfo Riddles => DataManager.dailyChallengeInfo;

    protected override ActivityLogic Event => Riddles;

    public override int UnLockLevel() => Table.UnlockConfig.MainUI_DailyChallenge;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        Riddles.showDCPanel(Riddles.Now);
    }
}
