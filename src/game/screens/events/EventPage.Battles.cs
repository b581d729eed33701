/// <summary>The battles of the event, each with a picture of its field.</summary>
public abstract partial class EventPage
{
    const string Card = "Prefabs/events/level";

    static readonly Colour starWon = Colour.White, starOpen = Colour.Parse("#5A4632");

    [Control("Canvas/Panel/root/levels")] SceneObject m_levels = null!;

    /// <summary>Shows which battles are open, won or saved.</summary>
    public void RefreashLvBtn()
    {
        for (var i = 0; i < Levels; i++)
        {
            var (level, isOpen, row) = (First + i, i <= OpenLevel, GameConfigData.mLevelDatas[Events][First + i]);
            // Cards are made on demand. The loop runs upward and appends each missing card, so
            // child i stays the card of battle i: with no children, i = 0 makes the first card,
            // and the count of 1 then matches i = 1.
            var (isNew, isNext, isSaved) = (i == m_levels.ChildCount, i == OpenLevel && StarsOf(i) == 0, Global.HasMissionFile(level, Events));
            var card = isNew ? NewCard(level) : m_levels.Child(i);
            // When a saved battle is given up, its field is again as the battle begins.
            if (isNew || card.Find("saved")!.Active != isSaved) FieldPicture.Show(card.Get<FieldGraphic>("Field"), row.mPrefab, isSaved ? Global.MissionFile(level, Events) : null);
            card.Get<Text>("number/Text").Content = NumberText.Of(i + 1);
            // Only the battle at OpenLevel counts as next, and only while it has no stars. An
            // earlier battle is drawn as done even if it has none.
            card.Get<Image>("number").Sprite = !isOpen ? "level.locked" : isNext ? "level.current" : "level.done";
            card.Get<Text>("txt_name").Content = row.mName;
            card.Get<Text>("txt_goal").Content = GameConfigData.mLevelTasks[row.mTaskIds[0]].mDescrib;
            card.Find("next")!.Active = isNext;
            // The picture check above reads this flag as the state drawn last, so it may change
            // only after that check.
            card.Find("saved")!.Active = isSaved;
            card.Find("veil")!.Active = card.Find("locked")!.Active = !isOpen;
            card.Find("btn_lv")!.Active = card.Find("stars")!.Active = isOpen;
            card.Get<Image>("btn_lv").Sprite = isNext ? "button-primary" : "button-plain";
            card.Get<Text>("btn_lv/Text").Role = isNext ? "button-big" : "button";
            card.Get<Text>("btn_lv/Text").Content = Msg.getMsgByKey(isSaved ? "key_continue" : "key_start");
            card.Get<Button>()!.Enabled = isOpen;
        }
    }

    /// <summary>
    /// Click handlers are added here, once per card, because a refresh reuses the card and would
    /// otherwise stack them.
    /// </summary>
    SceneObject NewCard(int level)
    {
        var card = World.Current.Create(Card, m_levels)!;
        foreach (var button in (Button[])[card.Get<Button>()!, card.Get<Button>("btn_lv")])
            button.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                EnterLevel(level);
            });
        return card;
    }

    /// <summary>
    /// Reads child i for each battle, so RefreashLvBtn must have made the cards before. With two
    /// stars, children 0 and 1 get starWon and the rest starOpen.
    /// </summary>
    public void RefreshStar()
    {
        for (var i = 0; i < Levels; i++)
            for (var (star, row) = (0, m_levels.Child(i).Find("stars")!); star < row.ChildCount; star++) row.Child(star).Get<Image>()!.Colour = star < StarsOf(i) ? starWon : starOpen;
    }

    public void EnterLevel(int level) => ui_missionDetail.showDialog(new Preparation(Events, level, Freed: () =>
    {
        RefreashLvBtn();
        // Generals are back from the battle that was given up.
        ShowPeople();
    }));
}
