/// <summary>The title screen: cover art, the way into the game, and the settings. Buttons for screens that the game does not have are hidden.</summary>
public sealed partial class ui_campSelect : BaseUI
{
    [Control("Canvas/Panel/txt_version")] Text m_version = null!;
    [Control("Canvas/Panel/bg/btn_enter")] Button m_bgtfengmian = null!;
    [Control("Canvas/Panel/bg/btn_help")] Button mBtnHelp = null!;
    [Control("Canvas/Panel/bg/btn_gift")] Button mBtnService = null!;
    [Control("Canvas/Panel/bg/btn_service")] Button mBtnBackUp = null!;
    [Control("Canvas/Panel/bg/btn_service/RedPoint")] SceneObject mBackUpNews = null!;
    [Control("Canvas/Panel/bg/btn_set")] Button mBtnSetting = null!;

    /// <summary>Opens the title screen and closes all other screens.</summary>
    [Outside] public static ui_campSelect? showView(View_Id id = View_Id.ui_campSelect) => UIManager.loadView(id) as ui_campSelect;

    protected override void StartStep()
    {
        base.StartStep();
        AudioManager.playMusic(AudioManager.m_defaultPlayer, MusicChoice.Title);
        LeadTo(m_bgtfengmian, View_Id.bigMap, enterBigMap);
        LeadTo(mBtnHelp, View_Id.ui_help, keyHelp);
        LeadTo(mBtnService, View_Id.ui_Service, keyService);
        mBtnService.Object.Get<CustomText>("Text").flushTextKey(ui_Service.NameKey);
        LeadTo(mBtnBackUp, View_Id.ui_backupView, keyBackUp);
        LeadTo(mBtnSetting, View_Id.ui_changLanguage, keySetting);
        m_titleClick.Click.Add(TitleTapped);
        SetExitFunc(KeyReturn);
        ShowVersion();
        Run(GiftCodes.Await(mBtnService));
        ShowNews();
        BackupNews.Latest.Look(this, ShowNews);
        // The player will probably go to the map next, so its pictures are loaded now.
        World.Current.KeepPicture(bigMap.FirstPicture);
        World.Current.PreparePictures("level.done", "roll");
        World.Current.PrepareTemplates(bigMap.Templates);
        World.Current.PrepareSound(MusicChoice.Map);
        MyEvent.AddListener(EventId.NotifyFlushCampSelectFromChangeLanguage, UIManager.openAgain);
        TellOfDamage();
    }

    /// <summary>True when the player was told that a file is blocked. He was asked then whether to play without saving.</summary>
    static bool isHeldTold;

    static void Reset() => isHeldTold = false;

    /// <summary>Tells the player once if saved data was damaged, or if the game cannot save.</summary>
    static void TellOfDamage()
    {
        var told = World.Current.Notices.Select(static notice => Msg.WithPath(notice.Text, notice.About)).ToList();
        World.Current.Notices.Clear();
        if (PlayerData.TakeNotice() is { } key) told.Add(Msg.getMsgByKey(key));
        var held = isHeldTold ? null : World.Current.HeldFile;
        if (held != null) told.Add(Msg.WithPath("key_fileHeld", Folders.InWords(held)));
        if (told.Count == 0 || MsgDialog.showDialog() is not { } notice) return;
        notice.m_showMessage = string.Join("\n\n", told);
        notice.m_dialogType = held == null ? DialogType.Check : DialogType.ChooseUseLongBtn;
        if (held == null) return;
        isHeldTold = true;
        (notice.m_lefttext2.m_msgTextKey, notice.m_righttext2.m_msgTextKey) = ("key_playUnsaved", "key_tryAgain");
        notice.m_ClickOk = World.Current.StartAgain;
    }

    protected override void onReAppear() => ShowNews();

    Button[] Buttons => [.. m_bgtfengmian.Object.Parent!.Children.Where(static child => child.Active).Select(static child => child.Get<Button>()!)];

    /// <summary>The arrow keys lead from one button to the next.</summary>
    protected override void FrameStep()
    {
        if (!HearsKeys || IsFadingOut || GoldenButton.WayOfKeys(World.Current.Input) is not (not 0 and var way)) return;
        Buttons.GildOne(way);
        // The spear points at the button that leads into the game, and only while Enter presses it.
        m_bgtfengmian.Object.Find("eff_tapTip")!.Active = m_bgtfengmian.IsGolden();
    }

    /// <summary>Marks the button for backups while an army waits there.</summary>
    void ShowNews() => mBackUpNews.Active = BackupNews.Latest.Waits;

    protected override void DestroyStep()
    {
        MyEvent.RemoveListener(EventId.NotifyFlushCampSelectFromChangeLanguage, UIManager.openAgain);
        base.DestroyStep();
    }

    void enterBigMap()
    {
        Clicked("开始界面，开始游戏按钮");
        SDKSendEventManager.AFLoginEvent();
        if (!PlayerData.mIsNewPlayer || ui_newPlayer.showDialog(static () => Battles.Enter(BattleStart.Tutorial), Decline) == null) GoToMap();
    }

    void GoToMap() => UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_opening, this, 0.3f);

    /// <summary>The player does not want the first lesson, so he goes to the map and is not asked again.</summary>
    void Decline()
    {
        PlayerData.PassFirstStart();
        GoToMap();
    }

    void keyHelp()
    {
        Clicked("开始界面，帮助按钮");
        Global.OnEventTDU("click_help", "param,1");
        UIManager.LoadDialg(View_Id.ui_help, new uiParam());
    }

    void keyService()
    {
        Clicked("开始界面，兑换礼包按钮");
        UIManager.LoadDialg(View_Id.ui_Service);
    }

    void keyBackUp()
    {
        Clicked("开始界面，云存档按钮");
        UIManager.LoadDialg(View_Id.ui_backupView);
    }

    void keySetting()
    {
        Clicked("开始界面，设置按钮");
        ui_changLanguage.showDialog();
    }

    static void Clicked(string button)
    {
        TAEvents.ButtonClick("buttton_click", button);
        AudioManager.playAudio("click_button");
    }

    void ShowVersion() => m_version.Content = $"{Msg.getMsgByKey("key_VersionText")} {World.Current.Host.Version}";

    /// <summary>Asks whether to leave the game.</summary>
    public void KeyReturn()
    {
        if (MsgDialog.showDialog() is not { } question) return;
        question.m_showMessage = Msg.getMsgByKey("key_window_exitgame");
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_lefttext.m_msgTextKey = "key_exitGame";
        question.m_ClickYes = World.Current.Leave;
    }
}
