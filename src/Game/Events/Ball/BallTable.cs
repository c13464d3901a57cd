namespace Petalwheel.Events;

/// <summary>A gift on the way of the race that the game holds by itself.</summary>
public sealed class BallData : IDataRow<int>, IRaceGift
{
    public string _rewardStr = "";

    public int Id { get; set; }
    public int ProcessNum { get; set; }

    public int ID => Id;
    [NotSaved] public List<Goods> Reward => field ??= Table.string2List_Triangle_int_int_int(_rewardStr);
}

public sealed class BallTable : DataTable<BallData, int>;
