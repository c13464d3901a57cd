using System.Text;
using System.Text.Encodings.Web;

namespace Petalwheel.Server.Testing;

/// <summary>One answered request. It holds nothing that would let a reader of the log act for a player.</summary>
public readonly record struct Answered(string Request, int Account, int Code, double Milliseconds, int Bytes)
{
    /// <summary>Names come from outside, so they are written as JSON: no line break can forge a line.</summary>
    public override string ToString() => $"\"{JavaScriptEncoder.Default.Encode(Request)}\" account {Account} code {Code} {Milliseconds:0.0} ms {Bytes} bytes";
}

/// <summary>
/// Remembers the last answered requests and writes a line for each, in the background. The log of a busy server is brief: it names what failed or
/// took long, twenty a minute at most, and sums up the rest.
/// </summary>
public sealed class ServerLog : IDisposable
{
    const int Remembered = 1000, Long = 1000, MostInBrief = 20;
    static readonly TimeSpan delay = TimeSpan.FromMilliseconds(200), minute = TimeSpan.FromMinutes(1);

    readonly Lock gate = new(), writing = new();
    readonly Queue<Answered> requests = new(Remembered);
    readonly ServerClock clock;
    readonly TextWriter? output;
    readonly bool isBrief;
    readonly Timer? timer;

    /// <summary>How often each code was answered since the last sum.</summary>
    readonly SortedDictionary<int, int> answered = [];
    StringBuilder lines = new(), spare = new();
    long summedUp;
    int written;

    internal ServerLog(ServerClock clock, TextWriter? output, bool isBrief = false)
    {
        this.clock = clock;
        this.output = output;
        this.isBrief = isBrief;
        summedUp = clock.GetTimestamp();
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
        if (isBrief)
            Count(request.Code);
        if (output is not null && (!isBrief || request.Code == Code.Fault || request.Milliseconds > Long))
            Write($"{request}");
    }

    void Count(int code)
    {
        lock (gate)
        {
            answered[code] = answered.GetValueOrDefault(code) + 1;
            if (clock.GetElapsedTime(summedUp) < minute)
                return;

            written = 0;
            Write($"answered {string.Join(", ", answered.Reverse().Select(static entry => $"{entry.Value} with code {entry.Key}"))}");
            answered.Clear();
            summedUp = clock.GetTimestamp();
        }
    }

    internal void Note(string text) => Write(text);

    internal void Error(string text, Exception? fault = null) => Write($"error: {text}{(fault is null ? "" : $"\n{fault}")}");

    void Write(string text)
    {
        if (output is null)
            return;
        lock (gate)
        {
            if (isBrief && ++written > MostInBrief)
                return;
            if (lines.Length == 0)
                timer!.Change(delay, Timeout.InfiniteTimeSpan);
            lines.Append($"{clock.GetUtcNow():yyyy-MM-dd HH:mm:ss} {text}\n");
        }
    }

    /// <summary>On a full disk these lines are lost, and nothing else.</summary>
    void Flush()
    {
        lock (writing)
        {
            lock (gate)
                (lines, spare) = (spare, lines);
            Try(() =>
            {
                output!.Write(spare);
                output.Flush();
            });
            spare.Clear();
        }
    }

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            // There is nobody left to tell.
        }
    }

    public void Dispose()
    {
        if (output is null)
            return;

        timer!.Dispose();
        Flush();
        Try(output.Dispose);
    }
}
