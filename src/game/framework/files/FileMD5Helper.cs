using System.Security.Cryptography;

/// <summary>Digests by which services recognise a file. They give no protection against attacks.</summary>
[Outside]
public static class FileMD5Helper
{
    /// <summary>The digest of a file: 32 digits with capital letters. Empty when the file cannot be read.</summary>
    public static string GenerateFileMD5Upper(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            return byteArrayToString(MD5.HashData(file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return "";
        }
    }

    public static string byteArrayToString(byte[] bytes) => Convert.ToHexString(bytes);
}
