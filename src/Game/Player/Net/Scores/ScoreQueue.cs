namespace Petalwheel.Player;

/// <summary>
/// Sends what was earned in a competition. What does not arrive waits in a queue and goes out again, one at a time. Each score is kept on this
/// device until the server has answered, with a number by which the server knows it again: it counts once, however the game ends.
/// </summary>
/// <param name="key">Where the queue is kept on this device.</param>
/// <param name="interval">Real seconds between two turns.</param>
public abstract class ScoreQueue<TBody>(string key, double interval) where TBody : Body
{
    const int Repeated = -10302, NotOpen = -10303;

    readonly Queue<TBody> actySynQueue = [];
    readonly List<TBody> onTheWay = [];

    /// <summary>The first turn is free, however soon after the start it comes.</summary>
    double lastSend = double.NegativeInfinity;

    public string RankCacheSymbol => key;

    public double m_SendCacheDataInterval => interval;

    /// <summary>How many wait.</summary>
    public int Count => actySynQueue.Count;

    public string CacheSendStr { get => CPlayerPrefs.GetString(key); set => CPlayerPrefs.SetString(key, value); }

    static double Now => GameLoop.Current.Clocks.Real;

    /// <summary>Every score has been answered.</summary>
    protected bool IsEmpty => Count == 0 && onTheWay.Count == 0;

    /// <summary>It goes out with a later turn.</summary>
    public void EnCacheQueue(TBody body)
    {
        actySynQueue.Enqueue(Numbered(body));
        SaveCacheDataToLocal();
    }

    public void SaveCacheDataToLocal() => CacheSendStr = $"[{string.Join(',', onTheWay.Concat(actySynQueue).Select(JsonBody.Write))}]";

    public void ClearCacheData() => CacheSendStr = "";

    /// <summary>Takes up what the last start of the game has left.</summary>
    public void ReadCacheData()
    {
        actySynQueue.Clear();
        onTheWay.Clear();
        if (!JsonTree.TryParse(CacheSendStr, out var stored) || !stored.IsList)
        {
            ClearCacheData();
            return;
        }

        foreach (var body in stored)
            actySynQueue.Enqueue(AsStored(Read(body), body));
    }

    public void Refresh()
    {
        ClearCacheData();
        ReadCacheData();
    }

    /// <summary>One turn: sends the first that waits, unless the last turn was only just.</summary>
    public void HandleCacheData()
    {
        if (Now - lastSend < interval)
            return;

        lastSend = Now;
        if (actySynQueue.TryDequeue(out var body))
            Send(body);
    }

    /// <summary>The callback is called when the score counts.</summary>
    public virtual void Send(TBody body, Action? callback = null)
    {
        onTheWay.Add(Numbered(body));
        SaveCacheDataToLocal();
        HttpRequestTool.SendMessage(body, reply => Take(body, reply, callback), error => Keep(body, error));
    }

    /// <summary>The request as it was stored.</summary>
    protected abstract TBody Read(JsonTree stored);

    protected abstract (string Activity, int LevelType, int Level) Describe(TBody body);

    /// <summary>The server will never take it, for a reason that only this kind of scores knows.</summary>
    protected virtual bool IsRefused(TBody body, JsonTree code) => false;

    protected virtual void Accepted()
    {
    }

    void Take(TBody body, string text, Action? callback)
    {
        var ((activity, levelType, level), code) = (Describe(body), JsonTree.Parse(text)["code"]);
        var isRefused = code.Is(Repeated) || code.Is(NotOpen) || IsRefused(body, code);
        if (!code.Is(0) && !isRefused)
        {
            Keep(body, text);
            return;
        }

        onTheWay.Remove(body);
        SaveCacheDataToLocal();
        if (code.Is(Repeated))
            DebugUtil.Log("{0}=>{1} repeated", levelType, level);
        else if (code.Is(NotOpen))
            DebugUtil.Log("rank  " + activity + " not open");
        else if (code.Is(0))
        {
            DebugUtil.Log("Send Success,activity id:" + activity);
            Accepted();
            callback?.Invoke();
        }
    }

    /// <summary>It waits for another turn, unless another account has taken over meanwhile.</summary>
    void Keep(TBody body, string why)
    {
        DebugUtil.LogError(why);
        if (onTheWay.Remove(body))
            EnCacheQueue(body);
    }

    static TBody Numbered(TBody body)
    {
        if (body.once == 0)
            body.once = Body.NewNumber();

        return body;
    }

    /// <summary>It is sent by the build that earned it, under its own number.</summary>
    static TBody AsStored(TBody body, JsonTree stored)
    {
        body.once = stored["once"].Long;
        (body.appChannel, body.language, body.appVer) = (stored["appChannel"].Text, stored["language"].Text, stored["appVer"].Text);
        (body.assetVer, body.ZQDAppID, body.isDebug) = (stored["assetVer"].Text, stored["ZQDAppID"].Text, stored["isDebug"].Text);
        return body;
    }
}
