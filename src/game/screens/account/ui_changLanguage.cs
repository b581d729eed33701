/// <summary>The settings panel. Every change takes effect at once. It is also the pause of a battle, with a button that leaves the battle.</summary>
public sealed partial class ui_changLanguage : BaseUI
{
    [Control("Canvas/Panel/bg/group_confirm/btn_confirm")] Button mConfirmBtn = null!;
    [Control("Canvas/Panel/bg/btn_exit")] Button mLeaveBtn = null!;
    [Control("Canvas/Panel/bg/btn_fullScreen")] Button mFullScreenBtn = null!;
    [Control("Canvas/Panel/bg/btn_autoSkip")] Button mAutoSkipBtn = null!;
    [Control("Canvas/Panel/bg/btn_grid")] Button mGridBtn = null!;
    [Control("Canvas/Panel/bg/btn_showClickEff")] Button mShowClickEffBtn = null!;
    [Control("Canvas/Panel/bg/img_sound_bg/slider")] Slider m_soundSlider = null!;
    [Control("Canvas/Panel/bg/img_music_bg/slider")] Slider m_musicSlider = null!;

    /// <summary>The buttons for the speed of others, in the order of <see cref="OthersTurns"/>.</summary>
    [Control("Canvas/Panel/bg/speed/steps")] SceneObject mSpeed = null!;

    VolumeSliders volumes = null!;
    bool? fillsScreen;

    /// <summary>What the button "Leave" does when this panel is the pause of a battle; otherwise null.</summary>
    public Action? m_leave;

    /// <summary>Opens the panel above the screens that are open.</summary>
    public static ui_changLanguage? showDialog(View_Id id = View_Id.ui_changLanguage) => UIManager.LoadDialg(id) as ui_changLanguage;

    protected override void StartStep()
    {
        base.StartStep();
        StartLanguages();
        volumes = new(m_soundSlider, m_musicSlider);
        mFullScreenBtn.Click.Add(static () =>
        {
            AudioManager.playAudio("click_button");
            World.Current.Host.FillScreen(!World.Current.Host.FillsScreen());
        });
        StartSpeed();
        HabitSwitch.Bind(mAutoSkipBtn, PlayerData.m_turnEndsAlone, static on => PlayerData.m_turnEndsAlone = on);
        HabitSwitch.Bind(mGridBtn, PlayerData.m_showGrid, static on =>
        {
            PlayerData.m_showGrid = on;
            World.Current.Find<BoardLogic>()?.setBoardTileGridVisiable(on);
        });
        HabitSwitch.Bind(mShowClickEffBtn, PlayerData.mIsShowClickEff, static on => UIManager.m_ShowClickEff = PlayerData.mIsShowClickEff = on);
        mConfirmBtn.Click.Add(keyReturn);
        SetExitFunc(() =>
        {
            if (IsRegistering) showSmrzPanel(false);
            else keyReturn();
        });
        if (m_leave != null) BecomePause(m_leave);
    }

    void StartSpeed()
    {
        foreach (var (speed, step) in Enum.GetValues<OthersTurns>().Zip(mSpeed.Children))
        {
            var toggle = step.Get<Toggle>()!;
            toggle.IsOn = speed == PlayerData.m_othersTurns;
            toggle.Change.Add(on =>
            {
                if (!on) return;
                AudioManager.playAudio("click_button");
                PlayerData.m_othersTurns = speed;
                PlayerData.saveToFile();
            });
        }
    }

    /// <summary>Turns the panel into the pause of a battle. The language cannot be changed here, because the battle would have to begin anew.</summary>
    void BecomePause(Action leave)
    {
        var sheet = mConfirmBtn.Object.Parent!.Parent!;
        sheet.Get<CustomText>("img_title/Text").flushTextKey("key_PAUSE");
        mConfirmBtn.Object.Get<CustomText>("Text").flushTextKey("key_continue");
        sheet.Find("atOnce")!.Active = mBtnSwitchLanguage.Object.Active = false;
        mLeaveBtn.Object.Active = sheet.Find("img_language_bg/elsewhere")!.Active = true;
        mLeaveBtn.Click.Add(leave);
        sheet.Add<ArrowAnswers>().Elsewhere = [mLeaveBtn, mConfirmBtn];
    }

    /// <summary>Shows whether the game fills the screen. That can also change by the F11 key, and the system may refuse it.</summary>
    protected override void FrameStep()
    {
        if (World.Current.Host.FillsScreen() is var fills && fills == fillsScreen) return;
        fillsScreen = fills;
        HabitSwitch.Show(mFullScreenBtn.Object, fills);
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        volumes.Store();
        UIManager.DestoryView(this);
    }
}
