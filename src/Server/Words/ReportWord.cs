namespace Petalwheel.Server.Words;

/// <summary>Takes a player's word that another word should not be in the game. An operator reads the list.</summary>
sealed class ReportWord : IHandler
{
    const int LongestWord = 30;

    public string Request => "QSensitiveWord";

    public ValueTask<Reply> Answer(Call call)
    {
        var word = call.Text("word").ToLowerInvariant();
        if (word.Length is 0 or > LongestWord || !word.All(char.IsAsciiLetterLower))
            return new(Reply.Refused(Code.NotUnderstood));

        return call.Write(rows =>
        {
            rows.Run("insert or ignore into word_report (word, pid) values (?1, ?2)", word, call.Account);
            return Reply.Done;
        });
    }

    /// <summary>Reported words and how many players reported them, most wanted first.</summary>
    public static List<(string Word, int Players)> Reports(Database rows) =>
        rows.All("select word, count(*) from word_report group by word order by count(*) desc, word", row => (row.GetString(0), row.GetInt32(1)));
}
