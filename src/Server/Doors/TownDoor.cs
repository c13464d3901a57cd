using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary><c>GET /town</c> shows the town's notice board in a browser.</summary>
static class TownDoor
{
    public static void Map(WebApplication app, GameServer game) =>
        app.MapGet("/town", context => TypedResults.PhysicalFile(game.TownPage, "text/html; charset=utf-8").ExecuteAsync(context));
}
