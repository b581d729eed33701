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
        if (Function("mallopt") is not { } address) return;
        var set = (delegate* unmanaged<int, int, int>)address;
        set(MapThreshold, LargePiece);
        // Without this the library would give back small pieces, too, and ask for them again in the next frame.
        set(TrimThreshold, 2 * LargePiece);
    }

    /// <summary>
    /// Gives back the small pieces that are free now. In an evening they would grow to 60 MB. This takes about 20 ms, so call it on a worker
    /// thread, and only between two scenes.
    /// </summary>
    public static void PiecesGoBack()
    {
        if (Function("malloc_trim") is { } address) ((delegate* unmanaged<nuint, int>)address)(0);
    }

    /// <summary>A function of the C library; <c>null</c> where another library is in use.</summary>
    static nint? Function(string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, name, out var address) ? address : null;
}
