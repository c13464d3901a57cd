namespace Petalwheel.Ui;

/// <summary>Tells of a newer app when the server has no words of its own for it.</summary>
public sealed class UIAppUpgrade : BaseUI
{
    [NotCopied] string appUrl = "";

    /// <param name="appUrl">Where to get it.</param>
    public static UIAppUpgrade? Open(string appUrl) => UIManager.Instance.Existing()?.ShowUI<UIAppUpgrade>(UIModuleEnum.UIAppUpgrade, notice => notice.appUrl = appUrl);

    void GetUpdate() => Loop.Device.OpenLink(appUrl);
}
