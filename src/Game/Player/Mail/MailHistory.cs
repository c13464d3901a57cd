using System.Globalization;

namespace Petalwheel.Player;

/// <summary>Every letter that the player ever got on this device, newest first, until it is deleted by hand.</summary>
static class MailHistory
{
    public static string Key => StorageManager.Account.Uid.ToString(CultureInfo.InvariantCulture) + "_LocalMailData";

    public static List<MailData> Read() => Utils.DeserializeObjectFromPrefs<List<MailData>>(Key) ?? [];

    public static void Write(List<MailData> mails) => Utils.SerializeObjectToPrefs(Key, mails);

    /// <summary>Puts the letters of the save in order with it: after a new installation there may be more of them than here.</summary>
    public static void Settle(IEnumerable<MailData> pending)
    {
        var mails = Read().DistinctBy(mail => mail.LocalUniqueId).ToList();
        var isNew = mails.Count == 0;
        foreach (var mail in pending)
        {
            if (isNew)
                mails.Insert(0, mail);
            else if (mails.FindIndex(known => known.LocalUniqueId == mail.LocalUniqueId) is >= 0 and var at)
                mails[at] = mail;
        }

        if (mails.Count > 0)
            Write(mails);
    }
}
