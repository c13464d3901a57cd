using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The letters that the game itself writes. Their texts are found by their number.</summary>
static class MailTables
{
    public static void Write(string content, TableFiles files) =>
        files.Add<TableMail>(SourceSheet.Read(content, "mails").Rows.Select(row => new TableCells
        {
            { "Id", row.Int("id") }, { "Photo", row["photo"] }, { "Title", $"Mail_{row["id"]}_Title" }, { "Content", $"Mail_{row["id"]}_Text" },
            { "Reward", row["reward"] }, { "Sender", "Mail_Sender_" + row["sender"] }, { "Yours", "Mail_Yours" },
        }));
}
