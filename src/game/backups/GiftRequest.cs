/// <summary>Asks the service what a gift code brings, and grants it. One request at a time.</summary>
public sealed class GiftRequest
{
    bool isOnItsWay;

    /// <param name="screen">Where the code was typed. When it closes the request is given up.</param>
    /// <param name="answer">Told the gold medals, which are granted and saved by then; none when the code is not right, or nobody answers.</param>
    /// <returns>Whether the request went out.</returns>
    public bool Send(BaseUI screen, string code, string reason, Action<GiftAnswer> answer)
    {
        if (isOnItsWay || code.Trim().Length == 0) return false;
        isOnItsWay = true;
        var fields = new OrderedDictionary<string, string> { ["pf"] = "ios", ["pkg"] = World.Current.Host.PackageName, ["code"] = code };
        screen.Run(HttpUtils.GET(BackupPlace.Address + BackupProtocol.Gift, fields, (state, data) =>
        {
            isOnItsWay = false;
            if (state != 1) answer(new(0, IsReached: false));
            else
            {
                var medals = MedalsIn(data);
                if (medals > 0) Grant(medals, reason);
                answer(new(medals, IsReached: true));
            }
        }));
        return true;
    }

    static int MedalsIn(string answer) =>
        !answer.Contains("error") && int.TryParse(answer, System.Globalization.CultureInfo.InvariantCulture, out var rewardClass) ? GiftClasses.MedalsOf(rewardClass) ?? 0 : 0;

    static void Grant(int medals, string reason)
    {
        PlayerData.Medal += medals;
        TAEvents.CurrcencyChange("gold_change", reason, medals, PlayerData.Medal);
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}

/// <param name="Medals">0 when the code is not right.</param>
/// <param name="IsReached">Whether anybody answered.</param>
public sealed record GiftAnswer(int Medals, bool IsReached);
