using Microsoft.Extensions.Hosting;

namespace Petalwheel.Server.Doors;

/// <summary>The server lives in the game's process and leaves the signals that end it to the game.</summary>
sealed class NoLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
