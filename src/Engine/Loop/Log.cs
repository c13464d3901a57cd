namespace Petalwheel.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>One line of the log. The stack is empty for informations and warnings.</summary>
public readonly record struct LogLine(string Message, string Stack, LogKind Kind);

/// <summary>
/// The engine's log. Lines go to the listeners of the loop that runs on this thread or started it, so that tests running side by side keep theirs apart.
/// </summary>
public static class Log
{
    static readonly LogBook shared = new();

    /// <summary>The log of the present loop; the process's own where there is none.</summary>
    public static LogBook Book => GameLoop.Origin?.Log ?? shared;

    public static void Info(string message) => Book.Write(message, "", LogKind.Info);

    public static void Warning(string message) => Book.Write(message, "", LogKind.Warning);

    public static void Error(string message) => Book.Write(message, Environment.StackTrace, LogKind.Error);

    /// <summary>Writes an error that a callback threw, with the object it happened to.</summary>
    public static void Exception(Exception error, EngineObject? source = null) => Book.WriteException(error, source);
}
