using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Gives the memory of removed pages back to the system. The C library of most Linux systems would keep it for later pieces of that size.
/// Other systems, and Linux with another library, give it back by themselves.
/// </summary>
static unsafe class FreedMemory
{
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>The bytes from which a freed piece goes back at once. Nearly all pages are larger; the sheets on which frames are faded are smaller, and cheaper to keep.</summary>
    const int LargePiece = 2 << 20;

    public static void GoesBack()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "mallopt", out var address)) return;
        var set = (delegate* unmanaged<int, int, int>)address;
        set(MapThreshold, LargePiece);
        // Without this the library would give back small pieces, too, and ask for them again in the next frame.
        set(TrimThreshold, 2 * LargePiece);
    }
}
