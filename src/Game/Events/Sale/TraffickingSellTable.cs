/*
 * Describes the rows of the local sale, which serve directly as its bundles. Goods and prices are
 * kept as strings and turned into objects when first read.
 */
namespace Petalwheel.Events;

/// <summary>A bundle of the game's own stall.</summary>
public sealed class TraffickingSellData : IDataRow<int>, IBundle
{
    public string _contentStr = "", _priceStr = "", _originalStr = "";

    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public string Discount { get; set; } = "";
    public int Inventory { get; set; }
    public int GoodsType { get; set; }
    public int Rank { get; set; }
    public bool IsRecommend { get; set; }
    public bool IsPreview { get; set; }
    public string[] HideList { get; set; } = [];

    public int ID => Id;
    /// <summary>
    /// Parsed on the first read and then kept, so _contentStr has to be filled before that, and
    /// later changes to it go unnoticed.
    /// </summary>
    [NotSaved] public List<Goods> Content => field ??= Table.string2List_Triangle_int_int_int(_contentStr);
    [NotSaved] public Goods Price => field ??= Table.string2Triangle_int_int_int(_priceStr);
    [NotSaved] public Goods OriginalPrice => field ??= Table.string2Triangle_int_int_int(_originalStr);
}

public sealed class TraffickingSellTable : DataTable<TraffickingSellData, int>;
