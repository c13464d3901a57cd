namespace Petalwheel.Tables;

public sealed class TableTaskReward : TableRow<TableTaskReward, int>
{
    public int TaskID { get; private set; }
    public List<Triangle<int, int, int>> Rewards { get; private set; } = [];
    public string MailTitle { get; private set; } = "";
    public string MailContent { get; private set; } = "";
}
