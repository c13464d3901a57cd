using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;

namespace Petalwheel.Engine;

/// <summary>Sends calls beside the frame, a dozen at a time, and brings their answers back to the main thread.</summary>
public sealed class Web : IDisposable
{
    const int CallsAtOnce = 12;
    const double SecondsBetweenKnocks = 3;

    /// <summary>A call without a limit of its own goes on as long as something comes, and is given up after such a silence.</summary>
    public static readonly TimeSpan Silence = TimeSpan.FromSeconds(30);

    readonly GameLoop loop;
    readonly ConcurrentQueue<(WebCall Call, WebReply Reply)> answers = new();
    readonly SemaphoreSlim free = new(CallsAtOnce);
    readonly Lazy<HttpClient> client = new(static () => new HttpClient(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),

        // Sooner than any server would: a call that meets a connection in the moment of its closing would be lost.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(10),
        Proxy = new OutwardProxy(HttpClient.DefaultProxy),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    });

    double nextKnock = double.PositiveInfinity;

    internal Web(GameLoop owner) => loop = owner;

    /// <summary>Answers in place of the network, in the next frame; files are still read. Null leaves a call without one until its time is up.</summary>
    public Func<WebCall, WebReply?>? StandIn { get; set; }

    /// <summary>By which calls are given up.</summary>
    public TimeProvider Time { get; set; } = TimeProvider.System;

    /// <summary>Where the game's server answers. After a lost connection it is asked every few seconds until it does.</summary>
    public string? ServerAddress { get; set; }

    /// <summary>False from the moment at which the game's server could not be reached until it answers again. The rest of the world does not matter.</summary>
    public bool IsServerReachable => double.IsPositiveInfinity(nextKnock);

    public WebCall Send(WebCall call)
    {
        if (FindPath(call.Address) is { } path)
            Task.Run(() => Answer(call, () => ReadFile(call, path)));
        else if (StandIn is null)
            Task.Run(() => Answer(call, () => Ask(call)));
        else if (StandIn(call) is { } reply)
            answers.Enqueue((call, reply));
        else if (call.TimeOutSeconds > 0)
            loop.Routines.After(call.TimeOutSeconds, () => answers.Enqueue((call, WebReply.TimedOut)), realTime: true);

        return call;
    }

    /// <summary>Waits for the answer, and the whole game with it.</summary>
    public WebReply Fetch(WebCall call)
    {
        if (FindPath(call.Address) is null && StandIn is not null)
            return StandIn(call) ?? WebReply.TimedOut;

        try
        {
            return Task.Run(() => FindPath(call.Address) is { } path ? ReadFile(call, path) : Ask(call)).GetAwaiter().GetResult();
        }
        catch (OperationCanceledException)
        {
            return WebReply.TimedOut;
        }
        catch (Exception error)
        {
            return WebReply.Unreachable with { Error = error.Message };
        }
    }

    public void Dispose()
    {
        if (client.IsValueCreated)
            client.Value.Dispose();
    }

    internal void Drain()
    {
        for (var count = answers.Count; count > 0 && answers.TryDequeue(out var answer); count--)
        {
            if (ServerAddress is not null && !answer.Call.IsDone && AreNeighbours(answer.Call.Address, ServerAddress))
                NoteReachability(answer.Reply.Outcome);

            answer.Call.End(answer.Reply);
        }

        if (ServerAddress is null || loop.Clocks.Real < nextKnock)
            return;

        nextKnock = loop.Clocks.Real + SecondsBetweenKnocks;
        Send(new WebCall(ServerAddress) { TimeOutSeconds = (int)SecondsBetweenKnocks });
    }

    void NoteReachability(WebOutcome outcome)
    {
        if (outcome is WebOutcome.Reply or WebOutcome.Refused)
            nextKnock = double.PositiveInfinity;
        else if (outcome == WebOutcome.Unreachable && IsServerReachable)
            nextKnock = loop.Clocks.Real + SecondsBetweenKnocks;
    }

    async Task Answer(WebCall call, Func<Task<WebReply>> ask)
    {
        try
        {
            await free.WaitAsync(call.Abortion);
            try
            {
                answers.Enqueue((call, await ask()));
            }
            finally
            {
                free.Release();
            }
        }
        catch (OperationCanceledException) when (call.Abortion.IsCancellationRequested)
        {
        }
        catch (OperationCanceledException)
        {
            answers.Enqueue((call, WebReply.TimedOut));
        }
        catch (Exception error)
        {
            answers.Enqueue((call, WebReply.Unreachable with { Error = error.Message }));
        }
    }

    static async Task<WebReply> ReadFile(WebCall call, string path) =>
        File.Exists(path)
            ? WebReply.Of(200, await File.ReadAllBytesAsync(path, call.Abortion))
            : new WebReply(WebOutcome.Refused, 404, [], $"There is no file {path}");

    async Task<WebReply> Ask(WebCall call)
    {
        var hasLimit = call.TimeOutSeconds > 0;
        using var patience = new CancellationTokenSource(hasLimit ? TimeSpan.FromSeconds(call.TimeOutSeconds) : Silence, Time);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(call.Abortion, patience.Token);

        using var request = MakeRequest(call);
        using var response = await client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end.Token);
        await using var stream = await response.Content.ReadAsStreamAsync(end.Token);
        var length = response.Content.Headers.ContentLength ?? 0;
        using var bytes = new MemoryStream();
        var buffer = new byte[32 * 1024];
        for (int read; (read = await stream.ReadAsync(buffer, end.Token)) > 0;)
        {
            bytes.Write(buffer, 0, read);
            if (!hasLimit)
                patience.CancelAfter(Silence);

            if (length > 0)
                call.Progress = Math.Min(1, (float)bytes.Length / length);
        }

        return WebReply.Of((int)response.StatusCode, bytes.ToArray());
    }

    static HttpRequestMessage MakeRequest(WebCall call)
    {
        var request = new HttpRequestMessage(call.Body is null && call.Fields.Count == 0 ? HttpMethod.Get : HttpMethod.Post, call.Address);
        if (call.Fields.Count > 0)
        {
            var form = new MultipartFormDataContent();
            foreach (var field in call.Fields)
            {
                if (field.FileName is null)
                    form.Add(new ByteArrayContent(field.Value), field.Name);
                else
                    form.Add(new ByteArrayContent(field.Value), field.Name, field.FileName);
            }

            request.Content = form;
        }
        else if (call.Body is not null)
        {
            request.Content = new ByteArrayContent(call.Body);
            request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(call.BodyType);
        }

        foreach (var (name, value) in call.Headers)
        {
            if (name.Length > 0 && !string.IsNullOrEmpty(value) && !request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        return request;
    }

    static string? FindPath(string address) =>
        Path.IsPathFullyQualified(address) ? address
        : Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsFile ? uri.LocalPath
        : null;

    static bool AreNeighbours(string one, string other) =>
        Uri.TryCreate(one, UriKind.Absolute, out var first) && Uri.TryCreate(other, UriKind.Absolute, out var second) && first.Authority == second.Authority;

    /// <summary>The proxy that the system names, but never for this machine: there the game's own server listens.</summary>
    sealed class OutwardProxy(IWebProxy proxy) : IWebProxy
    {
        public ICredentials? Credentials { get => proxy.Credentials; set => proxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => proxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || proxy.IsBypassed(host);
    }
}
