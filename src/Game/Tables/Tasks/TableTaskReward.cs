namespace Petalwheel.Tables;

public sealed class TableTaskReward : TableRow<TableTaskReward, int>
{
    public int TaskID { get; private set; }
    public List<Goods> Rewards { get; private set; } = [];
    public string MailTitle { get; private set; } = "";
    public string MailContent { get; private set; } = "";
}
