namespace Petalwheel.Engine;

/// <summary>Hands log lines to whoever listens. May be called from any thread.</summary>
public sealed class LogBook
{
    /// <summary>What listeners write about a line is heard too, but not without end.</summary>
    const int DeepestAnswer = 3;

    [ThreadStatic] static int depth;

    readonly Lock gate = new();
    readonly Dictionary<string, Repeat> repeats = [];
    Action<LogLine>? listeners;

    /// <summary>False drops informations and warnings before they cost anything.</summary>
    public bool Talks { get; set; } = true;

    public event Action<LogLine> Written
    {
        add { lock (gate) listeners += value; }
        remove { lock (gate) listeners -= value; }
    }

    internal Func<double> Seconds { get; set; } = () => Environment.TickCount64 / 1000.0;

    public void Write(string message, string stack, LogKind kind)
    {
        if ((!Talks && kind < LogKind.Error) || depth >= DeepestAnswer)
            return;

        depth++;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(new LogLine(message, stack, kind));
            }
            catch (Exception error)
            {
                Console.Error.WriteLine($"A listener of the log failed at '{message}': {error.Message}");
            }
        }

        depth--;
    }

    /// <summary>The same error from the same place is written once a second, with the number of times it came in between.</summary>
    public void WriteException(Exception error, EngineObject? source)
    {
        var place = source is null ? "" : $"{source}: ";
        var key = $"{place}{error.GetType()}{error.StackTrace}";
        var now = Seconds();
        int unheard;
        lock (gate)
        {
            if (repeats.TryGetValue(key, out var last) && now - last.WrittenAt < 1)
            {
                repeats[key] = last with { Unheard = last.Unheard + 1 };
                return;
            }

            unheard = last.Unheard;
            repeats[key] = new Repeat(now, 0);
        }

        var count = unheard > 0 ? $" (and {unheard} times since it was last written)" : "";
        Write($"{place}{error.GetType().Name}: {error.Message}{count}", error.ToString(), LogKind.Exception);
    }

    readonly record struct Repeat(double WrittenAt, int Unheard);
}
