using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Asks the service what a gift code brings. The service decides whether it may be used again. An answer that never came, because the line was cut or
/// the player gave up, is not lost: until there is one, he asks for that code under the same mark, and is told again.
/// </summary>
public static class GiftCodeRequest
{
    /// <summary>The classes with which the service answers.</summary>
    public const int LeastClass = 3, MostClass = 7;

    /// <summary>Gold medals for each.</summary>
    static readonly int[] medals = [20, 50, 100, 500, 3000];

    /// <param name="answer">Told the gold medals; 0 when the code is not right, none when nobody answers.</param>
    public static IEnumerator<Wait> Send(string code, Action<int?> answer)
    {
        var (preferences, key) = (World.Current.Preferences, KeyOf(code));
        if (!preferences.Has(key))
        {
            preferences.Set(key, TypedCode.New());
            preferences.Save();
        }
        var fields = new OrderedDictionary<string, string> { ["pf"] = "ios", ["pkg"] = World.Current.Host.PackageName, ["code"] = code, ["mark"] = preferences.Get(key, "") };
        return HttpUtils.GET(BackupPlace.Address + BackupProtocol.Gift, fields, (state, data) =>
        {
            var isAnswered = state == 1 && data.Trim() != BackupProtocol.Busy;
            // It goes from the disk when the gift is stored.
            if (isAnswered) preferences.Remove(key);
            answer(isAnswered ? MedalsIn(data) : null);
        });
    }

    /// <summary>The code itself is written nowhere.</summary>
    static string KeyOf(string code) => "gift." + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(TypedCode.Read(code) ?? code)))[..16];

    static int MedalsIn(string answer) =>
        !answer.Contains("error") && int.TryParse(answer, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= LeastClass and <= MostClass ? medals[rewardClass - LeastClass] : 0;
}
