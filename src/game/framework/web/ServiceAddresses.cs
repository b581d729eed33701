using System.Xml.Linq;

/// <summary>
/// The addresses of the game's web services, from "settings/services.xml". A service without an address is never called.
/// An address must be secure, except on this computer and in its private network.
/// </summary>
public static class ServiceAddresses
{
    static XElement? settings;

    /// <summary>The base address of the server that tells today's date.</summary>
    public static string ServerTime => Of("serverTime");

    /// <summary>The base address of the server that keeps backups and knows gift codes.</summary>
    public static string Backup => Of("backup");

    /// <summary>The address of the game's own page.</summary>
    public static string Page => Of("page");
    /// <summary>The address where the game's players talk with each other.</summary>
    public static string Chat => Of("chat");

    /// <summary>The address of short films, for players in China.</summary>
    public static string Video => Of("video");
    /// <summary>The address of pictures, for players outside China.</summary>
    public static string Photos => Of("photos");
    /// <summary>The address of the game's forum.</summary>
    public static string Forum => Of("forum");

    /// <summary>The address where players rate the game with stars.</summary>
    public static string Rating => Of("rating");
    /// <summary>The address to which players can send answers to questions about the game.</summary>
    public static string Feedback => Of("feedback");

    /// <summary>Replaces all addresses for this run, written as in the settings file. For tests, and for developers who look at screens that would otherwise lead nowhere.</summary>
    internal static void Use(string addresses) => settings = XElement.Parse($"<services {addresses}/>");

    static string Of(string service)
    {
        settings ??= World.Current.Resources.Text("settings/services") is { } xml ? XElement.Parse(xml) : new("services");
        var address = settings.Attribute(service)?.Value.TrimEnd('/') ?? "";
        if (address.Length == 0 || WebRequest.IsSafe(address)) return address;
        World.Current.Log.WarnOnce($"settings/services: the address of \"{service}\" is not secure and is not used");
        return "";
    }

    static void Reset() => settings = null;
}
