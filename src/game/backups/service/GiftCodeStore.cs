using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>Gift codes that work once. A code itself lies nowhere: its file is named after a digest and holds what it brings.</summary>
public sealed class GiftCodeStore(string folder)
{
    const string Ending = ".gift", UsedEnding = ".used";

    /// <summary>Whether there has ever been a code here.</summary>
    public bool Exists => Directory.Exists(folder) && Directory.EnumerateFiles(folder, $"*{Ending}*").Any();

    /// <returns>The new code.</returns>
    public string Make(int rewardClass)
    {
        Directory.CreateDirectory(folder);
        var code = TypedCode.New();
        SafeFile.Write(PathOf(code), Encoding.UTF8.GetBytes(rewardClass.ToString(CultureInfo.InvariantCulture)));
        return code;
    }

    /// <summary>0 for a code that has brought its gift already.</summary>
    public const int Used = 0;

    /// <summary>What a code brings, the first time that it is asked for; none for what is no code.</summary>
    /// <param name="mark">Whoever asks again under the same mark has never had the answer, and is told it again. Nobody else is.</param>
    public int? Take(string typed, string mark = "")
    {
        if (TypedCode.Read(typed) is not { } code) return null;
        var path = PathOf(code);
        var taken = $"{path}.{DigestOf(mark.Length > 0 ? mark : TypedCode.New())}{UsedEnding}";
        try
        {
            // Of two who come at once only one can move it.
            File.Move(path, taken);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // It was taken before, perhaps by himself.
            if (!File.Exists(taken)) return Directory.Exists(folder) && Directory.EnumerateFiles(folder, $"{Path.GetFileName(path)}.*").Any() ? Used : null;
        }
        return int.TryParse(File.ReadAllText(taken), NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) ? rewardClass : null;
    }

    string PathOf(string code) => Path.Combine(folder, DigestOf(code) + Ending);

    static string DigestOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
