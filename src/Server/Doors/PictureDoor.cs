using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Petalwheel.Server.Doors;

/// <summary><c>POST /pictures/uploadToCdn</c> takes a form with the parts "filename" and "filedata"; <c>GET /pictures/&lt;name&gt;</c> gives the picture back.</summary>
static class PictureDoor
{
    const int MostParts = 4, LargestPart = PictureShelf.Largest + 1, LargestForm = LargestPart + 4096;

    public static void Map(WebApplication app, GameServer game)
    {
        app.MapPost("/pictures/uploadToCdn", context => Take(context, game));
        app.MapGet("/pictures/{name}", context => Give(context, game.Pictures.Find($"{context.Request.RouteValues["name"]}")));
    }

    static Task Give(HttpContext context, string? file)
    {
        if (file is not null)
            return TypedResults.PhysicalFile(file, "image/png").ExecuteAsync(context);

        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    static async Task Take(HttpContext context, GameServer game)
    {
        var reply = context.Request.ContentLength > LargestForm ? Reply.Failed(413) : await Read(context, game);
        game.Log.Add(new("picture", 0, reply.Code, 0, reply.Body.Length));
        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.BodyWriter.WriteAsync(reply.Body);
    }

    static async Task<Reply> Read(HttpContext context, GameServer game)
    {
        using var patience = new CancellationTokenSource(GatewayDoor.Patience);
        try
        {
            var parts = await ReadParts(context.Request, patience.Token);
            return parts.TryGetValue("filename", out var name) && parts.TryGetValue("filedata", out var picture)
                ? game.Pictures.Add(System.Text.Encoding.UTF8.GetString(name), picture, context.Connection.RemoteIpAddress)
                : Reply.Refused(Code.NotUnderstood);
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or OperationCanceledException)
        {
            return Reply.Refused(Code.NotUnderstood);
        }
    }

    static async Task<Dictionary<string, byte[]>> ReadParts(HttpRequest request, CancellationToken stop)
    {
        var parts = new Dictionary<string, byte[]>();
        if (!MediaTypeHeaderValue.TryParse(request.ContentType, out var type) || HeaderUtilities.RemoveQuotes(type.Boundary) is not { Length: > 0 and <= 70 } boundary)
            return parts;

        var form = new MultipartReader(boundary.ToString(), request.Body) { BodyLengthLimit = LargestPart };
        while (parts.Count < MostParts && await form.ReadNextSectionAsync(stop) is { } section)
        {
            using var content = new MemoryStream();
            await section.Body.CopyToAsync(content, stop);
            if (ContentDispositionHeaderValue.TryParse(section.ContentDisposition, out var about))
                parts[HeaderUtilities.RemoveQuotes(about.Name).ToString()] = content.ToArray();
        }

        return parts;
    }
}
