namespace Petalwheel.Server.Requests;

/// <summary>
/// Lets the requests of one account through one by one, in the order they came: a client that gave up waiting and asks
/// again finds its first request answered.
/// </summary>
sealed class AccountLine(bool inline)
{
    public const int Longest = 32;

    readonly Lock gate = new();
    Queue<TaskCompletionSource>? waiting;
    bool taken;

    /// <summary>Waits for its turn; false when too many wait already.</summary>
    public ValueTask<bool> Enter()
    {
        lock (gate)
        {
            if (!taken)
            {
                taken = true;
                return new(true);
            }
            waiting ??= [];
            if (waiting.Count == Longest)
                return new(false);

            var turn = new TaskCompletionSource(inline ? TaskCreationOptions.None : TaskCreationOptions.RunContinuationsAsynchronously);
            waiting.Enqueue(turn);
            return Wait(turn.Task);
        }
    }

    static async ValueTask<bool> Wait(Task turn)
    {
        await turn;
        return true;
    }

    public void Leave()
    {
        TaskCompletionSource? next = null;
        lock (gate)
            taken = waiting?.TryDequeue(out next) ?? false;
        next?.SetResult();
    }
}
