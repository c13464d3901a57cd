/*
 * Carries out one command line on the server's database and prints the outcome. Run opens the
 * existing file, matches the words against the commands and calls one method for the match; that
 * method returns the text to print. Find turns a pid into an account that exists before the
 * command changes anything. Failures leave as exceptions, so the caller of Run has to show their
 * messages.
 */
using System.Text.RegularExpressions;

namespace Petalwheel.Server;

/// <summary>What an operator may do to the database, also while a server runs on it. What cannot be done is an exception that says why.</summary>
static partial class Operator
{
    const string Help = """
        saves <pid>                            lists the copies of a player's save
        restore <pid> <copy>                   brings one back, by its number or as a file that the player's game has kept
        mail <pid|all> <key>                   sends a letter of mails.json
        mail <pid|all> <title> <text> [goods]  sends one of your own; goods as "id:count;id:count"
        block <pid>, unblock <pid>             closes an account, and opens it again
        words                                  lists words that players have reported
        The data folder is chosen as for the server itself: --Data=folder
        """;

    /// <summary>
    /// Returns 0 when a command was carried out and 1 when the help was printed. settings.Data must
    /// be set for anything but "help".
    /// </summary>
    public static int Run(ServerSettings settings, string[] words)
    {
        if (words is ["help"])
        {
            Console.WriteLine(Help);
            return 1;
        }

        var file = Path.Combine(settings.Data!, "server.db");
        // Checked before opening, so a wrong folder ends in a message that names it.
        if (!File.Exists(file))
            throw new FileNotFoundException($"No server has run in {settings.Data}. Choose its folder with --Data=folder.");

        using var data = new DataStore(DatabaseFile.OpenAsItIs(file));
        // The order of the arms counts: "restore 7 12" means copy 12, because a number is tried
        // before a file name, while "restore 7 ./12" reads a file. A mail with no words or more
        // than three after its receiver falls through to the help.
        var done = words switch
        {
            ["saves", var pid] => ListCopies(data, Find(data, pid)),
            ["restore", var pid, var copy] when int.TryParse(copy, out var number) => Restore(data, Find(data, pid), number),
            ["restore", var pid, var save] => RestoreFile(data, Find(data, pid), save),
            ["mail", var to, .. { Length: >= 1 and <= 3 } letter] => SendMail(data, settings, to == "all" ? null : Find(data, to), letter),
            ["block" or "unblock", var pid] => Block(data, Find(data, pid), words[0] == "block"),
            ["words"] => ListWords(data),
            _ => Help,
        };
        Console.WriteLine(done);
        return done == Help ? 1 : 0;
    }

    static int Find(DataStore data, string pid) =>
        int.TryParse(pid, out var account) && data.Read(rows => AccountBook.Exists(rows, account)) ? account : throw new ArgumentException($"There is no account {pid}.");

    /// <summary>
    /// Sizes are whole kilobytes rounded down, so 1535 bytes are shown as 1 KB.
    /// </summary>
    static string ListCopies(DataStore data, int account)
    {
        var copies = data.Read(rows => SaveBook.Copies(rows, account));
        return copies.Count == 0
            ? $"There are no copies of account {account}'s save."
            : string.Join('\n', copies.Select(copy => $"{copy.Number,6}  {copy.Saved:yyyy-MM-dd HH:mm}  version {copy.Version,7}  {copy.Size / 1024,5} KB  {copy.Reason}"));
    }

    /// <summary>
    /// Waits for the write with Result, as Run is not asynchronous. False means that the account
    /// has no such copy.
    /// </summary>
    static string Restore(DataStore data, int account, int copy) =>
        data.Write(rows => SaveBook.Restore(rows, account, copy, Now)).Result
            ? $"Account {account} has copy {copy} again. The game takes it within a minute, or at its next start."
            : throw new ArgumentException($"Account {account} has no copy {copy}.");

    /// <summary>
    /// The file is read before the write begins, so an unreadable one leaves the database
    /// untouched.
    /// </summary>
    static string RestoreFile(DataStore data, int account, string file)
    {
        var save = File.ReadAllBytes(file);
        return data.Write(rows =>
        {
            SaveBook.Restore(rows, account, save, Now);
            return $"Account {account} has {file} again. The game takes it within a minute, or at its next start.";
        }).Result;
    }

    /// <param name="to">Null for everybody.</param>
    static string SendMail(DataStore data, ServerSettings settings, int? to, string[] letter)
    {
        // One word is a key of mails.json, two or three are a letter of one's own. The check below
        // makes sure that letter[1] is read only when there are at least two words.
        var plan = letter.Length == 1 ? new ServerContent(settings.Content ?? ServerContent.FindFolder()).Mails.FirstOrDefault(mail => mail.Key == letter[0]) : null;
        if (letter.Length == 1 && plan is null)
            throw new ArgumentException($"mails.json has no letter \"{letter[0]}\".");

        var (title, content, attachment) = plan is null ? (letter[0], letter[1], letter.ElementAtOrDefault(2) ?? "") : (plan.Title, plan.Content, plan.Attachment);
        // Each part between semicolons must match: "5:2;7:1" passes, "5" lacks a count, and "5:2;"
        // fails on its empty last part. No goods at all are allowed.
        if (attachment != "" && !attachment.Split(';').All(Goods().IsMatch))
            throw new ArgumentException($"\"{attachment}\" are no goods. They are written id:count;id:count.");

        // A new source for each command, so the same letter can be sent again by hand, whereas a
        // plan's own source reaches an account once.
        var source = $"by hand {Guid.NewGuid():n}";
        // With null for ?1 the condition becomes pid = pid and holds for all accounts. The result
        // is the number of letters inserted.
        var sent = data.Write(rows => rows.Run("""
            insert into mail (pid, source, title, content, attachment, sent)
            select pid, ?2, ?3, ?4, ?5, ?6 from account where pid = coalesce(?1, pid)
            """, to, source, title, content, attachment, Now)).Result;
        return $"{sent} {(sent == 1 ? "player has" : "players have")} the letter.";
    }

    /// <summary>
    /// Sessions are deleted when unblocking too, so in both cases the player has to log in again.
    /// </summary>
    static string Block(DataStore data, int account, bool blocked) => data.Write(rows =>
    {
        rows.Run("delete from session where pid = ?1", account);
        rows.Run("update account set blocked = ?2 where pid = ?1", account, blocked);
        return blocked ? $"Account {account} is blocked. Whoever plays it is out within a minute." : $"Account {account} is open.";
    }).Result;

    static string ListWords(DataStore data)
    {
        var reports = data.Read(ReportWord.Reports);
        return reports.Count == 0 ? "No word has been reported." : string.Join('\n', reports.Select(report => $"{report.Players,6}  {report.Word}"));
    }

    /// <summary>
    /// Unix seconds, the unit in which MailPlan.DueAs reckons as well.
    /// </summary>
    static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>
    /// An id, which may be negative, and one or two positive numbers, each of at most nine digits
    /// and so within an int. "-5:2" matches; "05:2" and "5:0" do not.
    /// </summary>
    [GeneratedRegex(@"\A-?[1-9][0-9]{0,8}(:[1-9][0-9]{0,8}){1,2}\z")]
    private static partial Regex Goods();
}
