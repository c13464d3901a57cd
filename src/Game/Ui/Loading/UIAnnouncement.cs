namespace Petalwheel.Ui;

/// <summary>A notice of a new version.</summary>
public sealed class UIAnnouncement : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text txtTitle = null!;
    [Bind("Bg/Content")] Text txtContext = null!;
    [Bind("Bg/Buttons/Skip")] Button btnSkip = null!;
    [Bind("Bg/Buttons/Complete")] Button btnComplete = null!;

    [NotCopied] string appUrl = "";
    [NotCopied] bool isForce;

    /// <param name="appUrl">For the app itself: where to get it.</param>
    /// <param name="isForce">The game cannot go on without it.</param>
    public static UIAnnouncement? Open(string title, string text, string appUrl = "", bool isForce = false) =>
        UIManager.Instance.Existing()?.ShowUI<UIAnnouncement>(UIModuleEnum.UIAnnouncement, notice => notice.Show(title, text, appUrl, isForce));

    protected override void OnAwake()
    {
        btnSkip.Clicked += () => Hide();
        btnComplete.Clicked += GetUpdate;
    }

    void Show(string title, string text, string appUrl, bool isForce)
    {
        (txtTitle.Value, txtContext.Value) = (title, text);
        (this.appUrl, this.isForce) = (appUrl, isForce);
        btnSkip.Object.Active = appUrl != "" && !isForce;
        btnComplete.Label!.Value = LanguageTool.Get(appUrl == "" ? "Notice_Read" : "Notice_Update");
    }

    /// <summary>What must be read is not closed by Escape either.</summary>
    protected override void OnAndroidExit()
    {
        if (!isForce)
            base.OnAndroidExit();
    }

    void GetUpdate()
    {
        if (appUrl == "")
            Hide();
        else
            Loop.Device.OpenLink(appUrl);
    }
}
