using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>Gift codes that work once. A code itself lies nowhere: its file is named after a digest and holds what it brings.</summary>
public sealed class GiftCodeStore(string folder)
{
    const string Ending = ".gift", UsedEnding = ".used";

    /// <summary>The length of a gift's text is its class times this, filled with zeros. Damage would have to change the number and the length together.</summary>
    const int DigitsForEach = 8;

    /// <summary>Whether there has ever been a code here.</summary>
    public bool Exists => Directory.Exists(folder) && Directory.EnumerateFiles(folder, $"*{Ending}*").Any();

    /// <returns>The new code.</returns>
    public string Make(int rewardClass)
    {
        Directory.CreateDirectory(folder);
        var code = TypedCode.New();
        SafeFile.Write(PathOf(code), Encoding.ASCII.GetBytes(TextOf(rewardClass)));
        return code;
    }

    /// <summary>
    /// What stands in the file of a gift. The zeros before the number are its checksum: each class has its own count of them, so no turned bit and no cut makes
    /// another class of it. Games and servers from before know only a number, and zeros do not change one.
    /// </summary>
    static string TextOf(int rewardClass) => rewardClass.ToString(CultureInfo.InvariantCulture).PadLeft(rewardClass * DigitsForEach, '0');

    /// <exception cref="IOException">The file is damaged, or cannot be read now.</exception>
    static int ClassIn(string file)
    {
        var text = Encoding.ASCII.GetString(HeldFile.Read(file));
        var isClass = int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= GiftCodeRequest.LeastClass and <= GiftCodeRequest.MostClass;
        // Gifts from before have the number alone.
        return isClass && (text.Length == 1 || text == TextOf(rewardClass)) ? rewardClass : throw new IOException($"{file} is damaged");
    }

    /// <summary>0 for a code that has brought its gift already.</summary>
    public const int Used = 0;

    /// <summary>What a code brings, the first time that it is asked for; none for what is no code.</summary>
    /// <exception cref="IOException">The gift cannot be read now, and is not used up.</exception>
    /// <param name="mark">Whoever asks again under the same mark has never had the answer, and is told it again. Nobody else is.</param>
    public int? Take(string typed, string mark = "")
    {
        if (TypedCode.Read(typed) is not { } code) return null;
        var path = PathOf(code);
        var taken = $"{path}.{DigestOf(mark.Length > 0 ? mark : TypedCode.New())}{UsedEnding}";
        try
        {
            // A damaged one stays where it is.
            ClassIn(path);
            // Of two who come at once only one can move it.
            SafeFile.Move(path, taken);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // It was taken before, perhaps by himself.
            if (!File.Exists(taken)) return Directory.Exists(folder) && Directory.EnumerateFiles(folder, $"{Path.GetFileName(path)}.*").Any() ? Used : null;
        }
        return ClassIn(taken);
    }

    string PathOf(string code) => Path.Combine(folder, DigestOf(code) + Ending);

    static string DigestOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
