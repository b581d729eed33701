/// <summary>The way into the battles: a plain list of those that there are, until the world map is drawn.</summary>
public sealed class bigMap : BaseUI
{
    [Control("Canvas/Panel/List/Content")] SceneObject list = null!;
    [Control("Canvas/Panel/btn_back")] Button back = null!;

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
        var hasSave = Global.HasMissionFile(index, chapter);
        row.Name = "level_" + level.mId;
        row.Get<Text>("title").Content = level.mName;
        row.Get<Text>("describ").Content = level.mDescrib;
        row.Get<Button>("ways/btn_start").Click.Add(() => Start(false));
        row.Get<Button>("ways/btn_continue").Click.Add(() => Start(true));
        row.Get<Button>("ways/btn_continue").Object.Active = hasSave;
        row.Get<CustomText>("ways/btn_start/Text").flushTextKey(hasSave ? "key_restart" : "key_start");

        void Start(bool goesOn)
        {
            AudioManager.playAudio("click_button");
            if (goesOn || !hasSave || MsgDialog.showDialog() is not { } question)
            {
                Battles.Enter(chapter, index, goesOn);
                return;
            }
            question.m_showMessage = Msg.getMsgByKey("key_restartGameTip");
            question.m_dialogType = DialogType.Choose;
            question.m_ClickOk = () => Battles.Enter(chapter, index, goesOn: false);
        }
    }

    void Leave()
    {
        AudioManager.playAudio("click_off");
        UIManager.loadViewWithFade(View_Id.ui_campSelect, View_Id.None, this, 0.3f);
    }
}
