/*
 * Checks the announced length of a login, parses the body as JSON and leaves the decision to
 * GameServer.SignIn, whose reply goes out through GatewayDoor.Send.
 */
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary><c>POST /platform/login</c> takes {"name", "password", "new"} and answers with {"code", "id", "token"}.</summary>
static class PassDoor
{
    const int LargestRequest = 4096;

    /// <summary>
    /// A body without an announced length, such as a chunked one, fails the pattern too and is
    /// refused unread.
    /// </summary>
    public static void Map(WebApplication app, GameServer game) => app.MapPost("/platform/login", async context => await GatewayDoor.Send(
        context, context.Request.ContentLength is > 0 and <= LargestRequest ? await Answer(context, game) : Reply.Refused(Code.NotUnderstood)));

    static async ValueTask<Reply> Answer(HttpContext context, GameServer game)
    {
        try
        {
            using var request = await JsonDocument.ParseAsync(context.Request.Body);
            // Awaited here because the document must outlive the sign-in that reads its root.
            return await game.SignIn(request.RootElement, context.Connection.RemoteIpAddress);
        }
        catch (Exception fault) when (fault is JsonException or NotUnderstoodException)
        {
            return Reply.Refused(Code.NotUnderstood);
        }
    }
}
