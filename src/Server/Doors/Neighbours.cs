/*
 * Wraps a connection delegate so that each client address holds a place in one shared Crowd for as
 * long as its connection lasts. Connections that get no place are aborted; those from the proxy or
 * without an IP address pass uncounted.
 */
using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Petalwheel.Server.Doors;

/// <summary>Leaves room for others: so many connections from one household are answered, and more are closed.</summary>
sealed class Neighbours(IPAddress? proxy)
{
    readonly Crowd connections = new(most: 50);

    public ConnectionDelegate Count(ConnectionDelegate next) => async connection =>
    {
        var client = (connection.RemoteEndPoint as IPEndPoint)?.Address;
        // Otherwise one IPv4 client could count under two forms, and a proxy given as IPv4 would
        // not be recognised.
        if (client is { IsIPv4MappedToIPv6: true })
            client = client.MapToIPv4();

        if (client is null || client.Equals(proxy))
        {
            await next(connection);
            return;
        }

        if (!connections.Enter(client))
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
            connections.Leave(client);
        }
    };
}
