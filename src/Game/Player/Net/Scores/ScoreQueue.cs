namespace Petalwheel.Player;

/// <summary>
/// Sends what was earned in a competition. What does not arrive waits in a queue that outlives the game, and goes out again one at a time.
/// </summary>
/// <param name="key">Where the queue is kept on this device.</param>
/// <param name="interval">Real seconds between two turns.</param>
public abstract class ScoreQueue<TBody>(string key, double interval) where TBody : Body
{
    const int Repeated = -10302, NotOpen = -10303;

    readonly Queue<TBody> _actySynQueue = [];

    /// <summary>The first turn is free, however soon after the start it comes.</summary>
    double m_lastSend = double.NegativeInfinity;

    public string RankCacheSymbol => key;

    public double m_SendCacheDataInterval => interval;

    /// <summary>How many wait.</summary>
    public int Count => _actySynQueue.Count;

    public string CacheSendStr { get => CPlayerPrefs.GetString(key); set => CPlayerPrefs.SetString(key, value); }

    static double Now => GameLoop.Current.Clocks.Real;

    public void EnCacheQueue(TBody body) => _actySynQueue.Enqueue(body);

    public void SaveCacheDataToLocal() => CacheSendStr = $"[{string.Join(',', _actySynQueue.Select(JsonBody.Write))}]";

    public void ClearCacheData() => CacheSendStr = "";

    /// <summary>Takes up what the last start of the game has left.</summary>
    public virtual void ReadCacheData()
    {
        _actySynQueue.Clear();
        if (!JsonTree.TryParse(CacheSendStr, out var stored) || !stored.IsList)
        {
            ClearCacheData();
            return;
        }

        foreach (var body in stored)
            EnCacheQueue(WithBuild(Read(body), body));
    }

    /// <summary>Another account has taken over: what the former one earned is not its own.</summary>
    public void Refresh()
    {
        _actySynQueue.Clear();
        ClearCacheData();
        ReadCacheData();
    }

    /// <summary>One turn: sends the first that waits, unless the last turn was only just.</summary>
    public void HandleCacheData()
    {
        if (Now - m_lastSend < interval)
            return;

        m_lastSend = Now;
        if (_actySynQueue.Count > 0 && !HttpRequestTool.IsFull)
            Send(_actySynQueue.Dequeue());
    }

    /// <summary>The callback is called when the score counts.</summary>
    public virtual void Send(TBody body, Action? callback = null)
    {
        SaveCacheDataToLocal();
        if (HttpRequestTool.IsFull)
            Keep(body);
        else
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
        if (code.Is(0))
        {
            DebugUtil.Log("Send Success,activity id:" + activity);
            Accepted();
            callback?.Invoke();
        }
        else if (code.Is(Repeated))
            DebugUtil.Log("{0}=>{1} repeated", levelType, level);
        else if (code.Is(NotOpen))
            DebugUtil.Log("rank  " + activity + " not open");
        else if (!IsRefused(body, code))
            Keep(body, text);
    }

    void Keep(TBody body, string why = "too many requests wait")
    {
        EnCacheQueue(body);
        SaveCacheDataToLocal();
        DebugUtil.LogError(why);
    }

    /// <summary>It is sent by the build that earned it.</summary>
    static TBody WithBuild(TBody body, JsonTree stored)
    {
        (body.appChannel, body.language, body.appVer) = (stored["appChannel"].Text, stored["language"].Text, stored["appVer"].Text);
        (body.assetVer, body.ZQDAppID, body.isDebug) = (stored["assetVer"].Text, stored["ZQDAppID"].Text, stored["isDebug"].Text);
        return body;
    }
}
