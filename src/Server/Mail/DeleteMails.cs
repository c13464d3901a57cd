namespace Petalwheel.Server.Mail;

/// <summary>Deletes letters that the player has finished. Unknown ones count as deleted.</summary>
sealed class DeleteMails : IHandler
{
    public string Request => "QDeleteMails";

    public ValueTask<Reply> Answer(Call call)
    {
        var letters = call.Numbers("mail_ids");
        return call.Write(rows =>
        {
            MailBox.Delete(rows, call.Account, letters);
            return Reply.Done;
        });
    }
}
