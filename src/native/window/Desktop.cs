using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Native;

/// <summary>What the game asks of the system around it, with a window or without.</summary>
public static class Desktop
{
    /// <summary>The language that the player's system speaks, such as "de", "pt-BR" or "zh-TW". "en" when it does not tell.</summary>
    public static unsafe string PreferredLanguage()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        if (locales == null) return "en";
        try
        {
            if (count == 0 || Marshal.PtrToStringUTF8((nint)locales[0]->language) is not { Length: > 0 } language) return "en";
            var country = Marshal.PtrToStringUTF8((nint)locales[0]->country);
            return string.IsNullOrEmpty(country) ? language : $"{language}-{country}";
        }
        finally
        {
            SDL_free(locales);
        }
    }

    /// <summary>Opens a page in the system's browser. Only http and https; anything else is refused with false.</summary>
    public static bool OpenWebPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https" && SDL_OpenURL(page.AbsoluteUri);
}
