/// <summary>Makes this computer forget the account that is signed in. If there is a backup, the player must first tick that he has kept its code.</summary>
public sealed class ui_ConfirmDeleteAccount : BaseUI
{
    [Control("Canvas/Panel/bg")] SceneObject m_sheet = null!;
    [Control("Canvas/Panel/bg/Text")] Text m_text = null!;
    [Control("Canvas/Panel/bg/txt_code")] Text m_code = null!;
    [Control("Canvas/Panel/bg/checkPar/btn_check")] Button m_check = null!;
    [Control("Canvas/Panel/bg/checkPar/btn_check/check")] SceneObject m_tick = null!;
    [Control("Canvas/Panel/bg/btn_confirm")] Button m_confirm = null!;
    [Control("Canvas/Panel/bg/btn_cancel")] Button m_cancel = null!;

    bool mIsCheck;

    /// <summary>The account to forget; null for the one that is signed in.</summary>
    internal BackupAccount? Account { private get; set; }

    /// <summary>True when there is a backup under this account, which its code opens again.</summary>
    internal bool HasBackup { private get; set; } = true;

    public static ui_ConfirmDeleteAccount? showDialog(View_Id id = View_Id.ui_ConfirmDeleteAccount) => UIManager.LoadDialg(id) as ui_ConfirmDeleteAccount;

    protected override void initView(uiParam? param)
    {
        if ((Account ?? BackupAccount.Current) is { } account)
        {
            m_text.Content = Msg.getMsgByKey(HasBackup ? "key_forgetText" : "key_forgetNone", account.Name);
            m_code.Content = TypedCode.Show(account.Id);
        }
        if (!HasBackup)
        {
            // Nobody needs the code of an account without a backup.
            mIsCheck = true;
            m_check.Object.Parent!.Active = false;
            m_sheet.Box!.Height -= m_check.Object.Parent.Box!.Height;
        }
        m_check.Click.Add(() =>
        {
            mIsCheck = !mIsCheck;
            freshCheck();
        });
        m_confirm.Click.Add(Confirm);
        m_cancel.Click.Add(() => GoBack());
        freshCheck();
    }

    void freshCheck()
    {
        m_tick.Active = m_confirm.Interactable = mIsCheck;
        m_confirm.Get<Image>()!.Sprite = mIsCheck ? "UI/common/box_c/button03" : "UI/common/box_c/button02";
    }

    void Confirm()
    {
        BackupAccount.Forget();
        GoBack()?.excuteDelayTime(0, static () => mobileMethd.showMobileToast(Msg.getMsgByKey("key_ConfirmDeleteTip")));
    }

    ui_backupView? GoBack()
    {
        var screen = ui_backupView.showDialog();
        UIManager.DestoryView(this);
        return screen;
    }
}
