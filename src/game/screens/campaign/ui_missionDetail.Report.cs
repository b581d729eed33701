/// <summary>Reports to the statistics which legions go into the battle.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>
    /// The order follows LegionData.Armies: Describe takes the name at i as key prefix for
    /// Armies[i], so each legion needs at least three entries there.
    /// </summary>
    static readonly string[] armyNames = ["main", "first", "second"];

    /// <summary>
    /// Slots are numbered before missing legions are dropped, so places [-1, 7] give one entry with
    /// crops_id 1. StartTapped calls this before checkGameStart, so legions healed or added there
    /// are not in it.
    /// </summary>
    void ReportEntry() => TASDK.Instance.Track("mission_enter", new Dictionary<string, object?>
    {
        ["level_id"] = $"1{m_curSelecedLevel}",
        ["difficulty"] = $"关卡模式{Battle.Mode}",
        ["troop_detail"] = selectLegionId.Select(static (id, slot) => (Legion: LegionManager.Instance.GetLegionById(id), slot)).Where(static chosen => chosen.Legion != null)
            .Select(static chosen => Describe(chosen.Legion!, chosen.slot)).ToList(),
    });

    static Dictionary<string, object?> Describe(LegionData legion, int slot)
    {
        var told = new Dictionary<string, object?> { ["crops_id"] = slot };
        for (var i = 0; i < armyNames.Length; i++)
        {
            var general = GeneralManager.Instance.getGeneralById(legion.Armies[i].mGeneralId);
            var troop = SpecialTroopManager.Instance.getTroopData(legion.Armies[i].mSpecialTroopId);
            // Without a general this yields ":-1", and the level below -1, so every key is
            // present.
            told[$"{armyNames[i]}_general_id"] = $"{general?.getGeneralName()}:{general?.m_idx ?? -1}";
            told[$"{armyNames[i]}_general_lv"] = general?.Level ?? -1;
            told[$"{armyNames[i]}_troop_id"] = $"{troop?.m_name}:{troop?.m_idx ?? -1}";
            told[$"{armyNames[i]}_troop_lv"] = troop?.getLevel() ?? -1;
        }
        return told;
    }
}
