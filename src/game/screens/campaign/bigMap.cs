/// <summary>The way into the battles: a plain list of those that there are, until the world map is drawn.</summary>
public sealed class bigMap : BaseUI
{
    [Control("Canvas/Panel/List/Content")] SceneObject list = null!;
    [Control("Canvas/Panel/btn_back")] Button back = null!;

    const float FadeSeconds = 0.3f;

    /// <summary>The player has decided, and the screen is on its way out.</summary>
    bool isLeaving;

    /// <summary>The row that is copied for each level.</summary>
    public string m_entry = "";

    protected override void initView(uiParam? param)
    {
        back.Click.Add(Leave);
        SetExitFunc(Leave);
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            for (var i = 0; i < levels.Count; i++)
                if (Battles.Exists(levels[i].mPrefab)) Add(chapter, i, levels[i]);
    }

    void Add(game_ChapterState chapter, int index, LevelData level)
    {
        var row = World.Current.Create(m_entry, list)!;
        row.Name = "level_" + level.mId;
        row.Get<Text>("title").Content = level.mName;
        row.Get<Text>("describ").Content = level.mDescrib;
        for (var star = 0; star < Global.mMaxStarNum; star++)
            row.Get<Image>($"stars/star{star + 1}").Sprite = PlayerData.isGetStar(chapter, index, star) ? "menu/star" : "menu/star.empty";
        var hasSave = Global.HasMissionFile(index, chapter);
        row.Get<Button>("ways/btn_continue").Object.Active = hasSave;
        row.Get<CustomText>("ways/btn_start/Text").flushTextKey(hasSave ? "key_restart" : "key_start");
        row.Get<Button>("ways/btn_continue").Click.Add(() => Enter(chapter, index, goesOn: true));
        row.Get<Button>("ways/btn_start").Click.Add(() =>
        {
            if (hasSave) Ask("key_restartGameTip", () => PendingBattle.GiveUp(chapter, index), chapter, index);
            else if (PendingBattle.Exists) Ask("key_deltRecodeTip", PendingBattle.GiveUp, chapter, index);
            else Enter(chapter, index, goesOn: false);
        });
    }

    /// <summary>A saved battle is lost only to those who say so.</summary>
    void Ask(string question, Action giveUp, game_ChapterState chapter, int index)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        box.m_showMessage = Msg.getMsgByKey(question);
        box.m_dialogType = DialogType.ChooseChangePos;
        box.m_ClickYes = () =>
        {
            giveUp();
            Enter(chapter, index, goesOn: false);
        };
    }

    void Enter(game_ChapterState chapter, int index, bool goesOn)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("battle_start");
        fadeOut(FadeSeconds, () => Battles.Enter(chapter, index, goesOn));
    }

    void Leave()
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("click_off");
        UIManager.loadViewWithFade(View_Id.ui_campSelect, View_Id.None, this, FadeSeconds);
    }
}
