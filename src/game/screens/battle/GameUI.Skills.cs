/// <summary>The buttons of a unit's skills at the end of the command bar, and how a skill is used.</summary>
public sealed partial class GameUI
{
    const string SkillEffect = "Prefabs/sceneEffect/skill_eft1";
    const float SecondLine = 14, EffectSeconds = 2, GrowSeconds = 0.13333f, ShrinkAfter = 1.36666f;

    internal static readonly Colour resting = new(0.6f, 0.6f, 0.6f, 0.4f);

    /// <summary>True while the skills of the chosen unit are listed, or one of them is explained. A click on the board then only closes them.</summary>
    internal bool ShowsSkills => SkillList.IsOpen;

    /// <returns>True when the skills of the chosen unit were open.</returns>
    internal bool PutSkillsAway()
    {
        if (!SkillList.IsOpen) return false;
        AudioManager.playAudio("click_off");
        SkillList.Close();
        return true;
    }

    void AddSkillButton(PiecesLogic unit, SkillConfig skill, int level)
    {
        if (AddButton(skill.getIcon(), skill.m_name) is not { } made) return;
        // Skills have longer names than commands, so they get two lines.
        var name = made.Get<Text>("Text");
        (name.Lines, name.Stand) = (2, TextStand.Top);
        name.Object.Box!.Height += SecondLine;
        made.Box!.Height += SecondLine;
        made.Find("Button")!.Add<HoverHint>().m_words = WordsOf(skill, level);
        made.Get<Button>("Button").Click.Add(() => SkillList.Explain(skill));
        // A skill that still rests or comes too late is grey, but can be pressed. Its explanation says why it does not work.
        if (WhyNot(unit, skill).Length > 0) made.Get<Image>("Button/Icon").Colour = resting;
        if (RestOf(unit, skill) is not { } rounds) return;
        made.Find("img_cd")!.Active = rounds.Length > 0;
        made.Get<Text>("img_cd").Content = rounds;
    }

    /// <summary>What a skill does, and whether it ends the unit's turn.</summary>
    internal static string WordsOf(SkillConfig skill, int level) => skill.getDescrib(level, false) is var words && skill.mNeedAction == 1 ? Msg.getMsgByKey("key_endsTurn", words) : words;

    /// <summary>The number of rounds for which a used skill still rests, as text. Empty if it cannot be used again in this battle, null if it is ready.</summary>
    internal string? RestOf(PiecesLogic unit, SkillConfig skill)
    {
        const int onceABattle = 1;
        if (!unit.mPiecesData.isMianSkillUsed(skill.m_id)) return null;
        if (unit.mPiecesData.getMainSkillIsInCd(skill.m_id, mBoardLogic.RoundCount) is > 0 and var rounds) return NumberText.Of(rounds);
        if (skill.m_useCondition == onceABattle) return "";
        unit.mPiecesData.removeUsedMianSkill(skill.m_id);
        return null;
    }

    /// <summary>Why a unit cannot use a skill any more in this turn; empty if it can.</summary>
    internal string WhyNot(PiecesLogic unit, SkillConfig skill)
    {
        var refusal = RestOf(unit, skill) is { } rounds ? rounds.Length > 0 ? MianSkillCheckResult.MianSkillCheckResult_failedAsInCd : MianSkillCheckResult.MianSkillCheckResult_failedAsUesd
            : ActiveSkills.TooLate(unit, skill) ?? MianSkillCheckResult.MianSkillCheckResult_success;
        return SkillManager.getMianSkillErrorMessage((int)refusal);
    }

    [Outside] public void UseSkill(PiecesLogic pl, SkillConfig sc, int level) => UseSkill(pl, sc, level, ShowSKillEffect);

    internal void UseSkill(PiecesLogic pl, SkillConfig sc, int level, Action<PiecesLogic, SkillConfig, Action?> show)
    {
        usedSkill = sc;
        var refusal = SkillManager.handlerMainSkillSelected(pl, sc, level, (unit, skill, act) =>
        {
            // Wait one frame: a skill that works at once is finished before the click has closed the command bar.
            void Done() => After(0, () => mBoardLogic.ShowCommandsAgain(unit));
            show(unit, skill, act == null ? null : act + Done);
            if (act == null) Done();
        });
        if (refusal != 0) showMessage(SkillManager.getMianSkillErrorMessage(refusal));
        else
        {
            disCmdPanel();
            TeachManager.OnDone(teach_step.teach_useSkill);
        }
        AudioManager.playAudio("skill_on");
    }

    /// <summary>Shows the large sign of a skill above the unit. Clicks are blocked until the skill has worked.</summary>
    /// <param name="act">What the skill does after its sign has gone. Null if the player goes on at once, for example to choose a tile.</param>
    public void ShowSKillEffect(PiecesLogic pl, SkillConfig sc, Action? act)
    {
        AudioManager.playAudio("skill_release");
        if (SignOver(pl, sc, EffectSeconds) is not { } icon)
        {
            act?.Invoke();
            return;
        }
        icon.Place.LocalScale = Vector3.Zero;
        icon.Tween(GrowSeconds).Scale(2);
        icon.Tween(GrowSeconds).Delay(ShrinkAfter).Scale(0);
        if (act == null) return;
        UnClickOtherButton();
        // The screen counts the time, not the skill's sign, so that clicks work again even if the unit is gone by then. The skill may block them anew for a
        // move or a fight.
        After(ShrinkAfter + GrowSeconds, () =>
        {
            ClickOtherButton();
            act();
        });
    }

    /// <summary>Shows the small sign of a skill, if the player has already read what it does. The battle does not wait for it.</summary>
    internal void ShowSmallSign(PiecesLogic pl, SkillConfig sc, Action? act)
    {
        const float seconds = 1.833f, fadeAfter = 1.53333f, fade = 0.3f, size = 0.8f;
        AudioManager.playAudio("skill_release2");
        if (SignOver(pl, sc, seconds) is { } icon)
        {
            icon.Place.LocalScale = new(size);
            icon.Tween(fade).Delay(fadeAfter).Alpha(0);
        }
        act?.Invoke();
    }

    /// <returns>The picture of the skill. It disappears after the given seconds. Null if there is no such template.</returns>
    SceneObject? SignOver(PiecesLogic unit, SkillConfig skill, float seconds)
    {
        if (World.Current.Create(SkillEffect, unit.Object) is not { } sign) return null;
        var icon = sign.Find("SkeletonUtility-Root/root/skill_icon")!;
        icon.Get<SpriteView>()!.Sprite = skill.getIcon();
        After(seconds, () =>
        {
            if (sign.Alive()) sign.Destroy();
        });
        return icon;
    }

    /// <summary>Locks the board and all buttons until <see cref="ClickOtherButton"/> is called.</summary>
    public void UnClickOtherButton() => SetInput(false);

    /// <summary>Unlocks the board and all buttons.</summary>
    public void ClickOtherButton() => SetInput(true);

    void SetInput(bool on)
    {
        mBoardLogic.setTouchFuntion(on);
        if (World.Current.Find<InputSwitch>() is { } input) input.Enabled = on;
    }

    [Outside] public void flushSkillPanel() => SkillList.Open();
    [Outside] public void disSkillPanel() => SkillList.Close();
    [Outside] public void OpenGeneralSKillList(IReadOnlyList<UseLegion> legionList) => LegionSkills.Open(legionList);
    public void unselectMainSkill() => SkillManager.MainSkillUnSelect();
}
