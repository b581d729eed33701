using System.Security.Cryptography;

/// <summary>
/// The last bytes of what the player must not lose: a mark and a checksum of all before it. They are no group: taken off before the first is read, so that later versions
/// can add groups, and older ones pass them over.
/// </summary>
static class Checksum
{
    const int SumBytes = 16;

    static ReadOnlySpan<byte> Mark => "checksum"u8;

    /// <summary>The image with its checksum.</summary>
    public static byte[] Close(byte[] image) => [.. image, .. Mark, .. SumOf(image)];

    /// <summary>Takes the checksum off.</summary>
    public static ChecksumState Open(ref byte[] image)
    {
        var length = image.Length - Mark.Length - SumBytes;
        if (length < 0 || !image.AsSpan(length, Mark.Length).SequenceEqual(Mark)) return ChecksumState.Missing;
        var sum = image[^SumBytes..];
        image = image[..length];
        return SumOf(image).SequenceEqual(sum) ? ChecksumState.Right : ChecksumState.Wrong;
    }

    static ReadOnlySpan<byte> SumOf(byte[] image) => SHA256.HashData(image).AsSpan(0, SumBytes);
}

enum ChecksumState
{
    /// <summary>Older games wrote none.</summary>
    Missing,
    Right,
    Wrong,
}
