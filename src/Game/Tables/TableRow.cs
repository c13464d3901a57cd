namespace Petalwheel.Tables;

/// <summary>What the registry needs of every table.</summary>
public interface ITable
{
    void Init();
    void Clear();
}

/// <summary>A table of rows, for whoever looks through them without knowing their columns.</summary>
public interface ISheet : ITable
{
    /// <summary>Those of the current file.</summary>
    IReadOnlyList<object> Rows { get; }

    bool Has(object id);
    void SpecifyFile(string fileName);
}

/// <summary>
/// A sheet of the design data. The class is both the row and the table: its properties are one row's columns, its static members hold the
/// rows of the whole sheet, and the registry's instance (<c>Table.Area</c>) is the handle that reads them. Rows are parsed at first use.
/// Times are seconds unless their column says otherwise.
/// A split sheet has further files in a folder of its name; one of them at a time is current.
/// </summary>
public abstract class TableRow<TRow, TKey> : ISheet where TRow : TableRow<TRow, TKey>, new() where TKey : notnull
{
    public static readonly string FileName = TableTool.Folder + typeof(TRow).Name["Table".Length..];

    /// <summary>Made for the first file; many tables are never asked for.</summary>
    static Column<TRow>[]? columns;

    static readonly LoopLocal<Sheet> sheet = new(static () => new Sheet());

    /// <summary>The current rows by key, and in the order of the file.</summary>
    protected static Dictionary<TKey, TRow> sDataDic => sheet.Value.Rows;
    protected static List<TRow> sDataList => sheet.Value.List;
    protected static TRow? First => sDataList.FirstOrDefault();
    protected static bool Inited => sheet.Value.IsRead;

    public TKey Id { get; private set; } = default!;

    /// <summary>The following row of the file; none after the last.</summary>
    public TRow? Next { get; private set; }

    public void Init()
    {
        if (Inited)
            return;

        Table.DemandInited();
        sheet.Value.IsRead = ParseDataWithFile(FileName, sDataDic, sDataList);
    }

    public void Clear() => sheet.Value = new Sheet();

    public TRow? Head()
    {
        Init();
        return First;
    }

    public int Count()
    {
        Init();
        return sDataDic.Count;
    }

    /// <summary>The row under a key, or none.</summary>
    public TRow? Get(TKey key)
    {
        Init();
        if (key is not null)
            return sDataDic.GetValueOrDefault(key);

        Log.Error($"{typeof(TRow).Name} get value with key ____,error:no key was given");
        return null;
    }

    /// <summary>The rows themselves in the order of the file, not a copy.</summary>
    public List<TRow> GetAll()
    {
        Init();
        return sDataList;
    }

    IReadOnlyList<object> ISheet.Rows => GetAll();

    bool ISheet.Has(object id) => id is TKey key && Get(key) is not null;

    /// <summary>Makes a split file current. It is read once.</summary>
    public void SpecifyFile(string fileName)
    {
        if (!sheet.Value.Files.TryGetValue(fileName, out var file))
        {
            sheet.Value.Files[fileName] = file = ([], []);
            ParseDataWithFile($"{FileName}/{fileName}", file.Rows, file.List);
        }

        ReFillData(file.Rows, file.List);
    }

    /// <summary>Texts change their file with nearly every key, so this has to be quick.</summary>
    public void ReFillData(Dictionary<TKey, TRow> rows, List<TRow> list) => (sheet.Value.Rows, sheet.Value.List) = (rows, list);

    protected static bool ParseDataWithFile(string path, Dictionary<TKey, TRow> rows, List<TRow> list)
    {
        var file = TableTool.GetJson(path);
        if (file.IsNone)
            return false;

        columns ??= Column<TRow>.Of(typeof(TableRow<TRow, TKey>));
        foreach (var member in file)
        {
            var row = new TRow();
            foreach (var column in columns)
                column.Fill(row, member);

            if (!AddItem(row, rows, list))
                Log.Error($"{path} id duplicate :{row.Id}");
        }

        RebuildLink(list);
        return true;
    }

    protected static bool AddItem(TRow row, Dictionary<TKey, TRow> rows, List<TRow> list)
    {
        if (!rows.TryAdd(row.Id, row))
            return false;

        list.Add(row);
        return true;
    }

    protected static void RebuildLink(List<TRow> list)
    {
        for (var i = 1; i < list.Count; i++)
            list[i - 1].Next = list[i];
    }

    /// <summary>What the running game has read of the table.</summary>
    sealed class Sheet
    {
        public Dictionary<TKey, TRow> Rows = [];
        public List<TRow> List = [];
        public bool IsRead;
        public readonly Dictionary<string, (Dictionary<TKey, TRow> Rows, List<TRow> List)> Files = [];
    }
}
