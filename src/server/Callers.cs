using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>Sees to it that one caller cannot take everybody's place: so many calls at a time and new accounts a day are his.</summary>
sealed class Callers(Func<DateTimeOffset> clock)
{
    /// <summary>A club behind one address is one caller.</summary>
    public const int MostCalls = 40, MostNewAccounts = 40;

    readonly ConcurrentDictionary<IPAddress, int> calls = [], newAccounts = [];
    readonly Lock midnight = new();
    DateOnly day;

    /// <summary>Who calls: behind a proxy on this machine the one for whom it does.</summary>
    public static IPAddress Of(HttpContext call)
    {
        var near = call.Connection.RemoteIpAddress ?? IPAddress.None;
        // Only the last address is the proxy's own word; whatever stands before it anybody may have written.
        return IPAddress.IsLoopback(near) && IPAddress.TryParse(call.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim(), out var player) ? player : near;
    }

    /// <summary>Begins a call, unless this caller has too many already. Whoever begins one ends it.</summary>
    public bool Begin(IPAddress caller) => Take(calls, caller, MostCalls);

    public void End(IPAddress caller) => GiveBack(calls, caller);

    /// <summary>Takes one of the day's new accounts, if there is any left.</summary>
    public bool MayOpenAccount(IPAddress caller)
    {
        // Of many who come at the turn of a day one begins it, and before the first of them is counted.
        lock (midnight)
        {
            var today = DateOnly.FromDateTime(clock().Date);
            if (today != day)
            {
                day = today;
                newAccounts.Clear();
            }
            return Take(newAccounts, caller, MostNewAccounts);
        }
    }

    /// <summary>It came to nothing.</summary>
    public void NoAccountOpened(IPAddress caller) => GiveBack(newAccounts, caller);

    static bool Take(ConcurrentDictionary<IPAddress, int> counts, IPAddress caller, int most)
    {
        if (counts.AddOrUpdate(Whole(caller), 1, static (_, count) => count + 1) <= most) return true;
        GiveBack(counts, caller);
        return false;
    }

    static void GiveBack(ConcurrentDictionary<IPAddress, int> counts, IPAddress caller)
    {
        if (counts.AddOrUpdate(Whole(caller), 0, static (_, count) => Math.Max(0, count - 1)) == 0) counts.TryRemove(new(Whole(caller), 0));
    }

    /// <summary>Whoever has one address of the new kind has a whole network of them.</summary>
    static IPAddress Whole(IPAddress caller)
    {
        if (caller.IsIPv4MappedToIPv6) return caller.MapToIPv4();
        if (caller.AddressFamily != AddressFamily.InterNetworkV6) return caller;
        var bytes = caller.GetAddressBytes();
        bytes.AsSpan(8).Clear();
        return new(bytes);
    }
}
