/// <summary>Improving the troop's own skills for silver.</summary>
public sealed partial class ui_troopPage
{
    void ShowSkillButton()
    {
        if (Troop is not { } troop) return;
        var button = ButtonOf("btn_skill");
        // No chosen skill, a skill that shows no level or one that still needs a level hides the
        // button. Past the check below, Current therefore has a value.
        button.Object.Active = sheet.Skills.Current is { ShowsLevel: true, NeededLevel: 0 };
        if (!button.Object.Active) return;
        var skill = sheet.Skills.Current!.Value;
        var row = GameConfigData.mSkillConfig[skill.Id];
        // Skill levels count from 0, so a skill with m_maxLv 5 is complete at level 4.
        if (skill.Level >= row.m_maxLv - 1) Refuse(button, "key_levelMax", "key_levelMax", static () => { });
        else if (IsAway) Refuse(button, "key_SkillUpgrade", "key_TroopInService", TellWhereItIs);
        else button.Offer(Msg.getMsgByKey("key_SkillUpgrade"), TroopOffers.Skill(troop, skill.Id), () => keySkillUpGrade(troop, skill.Id));
    }

    void keySkillUpGrade(SpecialTroop troop, int skillId)
    {
        if (Selling.Take(this, TroopOffers.Skill(troop, skillId))) AudioManager.playAudio("skill_levelup");
    }
}
