namespace Petalwheel.Events;

/// <summary>Each of its runs tells another tale of the town; the number of the run is that of the tale.</summary>
public sealed class ChoiceActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.Choice;

    /// <summary>The server can keep the event to those who take part already.</summary>
    public bool IsServerSwitchAndIsJoin =>
        IsJoinActivity || !bool.TryParse(ServerConstManager.Instance.getConst(ServerConstName.ChoiceSwitch), out var isClosed) || !isClosed;

    public override bool IsListed => base.IsListed && IsServerSwitchAndIsJoin;

    protected internal override bool HasSheet => false;

    protected override void OnSceneFinish(string scene)
    {
        if (IsServerSwitchAndIsJoin)
            base.OnSceneFinish(scene);
    }
}
