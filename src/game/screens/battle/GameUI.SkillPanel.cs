/// <summary>The chosen unit's skills as a list: whoever picks one reads what it does before he uses it.</summary>
public sealed partial class GameUI
{
    const string SkillSlot = "Prefabs/battle/skill_slot";
    const float SlideFrom = 100, SlideSeconds = 0.2f, SlideStep = 0.05f, FadeInSeconds = 0.1f;

    [Control("Canvas/Panel/turn/btn_skills")] Button mSkillsBtn = null!;
    [Control("Canvas/Panel/turn/skillPanel")] SceneObject mSkillPanel = null!;
    [Control("Canvas/Panel/release_bg")] SceneObject releaseBox = null!;

    /// <summary>The one that the box explains, and its mark in the list.</summary>
    SkillConfig? curSelectedSkill;
    SceneObject? mCurSelectedSkillEffect;

    void InitSkillPanel()
    {
        mSkillsBtn.Click.Add(SwitchSkillPanel);
        releaseBox.Get<Button>("btn_release").Click.Add(ReleaseSkill);
    }

    void SwitchSkillPanel()
    {
        if (!IsPlayersTurn || IsLessonRunning) return;
        AudioManager.playAudio("click_button");
        if (mSkillPanel.Active) disSkillPanel();
        else flushSkillPanel();
    }

    /// <summary>S opens the list, a number picks from it, Enter uses what was picked.</summary>
    /// <returns>Whether a key was meant for the list.</returns>
    bool SkillKeys(Input input)
    {
        if (mSkillPanel.Children.Where((_, i) => input.KeyDown(Key.D1 + i)).FirstOrDefault() is { } picked) picked.Get<Button>("skill_bg").DoClick();
        else if (releaseBox.Active && input.KeyDown(Key.Enter)) ReleaseSkill();
        else if (mSkillsBtn.Object.Active && input.KeyDown(Key.S)) SwitchSkillPanel();
        else return false;
        return true;
    }

    /// <summary>Lists what the chosen unit can do by command; others' units offer nothing.</summary>
    public void flushSkillPanel()
    {
        disSkillPanel();
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } unit || SkillManager.getMainSkillList(unit) is not { Count: > 0 } skills) return;
        mSkillPanel.Active = true;
        foreach (var skill in skills)
        {
            if (World.Current.Create(SkillSlot, mSkillPanel) is not { } slot) return;
            var button = slot.Find("skill_bg")!;
            button.Get<Image>("Icon").Sprite = skill.getIcon();
            button.Get<Text>("Text").Content = skill.m_name;
            if (RestOf(unit, skill) is { } rounds)
            {
                button.Get<Image>("Icon").Colour = resting;
                button.Get<Text>("rounds").Content = rounds;
            }
            var home = button.Box!.Position.X;
            button.Box.Position = button.Box.Position with { X = home + SlideFrom };
            button.Tween(SlideSeconds, Ease.BackOut).Delay((mSkillPanel.Children.Count - 1) * SlideStep).AnchoredX(home);
            button.Get<Button>()!.Click.Add(() => showSkillDetail(skill, button.Find("selected")!));
        }
    }

    /// <summary>Tells what a skill does and offers its use. A second press on the same one closes the box.</summary>
    void showSkillDetail(SkillConfig sc, SceneObject mark)
    {
        AudioManager.playAudio("click_button");
        var (isSame, wasOpen) = (curSelectedSkill == sc, releaseBox.Active);
        disSkillDetailPanel();
        if (isSame || mBoardLogic.CurSelectedTile?.Chosen is not { } unit) return;
        (curSelectedSkill, mCurSelectedSkillEffect) = (sc, mark);
        mark.Active = releaseBox.Active = true;
        releaseBox.Get<Text>("txt_title").Content = sc.m_name;
        releaseBox.Get<Text>("txt").Content = WordsOf(sc, LevelOf(unit, sc));
        if (wasOpen) return;
        releaseBox.Get<FadeGroup>()!.Alpha = 0;
        releaseBox.Tween(FadeInSeconds).Alpha(1);
    }

    static int LevelOf(PiecesLogic unit, SkillConfig skill) =>
        SkillManager.getMainSkillList(unit).IndexOf(skill) is >= 0 and var at ? SkillManager.getMainSkillLevelList(unit)[at] : 0;

    void ReleaseSkill()
    {
        if (IsPlayersTurn && curSelectedSkill is { } skill && mBoardLogic.CurSelectedTile?.Chosen is { } unit) UseSkill(unit, skill, LevelOf(unit, skill), ShowSmallSign);
    }

    /// <summary>What is chosen has changed: the list was about the one before.</summary>
    public void disSkillPanel()
    {
        disSkillDetailPanel();
        mSkillPanel.Active = false;
        mSkillPanel.DestroyChildren();
    }

    void disSkillDetailPanel()
    {
        if (mCurSelectedSkillEffect is { } mark && mark.Alive()) mark.Active = false;
        (curSelectedSkill, mCurSelectedSkillEffect) = (null, null);
        releaseBox.Active = false;
    }
}
