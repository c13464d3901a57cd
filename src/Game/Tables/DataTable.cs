/*
 * Keeps rows in a list and finds them by ID through a dictionary, which is built from the list on
 * first use.
 */
namespace Petalwheel.Tables;

public interface IDataRow<out TKey>
{
    TKey ID { get; }
}

/// <summary>The rows that one live event brings along, each season with a file of its own.</summary>
public abstract class DataTable<TRow, TKey> : DataAsset where TRow : class, IDataRow<TKey> where TKey : notnull
{
    public List<TRow> list = [];

    [NotSaved] readonly Dictionary<TKey, TRow> dic = [];
    [NotSaved] bool isInit;

    public Type type => typeof(TRow);

    /// <summary>
    /// Has to run again after list changes, or lookups keep the old index.
    /// </summary>
    public void Init()
    {
        dic.Clear();
        // TryAdd keeps the first row of an ID and the loop logs the later ones: with IDs 1, 2, 2
        // Count gives 2, but GetAll still gives 3 rows.
        foreach (var row in list.Where(row => !dic.TryAdd(row.ID, row)))
            Log.Error($"{Name}: there are two rows {row.ID}");

        isInit = true;
    }

    public TRow? Get(TKey id) => Rows.GetValueOrDefault(id);
    /// <summary>
    /// Throws when the list is empty.
    /// </summary>
    public TRow Head() => list[0];
    public int Count() => Rows.Count;
    public List<TRow> GetAll() => list;

    Dictionary<TKey, TRow> Rows
    {
        get
        {
            if (!isInit)
                Init();

            return dic;
        }
    }
}
