/// <summary>The developers' questionnaire. The answers are sent only when the player presses the button, and only to the address in the settings.</summary>
public sealed class ui_Questionnaire : BaseUI
{
    const string Question = "Prefabs/Item/item_Question", Option = "Prefabs/Item/item_OptionToggle";
    const float ShowSeconds = 0.3f, NodSeconds = 0.15f;

    static readonly Colour open = Colour.Parse("#F0806A");

    [Control("Canvas/Panel/bg/sv/Viewport/Content")] SceneObject mQuestionContent = null!;
    [Control("Canvas/Panel/bg/btn_submit")] Button mSubmitBtn = null!;
    [Control("Canvas/Panel/bg/pay/num")] Text mPay = null!;

    /// <summary>The chosen answer of each question, counted from 1; 0 if none is chosen.</summary>
    readonly Dictionary<int, int> mSelectList = [];
    /// <summary>
    /// The item on the screen for each question, by the question's id. It holds the objects
    /// themselves, not positions; Submit highlights them and scrolls to the first.
    /// </summary>
    readonly Dictionary<int, SceneObject> mItemPosYDic = [];

    /// <param name="param">Its value "closeCallback" is called when the questionnaire is closed, whether it was answered or not.</param>
    public static ui_Questionnaire? showDialog(uiParam? param = null, View_Id viewid = View_Id.ui_Questionnaire) => UIManager.LoadDialg(viewid, param) as ui_Questionnaire;

    /// <summary>The gold that the player gets for his answers.</summary>
    public static int Reward => Global.GetScatterParamWhole(ScatterParamType.feedbackquest_reward);

    static IEnumerable<QuestionnaireConfig> Questions => GameConfigData.mQuestionnaireData.Values;

    protected override void initView(uiParam? param)
    {
        // The callback is looked up when the screen closes, not now, and a null callback is passed
        // over.
        if (param?.haskey("closeCallback") == true) addExitListener(_ => param.getValue<Action?>("closeCallback", null)?.Invoke());
        mPay.Content = "+" + NumberText.Of(Reward);
        mSubmitBtn.Click.Add(Submit);
        foreach (var question in Questions)
        {
            // Each question gets its entry at once, so Submit, Send and Answered can look up an id
            // without a check. An optional question that is skipped keeps the 0.
            mSelectList[question.mId] = 0;
            var item = mItemPosYDic[question.mId] = World.Current.Create(Question, mQuestionContent)!;
            var words = item.Get<Text>("txt_question");
            // Highlight changes this colour, so the first one is kept here and an answer can bring
            // it back.
            var answered = words.Colour;
            words.Content = question.mQuestion;
            item.Find("txt_optional")!.Active = question.mAllowSwitchOff;
            foreach (var (place, answer) in question.mOptionList.Index())
            {
                var toggle = World.Current.Create(Option, item.Find("options"))!;
                toggle.Get<Text>("Label").Content = answer;
                toggle.Get<Toggle>()!.Change.Add(on =>
                {
                    // A toggle that goes off must not store its own place as the answer.
                    if (!on) return;
                    AudioManager.playAudio("click_select");
                    // Places count from 0, so the third option has place 2 and is stored as 3.
                    // This leaves 0 free for "no answer".
                    mSelectList[question.mId] = place + 1;
                    words.Colour = answered;
                });
            }
        }
    }

    void Submit()
    {
        AudioManager.playAudio("click_button");
        // Only questions that must be answered hold up the sending. If one required and one
        // optional question are open, the player is told of 1.
        QuestionnaireConfig[] left = [.. Questions.Where(question => mSelectList[question.mId] == 0 && !question.mAllowSwitchOff)];
        if (left.Length > 0)
        {
            Toast(Msg.getMsgByKey("key_feedbackquestion_notfinish", left.Length));
            foreach (var question in left) Highlight(mItemPosYDic[question.mId]);
            ScrollTo(mItemPosYDic[left[0].mId]);
        }
        else if (MsgDialog.showDialog() is { } ask)
        {
            // The player sees just the host that will get his answers. Uri throws if the address
            // is not an absolute one.
            ask.m_showMessage = Msg.getMsgByKey("key_sendAnswersAsk", new Uri(ServiceAddresses.Feedback).Host);
            ask.m_dialogType = DialogType.ChooseChangePos;
            ask.m_ClickYes = Send;
        }
    }

    /// <summary>Highlights a question that has no answer yet.</summary>
    static void Highlight(SceneObject question)
    {
        question.Get<Text>("txt_question").Colour = open;
        question.Tween(NodSeconds, Ease.SineOut).Scale(1.03f).ThereAndBack(1);
    }

    void ScrollTo(SceneObject question)
    {
        // The part of the list that does not fit into the view, which is also the furthest it may
        // scroll; 0 if all fits. With a list of 900 in a view of 600 it is 300: a question at -200
        // scrolls to 200, one at -450 stops at 300.
        var hidden = Math.Max(0, mQuestionContent.Box!.Height - mQuestionContent.Parent!.Box!.Height);
        mQuestionContent.Tween(ShowSeconds).AnchoredY(Math.Min(-question.Box!.Position.Y, hidden));
    }

    /// <summary>Sends the answers. If the player closes the screen meanwhile, the reply is ignored.</summary>
    void Send()
    {
        // Prevents a second sending while the reply is awaited. Answered enables the button again
        // after a failure; after a success the screen closes.
        mSubmitBtn.Interactable = false;
        // The answers are keyed by mPoint, which must differ for each question, because
        // ToDictionary throws on a duplicate key.
        Run(HttpUtils.GET(ServiceAddresses.Feedback, Questions.ToDictionary(static question => question.mPoint, question => NumberText.Of(mSelectList[question.mId])), Answered));
    }

    /// <summary>
    /// State 0 counts as a failure and keeps the answers for another try. Any other state counts as
    /// success, and the text of the reply is not read.
    /// </summary>
    void Answered(int state, string data)
    {
        if (state == 0)
        {
            mSubmitBtn.Interactable = true;
            Toast(Msg.getMsgByKey("key_networkError"));
            return;
        }
        foreach (var question in Questions) Global.onFireBaseEvent($"{question.mPoint}_{mSelectList[question.mId]}");
        // The mark and the gold are both set before the save, so that one save holds them
        // together.
        PlayerData.mHasFinishedQuestionnaire = true;
        Global.addItemByData(RewardType.TYPE_MEDAL, "-1", Reward);
        PlayerData.saveToFile();
        UIManager.DestoryView(this);
    }
}
