/*
 * Gives the two rank bounds as text, fetched through Read, with an empty string as the starting
 * value.
 */
namespace Petalwheel.Tables;

public sealed class TableServerRankTimeSpan : TableRecord<TableServerRankTimeSpan>
{
    public string FlowerRankStart { get => Read(ref field); private set; } = "";
    public string FlowerRankEnd { get => Read(ref field); private set; } = "";
}
