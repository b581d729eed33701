using System.Reflection;

namespace Platform;

/// <summary>Facts and functions of the desktop that the game runs on. It is no phone, no editor and no shop's own player: "any other platform".</summary>
public class Host
{
    public string Version { get; init; } = Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0.0";

    public string PackageName { get; init; } = "vorn";

    /// <summary>The desktop's language as a tag such as "de" or "zh-TW".</summary>
    public string Language { get; set; } = SystemLanguage();

    public IEventLog Events { get; init; } = new EventLog();

    /// <summary>Who pays for shop entries; the game puts its own way here.</summary>
    public IPayment Payment { get; set; } = new NoPayment();

    /// <summary>Who shows something that pays whoever watches it; the game puts its own way here.</summary>
    public IAds Ads { get; set; } = new NoAds();
    public ISocialNetwork Friends { get; init; } = new NoSocialNetwork();
    public IGamesService Games { get; init; } = new NoGamesService();

    /// <summary>Opens a page in the player's browser; web addresses only.</summary>
    public virtual bool OpenPage(string address) => Native.Desktop.OpenWebPage(address);

    /// <summary>The system clipboard; a window puts its own here.</summary>
    public Action<string> CopyText { get; set; } = static _ => { };
    public Action<byte[]> CopyPicture { get; set; } = static _ => { };
    public Func<string> PasteText { get; set; } = static () => "";

    /// <summary>Whether the game fills the screen, and the wish that it does; a window puts its own here.</summary>
    public Func<bool> FillsScreen { get; set; } = static () => false;
    public Action<bool> FillScreen { get; set; } = static _ => { };

    /// <summary>With one fixed culture the runtime no longer tells the desktop's language, so the environment is asked.</summary>
    static string SystemLanguage()
    {
        foreach (var name in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(name) is { Length: > 1 } value && value is not ("C" or "POSIX") && !value.StartsWith("C.", StringComparison.Ordinal))
                return value.Split('.', '@')[0].Replace('_', '-');
        return Native.Desktop.PreferredLanguage();
    }
}
