/*
 * Keeps pictures that players upload and serves them as PNG. An upload goes from the session and
 * the announced size to a place in PictureShelf, then to Read, which checks the name before it
 * takes the picture and calls PictureShelf.Add. Expect takes the place and Close gives it back,
 * also when reading fails. The outcome is logged before the reply is sent.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Petalwheel.Server.Doors;

/// <summary>
/// <c>POST /pictures/uploadToCdn</c> takes a form with the parts "filename" and "filedata", in this order, and the player's session among the headers;
/// <c>GET /pictures/&lt;name&gt;</c> gives the picture back.
/// </summary>
static class PictureDoor
{
    /// <summary>
    /// The extra 4096 bytes leave room for the name, the boundaries and the headers of the parts.
    /// </summary>
    const int LongestName = 64, LargestForm = PictureShelf.Largest + 4096;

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
        var sender = game.FindPlayer(context.Request.Headers["session"]);
        // An unannounced length is null, and null compares as not greater, so such a body passes
        // here and meets the limit set on the request below.
        var reply = sender == 0 ? Reply.Refused(Code.SessionUnknown) : context.Request.ContentLength > LargestForm ? Reply.Failed(413) : await Take(context, game.Pictures, sender);
        game.Log.Add(new("picture", sender, reply.Code, 0, reply.Body.Length));
        await GatewayDoor.Send(context, reply);
    }

    /// <summary>Each player sends one at a time, and only a few do so at once, for all of a picture is in memory before it is kept.</summary>
    static async Task<Reply> Take(HttpContext context, PictureShelf shelf, int sender)
    {
        if (!shelf.Expect(sender))
            return Reply.Refused(Code.TooBusy);

        using var patience = new CancellationTokenSource(GatewayDoor.Patience);
        try
        {
            // This must be set before the body is first read, as the server rejects a change
            // afterwards. A body that exceeds it throws an IOException, which ends as
            // NotUnderstood.
            context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = LargestForm;
            return await Read(context.Request, shelf, sender, patience.Token);
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or OperationCanceledException)
        {
            return Reply.Refused(Code.NotUnderstood);
        }
        finally
        {
            shelf.Close(sender);
        }
    }

    /// <summary>The picture is only read when its name is the sender's.</summary>
    static async Task<Reply> Read(HttpRequest request, PictureShelf shelf, int sender, CancellationToken stop)
    {
        // The multipart standard allows a boundary 70 characters at most, and without one the body
        // cannot be divided.
        if (!MediaTypeHeaderValue.TryParse(request.ContentType, out var type) || HeaderUtilities.RemoveQuotes(type.Boundary) is not { Length: > 0 and <= 70 } boundary)
            return Reply.Refused(Code.NotUnderstood);

        // The limit applies to parts opened after it is set: 64 bytes for the name here, then the
        // picture's own size below. A longer part throws InvalidDataException.
        var form = new MultipartReader(boundary.ToString(), request.Body) { BodyLengthLimit = LongestName };
        var name = System.Text.Encoding.UTF8.GetString(await ReadPart(form, "filename", stop) ?? []);
        if (!PictureShelf.IsNameOf(sender, name))
            return Reply.Refused(Code.NotOffered);

        form.BodyLengthLimit = PictureShelf.Largest;
        return await ReadPart(form, "filedata", stop) is { } picture ? shelf.Add(name, picture) : Reply.Refused(Code.NotUnderstood);
    }

    /// <summary>
    /// Reads the next part only and never searches, so a part that is missing, out of order or
    /// differently named gives null. An empty part gives an empty array instead.
    /// </summary>
    static async Task<byte[]?> ReadPart(MultipartReader form, string name, CancellationToken stop)
    {
        if (await form.ReadNextSectionAsync(stop) is not { } part
            || !ContentDispositionHeaderValue.TryParse(part.ContentDisposition, out var about) || HeaderUtilities.RemoveQuotes(about.Name) != name)
            return null;

        using var content = new MemoryStream();
        await part.Body.CopyToAsync(content, stop);
        return content.ToArray();
    }
}
