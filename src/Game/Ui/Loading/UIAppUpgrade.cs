namespace Petalwheel.Ui;

/// <summary>Tells of a newer app when the server has no words of its own for it. Opened with the address to get it from.</summary>
public sealed class UIAppUpgrade : BaseUI
{
    [NotCopied] string appUrl = "";

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        appUrl = objs.ElementAtOrDefault(0) as string ?? "";
    }

    void GetUpdate() => Loop.Device.OpenLink(appUrl);
}
