using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// Limits how many calls at a time and how many new accounts a day come from one internet address, so that one caller cannot block all
/// others.
/// </summary>
sealed class Callers(Func<DateTimeOffset> clock)
{
    /// <summary>The most calls at a time, and new accounts a day, from one internet address. High, because a whole club may share one.</summary>
    public const int MostCalls = 40, MostNewAccounts = 40;

    readonly ConcurrentDictionary<IPAddress, int> calls = [], newAccounts = [];
    readonly Lock midnight = new();
    DateOnly day;

    /// <summary>The internet address that a request comes from. For a proxy on this machine, it is the address that the proxy names.</summary>
    public static IPAddress Of(HttpContext call)
    {
        var near = call.Connection.RemoteIpAddress ?? IPAddress.None;
        // The proxy writes the last address in this list. All others may be invented by the caller.
        return IPAddress.IsLoopback(near) && IPAddress.TryParse(call.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim(), out var player) ? player : near;
    }

    /// <summary>Counts a new call from an address; false if it has too many already. After true, <see cref="End"/> must follow.</summary>
    public bool Begin(IPAddress caller) => Take(calls, caller, MostCalls);

    public void End(IPAddress caller) => GiveBack(calls, caller);

    /// <summary>Takes one of the new accounts that an address may open today; false if none is left.</summary>
    public bool MayOpenAccount(IPAddress caller)
    {
        // Many calls may come together at midnight. The lock lets one of them clear the old day's numbers before any is counted.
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

    /// <summary>The upload opened no account, so it does not count for the caller's limit.</summary>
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

    /// <summary>The address by which a caller is counted. For IPv6 only the network part, because one customer has many addresses.</summary>
    static IPAddress Whole(IPAddress caller)
    {
        if (caller.IsIPv4MappedToIPv6) return caller.MapToIPv4();
        if (caller.AddressFamily != AddressFamily.InterNetworkV6) return caller;
        var bytes = caller.GetAddressBytes();
        bytes.AsSpan(8).Clear();
        return new(bytes);
    }
}
