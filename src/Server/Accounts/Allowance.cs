using System.Net;
using System.Net.Sockets;

namespace Petalwheel.Server.Accounts;

/// <summary>Lets everyone do something so many times at once, and then again as time passes.</summary>
/// <param name="seconds">How long each time counts.</param>
sealed class Allowance<T>(ServerClock clock, int atOnce, int seconds) where T : notnull
{
    const int Many = 10_000;

    /// <summary>Until when counts what somebody has done.</summary>
    readonly Dictionary<T, long> taken = [];

    public bool Take(T who)
    {
        lock (taken)
        {
            var now = clock.Now;
            var longest = now + (long)atOnce * seconds;
            var until = Math.Clamp(taken.GetValueOrDefault(who), now, longest) + seconds;
            if (until > longest)
                return false;

            taken[who] = until;
            if (taken.Count > Many && taken.Count % Many == 1)
                Forget(now);

            return true;
        }
    }

    /// <summary>What somebody has done so far no longer counts.</summary>
    public void Clear(T who)
    {
        lock (taken)
            taken.Remove(who);
    }

    void Forget(long now)
    {
        foreach (var who in taken.Where(entry => entry.Value <= now).Select(static entry => entry.Key).ToList())
            taken.Remove(who);
    }
}

/// <summary>Who is behind an address, for limits that hold for all who share it.</summary>
static class Household
{
    const int NetworkBytes = 8;

    /// <summary>The address, or of IPv6 the network, for a household has a whole one; null for this machine, which has no limits.</summary>
    public static IPAddress? Of(IPAddress? client)
    {
        if (client is null || IPAddress.IsLoopback(client))
            return null;

        if (client.AddressFamily != AddressFamily.InterNetworkV6)
            return client;

        if (client.IsIPv4MappedToIPv6)
            return Of(client.MapToIPv4());

        var network = client.GetAddressBytes();
        network.AsSpan(NetworkBytes).Clear();
        return new IPAddress(network);
    }
}
