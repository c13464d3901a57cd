namespace Petalwheel.Player;

/// <summary>The server's constants, fetched once. Until they are here, or without a server, every one of them is empty.</summary>
public sealed class ServerConstManager : D_MonoSingleton<ServerConstManager>
{
    readonly Dictionary<string, string> constDic = [];

    public bool useZendesk => getConst(ServerConstName.UseZendesk, true) == "on";

    /// <summary>1 unless the server says otherwise.</summary>
    public float payRatio => Read(ServerConstName.PayRatio, false, 1f);

    /// <summary>Asks for them; <paramref name="finished"/> is called only if they come.</summary>
    public void init(Action? finished) => HttpRequestTool.SendMessage(new GetConstBody("client_all"), text =>
    {
        var reply = JsonTree.Parse(text);
        if (!reply["code"].Is(0))
            return;

        foreach (var item in reply["data"])
            constDic.TryAdd(item["const"].Text, item["value"].Text);

        finished?.Invoke();
    });

    public string getConst(ServerConstName name, bool localised = false) =>
        constDic.GetValueOrDefault(localised ? $"{name}_{ParamConfig.Instance.PackageType}" : name.ToString(), "");

    public int getInt(ServerConstName name, bool localised = false) => Read(name, localised, 0);

    public float getFloat(ServerConstName name, bool localised = false) => Read(name, localised, 0f);

    /// <summary>The pieces between the commas, with the blanks inside the list as they are.</summary>
    public List<string> getList(ServerConstName name, bool localised = false) =>
        getConst(name, localised) is { Length: > 0 } value ? [.. value.Trim(' ', '\n', '\r', '\t').Split(',')] : [];

    T Read<T>(ServerConstName name, bool localised, T usual) where T : ISpanParsable<T> =>
        T.TryParse(getConst(name, localised), null, out var value) ? value : usual;
}
