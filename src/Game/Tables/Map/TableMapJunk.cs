namespace Petalwheel.Tables;

public sealed class TableMapJunk : TableRow<TableMapJunk, string>
{
    public string[] junklist { get; private set; } = [];
}
