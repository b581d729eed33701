/// <summary>The skills at the end of the command bar, and how one begins.</summary>
public sealed partial class GameUI
{
    const string SkillEffect = "Prefabs/sceneEffect/skill_eft1", GreenOnParchment = "#46602A";
    const float SecondLine = 14, EffectSeconds = 2, GrowSeconds = 0.13333f, ShrinkAfter = 1.36666f;

    static readonly Colour resting = new(0.6f, 0.6f, 0.6f, 0.4f);

    void AddSkillButton(PiecesLogic unit, SkillConfig skill, int level)
    {
        const int onceABattle = 1;
        if (AddButton(skill.getIcon(), skill.m_name) is not { } made) return;
        // Skills have longer names than commands.
        var name = made.Get<Text>("Text");
        (name.Lines, name.Stand) = (2, TextStand.Top);
        name.Object.Box!.Height += SecondLine;
        made.Box!.Height += SecondLine;
        made.Find("Button")!.Add<HoverHint>().m_words = skill.getDescrib(level, false).Replace(SkillConfig.Green, GreenOnParchment);
        made.Get<Button>("Button").Click.Add(() => UseSkill(unit, skill, level));
        if (!unit.mPiecesData.isMianSkillUsed(skill.m_id)) return;
        // One that rests can be pressed: the answer says why it does not work.
        if (unit.mPiecesData.getMainSkillIsInCd(skill.m_id, mBoardLogic.RoundCount) is > 0 and var rounds)
        {
            made.Get<Image>("Button/Icon").Colour = resting;
            made.Find("img_cd")!.Active = true;
            made.Get<Text>("img_cd").Content = NumberText.Of(rounds);
        }
        else if (skill.m_useCondition == onceABattle)
        {
            made.Get<Image>("Button/Icon").Colour = resting;
        }
        else
        {
            unit.mPiecesData.removeUsedMianSkill(skill.m_id);
        }
    }

    public void UseSkill(PiecesLogic pl, SkillConfig sc, int level)
    {
        var refusal = SkillManager.handlerMainSkillSelected(pl, sc, level, ShowSKillEffect);
        if (refusal != 0) showMessage(SkillManager.getMianSkillErrorMessage(refusal));
        else disCmdPanel();
        AudioManager.playAudio("skill_on");
    }

    /// <summary>The skill's sign over the unit. Nobody can press anything until it is gone.</summary>
    /// <param name="act">What the skill does then.</param>
    public void ShowSKillEffect(PiecesLogic pl, SkillConfig sc, Action? act)
    {
        AudioManager.playAudio("skill_release");
        if (World.Current.Create(SkillEffect, pl.Object) is not { } effect)
        {
            act?.Invoke();
            return;
        }
        var icon = effect.Find("SkeletonUtility-Root/root/skill_icon")!;
        icon.Get<SpriteView>()!.Sprite = sc.getIcon();
        icon.Place.LocalScale = Vector3.Zero;
        icon.Tween(GrowSeconds).Scale(2);
        UnClickOtherButton();
        icon.Tween(GrowSeconds).Delay(ShrinkAfter).Scale(0);
        // Counted here: whatever becomes of the unit meanwhile, input comes back. The skill itself may take it away again, for a move or a fight.
        After(ShrinkAfter + GrowSeconds, () =>
        {
            ClickOtherButton();
            act?.Invoke();
        });
        After(EffectSeconds, () =>
        {
            if (effect.Alive()) effect.Destroy();
        });
    }

    public void UnClickOtherButton() => SetInput(false);
    public void ClickOtherButton() => SetInput(true);

    void SetInput(bool on)
    {
        mBoardLogic.setTouchFuntion(on);
        if (World.Current.Find<InputSwitch>() is { } input) input.Enabled = on;
    }

    public void unselectMainSkill() => SkillManager.MainSkillUnSelect();
}
