using System.Text;

namespace Petalwheel.Server.Testing;

/// <summary>Carries out the planned faults.</summary>
static class Saboteur
{
    /// <summary>The answer of a request that shall not be carried out; null for one that goes on.</summary>
    public static async ValueTask<Reply?> Before(Call call, Fault fault, ServerClock clock, CancellationToken stopping)
    {
        switch (fault.Kind)
        {
            case FaultKind.Slow:
                await Task.Delay(TimeSpan.FromMilliseconds(fault.Value), clock, CancellationToken.None);
                return null;
            case FaultKind.TimeoutBefore:
                await HangUp(call, stopping);
                return Reply.Lost;
            case FaultKind.Disconnect:
                return Reply.Lost;
            case FaultKind.Http500:
                return Reply.Failed(500);
            case FaultKind.Code:
                return Reply.Refused(fault.Value);
            default:
                return null;
        }
    }

    /// <summary>All is done, but the client may have to hear nothing of it.</summary>
    public static async ValueTask<Reply> Lose(Call call, Reply reply, Fault fault, CancellationToken stopping)
    {
        if (fault.Kind != FaultKind.TimeoutAfter)
            return reply;

        await HangUp(call, stopping);
        return Reply.Lost;
    }

    public static Reply After(Reply reply, Fault fault) => fault.Kind switch
    {
        FaultKind.Garbage => reply.Spoilt("<html>Please log in to this network</html>"u8.ToArray()),
        FaultKind.BadGzip => reply.Spoilt(Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(reply.Body.Span).Replace("[31,139,", "[13,139,"))),
        _ => reply,
    };

    /// <summary>Waits until the client gives up. One that cannot say so has given up.</summary>
    static async Task HangUp(Call call, CancellationToken stopping)
    {
        if (!call.HungUp.CanBeCanceled)
            return;
        var gone = new TaskCompletionSource();
        using var either = CancellationTokenSource.CreateLinkedTokenSource(call.HungUp, stopping);
        using var watch = either.Token.Register(gone.SetResult);
        await gone.Task;
    }
}
