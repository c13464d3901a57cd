using System.Net;

namespace Petalwheel.Server.Accounts;

/// <summary>Leaves room for others: only so many from one household are let in at the same time. This machine has no limits.</summary>
sealed class Crowd(int most)
{
    readonly Dictionary<IPAddress, int> inside = [];

    /// <summary>False when the household has to wait. Whoever is let in has to <see cref="Leave"/>.</summary>
    public bool Enter(IPAddress? client)
    {
        if (Household.Of(client) is not { } household)
            return true;

        lock (inside)
        {
            var count = inside.GetValueOrDefault(household);
            if (count == most)
                return false;

            inside[household] = count + 1;
            return true;
        }
    }

    public void Leave(IPAddress? client)
    {
        if (Household.Of(client) is not { } household)
            return;

        lock (inside)
        {
            if (--inside[household] == 0)
                inside.Remove(household);
        }
    }
}
