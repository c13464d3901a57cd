namespace Petalwheel.Tables;

public sealed class TableMail : TableRow<TableMail, int>
{
    public string Photo { get; private set; } = "";
    public string Title { get; private set; } = "";
    public string Content { get; private set; } = "";
    public List<Goods> Reward { get; private set; } = [];
    public string Sender { get; private set; } = "";
    public string Yours { get; private set; } = "";
}
