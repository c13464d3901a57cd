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
    public List<Triangle<int, int, int>>? Reward;
    public DateTimeOffset ReceiveTime;
    public string? LocalUniqueId;
    public int openState;
}
