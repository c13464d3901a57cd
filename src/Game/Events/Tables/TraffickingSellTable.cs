/*
 * Holds the merchant's offers by Id. Contents, price and original price are stored as text and
 * turned into triples when first asked for, so rows that are never read cost no parsing.
 */
namespace Petalwheel.Events;

/// <summary>An offer of the travelling merchant.</summary>
public sealed class TraffickingSellData : IDataRow<int>
{
    public int Id;
    public string Name = "";
    public string Icon = "";
    public string _contentStr = "";
    public string _priceStr = "";
    public string _originalStr = "";
    public string Discount = "";
    public int Inventory;
    public int GoodsType;
    public int Rank;
    public bool IsRecommend;
    public bool IsPreview;
    public string[] HideList = [];

    public int ID => Id;
    /// <summary>
    /// An offer can hold several goods, hence a list here but a single triple for each price.
    /// Neither is parsed again.
    /// </summary>
    [NotSaved] public List<Triangle<int, int, int>> Content => field ??= Table.string2List_Triangle_int_int_int(_contentStr);
    [NotSaved] public Triangle<int, int, int> Price => field ??= Table.string2Triangle_int_int_int(_priceStr);
    [NotSaved] public Triangle<int, int, int> OriginalPrice => field ??= Table.string2Triangle_int_int_int(_originalStr);
}

public sealed class TraffickingSellTable : DataTable<TraffickingSellData, int>;
