/*
 * Each row is a mail whose title, content, sender and Yours are text keys, while Photo is a plain
 * string.
 */
namespace Petalwheel.Tables;

public sealed class TableMail : TableRow<TableMail, int>
{
    public string Photo { get; private set; } = "";
    [Text] public string Title { get; private set; } = "";
    [Text] public string Content { get; private set; } = "";
    public List<Goods> Reward { get; private set; } = [];
    [Text] public string Sender { get; private set; } = "";
    [Text] public string Yours { get; private set; } = "";
}
