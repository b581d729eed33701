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

    /// <summary>What a code brings, the first time that it is asked for.</summary>
    public int? Take(string typed)
    {
        if (TypedCode.Read(typed) is not { } code || PathOf(code) is var path && !File.Exists(path)) return null;
        try
        {
            // Of two who come at once only one can move it.
            File.Move(path, path + UsedEnding);
        }
        catch (IOException)
        {
            return null;
        }
        return int.TryParse(File.ReadAllText(path + UsedEnding), NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) ? rewardClass : null;
    }

    string PathOf(string code) => Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(code)))[..32] + Ending);
}
