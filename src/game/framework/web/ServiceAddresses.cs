using System.Xml.Linq;

/// <summary>
/// Where the game's web services are, from "settings/services.xml". A service without an address is not asked.
/// Addresses must be secure, except on this very machine.
/// </summary>
public static class ServiceAddresses
{
    static XElement? settings;

    /// <summary>The base address of the service that tells the date.</summary>
    public static string ServerTime => Of("serverTime");

    /// <summary>The base address of the service that keeps backups and knows gift codes.</summary>
    public static string Backup => Of("backup");

    /// <summary>The game's page, and where its players talk.</summary>
    public static string Page => Of("page");
    public static string Chat => Of("chat");

    /// <summary>Short films for players in China, pictures for all others, and where everybody can complain.</summary>
    public static string Video => Of("video");
    public static string Photos => Of("photos");
    public static string Forum => Of("forum");

    /// <summary>Where players say what they think of the game: by stars, and by answers to its questions.</summary>
    public static string Rating => Of("rating");
    public static string Feedback => Of("feedback");

    /// <summary>Takes other addresses for this run, written as in the file: for tests, and to look at screens that would lead nowhere.</summary>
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
