/// <summary>The skills on the sheet of the chosen unit. One of them is explained below; a press explains another.</summary>
public sealed partial class GameUI
{
    /// <summary>
    /// Empties the list first, because AddSkill explains the skill whose slot is the only child.
    /// The explanation stays hidden if no slot gets added.
    /// </summary>
    void ShowSkills(SceneObject sheet, PiecesLogic unit)
    {
        var (list, words) = (sheet.Find("panel_troopskill")!, sheet.Find("skillPanel")!);
        list.DestroyChildren();
        words.Active = false;
        var own = unit.getbaseTroopSKillList() ?? [];
        foreach (var skill in own) AddSkill(list, skill);
        if (unit.getTroopData() is { } troop) ShowAceSkills(list, unit, troop);
    }

    /// <summary>What the player's own troops learned, and what they will learn.</summary>
    void ShowAceSkills(SceneObject list, PiecesLogic unit, SpecialTroop troop)
    {
        // A unit with a land kind stored (index 0 or more) shows the skills of its ship, but
        // levels and unlocks still come from the troop, matched by position.
        var skills = unit.mPiecesData.mLandPiecesIdx < 0 ? troop.getKingSkillList() : SpecialTroop.getShipKingSkillList(unit.PiecesIdx);
        var (levels, unlocks) = (troop.getSkillIdListLv(), troop.GetAceSkillUnLockLv());
        for (var i = 0; i < skills.Count; i++)
        {
            // Where a list is shorter than the skills, this gives 0: the lowest level, or no level
            // needed.
            var level = levels.ElementAtOrDefault(i);
            var needed = unlocks.ElementAtOrDefault(i);
            // getLevel() counts from 0, the needed level from 1: with 5 needed, 3 is still locked
            // (4 < 5) and 4 is not.
            if (troop.getLevel() + 1 < needed) AddSkill(list, skills[i], level, neededLevel: needed);
            else AddSkill(list, skills[i], level, showsLevel: true);
        }
    }

    /// <param name="level">From 0.</param>
    /// <param name="neededLevel">The troop level that unlocks it; 0 when it is there.</param>
    void AddSkill(SceneObject list, int id, int level = 0, bool showsLevel = false, int neededLevel = 0)
    {
        // An unknown id is skipped without a slot, so the next skill can become the first.
        if (!GameConfigData.mSkillConfig.TryGetValue(id, out var skill) || World.Current.Create("Prefabs/parts/skill", list) is not { } slot) return;
        var picture = slot.Get<Image>()!;
        picture.Sprite = skill.getIcon();
        if (neededLevel > 0) picture.Colour = new(0.5f, 0.5f, 0.5f);
        slot.Find("lock")!.Active = neededLevel > 0;
        slot.Find("img_level")!.Active = showsLevel;
        // Level 0 takes the picture ending in 1.
        if (showsLevel) slot.Get<Image>("img_level").Sprite = "UI/common/skill_c/skill_lv" + (level + 1);
        slot.Get<Button>()!.Click.Add(() => showSkillDes(skill, level, neededLevel));
        if (list.Children.Count == 1) showSkillDes(skill, level, neededLevel);
    }

    void showSkillDes(SkillConfig skill, int level, int neededLevel)
    {
        // Looked up in mInfoPanel, so ShowSkills must be given the right part of that same panel.
        var sheet = mInfoPanel.Object.Find("bg/panel_rightPart/skillPanel")!;
        sheet.Active = true;
        var name = neededLevel > 0 ? $"{skill.m_name} ({Msg.getMsgByKey("key_LV")} {neededLevel})" : skill.m_name;
        sheet.Get<Text>("txt").Content = $"<color=#E2BE74>{name}</color>\n{skill.getDescrib(level, true)}";
    }
}
