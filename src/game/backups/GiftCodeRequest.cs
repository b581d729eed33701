using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Asks the service which reward a gift code brings. The service decides whether a code can be used again. If the answer gets lost, because the connection failed
/// or the player gave up, he can ask again: the mark that is sent with the code shows the service that he is the same player. The mark is deleted when his gold is saved.
/// </summary>
public static class GiftCodeRequest
{
    /// <summary>The lowest and the highest class of reward that the service can answer.</summary>
    public const int LeastClass = 3, MostClass = 7;

    /// <summary>Stands in place of the medals when the code was already used.</summary>
    public const int Used = -1;

    /// <summary>The gold medals for each class of reward, beginning with the lowest.</summary>
    static readonly int[] medals = [20, 50, 100, 500, 3000];

    /// <summary>Codes whose gold the player has, but which is not yet saved. If the game ends before that, the next run needs their marks.</summary>
    static readonly HashSet<string> paid = [];

    static void Reset() => paid.Clear();

    /// <summary>Saves a mark for a code before the code is sent. Without the mark, the code could be used up without a reward.</summary>
    /// <returns>True when the code can be sent.</returns>
    public static bool Mark(string code)
    {
        var (preferences, key) = (World.Current.Preferences, KeyOf(code));
        if (!preferences.Has(key)) preferences.Set(key, TypedCode.New());
        return preferences.Save();
    }

    /// <param name="answer">Called with the gold medals: 0 for a wrong code, <see cref="Used"/> for a used one, null without an answer. Call <see cref="Forget"/> once the gold is saved.</param>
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

    /// <summary>Deletes the mark of a code, because its reward is safely saved.</summary>
    public static void Forget(string code)
    {
        var key = KeyOf(code);
        paid.Remove(key);
        World.Current.Preferences.Remove(key);
        World.Current.Preferences.Save();
    }

    /// <summary>The key under which the mark of a code is stored. It contains a digest, because the code itself is stored nowhere.</summary>
    static string KeyOf(string code) => "gift." + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(TypedCode.Read(code) ?? code)))[..16];

    /// <summary>The reward in the service's answer. Null for anything else, such as the login page of a public network.</summary>
    static int? MedalsIn(string answer) => answer switch
    {
        BackupProtocol.Wrong => 0,
        BackupProtocol.Used => Used,
        _ => int.TryParse(answer, NumberStyles.None, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= LeastClass and <= MostClass ? medals[rewardClass - LeastClass] : null,
    };
}
