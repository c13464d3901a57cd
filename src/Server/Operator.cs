namespace Petalwheel.Server;

/// <summary>What an operator may do to the database, also while a server runs on it.</summary>
static class Operator
{
    const string Help = """
        saves <pid>                            lists the copies of a player's save
        restore <pid> <copy>                   brings one back
        mail <pid|all> <key>                   sends a letter of mails.json
        mail <pid|all> <title> <text> [goods]  sends one of your own; goods as "id:count;id:count"
        block <pid>, unblock <pid>             closes an account, and opens it again
        words                                  lists words that players have reported
        The data folder is chosen as for the server itself: --Data=folder
        """;

    public static int Run(ServerSettings settings, string[] words)
    {
        if (!File.Exists(Path.Combine(settings.Data!, "server.db")))
            throw new FileNotFoundException($"No server has run in {settings.Data}. Choose its folder with --Data=folder.");

        using var data = new DataStore(settings.Data, inline: true, Console.Error.WriteLine);
        var done = words switch
        {
            ["saves", var pid] when int.TryParse(pid, out var account) => ListCopies(data, account),
            ["restore", var pid, var copy] when int.TryParse(pid, out var account) && int.TryParse(copy, out var number) => Restore(data, account, number),
            ["mail", var to, .. { Length: >= 1 and <= 3 } letter] when to == "all" || int.TryParse(to, out _) => SendMail(data, settings, to, letter),
            ["block" or "unblock", var pid] when int.TryParse(pid, out var account) => Block(data, account, words[0] == "block"),
            ["words"] => ListWords(data),
            _ => Help,
        };
        Console.WriteLine(done);
        return done == Help ? 1 : 0;
    }

    static string ListCopies(DataStore data, int account)
    {
        var copies = data.Read(rows => SaveBook.Copies(rows, account));
        return copies.Count == 0
            ? $"There are no copies of account {account}'s save."
            : string.Join('\n', copies.Select(copy => $"{copy.Number,6}  {copy.Saved:yyyy-MM-dd HH:mm}  version {copy.Version,7}  {copy.Size / 1024,5} KB  {copy.Reason}"));
    }

    static string Restore(DataStore data, int account, int copy) =>
        data.Write(rows => SaveBook.Restore(rows, account, copy, Now)).Result
            ? $"Account {account} has copy {copy} again. The game takes it at its next request or start."
            : $"Account {account} has no copy {copy}.";

    static string SendMail(DataStore data, ServerSettings settings, string to, string[] letter)
    {
        var plan = letter.Length == 1 ? new ServerContent(settings.Content ?? ServerContent.FindFolder()).Mails.FirstOrDefault(mail => mail.Key == letter[0]) : null;
        if (letter.Length == 1 && plan is null)
            return $"mails.json has no letter \"{letter[0]}\".";

        var (title, content, attachment) = plan is null ? (letter[0], letter[1], letter.ElementAtOrDefault(2) ?? "") : (plan.Title, plan.Content, plan.Attachment);
        var source = $"by hand {Guid.NewGuid():n}";
        var sent = data.Write(rows => rows.Run("""
            insert into mail (pid, source, title, content, attachment, sent)
            select pid, ?2, ?3, ?4, ?5, ?6 from account where ?1 = 'all' or pid = cast(?1 as integer)
            """, to, source, title, content, attachment, Now)).Result;
        return $"{sent} {(sent == 1 ? "player has" : "players have")} the letter.";
    }

    static string Block(DataStore data, int account, bool blocked) => data.Write(rows =>
    {
        rows.Run("delete from session where pid = ?1", account);
        return rows.Run("update account set blocked = ?2 where pid = ?1", account, blocked);
    }).Result == 1 ? $"Account {account} is {(blocked ? "blocked" : "open")}." : $"There is no account {account}.";

    static string ListWords(DataStore data)
    {
        var reports = data.Read(ReportWord.Reports);
        return reports.Count == 0 ? "No word has been reported." : string.Join('\n', reports.Select(report => $"{report.Players,6}  {report.Word}"));
    }

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();
}
