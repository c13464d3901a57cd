using System.Globalization;

namespace Petalwheel.Player;

/// <summary>Every letter that the player ever got on this device, newest first, until it is deleted by hand.</summary>
static class MailHistory
{
    public static string Key => StorageManager.Account.Uid.ToString(CultureInfo.InvariantCulture) + "_LocalMailData";

    public static List<MailData> Read() => Utils.DeserializeObjectFromPrefs<List<MailData>>(Key) ?? [];

    public static void Write(List<MailData> mails) => Utils.SerializeObjectToPrefs(Key, mails);

    /// <summary>Takes in the letters that wait in the save: they may have been written, or read, on another device.</summary>
    public static void Settle(IEnumerable<MailData> pending)
    {
        var mails = Read().DistinctBy(mail => mail.LocalUniqueId).ToList();
        foreach (var mail in pending)
        {
            if (mails.FindIndex(known => known.LocalUniqueId == mail.LocalUniqueId) is >= 0 and var at)
                mails[at] = mail;
            else
                mails.Insert(0, mail);
        }

        if (mails.Count > 0)
            Write(mails);
    }
}
