/*
 * Holds theme rewards by Id; the award is text that is parsed on first reading and then kept,
 * whatever RewardStr becomes later.
 */
namespace Petalwheel.Events;

/// <summary>A reward of the theme event.</summary>
public sealed class ThemeData : IDataRow<int>
{
    public int Id;
    public string RewardStr = "";
    public int UnlockCondition;
    public int TaskID;
    public int Consume;
    public int Order;

    public int ID => Id;
    [NotSaved] public Triangle<int, int, int> Award => field ??= Table.string2Triangle_int_int_int(RewardStr);
}

public sealed class ThemeTable : DataTable<ThemeData, int>;
