using System.Globalization;

namespace Petalwheel.Player;

/// <summary>The letters that the player got on this device, newest first, until they are deleted by hand or have been finished for long.</summary>
static class MailHistory
{
    static readonly TimeSpan keptFinished = TimeSpan.FromDays(120);

    /// <summary>They are read once, and again only when another text stands there.</summary>
    static (string Text, List<MailData> Mails) known = ("", []);

    public static string Key => StorageManager.Account.Uid.ToString(CultureInfo.InvariantCulture) + "_LocalMailData";

    public static List<MailData> Read()
    {
        var text = CPlayerPrefs.GetString(Key);
        if (!ReferenceEquals(text, known.Text))
            known = (text, Utils.DeserializeObjectFromPrefs<List<MailData>>(Key) ?? []);

        return [.. known.Mails];
    }

    public static void Write(List<MailData> mails)
    {
        Utils.SerializeObjectToPrefs(Key, mails);
        known = (CPlayerPrefs.GetString(Key), [.. mails]);
    }

    /// <summary>Takes in the letters that wait in the save: they may have been written, or read, on another device.</summary>
    public static void Settle(IEnumerable<MailData> pending)
    {
        var oldest = GameLoop.Current.Clocks.Device - keptFinished;
        var mails = Read().DistinctBy(mail => mail.LocalUniqueId).ToList();
        mails.RemoveAll(mail => mail.openState == (int)MailDetailOpenState.OpenedAndGotReward && mail.ReceiveTime != default && mail.ReceiveTime < oldest);
        foreach (var mail in pending)
        {
            if (mails.FindIndex(known => known.LocalUniqueId == mail.LocalUniqueId) is >= 0 and var at)
                mails[at] = mail;
            else
                mails.Insert(0, mail);
        }

        if (mails.Count + Read().Count > 0)
            Write(mails);
    }
}
