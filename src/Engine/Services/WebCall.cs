using System.Text;

namespace Petalwheel.Engine;

/// <summary>
/// One question to a server, or for a file: <c>file://</c> and plain absolute paths are addresses too.
/// <code>
/// var call = loop.Web.Send(WebCall.Post(address, json));
/// yield return Wait.For(call);
/// </code>
/// </summary>
public sealed class WebCall(string address) : IWaitable
{
    readonly CancellationTokenSource abortion = new();
    readonly List<WebField> fields = [];

    public string Address => address;

    /// <summary>Those without a value are not sent.</summary>
    public Dictionary<string, string?> Headers { get; } = [];

    /// <summary>What is posted; a call without it is a plain question.</summary>
    public byte[]? Body { get => field ??= WriteBody?.Invoke(); init; }

    /// <summary>Makes a large body beside the frame, when it is about to go out.</summary>
    public Func<byte[]>? WriteBody { get; init; }
    public string BodyType { get; init; } = "application/octet-stream";
    public string BodyText => Encoding.UTF8.GetString(Body ?? []);

    /// <summary>The form that is posted, if there is one.</summary>
    public IReadOnlyList<WebField> Fields => fields;

    /// <summary>For all of it. With 0 only a silence of <see cref="Web.Silence"/> ends the call.</summary>
    public int TimeOutSeconds { get; init; }

    /// <summary>How much of the answer is here, from 0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>None until the call has ended.</summary>
    public WebReply? Reply { get; private set; }
    public bool IsDone => Reply is not null;

    /// <summary>Raised once, on the main thread, unless the call is aborted.</summary>
    public Signal<WebReply> Ended = new();

    internal CancellationToken Abortion => abortion.Token;

    public static WebCall Post(string address, string json, int timeOutSeconds = 0) =>
        new(address) { Body = Encoding.UTF8.GetBytes(json), BodyType = "application/json", TimeOutSeconds = timeOutSeconds };

    /// <summary>Adds a field to the form that is posted.</summary>
    public WebCall With(string field, string text)
    {
        fields.Add(new WebField(field, Encoding.UTF8.GetBytes(text)));
        return this;
    }

    /// <inheritdoc cref="With(string, string)"/>
    public WebCall With(string field, byte[] file, string fileName)
    {
        fields.Add(new WebField(field, file, fileName));
        return this;
    }

    /// <summary>Gives the call up. Nobody is told.</summary>
    public void Abort()
    {
        if (IsDone)
            return;

        Reply = WebReply.Aborted;
        abortion.Cancel();
    }

    internal void End(WebReply reply)
    {
        if (IsDone)
            return;

        Reply = reply;
        if (reply.Succeeded)
            Progress = 1;

        Ended.Raise(reply);
    }
}

public readonly record struct WebField(string Name, byte[] Value, string? FileName = null);
