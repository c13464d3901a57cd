namespace Petalwheel.Events;

/// <summary>A row of the event configuration. Its columns are the properties of its class.</summary>
public abstract class GMRow<TRow> where TRow : GMRow<TRow>
{
    public int Id { get; private set; }

    /// <summary>The following row; none after the last.</summary>
    public TRow? Next { get; internal set; }
}

public interface IGMSheet
{
    void Init(string data);
    void Lend(string data, Action use);
    void Clear();
}

/// <summary>A sheet of the event configuration. It is filled once in a run of the game; until then it has no rows.</summary>
public sealed class GMSheet<TRow> : IGMSheet where TRow : GMRow<TRow>, new()
{
    static readonly string fileName = "GMTable/" + typeof(TRow).Name[nameof(GMTable).Length..];
    static readonly Column<TRow>[] columns = Column<TRow>.Of(typeof(GMRow<TRow>));

    static readonly LoopLocal<GMSheet<TRow>> own = new(static () => new GMSheet<TRow>());

    readonly Dictionary<int, TRow> dic = [];
    readonly List<TRow> items = [];

    /// <summary>The running game's.</summary>
    public static GMSheet<TRow> Own => own.Value;

    public bool Inited { get; private set; }

    /// <summary>Takes the rows from a JSON list. Of two with the same number the first counts; the other is met only by who follows the rows one by one.</summary>
    public void Init(string data)
    {
        if (!Inited)
            Take(JsonTree.Parse(data));
    }

    /// <summary>Takes those that are not here yet, and leaves the others as they are.</summary>
    public void Extend(string data) => Take(JsonTree.Parse(data).Where(cells => !dic.ContainsKey(cells["Id"].Int)));

    /// <summary>Holds other rows while something is done, and then its own again.</summary>
    public void Lend(string data, Action use)
    {
        var (own, wasInited) = (items.ToArray(), Inited);
        Clear();
        try
        {
            Init(data);
            use();
        }
        finally
        {
            Clear();
            Inited = wasInited;
            items.AddRange(own);
            foreach (var row in own)
                dic.Add(row.Id, row);
        }
    }

    public void Clear()
    {
        Inited = false;
        dic.Clear();
        items.Clear();
    }

    public TRow? Head() => items.FirstOrDefault();
    public int Count() => items.Count;
    public TRow? Get(int id) => dic.GetValueOrDefault(id);

    /// <summary>The rows themselves in the order of the sheet, not a copy.</summary>
    public List<TRow> GetAll() => items;

    void Take(IEnumerable<JsonTree> rows)
    {
        var last = items.LastOrDefault();
        foreach (var cells in rows)
        {
            var row = new TRow();
            foreach (var column in columns)
                column.Fill(row, cells);

            last?.Next = row;
            last = row;
            if (dic.TryAdd(row.Id, row))
                items.Add(row);
            else
                DebugUtil.LogError($"{fileName} id duplicate :{row.Id}");
        }

        Inited = true;
    }
}
