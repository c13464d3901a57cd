/*
 * Stores a condition as a type, an operation and two parameters, and leaves its evaluation to the
 * reader.
 */
namespace Petalwheel.Tables;

public sealed class TableCondition : TableRow<TableCondition, int>
{
    public int ConditionType { get; private set; }
    public int Operation { get; private set; }
    public int Param { get; private set; }
    public int Param2 { get; private set; }
}
