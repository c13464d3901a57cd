using System.IO.Pipelines;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary>Carries the game's requests between the port and the server.</summary>
static class GatewayDoor
{
    static readonly TimeSpan delivery = TimeSpan.FromSeconds(15);

    public static void Map(WebApplication app, GameServer game) => app.MapPost("/gateway", context => Answer(context, game));

    static async Task Answer(HttpContext context, GameServer game)
    {
        var headers = ReadHeaders(context);
        var body = context.Request.BodyReader;
        if (game.Weigh(headers, context.Request.ContentLength ?? 0) is { } refused)
        {
            await Send(context, refused);
            return;
        }

        var reading = body.ReadAsync(context.RequestAborted);
        var read = reading.IsCompletedSuccessfully ? reading.Result : await reading;
        if (!read.IsCompleted)
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
            patience.CancelAfter(delivery);
            (read, refused) = await ReadRest(body, read, size => game.Weigh(headers, size), patience.Token);
        }
        else
            refused = null;

        var reply = refused ?? await game.Answer(headers, read.Buffer, context.RequestAborted);
        body.AdvanceTo(read.Buffer.End);
        await Send(context, reply);
    }

    static async Task<(ReadResult Read, Reply? Refused)> ReadRest(PipeReader body, ReadResult read, Func<long, Reply?> weigh, CancellationToken patience)
    {
        while (!read.IsCompleted)
        {
            if (weigh(read.Buffer.Length) is { } refused)
                return (read, refused);
            body.AdvanceTo(read.Buffer.Start, read.Buffer.End);
            read = await body.ReadAsync(patience);
        }
        return (read, weigh(read.Buffer.Length));
    }

    static RequestHeaders ReadHeaders(HttpContext context)
    {
        var request = context.Request;
        var headers = request.Headers;
        return new RequestHeaders
        {
            AppId = headers["appid"],
            Time = headers["time"],
            Signature = headers["sign"],
            Session = headers["session"],
            Device = headers["devId"],
            Server = $"{request.Scheme}://{request.Host}",
            Client = context.Connection.RemoteIpAddress,
        };
    }

    static async Task Send(HttpContext context, Reply reply)
    {
        if (reply.IsLost)
        {
            context.Abort();
            return;
        }
        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.BodyWriter.WriteAsync(reply.Body);
    }
}
