namespace Petalwheel.Player;

/// <summary>A request on its way to the game server. It calls back once at most.</summary>
public sealed class HttpPacket(Body body, Header header, Action<string>? handler, Action<string>? errorHandler, bool needSession)
{
    public Body body { get; } = body;
    public Header header { get; } = header;

    /// <summary>Takes the reply, whatever its code.</summary>
    public Action<string>? handler { get; private set; } = handler;

    /// <summary>Takes a few words on what went wrong.</summary>
    public Action<string>? errorHandler { get; private set; } = errorHandler;
    public bool needSession { get; } = needSession;

    /// <summary>True once the request has been sent again, to the second gateway.</summary>
    public bool usedBackup { get; private set; }

    /// <summary>Turns to the second gateway; false when there is none or it has had its turn.</summary>
    internal bool TurnToBackup()
    {
        if (usedBackup || string.IsNullOrEmpty(body.backupUrl))
            return false;

        body.url = body.backupUrl;
        return usedBackup = true;
    }

    internal void Finish() => handler = errorHandler = null;
}
