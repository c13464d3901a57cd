/*
 * Ties a list of goods to a task, with text keys for the title and content of a mail.
 */
namespace Petalwheel.Tables;

public sealed class TableTaskReward : TableRow<TableTaskReward, int>
{
    [Row(typeof(TableTask))] public int TaskID { get; private set; }
    public List<Goods> Rewards { get; private set; } = [];
    [Text] public string MailTitle { get; private set; } = "";
    [Text] public string MailContent { get; private set; } = "";
}
