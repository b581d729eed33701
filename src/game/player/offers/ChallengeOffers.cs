/// <summary>An effect of a challenge is drawn anew: a few times a week for nothing, then for gold.</summary>
public static class ChallengeOffers
{
    public static int FreeDraws => Global.GetScatterParamWhole(ScatterParamType.hellLevel_random_time);

    /// <param name="effect">What was drawn.</param>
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
