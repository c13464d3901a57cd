/*
 * Checks how many connections Neighbours lets one household hold open at once. Counted connections
 * stay open until the test ends them together, and then one more must get through.
 */
using System.Net;
using Microsoft.AspNetCore.Connections;
using Petalwheel.Server.Doors;

namespace Petalwheel.Server.Tests.Doors;

public class NeighbourTests
{
    /// <summary>
    /// A hundred different IPv4 addresses all pass, one address gets 50, and IPv6 addresses that
    /// differ only in their last group share 50. Loopback and the proxy are not limited, even with
    /// the proxy written as an IPv6-mapped address.
    /// </summary>
    [Theory]
    [InlineData("192.0.2.{0}", 100)]
    [InlineData("192.0.2.7", 50)]
    [InlineData("2001:db8::{0}", 50)]
    [InlineData("127.0.0.1", 100)]
    [InlineData("198.51.100.1", 100)]
    [InlineData("::ffff:198.51.100.1", 100)]
    public async Task One_household_leaves_room_for_others(string addresses, int answered)
    {
        var (open, end) = (0, new TaskCompletionSource());
        var door = new Neighbours(proxy: IPAddress.Parse("198.51.100.1")).Count(_ =>
        {
            open++;
            return end.Task;
        });

        var first = Enumerable.Range(1, 100).Select(number => door(From(number))).ToList();
        Assert.Equal(answered, open);
        end.SetResult();
        await Task.WhenAll(first);
        await door(From(1));
        Assert.Equal(answered + 1, open);

        DefaultConnectionContext From(int number) => new() { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(string.Format(addresses, number)), 5000) };
    }
}
