using Petalwheel.Boot;
using Petalwheel.Engine;
using Petalwheel.Player;
using Petalwheel.Server;

namespace Petalwheel.Desktop;

/// <summary>The game server inside this program. It starts beside the first frames; if it cannot, the game plays on with the save of this device.</summary>
sealed class HomeServer(string folder) : IDisposable
{
    Task<LocalServer>? starting;

    /// <summary>Starts the server, unless the settings name another one, and ends when the game can talk to it.</summary>
    public IEnumerator<Wait> Start()
    {
        var game = GameConfig.Instance;
        if (game.Gateways.Usual != "")
            yield break;

        var settings = new ServerSettings { Data = folder, AppId = game.Appid, ClientKey = Header.ClientKey, SavePrefix = SyncPlayDataBody.Prefix };
        starting = Task.Run(() => LocalServer.Start(settings));
        yield return Wait.Until(() => starting.IsCompleted);

        if (starting.IsCompletedSuccessfully)
            game.OwnGateway = starting.Result.Gateway;
        else
            Log.Warning("The game plays without its server: " + starting.Exception?.GetBaseException().Message);
    }

    /// <summary>For days that pass faster here than elsewhere.</summary>
    public void TellTime(DateTimeOffset now)
    {
        if (starting is { IsCompletedSuccessfully: true })
            starting.Result.Game.Clock.Set(now);
    }

    /// <summary>Finishes what has begun.</summary>
    public void Dispose()
    {
        if (starting is { IsCompletedSuccessfully: true })
            starting.Result.DisposeAsync().AsTask().Wait();
    }
}
