/*
 * Each row sets up a step with Word and Answers as text, three numbers and a single Goods in Star.
 */
namespace Petalwheel.Tables;

public sealed class TableLevelUpStep : TableRow<TableLevelUpStep, int>
{
    public string Word { get; private set; } = "";
    public string Answers { get; private set; } = "";
    public int StartWordCount { get; private set; }
    public int Move { get; private set; }
    public int Distance { get; private set; }
    public Goods Star { get; private set; } = new();
}
