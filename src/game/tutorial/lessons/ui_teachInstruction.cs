/// <summary>Shows pages with pictures, for what a lesson cannot show on the board. Each child of "panel_detail" is an instruction, and its children are the pages.</summary>
public sealed class ui_teachInstruction : BaseUI
{
    const string Nothing = "None";

    [Control("Canvas/Panel/root/panel_detail")] SceneObject m_detailPanel = null!;
    [Control("Canvas/Panel/root/title")] Text title = null!;
    [Control("Canvas/Panel/root/btn_pre")] Button m_preBtn = null!;
    [Control("Canvas/Panel/root/btn_next/Text_next")] Text nextText = null!;

    /// <summary>The name of the instruction that is shown.</summary>
    public string m_itemName = "";

    int m_curIndex;
    Speech speech = null!;

    IReadOnlyList<SceneObject> Pages => m_detailPanel.Find(m_itemName)?.Children ?? [];

    public static ui_teachInstruction? showDialog(string name, View_Id id = View_Id.ui_teachInstruction)
    {
        var dialog = UIManager.LoadDialg(id) as ui_teachInstruction;
        if (dialog != null) dialog.m_itemName = name;
        return dialog;
    }

    protected override void StartStep()
    {
        base.StartStep();
        if (m_itemName == Nothing || Pages.Count == 0)
        {
            Finish();
            return;
        }
        foreach (var instruction in m_detailPanel.Children) instruction.Active = instruction.Name == m_itemName;
        speech = new();
        title.Content = Msg.getMsgByKey($"tutorial.{m_itemName}.title");
        TextNumbers.FillBelow(m_detailPanel.Find(m_itemName)!);
        ShowPage();
    }

    protected override void FrameStep()
    {
        speech.Step();
        // Hidden pages are drawn, too, at size 0, because only that paints their boards.
        for (var i = 0; i < Pages.Count; i++) Pages[i].Place.LocalScale = new(i == m_curIndex && Pages[i].GetBelow<FieldGraphic>()?.IsPainted != false ? 1 : 0);
    }

    void ShowPage()
    {
        speech.Begin();
        m_preBtn.Object.Active = m_curIndex > 0;
        nextText.Content = Msg.getMsgByKey(m_curIndex < Pages.Count - 1 ? "key_next" : "key_finishTip");
    }

    public void keyPre() => Turn(-1);

    public void keyNext()
    {
        // A later click of a quick series would put a page away unread.
        if (World.Current.Input.IsAgain || !speech.LeadsOn()) return;
        if (m_curIndex < Pages.Count - 1)
        {
            Turn(1);
            return;
        }
        AudioManager.playAudio("click_button");
        Finish();
    }

    /// <summary>Asks whether to end the lesson, as the Escape key does everywhere in a lesson.</summary>
    public void keyExit() => TeachManager.AskToEnd();

    void Turn(int way)
    {
        AudioManager.playAudio("click_button");
        m_curIndex = Math.Clamp(m_curIndex + way, 0, Math.Max(Pages.Count - 1, 0));
        ShowPage();
    }

    void Finish()
    {
        UIManager.DestoryView(this);
        TeachManager.OnDone(teach_step.teach_show_dialog);
    }
}
