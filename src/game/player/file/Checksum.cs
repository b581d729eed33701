using System.Security.Cryptography;

/// <summary>
/// Closes important files with a mark and a checksum of everything before it. Both are taken off before the file is read, so that later versions
/// of the game can add groups of values at its end, and older versions can skip them.
/// </summary>
static class Checksum
{
    const int SumBytes = 16;

    static ReadOnlySpan<byte> Mark => "checksum"u8;

    /// <summary>How many bytes the mark and the checksum take.</summary>
    public static int Length => Mark.Length + SumBytes;

    /// <summary>Adds a checksum to the content of a file.</summary>
    public static byte[] Close(byte[] image) => [.. image, .. Mark, .. SumOf(image)];

    /// <summary>Takes the checksum off the content of a file, and tells whether it is right.</summary>
    public static ChecksumState Open(ref byte[] image)
    {
        var length = image.Length - Length;
        if (length < 0 || !image.AsSpan(length, Mark.Length).SequenceEqual(Mark)) return ChecksumState.Missing;
        var sum = image[^SumBytes..];
        image = image[..length];
        return SumOf(image).SequenceEqual(sum) ? ChecksumState.Right : ChecksumState.Wrong;
    }

    /// <summary>True when a file has a checksum, and it is right.</summary>
    public static bool IsRight(byte[] image) => Open(ref image) == ChecksumState.Right;

    static ReadOnlySpan<byte> SumOf(byte[] image) => SHA256.HashData(image).AsSpan(0, SumBytes);
}

enum ChecksumState
{
    /// <summary>The file has no checksum, because an older version of the game wrote it.</summary>
    Missing,
    Right,
    Wrong,
}
