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

    /// <summary>Where no program opens a link, the player can still take it elsewhere.</summary>
    internal static void HandOver(Uri link)
    {
        GameLoop.Current.Device.Clipboard.Text = link.Scheme == Uri.UriSchemeMailto ? $"{link.UserInfo}@{link.Host}" : link.AbsoluteUri;
        UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Link_Copied"));
    }

    /// <summary>Asks the system itself whether the game may follow the player. Desktops have no such question, and so no yes to it.</summary>
    public static void ShowATT(int pShowPos, Action<bool>? pResultDel)
    {
        TableBI.ATTAction(pShowPos, opType: 1);
        pResultDel?.Invoke(false);
    }
}
