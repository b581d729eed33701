/// <summary>Values that are added to every event in the event log: how far the player has come, and what he owns at that moment.</summary>
public sealed class Dynamicprop
{
    public Dictionary<string, object?> GetDynamicSuperProperties() => new()
    {
        ["vip_detail_vip_type"] = Global.GetVipType(),
        ["vip_detail_left_time"] = Global.GetResidueVipday(),
        ["player_level"] = PlayerData.getPlayerLevel(),
        ["gold_amount"] = PlayerData.Medal,
        ["silver_amount"] = PlayerData.Money,
        ["awakening_amount"] = PlayerData.ProMedal,
        ["mission_max_level"] = NumberText.Of(PlayerData.getHighOpenLevel()),
        ["troop_max_level"] = NumberText.Of(SpecialTroopManager.Instance.getTroopMaxLevel()),
        ["general_max_level"] = GeneralManager.Instance.GetMaxGeneralLevel(),
        ["troop_awakening_amount"] = PlayerData.mTroopPromoteSkillID.Count,
        ["general_awakening_amount"] = PlayerData.mGeneralPromoteSkillDatas.Count,
        ["troop_amount"] = SpecialTroopManager.Instance.GetTroopDataCount(),
        ["general_amount"] = GeneralManager.Instance.getGeneralCount(),
    };
}
