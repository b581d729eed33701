/// <summary>The chosen unit's skills as a list: whoever picks one reads what it does before he uses it.</summary>
sealed class SkillList(GameUI screen, BoardLogic board, Button button, SceneObject list, SceneObject box)
{
    const string SkillSlot = "Prefabs/battle/skill_slot";
    const float SlideFrom = 100, SlideSeconds = 0.2f, SlideStep = 0.05f, FadeInSeconds = 0.1f;

    /// <summary>The one that the box explains, and its mark in the list.</summary>
    SkillConfig? picked;
    SceneObject? mark;

    readonly Vector2 home = box.Box!.Position;

    public bool IsOpen => list.Active;

    /// <summary>The box explains a skill, and Enter would use it.</summary>
    public bool IsReadyToUse => box.Active;

    public void Begin()
    {
        button.Click.Add(Switch);
        box.Get<Button>("btn_release").Click.Add(Release);
    }

    void Switch()
    {
        if (!screen.IsPlayersTurn || GameUI.IsLessonRunning) return;
        AudioManager.playAudio("click_button");
        if (list.Active) Close();
        else Open();
    }

    /// <summary>S opens the list, a number picks from it, Enter uses what was picked.</summary>
    /// <returns>Whether a key was meant for the list.</returns>
    public bool TakesKey(Input input)
    {
        if (list.Children.Where((_, i) => input.KeyDown(Key.D1 + i)).FirstOrDefault() is { } slot) slot.Get<Button>("skill_bg").DoClick();
        else if (IsReadyToUse && input.KeyDown(Key.Enter)) Release();
        else if (button.Object.Active && input.KeyDown(Key.S)) Switch();
        else return false;
        return true;
    }

    /// <summary>Lists what the chosen unit can do by command; others' units offer nothing.</summary>
    public void Open()
    {
        Close();
        if (board.CurSelectedTile?.Chosen is not { } unit || SkillManager.getMainSkillList(unit) is not { Count: > 0 } skills) return;
        list.Active = true;
        foreach (var skill in skills)
        {
            if (World.Current.Create(SkillSlot, list) is not { } slot) return;
            var row = slot.Find("skill_bg")!;
            row.Get<Image>("Icon").Sprite = skill.getIcon();
            row.Get<Text>("Text").Content = skill.m_name;
            if (screen.RestOf(unit, skill) is { } rounds)
            {
                row.Get<Image>("Icon").Colour = GameUI.resting;
                row.Get<Text>("rounds").Content = rounds;
            }
            var home = row.Box!.Position.X;
            row.Box.Position = row.Box.Position with { X = home + SlideFrom };
            row.Tween(SlideSeconds, Ease.BackOut).Delay((list.Children.Count - 1) * SlideStep).AnchoredX(home);
            row.Get<Button>()!.Click.Add(() => Explain(skill, row.Find("selected")!));
        }
    }

    /// <summary>Tells what a skill does and offers its use. A second press on the same one closes the box.</summary>
    void Explain(SkillConfig sc, SceneObject sign)
    {
        AudioManager.playAudio("click_button");
        var (isSame, wasOpen) = (picked == sc, box.Active);
        CloseBox();
        if (isSame || board.CurSelectedTile?.Chosen is not { } unit) return;
        (picked, mark) = (sc, sign);
        sign.Active = box.Active = true;
        box.Get<Text>("txt_title").Content = sc.m_name;
        box.Get<Text>("txt").Content = GameUI.WordsOf(sc, LevelOf(unit, sc));
        Room.Put(box, Rank.Reading, home);
        if (wasOpen) return;
        box.Get<FadeGroup>()!.Alpha = 0;
        box.Tween(FadeInSeconds).Alpha(1);
    }

    static int LevelOf(PiecesLogic unit, SkillConfig skill) =>
        SkillManager.getMainSkillList(unit).IndexOf(skill) is >= 0 and var at ? SkillManager.getMainSkillLevelList(unit)[at] : 0;

    void Release()
    {
        if (screen.IsPlayersTurn && picked is { } skill && board.CurSelectedTile?.Chosen is { } unit) screen.UseSkill(unit, skill, LevelOf(unit, skill), screen.ShowSmallSign);
    }

    /// <summary>What is chosen has changed: the list was about the one before.</summary>
    public void Close()
    {
        CloseBox();
        list.Active = false;
        list.DestroyChildren();
    }

    public void CloseBox()
    {
        if (mark is { } sign && sign.Alive()) sign.Active = false;
        (picked, mark) = (null, null);
        box.Active = false;
    }
}
