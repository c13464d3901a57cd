namespace Petalwheel.Events;

/// <summary>A reward of the theme that the game holds by itself.</summary>
public sealed class ThemeData : IDataRow<int>, IThemeRow
{
    public string RewardStr = "";

    public int Id { get; set; }
    public int UnlockCondition { get; set; }
    public int TaskID { get; set; }
    public int Consume { get; set; }
    public int Order { get; set; }

    public int ID => Id;
    [NotSaved] public Goods Award => field ??= Table.string2Triangle_int_int_int(RewardStr);
}

public sealed class ThemeTable : DataTable<ThemeData, int>;
