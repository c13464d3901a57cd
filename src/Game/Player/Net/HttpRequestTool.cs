namespace Petalwheel.Player;

/// <summary>
/// The way to the game server: one request after the other, in the order in which they were sent. Answers come on the main thread, in a
/// later frame; only who cannot send at all hears it at once.
/// <code>HttpRequestTool.SendMessage(new HeartBeatBody(), Read, error => DebugUtil.LogError(error));</code>
/// </summary>
public sealed class HttpRequestTool : D_MonoSingleton<HttpRequestTool>
{
    public const int MaxCacheMessageListCount = 20;
    const string Offline = "Download_Conten02";

    readonly Queue<HttpPacket> cacheMessageList = [];
    bool isRequesting;

    /// <summary>True while a request waits for its answer.</summary>
    public static bool IsBusy => Existing?.isRequesting ?? false;

    /// <summary>True when the next request would be refused.</summary>
    public static bool IsFull => Existing?.cacheMessageList.Count >= MaxCacheMessageListCount;

    /// <param name="handler">Gets every reply that is JSON, whatever its code.</param>
    /// <param name="errorHandler">Gets a few words when there is no such reply, or when <paramref name="handler"/> fails.</param>
    /// <param name="header">By default the usual one, with the player's session.</param>
    public static void SendMessage(Body body, Action<string>? handler, Action<string>? errorHandler = null, Header? header = null, bool needSession = true) =>
        SendMessage(new HttpPacket(body, header ?? Header.GetHeader(), handler, errorHandler, needSession));

    public static void SendMessage(HttpPacket packet)
    {
        if (!GameLoop.Current.Device.IsOnline)
        {
            packet.errorHandler?.Invoke(Offline);
            DebugUtil.LogError("Internet Not Reachable");
            return;
        }

        if (IsFull)
        {
            DebugUtil.LogError("need send list cache is full,_cacheMessageList.Count:" + MaxCacheMessageListCount);
            packet.errorHandler?.Invoke(Offline);
            return;
        }

        Instance.cacheMessageList.Enqueue(packet);
        DebugUtil.Log("[HttpTool] CacheMessage : requestName:{0}", packet.body.method);
        Instance.StartNext();
    }

    void StartNext()
    {
        if (!isRequesting && cacheMessageList.TryDequeue(out var packet))
            Post(packet);
    }

    void Post(HttpPacket packet)
    {
        isRequesting = true;
        var body = packet.body;
        if (!packet.usedBackup)
            Loop.Web.ServerAddress = body.url;

        var call = new WebCall(body.url)
        {
            WriteBody = () => JsonBody.WriteBytes(body), BodyType = "application/json", TimeOutSeconds = HttpTimeoutConfig.GetTimeoutSeconds(body.method),
        };
        foreach (var (name, value) in packet.header.headers)
            call.Headers[name] = value;

        // It may have waited for a login that was on its way.
        if (packet.needSession)
            call.Headers[Header.Session] = LoginManager.Instance.Session;

        HttpLog.Sent(packet, call);
        call.Ended += reply => Take(packet, reply);
        Loop.Web.Send(call);
    }

    void Take(HttpPacket packet, WebReply reply)
    {
        if (reply.Outcome == WebOutcome.TimedOut && packet.TurnToBackup())
        {
            Post(packet);
            return;
        }

        try
        {
            if (reply.Succeeded)
                Read(packet, reply.Text);
            else
                Fail(packet, reply.Error);
        }
        finally
        {
            packet.Finish();
            isRequesting = false;
            StartNext();
        }
    }

    static void Read(HttpPacket packet, string text)
    {
        try
        {
            HttpLog.Received(packet, text);
            if (!JsonTree.TryParse(text, out var reply))
                throw new FormatException($"The reply to {packet.body.method} is no JSON.");

            var code = reply["code"].Int;
            if (LoginManager.IsSessionOver(code))
                EventDispatcher.TriggerEvent(EventKey.SessionExpiredOrEmpty, packet);
            else
                LoginManager.Instance.GiveWay(code);

            DebugUtil.Log($"[HttpTool] [{packet.body.method}] results Lenght:{text.Length}");
            packet.handler?.Invoke(text);
        }
        catch (Exception error)
        {
            DebugUtil.LogError("[HttpTool] response error:" + error.StackTrace);
            packet.errorHandler?.Invoke(error.Message);
        }
    }

    static void Fail(HttpPacket packet, string error)
    {
        if (packet.errorHandler is not { } tell)
            return;

        DebugUtil.LogError("[HttpTool] url:{0}:{1},error:{2} ", packet.body.url, packet.body.method, error);
        tell(error);
    }
}
