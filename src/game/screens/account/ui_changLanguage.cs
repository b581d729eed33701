/// <summary>The settings: language, volumes and two habits. The language is only a choice on the panel until the panel closes.</summary>
public sealed partial class ui_changLanguage : BaseUI
{
    [Control("Canvas/Panel/bg/group_confirm/btn_confirm")] Button mConfirmBtn = null!;
    [Control("Canvas/Panel/bg/btn_autoSkip")] Button mAutoSkipBtn = null!;
    [Control("Canvas/Panel/bg/btn_showClickEff")] Button mShowClickEffBtn = null!;
    [Control("Canvas/Panel/bg/img_sound_bg/slider")] Slider m_soundSlider = null!;
    [Control("Canvas/Panel/bg/img_music_bg/slider")] Slider m_musicSlider = null!;

    VolumeSliders volumes = null!;

    /// <summary>Opens the panel on top of what is open.</summary>
    public static ui_changLanguage? showDialog(View_Id id = View_Id.ui_changLanguage) => UIManager.LoadDialg(id) as ui_changLanguage;

    /// <summary>Opens the panel alone.</summary>
    public static ui_changLanguage? showView(View_Id id = View_Id.ui_changLanguage) => UIManager.loadView(id) as ui_changLanguage;

    protected override void StartStep()
    {
        base.StartStep();
        StartLanguages();
        volumes = new(m_soundSlider, m_musicSlider);
        HabitSwitch.BindAutoSkip(mAutoSkipBtn);
        HabitSwitch.BindClickRings(mShowClickEffBtn);
        mConfirmBtn.Click.Clear();
        mConfirmBtn.Click.Add(keyReturn);
        SetExitFunc(() =>
        {
            if (mLanguageListRoot.Active) mLanguageListRoot.Active = false;
            else keyReturn();
        });
    }

    /// <summary>What was picked counts, whichever way the player leaves. Who picked nothing has chosen nothing: the game goes on following his desktop.</summary>
    public void keyReturn()
    {
        if (curSelectLanguage is { } picked) keyChangeLanguage(picked);
        else Close();
    }

    /// <summary>Applies a language and stores the volumes, then closes the panel.</summary>
    public void keyChangeLanguage(SystemLanguage language)
    {
        GameLoader.changeLanguage(language);
        MyEvent.Broadcast(EventId.NotifyFlushCampSelectFromChangeLanguage);
        Close();
    }

    void Close()
    {
        volumes.Store();
        UIManager.DestoryView(this);
    }
}
