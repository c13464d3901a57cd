namespace Petalwheel.Ui;

/// <summary>A notice of a new version.</summary>
public sealed class UIAnnouncement : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text txt_title = null!;
    [Bind("Bg/Content")] Text txt_context = null!;
    [Bind("Bg/Buttons/Skip")] Button btn_Skip = null!;
    [Bind("Bg/Buttons/Complete")] Button btn_Complete = null!;

    [NotCopied] string appUrl = "";
    [NotCopied] bool isForce;

    /// <param name="appUrl">For the app itself: where to get it.</param>
    /// <param name="isForce">The game cannot go on without it.</param>
    public static BaseUI? Open(string title, string text, string appUrl = "", bool isForce = false) =>
        UIManager.Instance.Existing()?.ShowUI(UIModuleEnum.UIAnnouncement, title, text, appUrl, isForce);

    protected override void OnAwake()
    {
        btn_Skip.Clicked += () => Hide();
        btn_Complete.Clicked += GetUpdate;
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        txt_title.Value = objs.ElementAtOrDefault(0) as string ?? "";
        txt_context.Value = objs.ElementAtOrDefault(1) as string ?? "";
        appUrl = objs.ElementAtOrDefault(2) as string ?? "";
        isForce = objs.ElementAtOrDefault(3) is true;
        btn_Skip.Object.Active = appUrl != "" && !isForce;
        btn_Complete.Label!.Value = LanguageTool.Get(appUrl == "" ? "Notice_Read" : "Notice_Update");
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
