/// <summary>The settings: language, volumes and two habits. The language is only a choice on the panel until the panel closes.</summary>
public sealed partial class ui_changLanguage : BaseUI
{
    [Control("Canvas/Panel/bg/group_confirm/btn_confirm")] Button mConfirmBtn = null!;
    [Control("Canvas/Panel/bg/btn_autoSkip")] Button mAutoSkipBtn = null!;
    [Control("Canvas/Panel/bg/btn_showClickEff")] Button mShowClickEffBtn = null!;

    /// <summary>Opens the panel on top of what is open.</summary>
    public static ui_changLanguage? showDialog(View_Id id = View_Id.ui_changLanguage) => UIManager.LoadDialg(id) as ui_changLanguage;

    /// <summary>Opens the panel alone.</summary>
    public static ui_changLanguage? showView(View_Id id = View_Id.ui_changLanguage) => UIManager.loadView(id) as ui_changLanguage;

    protected override void StartStep()
    {
        base.StartStep();
        StartLanguages();
        StartVolumes();
        StartHabits();
        mConfirmBtn.Click.Clear();
        mConfirmBtn.Click.Add(keyReturn);
        SetExitFunc(keyReturn);
    }

    /// <summary>There is no leaving without the choice.</summary>
    public void keyReturn() => keyChangeLanguage(curSelectLanguage);

    /// <summary>Applies a language and stores the volumes, then closes the panel.</summary>
    public void keyChangeLanguage(SystemLanguage language)
    {
        GameLoader.changeLanguage(language);
        MyEvent.Broadcast(EventId.NotifyFlushCampSelectFromChangeLanguage);
        StoreVolumes();
        UIManager.DestoryView(this);
    }

    void StartHabits()
    {
        ShowSwitch(mAutoSkipBtn, PlayerData.mIsAutoSkip);
        mAutoSkipBtn.Click.Clear();
        mAutoSkipBtn.Click.Add(() => Switch(mAutoSkipBtn, PlayerData.mIsAutoSkip = !PlayerData.mIsAutoSkip));

        ShowSwitch(mShowClickEffBtn, PlayerData.mIsShowClickEff);
        mShowClickEffBtn.Click.Clear();
        mShowClickEffBtn.Click.Add(() => Switch(mShowClickEffBtn, UIManager.m_ShowClickEff = PlayerData.mIsShowClickEff = !PlayerData.mIsShowClickEff));
    }

    static void Switch(Button button, bool on)
    {
        AudioManager.playAudio("click_button");
        ShowSwitch(button, on);
        PlayerData.saveToFile();
    }

    static void ShowSwitch(Button button, bool on)
    {
        var shown = button.Object;
        shown.Find("txt_on")!.Active = on;
        shown.Find("txt_off")!.Active = !on;
        shown.Get<Image>("icon").State = on ? ControlState.Selected : ControlState.Normal;
    }
}
