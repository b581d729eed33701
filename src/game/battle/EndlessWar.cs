/// <summary>The endless war: one battle after the other.</summary>
static class EndlessWar
{
    /// <summary>Its next battle, with the troops won in this war and as many of the legions that can march as there is room for, all at full strength and each once.</summary>
    public static BattleStart Next()
    {
        int[] won = [.. SpecialTroopManager.Instance.WonInEndlessWar.Select(static troop => troop.m_idx).TakeLast(BoardData.TroopSlots)];
        var marching = new List<int>();
        foreach (var legion in LegionManager.Instance.GetCanUseLegion())
        {
            LegionManager.Instance.AddUseLegion(legion.mId, game_ChapterState.game_ChapterNone, Global.invalid);
            marching.AddRange(legion.Armies.Select(static army => army.mSpecialTroopId).Where(troop => troop != Global.invalid && !won.Contains(troop)));
        }
        int[] troops = [.. marching.Distinct().Take(BoardData.TroopSlots - won.Length), .. won];
        foreach (var troop in troops) SpecialTroopManager.Instance.getTroopData(troop)?.setHpPercent(1);
        return BattleStart.OfEndless(PlayerData.mCurEndlessFightLevel) with { Troops = troops };
    }
}
