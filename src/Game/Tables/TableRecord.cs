namespace Petalwheel.Tables;

/// <summary>A sheet that is one record: its file is one JSON object, read when a property is first asked for.</summary>
public abstract class TableRecord<TRecord> : ITable where TRecord : TableRecord<TRecord>, new()
{
    public static readonly string FileName = TableTool.Folder + typeof(TRecord).Name["Table".Length..];

    static readonly Column<TRecord>[] columns = Column<TRecord>.Of(typeof(TableRecord<TRecord>));
    static readonly LoopLocal<TRecord> own = new(static () => new TRecord());

    bool isInited, isReading;

    /// <summary>The running game's.</summary>
    public static TRecord Own => own.Value;

    public void Init()
    {
        Table.DemandInited();
        if (isInited || isReading)
            return;

        var file = TableTool.GetJson(FileName);
        if (file.IsNone)
            return;

        isReading = true;
        foreach (var column in columns)
            column.Fill((TRecord)this, file);

        isReading = false;
        isInited = true;
    }

    /// <summary>Marks it for reading again; the values stay until then.</summary>
    public void Clear() => isInited = false;

    protected T Read<T>(ref T value)
    {
        if (!isInited)
            Init();

        return value;
    }
}
