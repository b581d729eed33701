/// <summary>Buying levels for the skills of a general. An awakened general can also learn a skill from another, and give it up again.</summary>
public sealed partial class ui_general
{
    /// <summary>
    /// Widths of the skill button: the first when it has the row to itself, the second when the
    /// give-up button is shown too.
    /// </summary>
    const float Alone = 396, BesideGiveUp = 232;

    /// <summary>
    /// Runs through sheet.Skills.Chosen. A free place opens the lessons at once, and closing them
    /// redraws the buttons.
    /// </summary>
    void SkillChosen()
    {
        if (sheet.Skills.Current is { IsFree: true }) Learn();
        else ShowSkillButtons();
    }

    void ShowSkillButtons()
    {
        var (button, giveUp) = (ButtonOf("btn_skill"), sheet.Object.Get<Button>("btn_giveup"));
        // Current may be null; a default value then stands in, so the tests below need no null
        // check.
        var skill = sheet.Skills.Current.GetValueOrDefault();
        button.Object.Active = Own != null && (skill.IsFree || skill.ShowsLevel);
        // A skill that this general learned from another is excluded here, so it is given up and
        // not replaced.
        var isOwnChoice = mCurSelectGeneralId2 == General.PlayersOwn && skill is { ShowsLevel: true, IsLearned: false };
        giveUp.Object.Active = Own != null && (isOwnChoice || skill is { IsLearned: true, IsFree: false });
        giveUp.Object.Get<CustomText>("Text").flushTextKey(isOwnChoice ? "key_replace" : "key_giveup");
        button.Object.Box!.Width = giveUp.Object.Active ? BesideGiveUp : Alone;
        // This method runs at each redraw. Without clearing, handlers would pile up and one click
        // would also act on skills shown earlier.
        giveUp.Click.Clear();
        giveUp.Click.Add(isOwnChoice ? () => ChooseSkill(sheet.Skills.CurrentPlace) : () => AskToGiveUp(skill.Id));
        if (!button.Object.Active) return;
        // Levels count from 0, so with m_maxLv 5 the last level is 4. IsFree is tested first, so a
        // free place is never looked up in the table.
        if (!skill.IsFree && skill.Level >= GameConfigData.mSkillConfig[skill.Id].m_maxLv - 1) button.Refuse(this, "key_levelMax", "key_levelMax");
        else if (IsAway) RefuseWhileAway(button, skill.IsFree ? "key_skillLearning" : "key_SkillUpgrade");
        else if (skill.IsFree) button.Offer(Msg.getMsgByKey("key_skillLearning"), RewardType.TYPE_MONEY, 0, Learn);
        else button.Offer(Msg.getMsgByKey("key_SkillUpgrade"), NextStepOf(Own!, skill), () => keySkillUpGrade(Own!, skill));
    }

    static Offer NextStepOf(General general, ShownSkill skill) => skill.IsLearned ? GeneralOffers.LearntSkill(general, skill.Id, skill.Level) : GeneralOffers.Skill(general, skill.Id);

    void keySkillUpGrade(General general, ShownSkill skill)
    {
        if (Selling.Take(this, NextStepOf(general, skill))) AudioManager.playAudio("skill_levelup");
    }

    void Learn()
    {
        if (IsAway) TellWhereHeIs();
        else if (ui_SkillLearning.showDialog() is { } lessons) (lessons.curSelectGeneralID, lessons.onHide) = (mCurSelectGeneralId2, _ => updateDeatailPanel());
    }

    /// <summary>Lets the player choose another skill, for the one general whose skills he can choose.</summary>
    void ChooseSkill(int place)
    {
        AudioManager.playAudio("click_button");
        if (IsAway) TellWhereHeIs();
        else ui_selectSkill.showDialog(new(place, updateDeatailPanel));
    }

    void AskToGiveUp(int skill)
    {
        if (IsAway)
        {
            TellWhereHeIs();
            return;
        }
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        // Kept in a local because mCurSelectGeneralId2 follows the list; the answer must apply to
        // the general who was asked about.
        var general = mCurSelectGeneralId2;
        question.title = "key_giveup_skill";
        question.m_showMessage = $"{Msg.getMsgByKey("key_giveup_title", GameConfigData.mSkillConfig[skill].m_name)}\n{Msg.getMsgByKey("key_giveup_explain")}\n{Msg.getMsgByKey("key_giveup_warning")}";
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_yesDoesHarm = true;
        question.m_ClickYes = () =>
        {
            // Removal goes by the general alone; the skill number only serves the wording of the
            // question.
            GeneralManager.Instance.removePromoteSkill(general);
            PlayerData.saveToFile();
            updateDeatailPanel();
        };
    }
}
