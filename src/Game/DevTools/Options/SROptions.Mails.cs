/*
 * Asks the server for letters or to delete one, and hands made-up letters straight to the local
 * MailLogic. The two simulated kinds each read a number from their own text option through
 * NumberIn and end in Send, which builds the letter. So the option is filled in first and its
 * button pressed afterwards.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// Letters, real ones and such as the server would send.
public sealed partial class SROptions
{
    const int LetterWithGifts = 123123123, RankWithoutPrize = 1001, CupLetters = 1600000;

    static MailLogic Letters => ActivityManager.Instance.MailLogic;

    [Category(Test), DisplayName("收邮件")]
    public void RequestMail() => ServerDataManager.serverMailInfo.RequestMail([]);

    /// <summary>Deletes the server's letter whose number is the first argument.</summary>
    [Category(Test), DisplayName("删除邮件")]
    public void DeleteEmail()
    {
        if (int.TryParse(Args1, out var id))
            ServerDataManager.serverMailInfo.DeleteMail([id], null);
    }

    [Category(Test), DisplayName("收本地配表邮件")]
    public void RequestLocalNewEmail() => Letters.AddNewMail(2);

    [Category(Test), DisplayName("模拟服务器邮件奖励id")]
    public string ArgsMoniMail { get; set; } = "";

    [Category(Test), DisplayName("模拟收服务器邮件带奖励")]
    public void RequestLocalMoniServerNewEmail()
    {
        if (NumberIn(ArgsMoniMail, LetterWithGifts) is { } id)
            Send(id, LanguageTool.Get("Rank_Mail_Title") + "Test", LanguageTool.Get("Rank_Mail_Content"), [new(Table.GoodsId.Coin, 10, 0), new(8, 5, 0)]);
    }

    [Category(Test), DisplayName("模拟锦标赛补奖_输入排名")]
    public string ArgsMoniMailTourRank { get; set; } = "";

    [Category(Test), DisplayName("模拟收锦标赛补发奖励")]
    public void RequestLocalMoniTourReIssueRewardEmail()
    {
        var prizes = Table.TourMatchRankReward.GetAll();
        // The first row whose range holds the rank, both ends included, gives the prize; a rank in
        // no range gets that of the last row. Without goods in the chosen row no letter is sent.
        // Rank 5 makes letter 1600005.
        if (NumberIn(ArgsMoniMailTourRank, RankWithoutPrize) is { } rank && (prizes.Find(row => row.RankStart <= rank && rank <= row.RankEnd) ?? prizes.LastOrDefault())?.Reward is { Count: > 0 } reward)
            Send(CupLetters + rank, LanguageTool.Get("Rank_Mail_Title"), LanguageTool.Get("TourMatch_mail").Replace("{0}", $"{rank}", StringComparison.Ordinal), reward);
    }

    /// <summary>
    /// Blank text gives the preset number, but text that is no whole number gives null, at which
    /// both callers send nothing.
    /// </summary>
    static int? NumberIn(string text, int otherwise) => text == "" ? otherwise : int.TryParse(text, out var number) ? number : null;

    static void Send(int id, string title, string content, List<Goods> reward) =>
        Letters.AddNewMail(new MailData(id, title, content, LanguageTool.Get("Rank_Mail_Sender"), reward, ""));
}
