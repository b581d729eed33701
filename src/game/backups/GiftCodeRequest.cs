using System.Globalization;

/// <summary>Asks the service what a gift code brings. The service decides whether it may be used again; here nothing of it is remembered.</summary>
public static class GiftCodeRequest
{
    /// <summary>The classes with which the service answers.</summary>
    public const int LeastClass = 3, MostClass = 7;

    /// <summary>Gold medals for each.</summary>
    static readonly int[] medals = [20, 50, 100, 500, 3000];

    /// <param name="answer">Told the gold medals; 0 when the code is not right, none when nobody answers.</param>
    public static IEnumerator<Wait> Send(string code, Action<int?> answer)
    {
        var fields = new OrderedDictionary<string, string> { ["pf"] = "ios", ["pkg"] = World.Current.Host.PackageName, ["code"] = code };
        return HttpUtils.GET(BackupPlace.Address + BackupProtocol.Gift, fields, (state, data) => answer(state == 1 ? MedalsIn(data) : null));
    }

    static int MedalsIn(string answer) =>
        !answer.Contains("error") && int.TryParse(answer, CultureInfo.InvariantCulture, out var rewardClass) && rewardClass is >= LeastClass and <= MostClass ? medals[rewardClass - LeastClass] : 0;
}
