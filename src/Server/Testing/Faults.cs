namespace Petalwheel.Server.Testing;

/// <summary>What can go wrong between a client and its server.</summary>
public enum FaultKind
{
    None,

    /// <summary>The answer takes <see cref="Fault.Value"/> milliseconds longer.</summary>
    Slow,

    /// <summary>Nothing is done and no answer comes until the client hangs up.</summary>
    TimeoutBefore,

    /// <summary>All is done, but no answer comes until the client hangs up.</summary>
    TimeoutAfter,
    Http500,
    Disconnect,

    /// <summary>Nothing is done; the answer has the code <see cref="Fault.Value"/>.</summary>
    Code,

    /// <summary>The session has ended: the client must log in again.</summary>
    ExpireSession,

    /// <summary>All is done, but the answer is no JSON.</summary>
    Garbage,

    /// <summary>The answer's byte lists cannot be unpacked.</summary>
    BadGzip,

    /// <summary>A content file breaks off in the middle.</summary>
    HalfFile,
}

public readonly record struct Fault(FaultKind Kind, int Value = 0)
{
    public static implicit operator Fault(FaultKind kind) => new(kind);
}

/// <summary>Makes requests fail on purpose, to see what the game makes of it.</summary>
public sealed class Faults
{
    /// <summary>In place of a request's name: all of them.</summary>
    public const string All = "*";

    /// <summary>In place of a request's name: the content files.</summary>
    public const string Assets = "assets";

    readonly Lock gate = new();
    readonly Dictionary<string, (Fault Fault, int Left)> planned = [];
    volatile bool any;

    /// <summary>Spoils the next requests of a name, or all until <see cref="Clear"/>.</summary>
    public void Plan(string request, Fault fault, int times = int.MaxValue)
    {
        lock (gate)
        {
            planned[request] = (fault, times);
            any = true;
        }
    }

    public void Clear()
    {
        lock (gate)
        {
            planned.Clear();
            any = false;
        }
    }

    /// <summary>How many requests were spoilt so far.</summary>
    public int Taken { get; private set; }

    internal Fault Take(string request)
    {
        if (!any)
            return default;
        lock (gate)
        {
            var name = planned.ContainsKey(request) ? request : All;
            if (!planned.TryGetValue(name, out var plan))
                return default;
            if (plan.Left == 1)
                planned.Remove(name);
            else if (plan.Left < int.MaxValue)
                planned[name] = plan with { Left = plan.Left - 1 };
            Taken++;
            return plan.Fault;
        }
    }
}
