/// <summary>Silver makes the troop's own skills stronger.</summary>
public sealed partial class ui_troopPage
{
    void ShowSkillButton()
    {
        if (Troop is not { } troop) return;
        var button = ButtonOf("btn_skill");
        button.Object.Active = sheet.Skills.Current is { ShowsLevel: true, NeededLevel: 0 };
        if (!button.Object.Active) return;
        var skill = sheet.Skills.Current!.Value;
        var row = GameConfigData.mSkillConfig[skill.Id];
        if (skill.Level >= row.m_maxLv - 1) Refuse(button, "key_levelMax", "key_levelMax", static () => { });
        else if (IsAway) Refuse(button, "key_SkillUpgrade", "key_TroopInService", TellWhereItIs);
        else button.Offer(Msg.getMsgByKey("key_SkillUpgrade"), RewardType.TYPE_MONEY, (int)row.getUpgradePrice(skill.Level), () => keySkillUpGrade(troop, skill.Id));
    }

    void keySkillUpGrade(SpecialTroop troop, int skillId)
    {
        var price = (int)GameConfigData.mSkillConfig[skillId].getUpgradePrice(troop.GetSkillLvBySkillId(skillId));
        if (!Selling.Take(this, RewardType.TYPE_MONEY, price)) return;
        troop.SetSkillLvUp(skillId);
        NovicePlayerTaskManager.OnTroopSkillUpgrade();
        AudioManager.playAudio("skill_levelup");
        Global.OnEventTDU("tro_skill_levelup", "param,1");
        TASDK.Instance.Track("troop_skill_level_up", new Dictionary<string, object?>
        {
            ["troop_id"] = NumberText.Of(troop.PiecesId), ["troop_level"] = troop.getLevel(),
            ["skill_detail"] = NumberText.Of(skillId), ["skill_level"] = troop.GetSkillLvBySkillId(skillId),
        });
        Treasury.Settle(RewardType.TYPE_MONEY);
    }
}
