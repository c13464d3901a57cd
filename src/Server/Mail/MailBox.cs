namespace Petalwheel.Server.Mail;

readonly record struct Letter(int Id, string Title, string Content, string Attachment);

/// <summary>The letters that the server has for its players.</summary>
static class MailBox
{
    public static List<Letter> Undeleted(Database rows, int account) => rows.All(
        "select id, title, content, attachment from mail where pid = ?1 and deleted = 0 order by id",
        row => new Letter(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetString(3)), account);

    /// <summary>The plans that are due for an account and were never sent to it.</summary>
    public static List<(MailPlan Plan, string Source)> Due(Database rows, int account, IEnumerable<MailPlan> plans, long now)
    {
        var player = rows.First("select created, returned, days_away from account where pid = ?1",
            row => new Recipient(account, row.GetInt64(0), row.GetInt64(1), row.GetInt32(2)), account);
        return
        [
            .. from plan in plans
               let source = plan.DueAs(player, now)
               where source is not null && rows.Number("select exists (select 1 from mail where pid = ?1 and source = ?2)", account, source) == 0
               select (plan, source),
        ];
    }

    /// <summary>Sends a letter; the same source reaches an account only once.</summary>
    public static void Send(Database rows, int account, string source, string title, string content, string attachment, long now) => rows.Run(
        "insert or ignore into mail (pid, source, title, content, attachment, sent) values (?1, ?2, ?3, ?4, ?5, ?6)",
        account, source, title, content, attachment, now);

    /// <summary>Deletes those of a player's letters that are named. A client may name millions, but the letters are few.</summary>
    public static void Delete(Database rows, int account, IReadOnlyCollection<int> finished)
    {
        if (finished.Count == 0)
            return;

        foreach (var letter in rows.All("select id from mail where pid = ?1 and deleted = 0", static row => row.GetInt32(0), account).FindAll(finished.Contains))
            rows.Run("update mail set deleted = 1 where id = ?1", letter);
    }
}
