using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary>What players read in their browser: <c>GET /town</c> is the town's notice board, <c>GET /help</c> answers what is asked most.</summary>
static class PageDoor
{
    static readonly string[] pages = ["town", "help"];

    public static void Map(WebApplication app, GameServer game)
    {
        foreach (var page in pages)
            app.MapGet("/" + page, () => TypedResults.Content(game.PageOf(page), "text/html; charset=utf-8"));
    }
}
