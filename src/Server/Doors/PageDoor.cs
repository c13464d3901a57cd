using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary>What players read in their browser: <c>GET /town</c> is the town's notice board, <c>GET /help</c> answers what is asked most.</summary>
static class PageDoor
{
    public const string Fonts = "/fonts";

    public static void Map(WebApplication app, GameServer game)
    {
        app.MapGet("/", () => TypedResults.LocalRedirect("/town"));
        foreach (var page in (string[])["town", "help"])
            app.MapGet("/" + page, (HttpRequest request) => TypedResults.Content(game.Pages.Write(page, LanguageOf(request), PlayerOf(request)), "text/html; charset=utf-8"));

        app.MapGet(Fonts + "/{name}", (string name) => game.Pages.FontOf(name) is { } font ? Results.File(font, "font/ttf") : Results.NotFound());
    }

    /// <summary>What the reader has chosen, else the one of ours that the browser likes best.</summary>
    static string LanguageOf(HttpRequest request)
    {
        var liked = request.GetTypedHeaders().AcceptLanguage.OrderByDescending(static language => language.Quality ?? 1).Select(static language => $"{language.Value}");
        return request.Query["lang"].Concat(liked).Select(static language => language?.Split('-')[0].ToLowerInvariant()).FirstOrDefault(static language => language is "en" or "zh") == "zh"
            ? PageBook.Chinese
            : PageBook.English;
    }

    /// <summary>Nothing but a number, or anybody could put words under the page.</summary>
    static string PlayerOf(HttpRequest request) =>
        uint.TryParse(request.Query["player"], out var player) && player > 0 ? $"{player}" : "";
}
