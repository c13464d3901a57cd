using System.Text;

namespace Petalwheel.Engine;

public enum WebOutcome
{
    /// <summary>The server answered, and did not refuse.</summary>
    Reply,
    TimedOut,

    /// <summary>No connection came about, or it broke.</summary>
    Unreachable,

    /// <summary>The server answered with a status of 400 or above, or a file is not there.</summary>
    Refused,
    Aborted,
}

/// <summary>How a call ended. <see cref="Error"/> says in words what went wrong and is empty for a reply.</summary>
public sealed record WebReply(WebOutcome Outcome, int Status, byte[] Bytes, string Error = "")
{
    public static readonly WebReply TimedOut = new(WebOutcome.TimedOut, 0, [], "Request timeout");
    public static readonly WebReply Unreachable = new(WebOutcome.Unreachable, 0, [], "No connection");
    internal static readonly WebReply Aborted = new(WebOutcome.Aborted, 0, [], "Aborted");

    public bool Succeeded => Outcome == WebOutcome.Reply;

    public string Text => Encoding.UTF8.GetString(Bytes);

    public static WebReply Of(string text) => Of(200, Encoding.UTF8.GetBytes(text));

    public static WebReply Of(int status, byte[] bytes) =>
        status < 400 ? new(WebOutcome.Reply, status, bytes) : new(WebOutcome.Refused, status, bytes, $"HTTP status {status}");
}
