using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>What the game asks of the operating system, with a window or without.</summary>
public static partial class Desktop
{
    /// <summary>The language of the player's system, such as "de", "pt-BR" or "zh-TW"; "en" if the system does not tell.</summary>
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

    /// <summary>Opens a web page in the system's browser. Only http and https are allowed; for anything else it returns false.</summary>
    public static bool OpenWebPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https" && SDL_OpenURL(page.AbsoluteUri);

    /// <summary>Shows a message box of the operating system and waits until the player has closed it.</summary>
    public static unsafe void Tell(string title, string text)
    {
        // Windows has a message box without SDL. A player who starts the game from within a zip archive has only the program itself, so SDL is
        // missing.
        if (OperatingSystem.IsWindows())
        {
            const uint isError = 0x10, inFront = 0x10000;
            MessageBox(0, text, title, isError | inFront);
            return;
        }
        fixed (byte* titleBytes = Utf8(title), textBytes = Utf8(text))
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, titleBytes, textBytes, null);

        static byte[] Utf8(string text) => [.. System.Text.Encoding.UTF8.GetBytes(text), 0];
    }

    /// <summary>
    /// Lets another program bring its window to the front. Windows allows that only to the program that the player has just used, or to one
    /// that it permits.
    /// </summary>
    public static void GiveWay()
    {
        const uint anybody = uint.MaxValue;
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(anybody);
    }

    /// <summary>Connects the program to the console from which it was started. On Windows a program with windows has no console otherwise.</summary>
    public static void JoinConsole()
    {
        const uint parent = uint.MaxValue;
        if (OperatingSystem.IsWindows()) AttachConsole(parent);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(uint process);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
