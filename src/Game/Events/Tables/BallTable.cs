/*
 * Holds the ball event's steps by Id, with several rewards in one text, parsed into a list once.
 */
namespace Petalwheel.Events;

/// <summary>A step of the ball event.</summary>
public sealed class BallData : IDataRow<int>
{
    public int Id;
    public int ProcessNum;
    public string _rewardStr = "";

    public int ID => Id;
    [NotSaved] public List<Triangle<int, int, int>> Reward => field ??= Table.string2List_Triangle_int_int_int(_rewardStr);
}

public sealed class BallTable : DataTable<BallData, int>;
