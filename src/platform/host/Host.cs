using System.Reflection;

namespace Platform;

/// <summary>The desktop on which the game runs: its language, browser and clipboard, and services such as payment.</summary>
public class Host
{
    public string Version { get; init; } = Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0.0";

    public string PackageName { get; init; } = "vorn";

    /// <summary>The desktop's language as a tag such as "de" or "zh-TW".</summary>
    public string Language { get; set; } = SystemLanguage();

    public IEventLog Events { get; init; } = new EventLog();

    /// <summary>The service that sells shop entries. The game replaces it with its own.</summary>
    public IPayment Payment { get; set; } = new NoPayment();

    /// <summary>The service that shows something for which the player gets a reward. The game replaces it with its own.</summary>
    public IAds Ads { get; set; } = new NoAds();
    public ISocialNetwork Friends { get; init; } = new NoSocialNetwork();
    public IGamesService Games { get; init; } = new NoGamesService();

    /// <summary>Opens a page in the player's browser; web addresses only.</summary>
    public virtual bool OpenPage(string address) => Native.Desktop.OpenWebPage(address);

    /// <summary>Copies text to the system clipboard. The window replaces this function.</summary>
    public Action<string> CopyText { get; set; } = static _ => { };
    public Action<byte[]> CopyPicture { get; set; } = static _ => { };
    public Func<string> PasteText { get; set; } = static () => "";

    /// <summary>True when the game fills the screen. The window replaces this function.</summary>
    public Func<bool> FillsScreen { get; set; } = static () => false;
    /// <summary>Switches the full screen on or off. The window replaces this function.</summary>
    public Action<bool> FillScreen { get; set; } = static _ => { };

    /// <summary>The desktop's language. The runtime cannot tell it, because the game runs with one fixed culture, so environment variables are read.</summary>
    static string SystemLanguage()
    {
        foreach (var name in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(name) is { Length: > 1 } value && value is not ("C" or "POSIX") && !value.StartsWith("C.", StringComparison.Ordinal))
                return value.Split('.', '@')[0].Replace('_', '-');
        return Native.Desktop.PreferredLanguage();
    }
}
