namespace Petalwheel.Sdk;

/// <summary>What the player's own system does for the game.</summary>
public static class NativeTool
{
    /// <summary>Desktops share by the clipboard: the words and the link lie there, ready for any letter or chat.</summary>
    public static void Share(string pTitle, string pUrl, Action<bool>? pResultDel)
    {
        GameLoop.Current.Device.Clipboard.Text = $"{pTitle} {pUrl}".Trim();
        UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Share_Copied"));
        pResultDel?.Invoke(true);
    }
}
