using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Petalwheel.Server.Doors;

/// <summary>Leaves room for others: so many connections from one household are answered, and more are closed.</summary>
sealed class Neighbours(IPAddress? proxy)
{
    const int Most = 50;

    readonly Dictionary<IPAddress, int> open = [];

    public ConnectionDelegate Count(ConnectionDelegate next) => async connection =>
    {
        if (connection.RemoteEndPoint is not IPEndPoint { Address: var client } || client.Equals(proxy) || Household.Of(client) is not { } household)
        {
            await next(connection);
            return;
        }

        if (!Enter(household))
        {
            connection.Abort();
            return;
        }

        try
        {
            await next(connection);
        }
        finally
        {
            Leave(household);
        }
    };

    bool Enter(IPAddress household)
    {
        lock (open)
        {
            var count = open.GetValueOrDefault(household);
            if (count == Most)
                return false;

            open[household] = count + 1;
            return true;
        }
    }

    void Leave(IPAddress household)
    {
        lock (open)
        {
            if (--open[household] == 0)
                open.Remove(household);
        }
    }
}
