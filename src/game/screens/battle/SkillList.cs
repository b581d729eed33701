/// <summary>The list of the chosen unit's skills. A click explains a skill, and only a second step uses it.</summary>
sealed class SkillList(GameUI screen, BoardLogic board, Button button, SceneObject list, SceneObject box)
{
    const string SkillSlot = "Prefabs/battle/skill_slot";
    const float SlideFrom = 100, SlideSeconds = 0.2f, SlideStep = 0.05f, FadeInSeconds = 0.1f;

    /// <summary>The skill that is explained, and its highlighted mark in the list. Null if there is none.</summary>
    SkillConfig? picked;
    SceneObject? mark;

    readonly Vector2 home = box.Box!.Position;

    public bool IsOpen => list.Active || box.Active;

    /// <summary>What the player acts on: the box that explains a skill, or else the list; null if both are closed.</summary>
    public SceneObject? InFront => box.Active ? box : list.Active ? list : null;

    /// <summary>True while a skill is explained.</summary>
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

    /// <summary>Handles the keys of the list: S opens it, and a number explains a skill.</summary>
    /// <returns>True when a key was pressed that belongs to the list.</returns>
    public bool TakesKey(Input input)
    {
        if (list.Children.Where((_, i) => input.KeyDown(Key.D1 + i)).FirstOrDefault() is { } slot) slot.Get<Button>("skill_bg").DoClick();
        else if (button.Object.Active && input.KeyDown(Key.S)) Switch();
        else return false;
        return true;
    }

    /// <summary>Lists the skills that the chosen unit can use. For units of others there is no list.</summary>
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

    /// <summary>Explains a skill and shows the button that uses it, or why it cannot be used now. A second click on the skill closes the explanation.</summary>
    /// <param name="sign">The highlighted mark of the skill in the list; null if the player has clicked on its command.</param>
    public void Explain(SkillConfig sc, SceneObject? sign = null)
    {
        AudioManager.playAudio("click_button");
        var (isSame, wasOpen) = (picked == sc, box.Active);
        CloseBox();
        if (isSame || board.CurSelectedTile?.Chosen is not { } unit) return;
        (picked, mark) = (sc, sign);
        sign?.Active = true;
        box.Active = true;
        var (words, refusal) = (GameUI.WordsOf(sc, LevelOf(unit, sc)), screen.WhyNot(unit, sc));
        box.Get<Text>("txt_title").Content = sc.m_name;
        box.Get<Text>("txt").Content = refusal.Length > 0 ? $"{words}\n<color=#F0A08C>{refusal}</color>" : words;
        box.Find("btn_release")!.Active = refusal.Length == 0;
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

    /// <summary>Closes the list, because the player has chosen another unit.</summary>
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
