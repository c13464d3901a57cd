/*
 * Serves a published file by version and name, or answers 404 when the game finds none. Only a
 * file that was found takes a planned fault from game.Faults: with none the file goes out whole or
 * by range, HalfFile breaks off midway, and other kinds look like a missing file.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Petalwheel.Server.Doors;

/// <summary>Hands out the published content, also in parts.</summary>
static class AssetDoor
{
    /// <summary>
    /// The two asterisks let the name span several path segments.
    /// </summary>
    public static void Map(WebApplication app, GameServer game) => app.MapGet("/assets/{version}/{**name}", context =>
        game.FindAsset($"{context.Request.RouteValues["version"]}", $"{context.Request.RouteValues["name"]}") is { } file
            ? Send(context, file, game.Faults.Take(Faults.Assets))
            : NotFound(context));

    static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    static Task Send(HttpContext context, AssetFile file, Fault fault) => fault.Kind switch
    {
        FaultKind.HalfFile => SendHalf(context, file),
        FaultKind.None => TypedResults.PhysicalFile(file.Path, "application/octet-stream", entityTag: new EntityTagHeaderValue($"\"{file.Digest}\""), enableRangeProcessing: true).ExecuteAsync(context),
        _ => NotFound(context),
    };

    static async Task SendHalf(HttpContext context, AssetFile file)
    {
        var content = await File.ReadAllBytesAsync(file.Path);
        // The full length is announced but only half is sent, 500 of 1000 bytes for instance, so
        // the client sees a broken download and not a short file. The flush comes before the abort
        // so that the half is pushed out first.
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content.AsMemory(0, content.Length / 2));
        await context.Response.Body.FlushAsync();
        context.Abort();
    }
}
