using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The code of a saved battle. It stays the same from the first save to the battle's end, and the player's file lists the codes of battles that are over.
/// So it does not matter when the file of such a battle is deleted.
/// </summary>
public sealed partial class BoardData
{
    const int CodeLetters = 12;

    static ReadOnlySpan<byte> CodeMark => "code"u8;

    /// <summary>The bytes that a mark and a code take, at the end of the file but before the checksum.</summary>
    static int CodeBytes => CodeMark.Length + CodeLetters;

    /// <summary>The code of this battle; null until it is saved for the first time.</summary>
    public string? Code { get; set; }

    /// <summary>Finds the code of a saved battle at the end of its file. Older games wrote none: the digest of such a file is its code.</summary>
    public static string CodeIn(Stream file)
    {
        var end = new byte[Math.Min(CodeBytes + Checksum.Length, file.Length)];
        file.Seek(-end.Length, SeekOrigin.End);
        file.ReadExactly(end);
        if (end.AsSpan().StartsWith(CodeMark)) return Encoding.ASCII.GetString(end, CodeMark.Length, CodeLetters);
        file.Position = 0;
        return Convert.ToHexString(SHA256.HashData(file))[..CodeLetters];
    }

    /// <summary>The battle as a saved battle: a level file with a code and a checksum at its end.</summary>
    public byte[] ToSavedBattle() => Checksum.Close(WithLength([.. ToBytes(), .. CodeMark, .. Encoding.ASCII.GetBytes(Code ??= TypedCode.New())]));

    /// <summary>Takes the code off a file whose checksum is gone, because a group of a later version may follow where it stands.</summary>
    /// <returns>The code; null if the file has none.</returns>
    static string? TakeOffCode(ref byte[] file)
    {
        var length = file.Length - CodeBytes;
        if (length < sizeof(int) || !file.AsSpan(length).StartsWith(CodeMark)) return null;
        var code = Encoding.ASCII.GetString(file, length + CodeMark.Length, CodeLetters);
        file = WithLength(file[..length]);
        return code;
    }

    /// <summary>Writes the length of the file's only block at its beginning. Older games skip the code because it belongs to that block.</summary>
    static byte[] WithLength(byte[] file)
    {
        BitConverter.TryWriteBytes(file, file.Length - sizeof(int));
        return file;
    }
}
