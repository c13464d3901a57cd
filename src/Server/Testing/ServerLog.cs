using System.Text;
using System.Text.Encodings.Web;

namespace Petalwheel.Server.Testing;

/// <summary>One answered request. It holds nothing that would let a reader of the log act for a player.</summary>
public readonly record struct Answered(string Request, int Account, int Code, double Milliseconds, int Bytes)
{
    /// <summary>Names come from outside, so they are written as JSON: no line break can forge a line.</summary>
    public override string ToString() => $"\"{JavaScriptEncoder.Default.Encode(Request)}\" account {Account} code {Code} {Milliseconds:0.0} ms {Bytes} bytes";
}

/// <summary>Remembers the last answered requests and writes a line for each, in the background.</summary>
public sealed class ServerLog : IDisposable
{
    const int Remembered = 1000;
    static readonly TimeSpan delay = TimeSpan.FromMilliseconds(200);

    readonly Lock gate = new(), writing = new();
    readonly Queue<Answered> requests = new(Remembered);
    readonly ServerClock clock;
    readonly TextWriter? output;
    readonly Timer? timer;
    StringBuilder lines = new(), spare = new();

    internal ServerLog(ServerClock clock, TextWriter? output)
    {
        this.clock = clock;
        this.output = output;
        if (output is not null)
            timer = new Timer(_ => Flush());
    }

    /// <summary>The last answered requests, the oldest first.</summary>
    public IReadOnlyList<Answered> Requests
    {
        get
        {
            lock (gate)
                return [.. requests];
        }
    }

    internal void Add(in Answered request)
    {
        lock (gate)
        {
            if (requests.Count == Remembered)
                requests.Dequeue();
            requests.Enqueue(request);
        }
        if (output is not null)
            Write($"{request}");
    }

    internal void Note(string text) => Write(text);

    internal void Error(string text, Exception? fault = null) => Write($"error: {text}{(fault is null ? "" : $"\n{fault}")}");

    void Write(string text)
    {
        if (output is null)
            return;
        lock (gate)
        {
            if (lines.Length == 0)
                timer!.Change(delay, Timeout.InfiniteTimeSpan);
            lines.Append($"{clock.GetUtcNow():yyyy-MM-dd HH:mm:ss} {text}\n");
        }
    }

    void Flush()
    {
        lock (writing)
        {
            lock (gate)
                (lines, spare) = (spare, lines);
            output!.Write(spare);
            output.Flush();
            spare.Clear();
        }
    }

    public void Dispose()
    {
        timer?.Dispose();
        if (output is not null)
            Flush();
        output?.Dispose();
    }
}
