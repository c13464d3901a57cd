namespace Petalwheel.Player;

/// <summary>One letter in the mail box.</summary>
public sealed class MailData
{
    public const int LocalMail = -1;

    /// <summary>Its row in the table of mails, or a number that the feature gives that sent it.</summary>
    public int Id;

    /// <summary>Its number on the server; -1 for a letter that the game wrote itself.</summary>
    public int ServerId = LocalMail;
    public string? Photo, Title, Content, Sender, Yours;

    /// <summary>What fills the gaps of the content, in whichever language it is read.</summary>
    public List<string>? Values;
    public List<Goods>? Reward;
    public DateTimeOffset ReceiveTime;

    /// <summary>Given when it enters the mail box; the same in the save and in the history.</summary>
    public string? LocalUniqueId;
    public int openState;

    public MailData()
    {
    }

    /// <summary>A letter of the table.</summary>
    public MailData(int tableId)
    {
        Id = tableId;
        if (Table.Mail.Get(tableId) is not { } row)
        {
            DebugUtil.LogError("not in table mail id: " + tableId);
            return;
        }

        (Photo, Title, Content, Reward, Sender, Yours) = (row.Photo, row.Title, row.Content, row.Reward, row.Sender, row.Yours);
    }

    /// <summary>A letter that a feature writes.</summary>
    public MailData(int id, string title, string content, string sender, List<Goods>? reward, string? photo = null) =>
        (Id, Title, Content, Sender, Reward, Photo) = (id, title, content, sender, reward, photo);

    /// <summary>A letter of the server, with its attachment as "goods:count" or "goods:count:extra", parted by ";".</summary>
    public MailData(int serverId, string title, string content, string attachment, string sender) =>
        (ServerId, Title, Content, Sender, Reward) = (serverId, title, content, sender, ParasStr2Triangles(attachment));

    internal string Text => Values is null ? LanguageTool.Get(Content) : string.Format(LanguageTool.Get(Content), [.. Values]);

    internal bool IsFromServer => ServerId != LocalMail;

    internal bool IsUnread => openState == (int)MailDetailOpenState.NotOpen;

    static List<Goods> ParasStr2Triangles(string attachment)
    {
        List<Goods> rewards = [];
        foreach (var entry in attachment.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            try
            {
                var numbers = Array.ConvertAll(entry.Split(':', StringSplitOptions.RemoveEmptyEntries), number => int.Parse(number));
                if (numbers is [var goods, var count, .. var extra] && extra.Length < 2)
                    rewards.Add(new Goods(goods, count, extra.FirstOrDefault()));
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                DebugUtil.LogError(error.Message);
            }
        }

        return rewards;
    }
}

public enum MailDetailOpenState
{
    /// <summary>Read, and nothing is left to collect.</summary>
    OpenedAndGotReward,
    OpenedButNotgetReward,
    NotOpen,
}
