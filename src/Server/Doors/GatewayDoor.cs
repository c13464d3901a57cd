/*
 * Takes a POST to /gateway, gathers its body and sends what GameServer.Answer replies. Weigh
 * judges the announced length first and then each growing buffer of a body that is still arriving;
 * the first refusal ends the request. A body above UsualBody needs a place in LargeBodies, which
 * is held until the reply has been sent.
 */
using System.IO.Pipelines;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Petalwheel.Server.Doors;

/// <summary>Carries the game's requests between the port and the server.</summary>
static class GatewayDoor
{
    /// <summary>How long a request may take to arrive.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    public static void Map(WebApplication app, GameServer game) => app.MapPost("/gateway", context => Answer(context, game));

    static async Task Answer(HttpContext context, GameServer game)
    {
        var headers = ReadHeaders(context);
        var isLarge = false;
        try
        {
            await Send(context, Weigh(context.Request.ContentLength ?? 0) ?? await ReadAndAnswer(context, game, headers, Weigh));
        }
        finally
        {
            if (isLarge)
                game.LargeBodies.Leave(headers.Client);
        }

        // Null means go on. Asking isLarge before Enter lets a body that is weighed many times
        // take one place only, matching the single Leave above.
        Reply? Weigh(long size) =>
            game.Weigh(headers, size) is { } refused ? refused
            : size <= GameServer.UsualBody || isLarge || (isLarge = game.LargeBodies.Enter(headers.Client)) ? null
            : Reply.Refused(Code.TooBusy);
    }

    public static async Task Send(HttpContext context, Reply reply)
    {
        // A lost reply shows as a broken connection, with neither status nor body.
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

    static async ValueTask<Reply> ReadAndAnswer(HttpContext context, GameServer game, RequestHeaders headers, Func<long, Reply?> weigh)
    {
        var body = context.Request.BodyReader;
        Reply? refused = null;
        var hasBegun = body.TryRead(out var read);
        // A read has to be closed before the next one starts. Consuming nothing leaves the same
        // bytes for ReadSlowly, which weighs them on its first turn.
        if (hasBegun && !read.IsCompleted)
            body.AdvanceTo(read.Buffer.Start);
        if (!read.IsCompleted)
            (read, refused) = await ReadSlowly(body, weigh);
        var reply = refused ?? await game.Answer(headers, read.Buffer, context.RequestAborted);
        // The buffer belongs to the pipe and may be reused after this call, so the answer has to
        // be complete by now.
        body.AdvanceTo(read.Buffer.End);
        return reply;
    }

    /// <summary>The body is still on its way. It is weighed as it grows, for nobody has to say its size beforehand.</summary>
    static async ValueTask<(ReadResult Read, Reply? Refused)> ReadSlowly(PipeReader body, Func<long, Reply?> weigh)
    {
        // One time limit covers the whole body; bytes that trickle in do not extend it.
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            while (true)
            {
                var read = await body.ReadAsync(patience.Token);
                var refused = weigh(read.Buffer.Length);
                if (read.IsCompleted || refused is not null)
                    return (read, refused);
                // Nothing is consumed, yet all is marked as examined: the next read waits for new
                // bytes and then returns the body from its beginning. Marking less would make the
                // loop spin on the same bytes.
                body.AdvanceTo(read.Buffer.Start, read.Buffer.End);
            }
        }
        catch (OperationCanceledException) when (patience.IsCancellationRequested)
        {
            throw new BadHttpRequestException("The request takes too long to arrive.", StatusCodes.Status408RequestTimeout);
        }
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
            Host = request.Host.Value,
            IsSecure = request.IsHttps,
            Client = context.Connection.RemoteIpAddress,
        };
    }
}
