namespace Petalwheel.Player;

/// <summary>The letters that the player got on this device, newest first, until they are deleted by hand. Of the finished ones those of the townspeople stay; all others go after some months.</summary>
static class MailHistory
{
    static readonly TimeSpan keptFinished = TimeSpan.FromDays(120);

    /// <summary>What the preferences hold, and the letters in it. They are read once, and again only when something else stands there.</summary>
    static readonly LoopLocal<(object? Text, List<MailData> Mails)> known = new(static () => (null, []));

    public static string Key => KeyOf(StorageManager.Account.Uid);

    static Prefs Store => GameLoop.Current.Prefs;

    public static List<MailData> Read()
    {
        if (!Store.IsStill(Key, known.Value.Text))
            known.Value = (Store.GetText(Key), Utils.DeserializeObjectFromPrefs<List<MailData>>(Key) ?? []);

        return [.. known.Value.Mails];
    }

    /// <summary>They become a text when the preferences are saved, however many letters have come until then.</summary>
    public static void Write(List<MailData> mails)
    {
        List<MailData> kept = [.. mails];
        var text = new Lazy<string>(() => FieldCodec.Write(kept));
        Store.SetText(Key, text);
        known.Value = (text, kept);
    }

    /// <summary>Takes in the letters that wait in the save: they may have been written, or read, on another device.</summary>
    public static void Settle(IEnumerable<MailData> pending)
    {
        FollowAccount();
        var mails = TrimLocalMailData();
        SyncMailLocalServerData(mails, pending);
        if (mails.Count + Read().Count > 0)
            Write(mails);
    }

    /// <summary>A villa that was begun without the server has its account only later. Its letters go with it.</summary>
    public static void FollowAccount()
    {
        var before = KeyOf(0);
        if (Key == before || !Store.Has(before))
            return;

        if (!Store.Has(Key))
            Store.SetText(Key, Store.GetText(before));

        Store.Delete(before);
    }

    static string KeyOf(int account) => account.ToString() + "_LocalMailData";

    /// <summary>Each letter once, and none that was finished long ago.</summary>
    static List<MailData> TrimLocalMailData()
    {
        var oldest = GameLoop.Current.Clocks.Device - keptFinished;
        var mails = Read().DistinctBy(mail => mail.LocalUniqueId).ToList();
        mails.RemoveAll(mail => Table.Mail.Get(mail.Id) is null && mail.openState == (int)MailDetailOpenState.OpenedAndGotReward && mail.ReceiveTime != default && mail.ReceiveTime < oldest);
        return mails;
    }

    static void SyncMailLocalServerData(List<MailData> mails, IEnumerable<MailData> pending)
    {
        foreach (var mail in pending)
        {
            if (mails.FindIndex(known => known.LocalUniqueId == mail.LocalUniqueId) is >= 0 and var at)
                mails[at] = mail;
            else
                mails.Insert(0, mail);
        }
    }
}
