/// <summary>The endless war: one battle after the other.</summary>
static class EndlessWar
{
    /// <summary>Its next battle, with every legion that can march and the troops won in this war, all at full strength and each once.</summary>
    public static BattleStart Next()
    {
        var troops = new List<int>();
        foreach (var legion in LegionManager.Instance.GetCanUseLegion())
        {
            LegionManager.Instance.AddUseLegion(legion.mId, game_ChapterState.game_ChapterNone, Global.invalid);
            troops.AddRange(legion.Armies.Select(static army => army.mSpecialTroopId).Where(static troop => troop != Global.invalid));
        }
        troops.AddRange(SpecialTroopManager.Instance.getAllTroopList().Where(static troop => troop.mIsForEndLess).Select(static troop => troop.m_idx));
        foreach (var troop in troops) SpecialTroopManager.Instance.getTroopData(troop)?.setHpPercent(1);
        return BattleStart.OfEndless(PlayerData.mCurEndlessFightLevel) with { Troops = [.. troops.Distinct()] };
    }
}
