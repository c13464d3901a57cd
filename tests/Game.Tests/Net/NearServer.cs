using Petalwheel.Server;
using Petalwheel.Server.Testing;

namespace Petalwheel.Tests.Net;

/// <summary>The real game server behind a port of this machine. It starts and stops without a change of thread, since a game belongs to one.</summary>
sealed class NearServer(string? data = null, string? content = null) : IDisposable
{
    readonly LocalServer server = LocalServer.Start(new ServerSettings { Data = data, Content = content }).GetAwaiter().GetResult();

    public string Gateway => server.Gateway;
    public Faults Faults => server.Game.Faults;
    public ServerClock Clock => server.Game.Clock;
    public IReadOnlyList<Answered> Requests => server.Game.Log.Requests;

    /// <summary>How many saves have arrived whole.</summary>
    public int Saves => Requests.Count(request => request is { Request: "QSyncPlayData", Code: 0 });

    public void Dispose() => server.DisposeAsync().AsTask().GetAwaiter().GetResult();
}
