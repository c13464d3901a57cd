namespace Petalwheel.Player;

/// <summary>Invites the player to make a villa pass, and names the present for it, if that still waits.</summary>
public sealed class UIBindFacebook : StackBaseUI
{
    [Bind("Bg/Award/Count")] Text award = null!;
    [Bind("Bg/Award")] Picture icon = null!;
    [Bind("Bg/Content")] Text content = null!;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        BindFBLogic.NoteShown();
        TableBI.FBGuideOpen();
        var present = Table.BindFb.Head()!.BindAward[0];
        (icon.Sprite, award.Value) = (present.Picture, $"+{present.Count}");
        icon.Object.Active = !StorageManager.User.ReceiveBindFbAward;
        content.Value = string.Format(LanguageTool.Get(icon.Object.Active ? "bindFbAward" : "bindFb_Again"), present.Count);
    }

    void Bind()
    {
        StopQueue();
        Hide(true);
        LoginManager.Instance.BindFB();
    }
}
