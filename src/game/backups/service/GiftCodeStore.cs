using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>Gift codes that can be used once. The code itself is stored nowhere: its file is named after a digest, and contains the class of the reward.</summary>
public sealed class GiftCodeStore(string folder)
{
    const string Ending = ".gift", UsedEnding = ".used";

    /// <summary>The text of a gift has this many digits for each class. Damage could only go unnoticed if it changed the number and the length together.</summary>
    const int DigitsForEach = 8;

    /// <summary>True when this folder contains gift codes, even if all of them are used.</summary>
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
    /// The text in the file of a gift: the class of its reward with zeros before it. Each class has its own number of zeros, so damage cannot turn one
    /// class into another. Older games and servers read it as a plain number, for which the zeros do not matter.
    /// </summary>
    static string TextOf(int rewardClass) => rewardClass.ToString(CultureInfo.InvariantCulture).PadLeft(rewardClass * DigitsForEach, '0');

    /// <exception cref="IOException">The file is damaged, or cannot be read now.</exception>
    static int ClassIn(string file)
    {
        var text = Encoding.ASCII.GetString(HeldFile.Read(file));
        var isClass = int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= GiftCodeRequest.LeastClass and <= GiftCodeRequest.MostClass;
        // Older files contain only the number, without zeros.
        return isClass && (text.Length == 1 || text == TextOf(rewardClass)) ? rewardClass : throw new IOException($"{file} is damaged");
    }

    /// <summary>The result for a code that was already used.</summary>
    public const int Used = 0;

    /// <summary>The class of the reward for a code, which is used up by this; null if there is no such code.</summary>
    /// <exception cref="IOException">The gift cannot be read now. It is not used up.</exception>
    /// <param name="mark">A mark by which the service recognises the player who used the code. If he asks again because the answer got lost, he gets it again; nobody else does.</param>
    public int? Take(string typed, string mark = "")
    {
        if (TypedCode.Read(typed) is not { } code) return null;
        var path = PathOf(code);
        var taken = $"{path}.{DigestOf(mark.Length > 0 ? mark : TypedCode.New())}{UsedEnding}";
        try
        {
            // Throws an exception if the gift is damaged, so that it is not used up.
            ClassIn(path);
            // If two players use the code at the same moment, only one of them can move the file.
            SafeFile.Move(path, taken);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // The code was used before, or never existed. Only the player who used it gets the same answer again.
            if (!File.Exists(taken)) return Directory.Exists(folder) && Directory.EnumerateFiles(folder, $"{Path.GetFileName(path)}.*").Any() ? Used : null;
        }
        return ClassIn(taken);
    }

    string PathOf(string code) => Path.Combine(folder, DigestOf(code) + Ending);

    static string DigestOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
