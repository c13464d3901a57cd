/*
 * Brings a player's mailbox up to date, then sends the letters whose ids the client did not name:
 * MailBox.Due picks the plans, MailBox.Send stores them, and MailBox.Undeleted reads the result.
 */
namespace Petalwheel.Server.Mail;

/// <summary>Hands out the letters that the client does not hold yet. Those that are due are written at this moment.</summary>
sealed class ListMails(DataStore data, ServerContent content, ServerClock clock) : IHandler
{
    public string Request => "QMailList";

    public async ValueTask<Reply> Answer(Call call)
    {
        var held = call.Numbers("mail_ids");
        var now = clock.Now;
        // A read-only session still gets its letters, but causes no new ones to be written.
        var due = call.Session.IsReadOnly ? [] : data.Read(rows => MailBox.Due(rows, call.Account, content.Mails, now));
        // Two requests may find the same plan due; Send ignores a source that the account already
        // has, so one letter results.
        if (due.Count > 0)
            await data.Write(rows =>
            {
                foreach (var (plan, source) in due)
                    MailBox.Send(rows, call.Account, source, plan.Title, plan.Content, plan.Attachment, now);
                return due.Count;
            });

        // Read after the write, so letters sent just now are included.
        var letters = data.Read(rows => MailBox.Undeleted(rows, call.Account)).Where(letter => !held.Contains(letter.Id));
        return Reply.With(json =>
        {
            json.WriteStartArray("mails");
            foreach (var letter in letters)
            {
                json.WriteStartObject();
                json.WriteNumber("mail_id", letter.Id);
                json.WriteString("mail_title", letter.Title);
                json.WriteString("mail_content", letter.Content);
                json.WriteString("mail_attachment", letter.Attachment);
                json.WriteEndObject();
            }
            json.WriteEndArray();
        });
    }
}
