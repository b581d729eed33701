using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Asks the service what a gift code brings. The service decides whether it may be used again. An answer that never came, because the line was cut or
/// the player gave up, is not lost: until its gold is safe on the disk, he asks for that code under the same mark, and is told again.
/// </summary>
public static class GiftCodeRequest
{
    /// <summary>The classes with which the service answers.</summary>
    public const int LeastClass = 3, MostClass = 7;

    /// <summary>In place of medals: the code has brought them already.</summary>
    public const int Used = -1;

    /// <summary>Gold medals for each.</summary>
    static readonly int[] medals = [20, 50, 100, 500, 3000];

    /// <summary>Codes whose gold is here, but not yet on the disk. Their marks are for the next run, should this one end before.</summary>
    static readonly HashSet<string> paid = [];

    static void Reset() => paid.Clear();

    /// <summary>Before a code is sent. Without its mark on the disk it could be used up for nothing.</summary>
    /// <returns>Whether it can be sent.</returns>
    public static bool Mark(string code)
    {
        var (preferences, key) = (World.Current.Preferences, KeyOf(code));
        if (!preferences.Has(key)) preferences.Set(key, TypedCode.New());
        return preferences.Save();
    }

    /// <param name="answer">Told the gold medals; 0 when the code is not right, <see cref="Used"/>, none when nobody answers. When they are stored <see cref="Forget"/> is called.</param>
    public static IEnumerator<Wait> Send(string code, Action<int?> answer)
    {
        var (preferences, key) = (World.Current.Preferences, KeyOf(code));
        var mark = paid.Contains(key) ? TypedCode.New() : preferences.Get(key, "");
        var fields = new OrderedDictionary<string, string> { ["pf"] = "ios", ["pkg"] = World.Current.Host.PackageName, ["code"] = code, ["mark"] = mark };
        return HttpUtils.GET(BackupPlace.Address + BackupProtocol.Gift, fields, (state, data) =>
        {
            var medals = state == 1 ? MedalsIn(data.Trim()) : null;
            if (medals > 0) paid.Add(key);
            else if (medals != null && !paid.Contains(key)) preferences.Remove(key);
            answer(medals);
        });
    }

    /// <summary>What a code brought is safe on the disk.</summary>
    public static void Forget(string code)
    {
        var key = KeyOf(code);
        paid.Remove(key);
        World.Current.Preferences.Remove(key);
        World.Current.Preferences.Save();
    }

    /// <summary>The code itself is written nowhere.</summary>
    static string KeyOf(string code) => "gift." + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(TypedCode.Read(code) ?? code)))[..16];

    /// <summary>Null for anything else than an answer of the service: a network that wants a login first sends its own page.</summary>
    static int? MedalsIn(string answer) => answer switch
    {
        BackupProtocol.Wrong => 0,
        BackupProtocol.Used => Used,
        _ => int.TryParse(answer, NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= LeastClass and <= MostClass ? medals[rewardClass - LeastClass] : null,
    };
}
