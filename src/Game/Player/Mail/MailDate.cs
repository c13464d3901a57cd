namespace Petalwheel.Player;

static class MailDate
{
    /// <summary>"5 Sept", or as the player's language has it.</summary>
    public static string Of(DateTimeOffset day)
    {
        var months = LanguageTool.Get("Mail_Months").Split(' ');
        return string.Format(LanguageTool.Get("Mail_Date"), months[day.Month - 1], day.Day);
    }
}
