using System.Net;
using System.Net.Sockets;

namespace Platform;

/// <summary>
/// Without encryption a request may reach this machine and the private network around it, and nothing else. What counts is the address
/// that is really called: a name can lead anywhere, and elsewhere tomorrow.
/// </summary>
public static class Nearby
{
    static readonly IPNetwork[] networks =
    [
        .. new[] { "127.0.0.0/8", "10.0.0.0/8", "172.16.0.0/12", "192.168.0.0/16", "169.254.0.0/16", "::1/128", "fc00::/7", "fe80::/10" }.Select(static text => IPNetwork.Parse(text)),
    ];

    public static bool Has(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        return Array.Exists(networks, network => network.Contains(address));
    }

    /// <summary>Whether an address in a setting may be one of these. A name shows only when it is called.</summary>
    public static bool MayHave(Uri address) => address.HostNameType == UriHostNameType.Dns || IPAddress.TryParse(address.DnsSafeHost, out var ip) && Has(ip);

    /// <summary>Calls the first address nearby that a name has.</summary>
    /// <exception cref="IOException">It has none.</exception>
    public static async ValueTask<Stream> Connect(SocketsHttpConnectionContext call, CancellationToken patience)
    {
        var found = await Dns.GetHostAddressesAsync(call.DnsEndPoint.Host, patience).ConfigureAwait(false);
        var near = Array.FindAll(found, Has);
        if (near.Length == 0) throw new IOException("the address is not secure: outside this machine's own network only https is used");
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(near, call.DnsEndPoint.Port, patience).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
