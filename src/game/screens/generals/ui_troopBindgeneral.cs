/// <summary>
/// Chooses a general for a troop from the country that is played, or takes its general away. The screen that opened this dialog learns the choice when it
/// closes.
/// </summary>
public sealed class ui_troopBindgeneral : GeneralPicker
{
    int commander;
    Action<int>? generalUpEvent;
    Action? generalClose, generlClose2, answer;

    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_troopBindgeneral) => UIManager.LoadDialg(id, param);

    /// <summary>In lessons only the general is offered whose skills the player chooses himself.</summary>
    protected override List<int> Candidates => Global.m_curSelectCountry == CountryType.type_teach ? [General.PlayersOwn]
        : GeneralCandidates.All.FindAll(static id => GameConfigData.mGeneralDatas[id].m_camp == (int)Global.m_curSelectCountry);

    protected override void initView(uiParam? param)
    {
        commander = param?.getValue("CurSelectTroopGeneralId", Global.invalid) ?? Global.invalid;
        generalUpEvent = param?.getValue<Action<int>?>("generalUpCallback", null);
        generalClose = param?.getValue<Action?>("generalCloseCallback", null);
        generlClose2 = param?.getValue<Action?>("generalCloseCallback2", null);
        Begin(commander, static _ => true);
    }

    protected override void DestroyStep()
    {
        answer?.Invoke();
        base.DestroyStep();
    }

    protected override void OfferOwn(int general)
    {
        if (general == commander) Offer("key_remove", TakeAway);
        else Offer("key_deploy", () => Close("general_deploy", () => generalUpEvent?.Invoke(general)));
    }

    protected override void OfferOther(int general) => Refuse("key_lock", "key_winGeneralFirst");

    void TakeAway()
    {
        PlayerData.saveToFile();
        Close("click_button", () =>
        {
            generalClose?.Invoke();
            generlClose2?.Invoke();
        });
    }

    void Close(string sound, Action tell)
    {
        AudioManager.playAudio(sound);
        answer = tell;
        UIManager.DestoryView(this);
    }
}
