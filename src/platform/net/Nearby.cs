using System.Net;
using System.Net.Sockets;

namespace Platform;

/// <summary>
/// The addresses of this machine and of the private network around it. Only these may be called without encryption. The address that
/// is really called is checked, because a name can lead anywhere, and tomorrow to another place.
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

    /// <summary>True when an address in a setting may belong to the private network. A name always may: its address is checked when it is called.</summary>
    public static bool MayHave(Uri address) => address.HostNameType == UriHostNameType.Dns || IPAddress.TryParse(address.DnsSafeHost, out var ip) && Has(ip);

    /// <summary>Connects to the first address in the private network that a name leads to.</summary>
    /// <exception cref="IOException">The name leads to no address in the private network.</exception>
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
