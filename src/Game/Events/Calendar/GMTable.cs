namespace Petalwheel.Events;

/// <summary>The sheets that the server sends for its events, each under its own name. A new one needs a class for its rows and a line here.</summary>
public static class GMTable
{
    public static readonly GMSheet<GMTableActivityConfig> ActivityConfig = new();
    public static readonly GMSheet<GMTableLimitLevelConfig> LimitLevelConfig = new();
    public static readonly GMSheet<GMTableBindStore> BindStore = new();

    static readonly Dictionary<string, IGMSheet> sheets =
        typeof(GMTable).GetFields().ToDictionary(field => field.Name, field => (IGMSheet)field.GetValue(null)!);

    static GMTable() => Managers.Forgotten += Clear;

    /// <summary>Fills a sheet. A name that the game does not know is a sheet for a newer one.</summary>
    public static void Init(string sheetName, string data) => sheets.GetValueOrDefault(sheetName)?.Init(data);

    public static void Clear()
    {
        foreach (var sheet in sheets.Values)
            sheet.Clear();
    }
}
