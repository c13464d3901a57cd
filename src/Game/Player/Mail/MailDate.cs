namespace Petalwheel.Player;

static class MailDate
{
    /// <summary>"5 Sept", or as the player's language has it. An older letter tells its year too.</summary>
    public static string Of(DateTimeOffset day)
    {
        var months = LanguageTool.Get("Mail_Months").Split(' ');
        var isOld = day.Year != GameLoop.Current.Clocks.Device.Year;
        return string.Format(LanguageTool.Get(isOld ? "Mail_Date_Year" : "Mail_Date"), months[day.Month - 1], day.Day, day.Year);
    }
}
