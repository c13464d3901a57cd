namespace Petalwheel.Player;

/// <summary>
/// Tells how the villa is kept safe, and invites the player to make a pass, with the present for it if that still waits. A pass of the game's own
/// server opens nothing elsewhere: then it is the game's folder that goes along.
/// </summary>
public sealed class UIBindFacebook : StackBaseUI
{
    [Bind("Bg/Award/Count")] Text award = null!;
    [Bind("Bg/Award")] Picture icon = null!;
    [Bind("Bg/Content")] Text content = null!;

    /// <summary>The player wants to know.</summary>
    public static void Open() => UIManager.Instance.ShowUI<UIBindFacebook>(UIModuleEnum.UIBindFaceBook)?.StopQueue();

    /// <summary>Whoever has made a pass while the invitation waited needs none.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        if (!LoginManager.Instance.IsFacebookLoginAvailable)
            Hide(true);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        TableBI.FBGuideOpen();
        var present = Table.BindFb.Head()!.BindAward[0];
        (icon.Sprite, award.Value) = (present.Picture, $"+{present.Count}");
        icon.Object.Active = !StorageManager.User.ReceiveBindFbAward;
        content.Value = GameConfig.Instance.IsAtHome ? string.Format(LanguageTool.Get("bindFb_Home"), Markup.Plain(Home))
            : string.Format(LanguageTool.Get(icon.Object.Active ? "bindFbAward" : "bindFb_Again"), present.Count);
    }

    /// <summary>All that the game and its server have written.</summary>
    static string Home => Path.GetDirectoryName(GameLoop.Current.Prefs.Location ?? GameLoop.Current.Files.Persistent) ?? "";

    void Bind()
    {
        StopQueue();
        Hide(true);
        LoginManager.Instance.BindFB();
    }
}
