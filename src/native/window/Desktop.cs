using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>What the game asks of the system around it, with a window or without.</summary>
public static partial class Desktop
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

    /// <summary>Tells something in a box of the system's own and waits until it has been read.</summary>
    public static unsafe void Tell(string title, string text)
    {
        // Whoever starts the game from within an archive has nothing but the program: then SDL is missing, too.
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

    /// <summary>Lets a window of another program come to the front: Windows allows it only to the program that the player has just used, or that this one names.</summary>
    public static void GiveWay()
    {
        const uint anybody = uint.MaxValue;
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(anybody);
    }

    /// <summary>Writes to the console from which the program was started. On Windows one that opens windows has none otherwise.</summary>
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
