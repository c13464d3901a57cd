namespace Petalwheel.Player;

/// <summary>Fetches the letters that the server has for the player, and tells it which ones are done with.</summary>
public sealed class ServerMailInfo
{
    /// <summary>Puts the letters into the mail box that it does not hold yet.</summary>
    public void RequestMail(List<int> existMailids, Action? callback = null)
    {
        // What the server has not heard of would come a second time, with its gifts.
        if (StorageManager.User.ReadServerMail is { Count: > 0 } unheard)
            DeleteMail([.. unheard], MailLogic.DelServerMailCallback);

        HttpRequestTool.SendMessage(new MailListBody<int>(existMailids, URLConfig.MailList), Read, Fail);

        void Read(string text)
        {
            DebugUtil.Log("get mail Sucess :" + text);
            var reply = JsonTree.Parse(text);
            if (reply["code"].Int == 0)
                TakeIn(reply["mails"]);

            callback?.Invoke();
        }

        void Fail(string error)
        {
            callback?.Invoke();
            DebugUtil.LogError("get mail Fail :" + error);
        }
    }

    public void DeleteMail(List<int> deleteMailIds, Action<List<int>>? callback)
    {
        HttpRequestTool.SendMessage(new MailListBody<int>(deleteMailIds, URLConfig.DeleteMails), Read, error => DebugUtil.LogError("delete mail Fail :" + error));

        void Read(string text)
        {
            DebugUtil.Log("delete mail Sucess :" + text);
            if (JsonTree.Parse(text)["code"].Int == 0)
                callback?.Invoke(deleteMailIds);
        }
    }

    /// <summary>The server still lists a letter that was finished while it could write nothing down.</summary>
    static void TakeIn(JsonTree mails)
    {
        var box = ActivityManager.Instance.MailLogic;
        HashSet<int> known = [.. box.GetAllServerMailId(), .. StorageManager.User.ReadServerMail];
        foreach (var mail in mails)
        {
            var id = mail["mail_id"].Int;
            if (known.Add(id))
                box.AddNewMail(new MailData(id, mail["mail_title"].Text, mail["mail_content"].Text, mail["mail_attachment"].Text, "GM"));
        }
    }
}
