/// <summary>Draws a new effect for a challenge. A few draws a week are free; after that they cost gold.</summary>
public static class ChallengeOffers
{
    public static int FreeDraws => Global.GetScatterParamWhole(ScatterParamType.hellLevel_random_time);

    /// <param name="effect">The id of the new effect.</param>
    public static Offer Draw(int level, int slot, int effect)
    {
        var isFree = PlayerData.GetRandomBuffCount(level) < FreeDraws;
        return new(() =>
        {
            if (isFree) PlayerData.AddRandomBuffCount(level);
            PlayerData.SetBuffListByIdx(level, slot, effect);
        }, RewardType.TYPE_MEDAL, isFree ? 0 : Global.GetScatterParamWhole(ScatterParamType.hellLevel_random_price)) { Reason = "ui_missionDetail:关卡准备界面刷新buffer消耗" };
    }
}
