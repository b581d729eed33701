/// <summary>
/// The message box. Code that opens it sets its public fields right after that. Each button plays the exit, runs its action and closes the box.
/// Escape presses the button that says no, or the only one there is; Enter presses the golden one.
/// </summary>
public sealed class MsgDialog : BaseUI
{
    const float Way = 150, Length = 0.1f;

    /// <summary>Seconds after which the player can have read a short question.</summary>
    const float Glance = 0.8f;

    double openedAt = double.PositiveInfinity;

    /// <summary>How much higher the text stands in a box without a title, so that it is in the middle above the buttons.</summary>
    const float RoomOfTitle = 17;

    /// <summary>The text keys on the button that agrees: a question is answered with "yes", but a notice only with "OK".</summary>
    const string Yes = "key_sure", Understood = "key_OK";

    [Control("Canvas/Bg")] SceneObject m_bg = null!;
    [Control("Canvas/Bg/img_title")] SceneObject m_titlePlate = null!;
    [Control("Canvas/Bg/img_title/Text")] CustomText m_title = null!;
    [Control("Canvas/Bg/Text")] Text m_Text = null!;
    [Control("Canvas/Bg/img_icon")] Image m_imgIcon = null!;
    [Control("Canvas/Bg/btnok")] Button m_btnOk = null!;
    [Control("Canvas/Bg/btncancle")] Button m_btnCancle = null!;
    [Control("Canvas/Bg/btnClose")] Button m_btnclose = null!;
    [Control("Canvas/Bg/btnok_long")] Button m_longBtnOK = null!;
    [Control("Canvas/Bg/btncancle_long")] Button m_longBtnCancle = null!;

    /// <summary>The words on the buttons: OK and cancel, then the long cancel and the long OK.</summary>
    [Control("Canvas/Bg/btnok/Text")] public CustomText m_lefttext = null!;
    [Control("Canvas/Bg/btncancle/Text")] public CustomText m_righttext = null!;
    [Control("Canvas/Bg/btncancle_long/Text")] public CustomText m_lefttext2 = null!;
    [Control("Canvas/Bg/btnok_long/Text")] public CustomText m_righttext2 = null!;

    /// <summary>The picture of a medal on the OK button, shown when this answer costs one.</summary>
    [Control("Canvas/Bg/btnok/img_xunzhang")] public SceneObject img_xunzhang = null!;
    [Control("Canvas/Bg/btncancle")] public Image m_btnCancleBg = null!;

    /// <summary>Shown in place of the message when the player gives up a skill.</summary>
    [Control("Canvas/Bg/giveupSkill")] public SceneObject giveupSkillTrans = null!;
    [Control("Canvas/Bg/giveupSkill/txt_1")] public Text m_txtSkillName = null!;

    /// <summary>The message, in the player's language.</summary>
    public string m_showMessage = "";

    /// <summary>The text key of the title; null for a box without a title.</summary>
    public string? title;

    public DialogType m_dialogType = DialogType.No;

    /// <summary>True when Yes would lose something. No is the golden button then.</summary>
    public bool m_yesDoesHarm;

    /// <summary>A kind of money that is shown beside the message.</summary>
    public RewardType m_rewardType = RewardType.TYPE_NONE;

    /// <summary>The actions of the buttons. <c>m_ClickOk</c> is for yes; <c>m_ClickYes</c>, despite its name, mostly for no; <c>m_ClickClose</c> for the cross.</summary>
    public Action? m_ClickOk, m_ClickYes, m_ClickClose;

    /// <summary>Opens a message box on top of the open screens. Null if there is no such box.</summary>
    public static MsgDialog? showDialog(View_Id id = View_Id.MsgDialog) => UIManager.LoadDialg(id) as MsgDialog;

    /// <summary>Tells the player something, in a box that has only an "OK".</summary>
    /// <param name="words">The message, in the player's language.</param>
    public static void Tell(string words)
    {
        if (showDialog() is { } notice) (notice.m_showMessage, notice.m_dialogType) = (words, DialogType.Check);
    }

    /// <summary>Closes all other screens and opens a message box alone.</summary>
    [Outside] public static MsgDialog? showView(View_Id id = View_Id.MsgDialog) => UIManager.loadView(id) as MsgDialog;

    public Button getOkBtn() => m_btnOk;
    public Button getCancelBtn() => m_btnCancle;

    [Outside] public void HideOrginText() => m_Text.Object.Active = false;
    [Outside] public SceneObject GetTextTrans() => m_Text.Object;

    [Outside] public void exchangeBtnPos() =>
        (m_btnOk.Place.Position, m_btnCancle.Place.Position) = (m_btnCancle.Place.Position, m_btnOk.Place.Position);

    /// <summary>True when the player can have read the question. If he closes the game's window before, he does not answer it: it was a double click.</summary>
    internal bool IsRead => World.Current.Clock.RealTime - openedAt >= Glance;

    protected override void StartStep()
    {
        base.StartStep();
        openedAt = World.Current.Clock.RealTime;
        if (m_dialogType == DialogType.No && string.IsNullOrEmpty(m_showMessage))
        {
            UIManager.DestoryView(this);
            return;
        }
        WireButtons();
        if (m_yesDoesHarm) GildNo();
        Enter();
        m_Text.Content = m_showMessage;
        m_titlePlate.Active = title != null;
        if (title != null) m_title.flushTextKey(title);
        else if (m_dialogType != DialogType.No) m_Text.Place.LocalPosition += new Vector3(0, RoomOfTitle, 0);
        ShowCurrency();
    }

    void WireButtons()
    {
        switch (m_dialogType)
        {
            case DialogType.No:
                m_btnOk.Object.Active = m_btnCancle.Object.Active = false;
                m_Text.Place.LocalPosition = Vector3.Zero; // without buttons, the text can stand in the middle
                break;
            case DialogType.Check:
                m_btnOk.Click.Add(keyOk);
                if (m_lefttext.m_msgTextKey == Yes) m_lefttext.m_msgTextKey = Understood;
                m_btnOk.Place.LocalPosition = m_btnOk.Place.LocalPosition with { X = 0 };
                m_btnCancle.Object.Active = false;
                break;
            case DialogType.Choose:
                m_btnOk.Click.Add(keyOk);
                m_btnCancle.Click.Add(keyYes);
                break;
            case DialogType.ChooseChangePos or DialogType.ChooseCanClose:
                m_btnCancle.Click.Add(keyOk);
                m_btnOk.Click.Add(keyYes);
                m_btnclose.Object.Active = m_dialogType == DialogType.ChooseCanClose;
                m_btnclose.Click.Add(keyClose);
                break;
            case DialogType.ChooseUseLongBtn:
                m_btnOk.Object.Active = m_btnCancle.Object.Active = false;
                m_longBtnOK.Object.Active = m_longBtnCancle.Object.Active = true;
                m_longBtnOK.Click.Add(keyOk);
                m_longBtnCancle.Click.Add(keyYes);
                // If both answers do something, a cross lets the player go back without an answer.
                m_btnclose.Object.Active = m_ClickClose != null;
                m_btnclose.Click.Add(keyClose);
                break;
        }
    }

    /// <summary>Makes No the golden button. The buttons keep their places, so that the player finds Yes where it always is. Of two long buttons neither is golden.</summary>
    void GildNo()
    {
        m_btnOk.Gild(false);
        m_longBtnOK.Gild(false);
        m_btnCancle.Gild(true);
    }

    void ShowCurrency()
    {
        m_imgIcon.Object.Active = m_rewardType != RewardType.TYPE_NONE;
        if (m_rewardType == RewardType.TYPE_MONEY) m_imgIcon.Sprite = "UI/common/battle/resource_silver";
        else if (m_rewardType == RewardType.TYPE_MEDAL) m_imgIcon.Sprite = "UI/common/battle/resource_cash";
    }

    public void keyOk() => Answer("click_button", () =>
    {
        m_ClickOk?.Invoke();
        m_ClickOk = m_ClickYes = null;
    });

    public void keyYes() => Answer("click_off", () =>
    {
        m_ClickYes?.Invoke();
        m_ClickOk = m_ClickYes = null;
    });

    public void keyClose() => Answer("click_off", () =>
    {
        m_ClickClose?.Invoke();
        m_ClickClose = null;
    });

    void Enter()
    {
        var rest = m_bg.Place.LocalPosition;
        m_bg.Place.LocalPosition += new Vector3(0, Way, 0);
        m_bg.Get<FadeGroup>()!.Alpha = 0;
        m_bg.Tween(Length).LocalY(rest.Y).Alpha(1);
    }

    /// <summary>Closes the box with the player's answer. Only the first press counts, however fast a second one follows.</summary>
    void Answer(string sound, Action action)
    {
        if (IsFadingOut) return;
        WholeScreen.Interactable = false;
        AudioManager.playAudio(sound);
        m_bg.Tween(Length).LocalYBy(Way).Alpha(0).Then(() =>
        {
            action();
            UIManager.DestoryView(this);
        });
    }
}
