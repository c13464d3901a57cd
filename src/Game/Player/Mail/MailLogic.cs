namespace Petalwheel.Player;

/// <summary>
/// The mail box. Letters that are unread or still hold gifts are part of the save; the history on this device also keeps the finished ones.
/// </summary>
public sealed class MailLogic : IFeature
{
    const int UpdateMail = 10001;

    /// <summary>True when the last unread letter was finished outside of the list, so that its button may fly to its place in the settings.</summary>
    public bool MailIconEnQueFly { get; set; }

    static StorageList<MailData> Pending => StorageManager.User.MailData;
    static StorageList<int> Done => StorageManager.User.ReadServerMail;

    public void Init()
    {
        EventDispatcher.AddEventListener(EventKey.DataRefresh, RefreshMail);
        EventDispatcher.AddEventListener<string?, string?>(StorageAccountInfo.StorageAccountInfo_Change_AppVersion, OnAppVersionChange);
        EventDispatcher.AddEventListener<int, int>(StorageAccountInfo.StorageAccountInfo_Change_Uid, static (_, _) => MailHistory.FollowAccount());
        EventDispatcher.AddEventListener(EventKey.TaskFinished, OnTaskFinished);
        MailHistory.Settle(Pending.Where(IsOpen));
    }

    /// <summary>Another account has taken over, with its own letters.</summary>
    public void Refresh()
    {
        MailHistory.Settle(Pending.Where(IsOpen));
        RefreshMail();
    }

    public void RefreshMail()
    {
        var count = GetUnReadMail();
        DebugUtil.Log(" mail- Refresh mail count :" + count);
        EventDispatcher.TriggerEvent(EventKey.OnUnReadMailNumChange, count);
    }

    public int GetUnReadMail() => Pending.Count(mail => mail.IsUnread && IsOpen(mail));

    /// <summary>Writes a letter of the table to the player.</summary>
    public void AddNewMail(int tableId) => AddNewMail(new MailData(tableId));

    public void AddNewMail(MailData mail)
    {
        DebugUtil.Log($" mail- add {(mail.IsFromServer ? "server" : "local client")} mail{mail.ServerId}");
        AddLocalMailData(mail);
        Pending.Add(mail);
        TellUnread();
    }

    public void AddLocalMailData(MailData mail)
    {
        mail.ReceiveTime = GameLoop.Current.Clocks.Device;
        mail.LocalUniqueId = Guid.NewGuid().ToString();
        mail.openState = (int)MailDetailOpenState.NotOpen;
        ResetLocalMailJsonData([mail, .. GetLocalMailData()]);
    }

    public string GetLocalMailDataKey() => MailHistory.Key;

    public List<MailData> GetLocalMailData() => MailHistory.Read();

    public void ResetLocalMailJsonData(List<MailData> mails) => MailHistory.Write(mails);

    public MailData? GetLocalMailDataByLocalUniqueId(string id) => GetLocalMailData().Find(mail => mail.LocalUniqueId == id);

    public void UpdateLocalMailDataByLocalUniqueId(MailData mail)
    {
        var mails = GetLocalMailData();
        var at = mails.FindIndex(known => known.LocalUniqueId == mail.LocalUniqueId);
        if (at < 0)
            return;

        mails[at] = mail;
        ResetLocalMailJsonData(mails);
    }

    /// <summary>Newest first. What the save does not hold any more was finished, perhaps on another device.</summary>
    public List<MailData> GetSortedLocalMailData()
    {
        List<MailData> mails = [.. GetLocalMailData().OrderByDescending(mail => mail.ReceiveTime)];
        foreach (var mail in mails)
            mail.openState = FindOpen(mail)?.openState ?? (int)MailDetailOpenState.OpenedAndGotReward;

        return mails;
    }

    public void DelLocalMailData(string id)
    {
        var mails = GetLocalMailData();
        mails.RemoveAll(mail => mail.LocalUniqueId == id);
        ResetLocalMailJsonData(mails);
    }

    /// <summary>Gives the player what lies in a letter, and ends the letter in the same save. False when that has been done before.</summary>
    public bool TakeRewards(MailData mail, bool isFromMailListUI)
    {
        if (FindOpen(mail) is not { } pending)
            return false;

        MailRewards.Give(pending);
        Close(mail, isFromMailListUI);
        StorageManager.Instance.SaveToLocal(null);
        return true;
    }

    /// <summary>The player puts a letter away. It waits for them as long as something lies in it.</summary>
    public void UpdateMaidDataOpenState(MailData mail, bool isFromMailListUI)
    {
        if (FindOpen(mail) is null)
            return;

        if (mail.Reward is not { Count: > 0 })
        {
            Close(mail, isFromMailListUI);
            return;
        }

        mail.openState = (int)MailDetailOpenState.OpenedButNotgetReward;
        UpdateServerMail(mail);
        UpdateLocalMailDataByLocalUniqueId(mail);
    }

    /// <summary>Ends a letter that holds nothing more for the player.</summary>
    public void RemoveMail(MailData mail, bool isFromMailListUI)
    {
        if (Find(mail.LocalUniqueId) is not { } pending)
            return;

        Finish(pending);
        var unread = GetUnReadMail();
        MailIconEnQueFly = unread == 0 && !isFromMailListUI;
        if (unread == 0)
            DeleteNoUseMailOfMailData();

        TellUnread();
    }

    /// <summary>Notes how far the player has come with a letter that stays.</summary>
    public void UpdateServerMail(MailData mail)
    {
        Find(mail.LocalUniqueId)?.openState = mail.openState;
        TellUnread();
        SaveStorageChangedData();
    }

    public void SaveStorageChangedData()
    {
        StorageManager.UpdateLocalVersion();
        DebugUtil.Log("<color=#ff0> LocalVersion: {0}</color>", StorageManager.Instance.LocalVersion);
    }

    /// <summary>The newest unread letter.</summary>
    public MailData? ReadMail() => NewestOpen(mail => mail.IsUnread);

    public MailData? GetMailById(int id) => NewestOpen(mail => mail.Id == id);

    public List<int> GetAllServerMailId() => [.. Pending.Where(mail => mail.IsFromServer).Select(mail => mail.ServerId)];

    /// <summary>The server will not send these any more.</summary>
    public static void DelServerMailCallback(List<int> deleted)
    {
        DebugUtil.Log(" mail- remove server mail call back deletedServerMails.count" + deleted.Count);
        deleted.ForEach(id => Done.Remove(id));
    }

    public void DeleteNoUseMailOfMailData()
    {
        foreach (var mail in Pending.Where(mail => mail.openState == (int)MailDetailOpenState.OpenedAndGotReward).ToArray())
            Finish(mail);
    }

    void OnAppVersionChange(string? old, string? now)
    {
        if (!string.IsNullOrEmpty(old) && !string.IsNullOrEmpty(now) && CommonUtil.CompareVersion(now, old) > 0)
            AddNewMail(UpdateMail);
    }

    /// <summary>False for a letter of the server that the player has finished.</summary>
    static bool IsOpen(MailData mail) => !mail.IsFromServer || !Done.Contains(mail.ServerId);

    void Close(MailData mail, bool isFromMailListUI)
    {
        mail.openState = (int)MailDetailOpenState.OpenedAndGotReward;
        UpdateLocalMailDataByLocalUniqueId(mail);
        RemoveMail(mail, isFromMailListUI);
    }

    /// <summary>The save's own copy of a letter that is not finished.</summary>
    static MailData? FindOpen(MailData mail) => Find(mail.LocalUniqueId) is { } pending && IsOpen(pending) ? pending : null;

    static MailData? Find(string? id) => Pending.Find(mail => mail.LocalUniqueId == id);

    static MailData? NewestOpen(Func<MailData, bool> isWanted) => Pending.Where(mail => IsOpen(mail) && isWanted(mail)).MaxBy(mail => mail.ReceiveTime);

    static void Finish(MailData mail)
    {
        Pending.Remove(mail);
        if (!mail.IsFromServer)
            return;

        Done.Add(mail.ServerId);
        ServerDataManager.serverMailInfo.DeleteMail([mail.ServerId], DelServerMailCallback);
    }

    /// <summary>Nobody looks for letters who has never had one: the first comes by itself after the first repair.</summary>
    void OnTaskFinished(int task)
    {
        if (DataManager.taskInfo.GetFinishedTasks().Count == 1 && NewestOpen(static mail => mail.IsUnread) is { } letter)
            PopStackManager.Instance.EnQueue(UIModuleEnum.UIReceiveNewMail, letter.Id);
    }

    void TellUnread() => EventDispatcher.TriggerEvent(EventKey.OnUnReadMailNumChange, GetUnReadMail());
}
